import {getOption} from '#/corvana-core/settings/build-config';
import type {Block, InAppPageDefinition} from '#/corvana-core/types';
import {block, WHITE, WHOLE_SCREEN} from './parts';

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

const codeStep = (blocks: Block[]) =>
  centredForm('', blocks, {
    showLoadingTillData: true,
    insideSafeAreaView: true,
    contentContainerStyle: {flex: 1, paddingHorizontal: 16},
  });

function verifyEmail(): InAppPageDefinition {
  const digits = "{{plugins['lucent-simple-otp'].settings.total_otp_digit_count}}";
  const verify = {action: 'LUCENT_VERIFY_EMAIL_OTP'};
  const primary = getOption('primary_button_color');
  return codeStep([
    block('corvana/text', 'email-otp-heading', {content: 'Verify Email', category: 'h1Heading'}),
    block('corvana/floating-label-input', 'email-otp-input', {
      label: 'Enter OTP',
      name: 'otp',
      status: 'grey',
      caption: 'Enter OTP sent to your email',
      type: 'number',
      maxLength: digits,
      defaultValue: '',
      autoAction: {triggerAt: digits, corvanaAction: verify},
    }),
    block('corvana/button', 'emamil-otp-sumbit', {
      content: 'Verify OTP',
      loading: false,
      baseSize: true,
      corvanaAction: verify,
      wholeContainerStyle: {borderRadius: 0, backgroundColor: primary},
      fontColor: getOption('primary_button_text_color'),
      __corvanaStylesClassName: 'registerButton',
    }),
    block('corvana/otp-resend-button', 'otp-resend', {
      content: 'Resend OTP',
      timerLimit: 60,
      loading: false,
      small: true,
      corvanaAction: {action: 'LUCENT_REQUEST_EMAIL_OTP'},
      wholeContainerStyle: {borderRadius: 0, backgroundColor: 'transparent'},
      fontColor: primary,
    }),
  ]);
}

export const signInPages = (): Record<string, InAppPageDefinition> => ({
  LoginPage: centredForm('Login', [logo(60), block('shopify/login-block', 'login-block')]),
  Register: centredForm('Register', [block('shopify/register-block', 'register-block')]),
  ForgetPassword: {
    type: 'normal',
    title: 'Reset Password',
    attributes: {renderType: 'normal', ...WHITE, ...WHOLE_SCREEN, contentContainerStyle: {flex: 1, justifyContent: 'center'}},
    blocks: [block('shopify/reset-password-block', 'reset-password-block')],
  },
  EmailOtpVerify: verifyEmail(),
  EmailOtpRequest: codeStep([
    logo(100),
    block('corvana/email-otp-login', 'email-otp-login', {content: 'Email OTP Login', category: 'h1Heading'}),
  ]),
  AccountDetails: {type: 'normal', title: 'Account Details', blocks: [block('corvana/account_details', 'account-detail')]},
});
