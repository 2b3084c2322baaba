/** Signing in with e-mail address and password. Each field keeps its text in the page state under its `name`. */
import {getExtensionOptionAsBoolean, getOption} from '#/corvana-core/settings/build-config';
import type {Action, Block, BlockAttributes, InAppPageDefinition} from '#/corvana-core/types';
import {spacing} from '#/corvana-ui/theme/tokens';
import {
  anchored,
  around,
  block,
  FILL,
  FULL_SCREEN,
  ON_WHITE,
  openPage,
  type Pages,
  primaryColors,
  slot,
  text,
  whenOff,
} from '../parts';
import {pictures} from '../pictures';

/**
 * Meant for a container that fills the screen. Scrolling content needs flexGrow instead, as in
 * CENTRED_LIST, because flex: 1 would hold it to the height of the screen.
 */
export const CENTRED = {flex: 1, justifyContent: 'center', paddingHorizontal: spacing.base};

/** It scrolls where the screen is too small, as it is above the keyboard. */
export const CENTRED_LIST = {
  ...FULL_SCREEN,
  flatListContentContainerStyle: {flexGrow: 1, justifyContent: 'center', padding: spacing.base},
};

/**
 * Kept apart from logo() because the page for forgotten passwords puts the same attributes into a
 * touchable block. The picture is fitted into the given box without being distorted.
 */
const logoOf = (width: number, height: number) => ({
  name: 'LOGIN_LOGO',
  resizeMode: 'contain',
  style: {width, height, alignSelf: 'center', marginBottom: spacing.lg},
});
const logo = (width: number, height: number) => block('corvana/remoteImage', logoOf(width, height));

/**
 * The attributes go to the list inside the page, not to the page, and win over those of
 * CENTRED_LIST. That list does the scrolling.
 */
const form = (title: string, attributes: BlockAttributes, blocks: Block[]): InAppPageDefinition => ({
  title,
  attributes: {renderType: 'normal', ...ON_WHITE},
  blocks: [around('corvana/blocksView', {...CENTRED_LIST, ...attributes}, blocks)],
});

/**
 * React Native can detach views that are scrolled out of sight. Turning this off keeps the inputs
 * of a longer form attached while it scrolls.
 */
const KEEPS_FIELDS = {removeClippedSubviews: false};

/**
 * `name` is the key in the page state, clientId only identifies the block. They may differ: the
 * field username-email writes to username.
 */
const field = (clientId: string | undefined, name: string, label: string, attributes: BlockAttributes) =>
  block('corvana/input', {name, label, status: 'demiDark', ...attributes}, {clientId});

const STYLED = {__corvanaStylesClassName: 'inputCustom'};
const EMAIL = {leftIcon: 'user', autoCompleteType: 'email', ...STYLED};
/**
 * Carries no autofill hint, and the register form uses it as it is. PASSWORD adds the hint for
 * signing in and for the reset form.
 */
const SECRET = {leftIcon: 'key', type: 'password', ...STYLED};
const PASSWORD = {...SECRET, autoCompleteType: 'password'};
/**
 * Both name fields share this, so one option governs the first and the last name together.
 */
const NAME = {leftIcon: 'user', autoCompleteType: 'name', __display: whenOff('hide_name_field_in_register_page')};

/**
 * The colours are read on each call, so they belong to the moment when the page is built and not
 * to the import. `more` lands on the block itself, which is how the sign-in button gets its
 * dependencies.
 */
const submit = (clientId: string, content: string, corvanaAction: Action, className: string, more?: Partial<Block>) =>
  anchored(
    clientId,
    'corvana/ActionButton',
    {content, baseSize: true, corvanaAction, ...primaryColors(), __corvanaStylesClassName: className, contextValues: true},
    more,
  );

/**
 * Returns two blocks, a question and a button, so callers spread the result into their list.
 */
const otherWay = (question: string, testId: string, content: string, attributes: BlockAttributes) => [
  text(question, {status: 'grey', style: {textAlign: 'center', marginVertical: spacing.base}}),
  block('corvana/button', {testId, content, outline: true, status: 'dark', baseSize: true, ...attributes}),
];

/**
 * The sign-in action receives the whole page state through a template, which is text where the
 * type expects an object, hence the cast. The button depends on username and password, so these
 * two must match the names of the fields above. The negative margin pulls the link for a forgotten
 * password up towards the password field. The slot gives other ways to sign in a place between the
 * button and the offer to register.
 */
const signIn = () =>
  form('Login', {}, [
    logo(200, 60),
    field('username-email', 'username', 'Username or Email', EMAIL),
    field('username-password', 'password', 'Password', PASSWORD),
    around('corvana/blocksView', {contentContainerStyle: {alignItems: 'flex-end', marginTop: -spacing.base}}, [
      block('corvana/button', {
        content: 'Forgot Password?',
        status: 'white',
        small: true,
        corvanaAction: {action: 'OPEN_FORGET_PASSWORD'},
      }),
    ]),
    submit('submit-login', 'Sign In', {action: 'LOGIN_USER', params: '{{pageState}}' as never}, 'loginButton', {
      dependencies: {pageState: ['username', 'password']},
    }),
    slot('login-page-social-login', {slotId: 'login-page-social-login'}),
    ...otherWay('Do not have an account yet?', 'create-account', 'Create Account', {
      wholeContainerStyle: {borderColor: getOption('register_button_color')},
      fontColor: getOption('register_button_color'),
      __corvanaStylesClassName: 'registerButton',
      corvanaAction: {action: 'OPEN_REGISTER'},
    }),
  ]);

/**
 * The logo can be touched here: its action sits behind a conditional click with a count of 20 and
 * opens the developer page. The other forms show it as a plain image.
 */
const forgottenPassword = () =>
  form('Forgot Password', {}, [
    block('corvana/remoteTouchableImage', {
      ...logoOf(150, 60),
      touchable: true,
      conditionalClick: true,
      conditionalClickCount: 20,
      conditionalClickAction: {action: 'OPEN_CORVANA_DEVELOPER_PAGE'},
    }),
    field('email', 'email', 'Email', EMAIL),
    submit('submit-forgot-password', 'Request Reset', {action: 'FORGOT_PASSWORD'}, 'loginButton'),
  ]);

/**
 * The caller's attributes come last and decide about the start value and the display. Consent to
 * marketing starts with true, while the terms are given no start value.
 */
const consent = (testId: string, name: string, label: string, attributes: BlockAttributes) =>
  block('corvana/checkbox-input', {testId, name, label, type: 'checkbox', activeColor: '#37AF9A', ...attributes});

/**
 * The longest of the forms, hence KEEPS_FIELDS. It reuses EMAIL with a different icon, which works
 * because the later leftIcon wins. Each checkbox has an option of its own that can hide it.
 */
const register = () =>
  form('Register Page', KEEPS_FIELDS, [
    logo(150, 50),
    field('first-name', 'first_name', 'First name', NAME),
    field('last-name', 'last_name', 'Last name', NAME),
    field('email-field', 'email', 'Enter Email', {...EMAIL, leftIcon: 'mail'}),
    field('password-field', 'password', 'Enter Password', SECRET),
    field('repeat-password-field', 'repeat_password', 'Repeat Password', SECRET),
    consent('marketing-option', 'accepts_marketing', 'Agree to receive promotions and news by email', {
      defaultValue: true,
      __display: whenOff('hide_accept_marketing_in_register'),
    }),
    consent('terms-condition', 'agree_terms', 'Agree to Terms and Conditions', {
      __display: whenOff('hide_accept_terms_in_register'),
    }),
    submit('submit-register', 'Create Account', {action: 'REGISTER_USER'}, 'registerButton'),
    ...otherWay('Already have an account?', 'login-button', 'Sign In', {
      __corvanaStylesClassName: 'loginButton',
      corvanaAction: {action: 'OPEN_LOGIN_PAGE'},
    }),
  ]);

/** Opened with the id and the token of the link in the customer's mail. */
const newPassword = () =>
  form('Reset Password', {...KEEPS_FIELDS, rootContainerStyle: {flex: 5}}, [
    logo(150, 50),
    field(undefined, 'password', 'Password', PASSWORD),
    field(undefined, 'repeat_password', 'Confirm password', PASSWORD),
    submit(
      'submit-reset-password',
      'Reset password',
      {action: 'RESET_PASSWORD_USING_LINK', params: '{{currentAction.params}}' as never},
      'registerButton',
    ),
  ]);

/** Plugins add their own ways to sign in to the inner blocks of "login-layout". */
const waysToSignIn = (): InAppPageDefinition => ({
  title: ' ',
  attributes: {renderType: 'normal', rootContainerStyle: FILL, contentContainerStyle: {...CENTRED, paddingHorizontal: 0}},
  blocks: [
    logo(250, 100),
    anchored(
      'login-layout',
      'corvana/layout',
      {renderType: 'normal', style: {width: '100%'}},
      {
        innerBlocks: [
          block('corvana/actionbar', {
            testId: 'signup-option',
            title: 'Continue with Email',
            featureImg: pictures.envelope(),
            imageResize: 'contain',
            fontColor: '#ffffff',
            containerStyle: {marginHorizontal: spacing.base, backgroundColor: '#A9AEB7'},
            corvanaAction: openPage('Register'),
          }),
          block('corvana/actionbar', {
            testId: 'login-option',
            title: 'Login to an existing account',
            containerStyle: {marginHorizontal: spacing.base, backgroundColor: '#ffffff'},
            corvanaAction: openPage('LoginPage'),
          }),
        ],
      },
    ),
  ],
});

/**
 * When app_force_login is on, skippable is false and the customer has to go on to LoginOptions.
 * Otherwise the skip action is open as well.
 */
const welcome = (): InAppPageDefinition => ({
  title: 'Register Page',
  attributes: {headerShown: false, rootContainerStyle: FILL, contentContainerStyle: FILL},
  blocks: [
    block('corvana/onboarding', {
      skippable: !getExtensionOptionAsBoolean('app-settings', 'app_force_login'),
      buttonColor: '#000000',
      roundedButton: true,
      skipAction: {action: 'ONBOARDING_SKIP'},
      corvanaAction: openPage('LoginOptions'),
    }),
  ],
});

/**
 * Customers come from Onboarding to LoginOptions and from there to Register or LoginPage. These
 * keys are the names that openPage uses, so both have to change together. Options such as
 * register_button_color are read while the pages are built and stay as they are in the result
 * until this is called again.
 */
export const signInPages = (): Pages => ({
  Onboarding: welcome(),
  LoginOptions: waysToSignIn(),
  LoginPage: signIn(),
  Register: register(),
  ForgetPassword: forgottenPassword(),
  ResetPassword: newPassword(),
});
