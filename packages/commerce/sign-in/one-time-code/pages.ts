/** What the pages of the sign-ins by code are put together from. */
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action, ActionContext, Block, BlockAttributes, InAppPageDefinition} from '#/corvana-core/types';
import {anchored, around, block, FULL_SCREEN, ON_WHITE, primaryColors} from '../../pages/parts';

/**
 * The caller's style comes last and so wins over the size and the centring.
 */
export const loginLogo = (width: number, height: number, style?: object): Block =>
  block('corvana/remoteImage', {
    name: 'LOGIN_LOGO',
    resizeMode: 'contain',
    style: {width, height, alignSelf: 'center', ...style},
  });

/**
 * Members of more are spread last and replace the defaults: squareButton, for one, brings its own
 * wholeContainerStyle. The block name is the last parameter because the plain action button is the
 * usual case; the page for mailed codes passes corvana/button instead.
 */
export const submitButton = (
  clientId: string,
  content: string,
  corvanaAction: Action,
  more?: BlockAttributes,
  name = 'corvana/ActionButton',
): Block =>
  anchored(clientId, name, {
    content,
    baseSize: true,
    corvanaAction,
    ...primaryColors(),
    __corvanaStylesClassName: 'registerButton',
    ...more,
  });

/**
 * A function rather than a constant, so that the colour option is read when a page is built and
 * not when the module loads.
 */
export const squareButton = () => ({
  loading: false,
  wholeContainerStyle: {borderRadius: 0, backgroundColor: getOption('primary_button_color')},
});

/**
 * Carries a value of the page's data along with the form without showing it. The name serves as
 * both key and source: "type" gets the value {{blockItem.type}}.
 */
export const hiddenField = (clientId: string, name: string): Block =>
  anchored(clientId, 'corvana/form-input-hidden', {name, value: `{{blockItem.${name}}}`});

/**
 * Starts with the value of the same name in the page's data, so "email" is filled from {{
 * blockItem.email }}. The attributes come last and can override that.
 */
const field = (name: string, label: string, attributes: BlockAttributes): Block =>
  block('corvana/floating-label-input', {
    name,
    label,
    status: 'demiDark',
    defaultValue: `{{ blockItem.${name} }}`,
    ...attributes,
  });

/**
 * Shared by the first and last name inputs.
 */
const NAME = {leftIcon: 'user', autoCompleteType: 'name'};

/**
 * flexGrow lets the content fill the screen, so that a short form is centred vertically, while a
 * longer one can still grow and scroll. The list style stands after FULL_SCREEN and replaces one
 * of the same name there.
 */
export const registerPage = (blocks: Block[]): InAppPageDefinition => ({
  type: 'normal',
  title: 'Register Page',
  attributes: {renderType: 'normal', ...ON_WHITE},
  blocks: [
    around(
      'corvana/blocksView',
      {...FULL_SCREEN, flatListContentContainerStyle: {flexGrow: 1, justifyContent: 'center', paddingHorizontal: 12}},
      blocks,
    ),
  ],
});

/** Names, e-mail address and phone of a new account, filled from the page's data. */
export const signUpPage = (submit: string, hiddenFields: Block[] = []): InAppPageDefinition =>
  registerPage([
    loginLogo(150, 50, {marginBottom: 24}),
    hiddenField('address-id', 'type'),
    ...hiddenFields,
    field('first_name', 'First name', NAME),
    field('last_name', 'Last name', NAME),
    field('email', 'Email', {
      leftIcon: 'mail',
      autoCompleteType: 'email',
      disabled: '{{ blockItem.email_disabled }}',
      __corvanaStylesClassName: 'inputCustom',
    }),
    block('corvana/phone-input', {
      label: 'Phone',
      name: 'phone',
      disabled: '{{ blockItem.phone_disabled }}',
      defaultValue: '{{ blockItem.phone }}',
    }),
    submitButton('submit-register', 'Create Account', {action: submit}),
  ]);

/** The field and the two buttons of a page that takes a mailed code. */
export function mailedCodeBlocks(): Block[] {
  // A placeholder for the plugin's setting, not a number. It limits the input and also triggers
  // the check; both must use the same value, or the check could fire too early or never.
  const digits = "{{plugins['lucent-simple-otp'].settings.total_otp_digit_count}}";
  // One action for the full input and for the button, so both ways of submitting do the same.
  const verify = {action: 'LUCENT_VERIFY_EMAIL_OTP'};
  return [
    anchored('email-otp-heading', 'corvana/text', {content: 'Verify Email', category: 'h1Heading'}),
    anchored('email-otp-input', 'corvana/floating-label-input', {
      label: 'Enter OTP',
      name: 'otp',
      status: 'grey',
      caption: 'Enter OTP sent to your email',
      type: 'number',
      maxLength: digits,
      defaultValue: '',
      autoAction: {triggerAt: digits, corvanaAction: verify},
    }),
    submitButton('emamil-otp-sumbit', 'Verify OTP', verify, squareButton(), 'corvana/button'),
    anchored('otp-resend', 'corvana/otp-resend-button', {
      content: 'Resend OTP',
      timerLimit: 60,
      loading: false,
      small: true,
      corvanaAction: {action: 'LUCENT_REQUEST_EMAIL_OTP'},
      wholeContainerStyle: {borderRadius: 0, backgroundColor: 'transparent'},
      fontColor: getOption('primary_button_color'),
    }),
  ];
}

/**
 * The context goes along as the second argument, so the page opens on behalf of the screen that
 * the action came from. The handler's result is returned for the caller to await.
 */
export const openWithData = (context: ActionContext, pageId: string, pageData: object) =>
  context.handleAction({action: 'OPEN_INAPP_PAGE', pageId, params: {pageData}}, context);
