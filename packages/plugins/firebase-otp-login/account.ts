/** From a verified number to a signed-in customer, asking on the way for what the store lacks. */
import {isEmailAddress} from '#/commerce/customer/email';
import {openWithData} from '#/commerce/sign-in/one-time-code/pages';
import type {Action, ActionContext} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import type {PhoneValue} from '#/corvana-ui/fields/phone-field';
import {randomText} from '#/platform/values';
import {otpMultipass, otpMultipassLinkAccount, type Profile} from './client';
import {NEW_EMAIL} from './pages';

export interface Verified {
  firebase_token: string;
  /** In international form. */
  phone: string;
}

type AccountType = 'create-new-account' | 'link-account';

/**
 * Everything is optional because the page state may be empty or come from another page, so each
 * action checks what it needs.
 */
interface AccountPageState {
  blockData?: Partial<Verified>;
  _formData?: Profile & {type?: AccountType; phone?: PhoneValue; user_email?: string; user_email_value?: Profile | string};
}

/**
 * A missing page state reads as {}, which lets the actions destructure it without a check of their
 * own.
 */
const stateOf = ({pageState}: ActionContext) => (pageState ?? {}) as AccountPageState;

const signIn = (multipassToken: string | undefined, context: ActionContext) =>
  context.handleAction({action: 'LOGIN_USER_MULTIPASS', params: {multipassToken}}, context);

/**
 * The phone goes in as an object because OTP_CREATE_USER reads `phone.formated` back from the
 * form. That action also uses `type` to decide between registering and linking, and linking needs
 * the firebase_token passed along here.
 */
const openCreateAccountPage = (
  type: AccountType,
  {phone, firebase_token}: Partial<Verified>,
  known: Profile,
  context: ActionContext,
) =>
  openWithData(context, 'CustomSignUp', {...known, phone: {phone, formated: phone}, phone_disabled: true, type, firebase_token});

/**
 * Asks the service who owns the number and lets its status choose the next step: sign in at once,
 * open the sign-up form, or let the shopper pick an email. A failed request rejects to
 * concludeOnce, which then allows another attempt.
 */
export async function processLogin(verified: Verified, context: ActionContext): Promise<unknown> {
  // An answer without a response leaves the status undefined, which ends in the default branch
  // with a warning and no page change.
  const {response = {}} = await otpMultipass(verified.firebase_token);
  const {status, multipassToken, first_name, last_name} = response;
  switch (status) {
    case 'phone-and-email-exist-in-single-profile':
    case 'phone-not-exist-email-auto-created':
    case 'phone-exists-in-addresses-email-in-profile':
      return signIn(multipassToken, context);
    case 'phone-not-exist':
      return openCreateAccountPage('create-new-account', verified, {}, context);
    case 'phone-exist-in-profile-email-not-exist':
      return openCreateAccountPage('link-account', verified, {first_name, last_name}, context);
    case 'phone-exists-in-multiple-addresses-not-in-profile':
      // The verified token and phone travel beside the response, because
      // SET_USER_OTP_FIREBASE_EMAIL takes them from blockData to open the next page.
      return openWithData(context, 'pickEmail', {response, ...verified});
    default:
      console.warn('The sign-in service has answered with an unknown status:', status);
      return undefined;
  }
}

/**
 * Finishes the CustomSignUp page. The email is checked first, as both registering and linking need
 * one; after that the form's `type` chooses the path.
 */
export async function OTP_CREATE_USER(_: Action, context: ActionContext): Promise<unknown> {
  const {_formData: form = {}, blockData} = stateOf(context);
  if (!form.email) return tell(context.handleAction, 'Email is required');
  if (!isEmailAddress(form.email)) return tell(context.handleAction, 'Email must be a valid email address');

  if (form.type === 'create-new-account') {
    // Nobody needs to know it: this customer signs in by phone.
    const password = randomText(8);
    // The phone is flattened from its object to the `formated` text. The password members come
    // last, so they replace any that the form holds, and both are equal as a repeated entry would
    // be.
    const customFormData = {...form, phone: form.phone?.formated, password, repeat_password: password};
    return context.handleAction({action: 'REGISTER_USER', customFormData}, context);
  }
  // A form opened without a type, as TEST_OPEN_CUSTOM does, ends here with nothing sent.
  if (form.type !== 'link-account') return undefined;
  if (!blockData?.firebase_token) return tell(context.handleAction, SOMETHING_WENT_WRONG);
  const {status, error, response} = await otpMultipassLinkAccount(blockData.firebase_token, form);
  // Compared with false and not tested for truth, because `status` is optional and leaving it out
  // does not mean a refusal.
  return status === false ? tell(context.handleAction, error) : signIn(response?.multipassToken, context);
}

/**
 * Carries the choice made on the pickEmail page into the sign-up form. Nothing is linked yet: that
 * happens when the form is submitted to OTP_CREATE_USER.
 */
export function SET_USER_OTP_FIREBASE_EMAIL(_: Action, context: ActionContext): Promise<unknown> {
  const {_formData: {user_email, user_email_value} = {}, blockData = {}} = stateOf(context);
  if (!user_email) return tell(context.handleAction, 'Please select an email address');
  // A listed row stores its whole profile as the value, so the names can be filled in. The row for
  // a new email stores a plain text, and the names then stay undefined.
  const {first_name, last_name}: Profile = typeof user_email_value === 'object' ? user_email_value : {};
  // Choosing NEW_EMAIL opens the form with an empty email, any other choice with the picked
  // address. Both are a link-account.
  return openCreateAccountPage(
    'link-account',
    blockData,
    {email: user_email === NEW_EMAIL ? '' : user_email, first_name, last_name},
    context,
  );
}

export const TEST_OPEN_CUSTOM = (_: Action, context: ActionContext) =>
  openWithData(context, 'CustomSignUp', {first_name: '', last_name: '', email: '', phone: '', phone_disabled: true});
