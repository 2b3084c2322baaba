import {anchored, block, ON_WHITE, type Pages, text} from '#/commerce/pages/parts';
import {
  hiddenField,
  loginLogo,
  mailedCodeBlocks,
  registerPage,
  signUpPage,
  squareButton,
  submitButton,
} from '#/commerce/sign-in/one-time-code/pages';
import type {Block, InAppPageDefinition} from '#/corvana-core/types';

const IN_SAFE_AREA = {renderType: 'normal', renderInScroll: true, insideSafeAreaView: true, ...ON_WHITE};

const emailPage = (blocks: Block[]): InAppPageDefinition => ({
  title: '',
  attributes: {
    ...IN_SAFE_AREA,
    showLoadingTillData: true,
    scrollViewContentContainerStyle: {flexGrow: 1, justifyContent: 'center', paddingHorizontal: 12, paddingTop: 64},
  },
  blocks,
});

export const codePages = (): Pages => ({
  LucentEmailOtpRequest: emailPage([
    loginLogo(150, 50, {marginBottom: 24}),
    text('Email OTP Login', {category: 'h1Heading'}),
    text('This is the email address that you will use to log in to your account.', {category: 'highlighter1', status: 'grey'}),
    block('corvana/floating-label-input', {label: 'Email', name: 'email', status: 'grey', type: 'email', defaultValue: ''}),
    submitButton('checkout-sumbit', 'Request OTP', {action: 'LUCENT_REQUEST_EMAIL_OTP'}, squareButton()),
  ]),
  LucentEmailOtpVerify: emailPage(mailedCodeBlocks()),
  LucentCustomSignUp: signUpPage('LUCENT_UPDATE_USER', [hiddenField('otp_id', 'otp_id')]),
  CustomSignUpDebug: registerPage([submitButton('submit-register', 'Create Account', {action: 'LUCENT_DEBUG_SIGNUP'})]),
});

export const loginPages = (): Pages => ({
  LoginOptions: {
    id: 'LoginOptions',
    parentID: 'LoginOptions',
    title: '',
    attributes: IN_SAFE_AREA,
    blocks: [
      loginLogo(200, 100, {marginTop: 24, marginBottom: 18}),
      anchored('social-login', 'corvana/otp-login'),
      // Other sign-in plugins put their rows into it.
      anchored('login-layout', 'corvana/layout', {renderType: 'normal', style: {width: '100%'}}),
    ],
  },
  AccountDetails: {type: 'normal', title: 'Account Details', blocks: [anchored('account-detail', 'corvana/account_details')]},
});
