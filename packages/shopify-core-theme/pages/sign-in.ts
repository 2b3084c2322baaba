/*
 * Defines the pages for signing in, registering, resetting a password and entering a mailed code.
 * Most are built by centredForm, and the two code pages go through codeStep, which adds to it. The
 * account details page is written out by itself, as it is not centred.
 */
import {mailedCodeBlocks} from '#/commerce/sign-in/one-time-code/pages';
import type {Block, InAppPageDefinition} from '#/corvana-core/types';
import {block, WHITE, WHOLE_SCREEN} from './parts';

/**
 * Only the height differs between pages: 60 on the login page, 100 where a code is requested. The
 * width stays 200, and contain fits the picture inside without distorting it.
 */
const logo = (height: number): Block =>
  block('corvana/remoteImage', 'login-logo', {
    name: 'LOGIN_LOGO',
    resizeMode: 'contain',
    style: {width: 200, height, alignSelf: 'center'},
  });

/** A form in the middle of the screen, which scrolls when the keyboard leaves too little room. */
const centredForm = (title: string, blocks: Block[], attributes = {}): InAppPageDefinition => ({
  type: 'normal',
  title,
  attributes: {
    renderType: 'normal',
    renderInScroll: true,
    ...WHITE,
    ...WHOLE_SCREEN,
    scrollViewContentContainerStyle: {flexGrow: 1, justifyContent: 'center'},
    ...attributes,
  },
  blocks,
});

/**
 * These attributes are spread last in centredForm, so this contentContainerStyle replaces the one
 * from WHOLE_SCREEN and is not merged with it. That is why flex: 1 is repeated beside the padding.
 */
const codeStep = (blocks: Block[]) =>
  centredForm('', blocks, {
    showLoadingTillData: true,
    insideSafeAreaView: true,
    contentContainerStyle: {flex: 1, paddingHorizontal: 16},
  });

export const signInPages = (): Record<string, InAppPageDefinition> => ({
  LoginPage: centredForm('Login', [logo(60), block('shopify/login-block', 'login-block')]),
  Register: centredForm('Register', [block('shopify/register-block', 'register-block')]),
  ForgetPassword: centredForm('Reset Password', [block('shopify/reset-password-block', 'reset-password-block')]),
  EmailOtpVerify: codeStep(mailedCodeBlocks()),
  EmailOtpRequest: codeStep([
    logo(100),
    block('corvana/email-otp-login', 'email-otp-login', {content: 'Email OTP Login', category: 'h1Heading'}),
  ]),
  AccountDetails: {
    type: 'normal',
    title: 'Account Details',
    attributes: {renderInScroll: true, ...WHOLE_SCREEN},
    blocks: [block('corvana/account_details', 'account-detail')],
  },
});
