/*
 * Describes the two pages that can come between a verified number and a signed-in customer.
 * pickEmail repeats a radio item over the profiles in blockData.response.profile_list, and its
 * footer button runs SET_USER_OTP_FIREBASE_EMAIL, which opens CustomSignUp with the choice filled
 * in. CustomSignUp is the common sign-up page, built here with OTP_CREATE_USER as its action.
 */
import {anchored, block, FILL, over, type Pages, text} from '#/commerce/pages/parts';
import {signUpPage} from '#/commerce/sign-in/one-time-code/pages';

/**
 * Lands in the form's user_email just as a real address would, so the action has to compare with
 * it before using that value as an email.
 */
export const NEW_EMAIL = 'custom_email';

/**
 * Has to match the name under which the plugin registers FormRadioItem.
 */
const RADIO = 'corvana/form-radio-item';

export const accountPages = (): Pages => ({
  pickEmail: {
    title: 'Choose your email',
    attributes: {
      renderType: 'normal',
      renderInScroll: true,
      insideSafeAreaView: true,
      rootContainerStyle: FILL,
      contentContainerStyle: {flex: 1, backgroundColor: '#ffffff'},
      scrollViewContentContainerStyle: {padding: 16},
    },
    blocks: [
      text('We have found multiple email address for this phone number. Please select one. or Create a new one', {
        category: 'bodyParagraph',
        status: 'demiDark',
      }),
      block(RADIO, {
        name: 'user_email',
        id: '{{blockItem.email}}',
        label: '{{blockItem.email}}',
        value: '{{blockItem}}',
        dataSource: over('blockData.response.profile_list', {repeatItem: 'DataVariable'}),
      }),
      block(RADIO, {name: 'user_email', id: NEW_EMAIL, value: NEW_EMAIL, label: 'New Email'}),
    ],
    stickyFooter: {
      blocks: [
        anchored('checkout-sumbit', 'corvana/button', {
          content: 'Continue',
          status: 'dark',
          wholeContainerStyle: {borderRadius: 0},
          corvanaAction: {action: 'SET_USER_OTP_FIREBASE_EMAIL'},
        }),
      ],
    },
  },
  CustomSignUp: signUpPage('OTP_CREATE_USER'),
});
