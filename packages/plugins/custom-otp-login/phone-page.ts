/** The page that asks for number and code, and the row that leads to it. Two plugins bring them. */
import {around, block, ON_WHITE, openPage} from '#/commerce/pages/parts';
import {pictures} from '#/commerce/pages/pictures';
import {loginLogo} from '#/commerce/sign-in/one-time-code/pages';
import {getOption} from '#/corvana-core/settings/build-config';
import {addLoginRow, loginRowLook} from '../sign-in-rules/login-rows';

/** One record for both, so that a block which one of them adds stays when the other registers the page again. */
export const CustomOTPLogin = {
  title: 'Register Page',
  attributes: {headerShown: true, renderType: 'normal', renderInScroll: true, ...ON_WHITE},
  blocks: [
    loginLogo(250, 100, {marginVertical: 24}),
    around('corvana/layout', {renderType: 'normal'}, [
      block('corvana/otp-login-input', {
        enableResendOTP: true,
        otpMaxLength: "{{blockData.otpCount || '6'}}",
        buttonWholeContainerStyle: {borderRadius: 40, marginTop: 12, backgroundColor: '#ee3d63', borderWidth: 0},
        onSubmitPhoneNumberAction: {action: 'CUSTOM_REQUEST_OTP'},
        onVerifyOTPAction: {action: 'CUSTOM_VERIFY_OTP'},
        __corvanaStylesClassName: 'otpLoginPage',
      }),
    ]),
  ],
};

export function addWidgetinLoginPage(): void {
  addLoginRow('recently-viewed-plugin-sub', 0, () => ({
    name: 'corvana/actionbar',
    clientId: 'custom-otp-login',
    attributes: loginRowLook(
      'Continue with Phone Number',
      getOption('phoneLoginIconUrl', '') || pictures.whitePhone(),
      '#4F4F4F',
      openPage('CustomOTPLogin'),
    ),
  }));
}
