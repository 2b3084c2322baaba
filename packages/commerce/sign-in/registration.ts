/*
 * Creates a customer from a form and signs them in. `registerUser` has the form judged, sends it
 * to the shop and reports the new customer; then it fetches a token, updates the cart, stores the
 * user and starts the redirect. If the e-mail address is taken, it first tries to sign in with the
 * typed password, since the account may stem from an earlier press whose answer was lost.
 */
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {emitEvent} from '#/corvana-core/hooks/events';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, ActionContext, AppUser} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {tryTwice} from '#/platform/http/try-twice';
import {changeCustomer} from '../customer/change-customer';
import {signedInCustomer} from '../customer/signed-in-customer';
import type {UserError} from '../customer/user-errors';
import {updateCart} from './cart-of-customer';
import {manageLogin} from './manage-login';
import {handleLoginRedirect} from './redirect';
import {judgeRegistration, type RegisterFormData} from './registration-rules';
import {announceCustomer, identifyCustomer, trackCustomer} from './reports';

interface RegisterAction extends Action {
  /** Without it the page state is the form. */
  customFormData?: RegisterFormData;
  ignoreLoginRedirect?: boolean;
  redirectAction?: Action;
}

export type RegisterResult = {emailTaken: true} | undefined;

/**
 * `field` is a path whose last part names the input: `['input', 'email']` matches, a `TAKEN` phone
 * number does not, and neither does an error without a field.
 */
const isTakenEmail = ({code, field}: UserError) => code === 'TAKEN' && field?.at(-1) === 'email';

const CREATED = 'Your account was created. You can log in now.';

/** A second press would only be told that the e-mail address is taken. */
async function firstToken({email, password}: RegisterFormData): Promise<string | undefined> {
  async function ask(): Promise<string> {
    const {customerAccessToken, errors} = await changeCustomer('customerAccessTokenCreate', {email, password});
    // A refusal arrives as a list of errors, not as an exception. Throwing makes it a failure that
    // `tryTwice` can see.
    if (!customerAccessToken?.accessToken) throw new Error(errors[0]?.message ?? 'The answer holds no token');
    return customerAccessToken.accessToken;
  }
  try {
    return await tryTwice(ask);
  } catch (error) {
    // The account exists by now, so this is not passed on as a failed registration: the caller
    // tells the shopper to log in instead.
    console.error('The new customer was not signed in:', error);
    return undefined;
  }
}

async function signInNewCustomer(customer: AppUser, formData: RegisterFormData, action: RegisterAction, context: ActionContext) {
  const {email, phone} = formData;
  const accessToken = await firstToken(formData);
  if (!accessToken) return tell(context.handleAction, CREATED);

  await updateCart({accessToken, email, phone});
  const user = signedInCustomer(accessToken, {customer});
  // Stored before the event goes out, so that a listener that looks up the current user finds the
  // new customer.
  appStorageApi().setState({user});
  emitEvent('corvana-user-register-completed', {customer: user, formData: redactAction(formData)});
  identifyCustomer(customer);
  if (action.ignoreLoginRedirect) return;
  const {redirectAction} = action;
  // Not awaited, so the registration is finished without waiting for the next page. The catch of
  // `registerUser` cannot see a failure here, which is why it has its own.
  handleLoginRedirect({...context, dependencies: context, customer, redirectAction, shouldGoBack: true}).catch((error) =>
    console.error('The action after the registration failed:', error),
  );
}

/**
 * Whether the account that is said to exist is the one that the shopper has just asked for: they know its password. The answer
 * was lost then, and they have pressed again, or the browser has repeated the request by itself.
 */
async function isSignedInAfterAll(
  {email, password}: RegisterFormData,
  {ignoreLoginRedirect, redirectAction}: RegisterAction,
  context: ActionContext,
): Promise<boolean> {
  const way = {ignoreLoginRedirect, redirectAction, dependencies: context};
  // An exception inside `manageLogin` comes back as the `response`. Thrown again below, it reaches
  // the catch of `registerUser`, and the shopper reads the general message rather than that the
  // address is taken.
  const answer = await manageLogin({...context, ...way, username: email, password, isSignup: true, headless: true});
  // Nothing is known of the password then.
  if (answer?.response instanceof Error) throw answer.response;
  return answer?.status === 'success';
}

export async function registerUser(action: RegisterAction, context: ActionContext): Promise<RegisterResult> {
  const form = action.customFormData ?? (context.pageState as RegisterFormData | undefined);
  // What the input blocks wrote wins over a member of the same name on the form itself. Spreading
  // `undefined` adds nothing, so an absent form ends up as one with empty fields and is refused by
  // the rules.
  const typed = {...form, ...form?._formData};
  const formData = {...typed, agree_terms: typed.agree_terms ?? false};
  const {valid, message = ''} = await judgeRegistration(formData);
  if (!valid) return void (await tell(context.handleAction, message));

  try {
    const {email, password, phone, first_name: firstName, last_name: lastName} = formData;
    const {customer, errors} = await changeCustomer('customerCreate', {email, password, phone, firstName, lastName});
    // Reported as soon as the account exists, whether or not the sign-in that follows succeeds.
    if (customer) {
      emitEvent('user.register', {user: customer, formData: redactAction(formData)});
      trackCustomer('user_register', customer);
      announceCustomer(customer);
    }
    // This has to come before the message below: a shopper who is signed in after all should not
    // read that their address is taken. The `&&` keeps the login attempt to that one error.
    if (errors.some(isTakenEmail) && (await isSignedInAfterAll(formData, action, context))) return undefined;
    if (errors[0]) await tell(context.handleAction, errors[0].message);
    if (customer) await signInNewCustomer(customer, formData, action, context);
    return errors.some(isTakenEmail) ? {emailTaken: true} : undefined;
  } catch (error) {
    console.error('The registration failed:', error);
    await tell(context.handleAction, SOMETHING_WENT_WRONG);
    return undefined;
  }
}
