/*
 * Lists rows that open sign-in pages by id and adds no pages itself, which the optional `pages`
 * allows. Two of the rows also hand over a phone number.
 */
import {openPage, type Samples} from './sample';

/**
 * `openPage` spreads this, so `params` lands beside `pageId`. Both rows share the one inner
 * object.
 */
const ofNewNumber = {params: {pageData: {phone: '+919811111111', phone_disabled: true}}};

export const signInSamples: Samples = {
  title: 'Signing in',
  rows: [
    {title: 'Login with a password', action: openPage('LoginPage')},
    {title: 'Register with a password', action: openPage('Register')},
    {title: 'Login with a mailed code', action: openPage('LucentEmailOtpRequest')},
    {title: 'Sign-up form of the code service', action: openPage('CustomSignUpDebug')},
    {title: 'Sign-up after its splash', action: openPage('AccountDetails', ofNewNumber)},
    {title: 'Sign-up form alone', action: openPage('SignupScreen', ofNewNumber)},
    {title: 'Welcome of the older sign-up', action: openPage('ContinueShopping')},
    {title: 'Asking for notifications', action: openPage('NotificationScreen')},
  ],
};
