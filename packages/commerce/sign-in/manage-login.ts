/** The one road by which a shopper is signed in, with a password or with the token of a sign-in provider. */
import {emitEvent} from '#/corvana-core/hooks/events';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AppUser} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {tryTwice} from '#/platform/http/try-twice';
import {changeCustomer} from '../customer/change-customer';
import {signedInCustomer} from '../customer/signed-in-customer';
import type {UserError} from '../customer/user-errors';
import {askShop} from '../data-source/ask';
import {updateCart} from './cart-of-customer';
import {handleLoginRedirect, type LoginRedirect} from './redirect';
import {announceCustomer, identifyCustomer, trackCustomer} from './reports';
import {isSwitchedOn} from './settings';

export interface LoginOptions extends Omit<LoginRedirect, 'customer'> {
  username?: string;
  password?: string;
  multipassToken?: string;
  /** What the provider knows of the shopper. */
  multipassUserData?: Pick<AppUser, 'firstName' | 'lastName' | 'displayName' | 'phone' | 'email'>;
  /** The provider's road, such as "otp" or "google". */
  method?: string;
  ignoreLoginRedirect?: boolean;
  associateCheckout?: boolean;
  /** The caller shows the outcome itself. */
  headless?: boolean;
  isSignup?: boolean;
}

export interface SignInResult {
  status: 'success' | 'error';
  message: string | undefined;
  /** The customer; of a failure the store's errors or the exception. */
  response: unknown;
}

const SIGNED_IN = 'You have successfully logged in';

export function getUserErrorMessage(errors?: UserError[] | null): string | undefined {
  const [first] = errors ?? [];
  return first?.code === 'UNIDENTIFIED_CUSTOMER' ? 'Email or password is incorrect' : first?.message;
}

/** A headless caller gets the reason; otherwise the shopper does. */
export async function refuseLogin(
  {headless, handleAction}: Pick<LoginOptions, 'headless' | 'handleAction'>,
  message: string | undefined,
  response: unknown = null,
): Promise<SignInResult | undefined> {
  if (headless) return {status: 'error', message, response};
  await tell(handleAction, message);
  return undefined;
}

const lacksName = (customer?: AppUser | null) =>
  !customer?.firstName || !customer.lastName || customer.displayName === customer.email;

/** An account that a provider has just made knows no names yet. */
async function withNames(customer: AppUser | null | undefined, accessToken: string, {multipassUserData}: LoginOptions) {
  const {firstName, lastName, phone} = multipassUserData ?? {};
  try {
    const updated = await changeCustomer('customerUpdate', {accessToken, email: customer?.email, firstName, lastName, phone});
    return updated.customer ?? customer;
  } catch (error) {
    console.error('error updating customer', error);
    return customer;
  }
}

async function signIn(options: LoginOptions): Promise<SignInResult | undefined> {
  const {username, password, multipassToken, method, associateCheckout, headless, shouldGoBack = true} = options;
  // The data source would fill in the shop's own fallback account for what is missing.
  if (!multipassToken && !(username && password)) return refuseLogin(options, SOMETHING_WENT_WRONG);

  // The code that the shopper was sent is used up by now: after a failure they would have to wait for another one.
  const {customerAccessToken, errors} = multipassToken
    ? await tryTwice(() => changeCustomer('customerAccessTokenCreateWithMultipass', {token: multipassToken}))
    : await changeCustomer('customerAccessTokenCreate', {email: username, password});
  const accessToken = customerAccessToken?.accessToken;
  if (errors.length > 0 || !accessToken) return refuseLogin(options, getUserErrorMessage(errors) ?? SOMETHING_WENT_WRONG, errors);

  const read = (await tryTwice(() => askShop<{customer?: AppUser | null}>('getCustomerInfo', {accessToken})))?.customer;
  const customer = method && lacksName(read) ? await withNames(read, accessToken, options) : read;
  const road = {method: method || 'password'};
  emitEvent('user.login', {user: customer});
  if (options.isSignup) trackCustomer('user_register', customer);
  else trackCustomer('user_login', customer, road);
  announceCustomer(customer);

  const {email, phone, defaultAddress} = customer ?? {};
  await updateCart({accessToken, email, phone, defaultAddress, associateCheckout});
  appStorageApi().setState({user: signedInCustomer(accessToken, {customer})});
  identifyCustomer(customer, road);
  if (!headless && isSwitchedOn('show_message_on_success_login')) await tell(options.handleAction, SIGNED_IN);

  // Whatever becomes of the way on, the customer is signed in.
  const way = options.ignoreLoginRedirect ? undefined : handleLoginRedirect({...options, shouldGoBack, customer});
  await way?.catch((error) => console.error('The action after the sign-in failed:', error));
  return headless ? {status: 'success', message: SIGNED_IN, response: customer} : undefined;
}

/** Never rejects. Answers only when it is `headless`. */
export async function manageLogin(options: LoginOptions): Promise<SignInResult | undefined> {
  try {
    return await signIn(options);
  } catch (error) {
    console.error('The sign-in failed:', error);
    return refuseLogin(options, options.headless ? (error as Error).message : SOMETHING_WENT_WRONG, error);
  }
}
