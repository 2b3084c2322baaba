/*
 * Puts the one-time-code sign-in together by registering its blocks, pages and actions under the
 * names that the page definitions and the listener use. The phone page is borrowed from the
 * custom-otp-login plugin and gets the listener block added to it.
 */
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {PluginDefinition} from '#/corvana-core/types';
import {addWidgetinLoginPage, CustomOTPLogin} from '../custom-otp-login/phone-page';
import {OTP_CREATE_USER, SET_USER_OTP_FIREBASE_EMAIL, TEST_OPEN_CUSTOM} from './account';
import {FirebaseOTPAuthListner} from './listener';
import {accountPages} from './pages';
import {FormRadioItem} from './radio-item';
import {AUTO_CUSTOM_VERIFY_OTP, CUSTOM_REQUEST_OTP, CUSTOM_VERIFY_OTP} from './verification';

const LISTENER = 'corvana/firebase-otp-login-auth-listner';

/** Signs shoppers in with a code that the identity service sends to their phone. */
export const firebaseOtpLoginPlugin: PluginDefinition = {
  id: 'firebase-otp-login',
  name: 'Firebase-otp',
  activate() {
    registerBlockTypes([
      blockType(LISTENER, () => FirebaseOTPAuthListner),
      blockType('corvana/form-radio-item', () => FormRadioItem),
    ]);
    const {blocks} = CustomOTPLogin;
    // The listener goes after the last block and draws nothing, so the page looks the same. It is
    // put in before the page is registered.
    insertBlock(
      blocks,
      {at: blocks.length},
      {name: LISTENER, clientId: 'firebase-otp-auth-listner', attributes: {}, isValid: true},
    );
    corvana.pages.registerPages({CustomOTPLogin, ...accountPages()});
    addWidgetinLoginPage();
    // The shorthand makes each function's name the name of its action. Renaming OTP_CREATE_USER,
    // for example, would cut it off from the sign-up page, which refers to it by text.
    corvana.actions.registerActions({
      CUSTOM_REQUEST_OTP,
      CUSTOM_VERIFY_OTP,
      TEST_OPEN_CUSTOM,
      OTP_CREATE_USER,
      AUTO_CUSTOM_VERIFY_OTP,
      SET_USER_OTP_FIREBASE_EMAIL,
    });
  },
};
