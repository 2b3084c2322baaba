/** What the sign-ins with a social account share. */
import {changeCustomer} from '#/commerce/customer/change-customer';
import {signedInCustomer} from '#/commerce/customer/signed-in-customer';
import {askShop} from '#/commerce/data-source/ask';
import {updateCart} from '#/commerce/sign-in/cart-of-customer';
import {announceCustomer} from '#/commerce/sign-in/reports';
import {getProjectId} from '#/corvana-core/configuration/addresses';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {getOption} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {currentLanguage} from '#/corvana-core/state/language';
import type {ActionContext, AppUser, HandleAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {isOnboardingDue, untilHomeStands} from '#/corvana-screens/navigation/onboarding';
import {request} from '#/platform/http';
import {logUserLogin} from '../direct-events/account';

/**
 * What a consumer of a social sign-in receives. Any value of the account may be missing or null.
 */
export interface OnGoogleAuthInput extends Pick<ActionContext, 'runDataSource' | 'handleAction' | 'coreDispatch'> {
  /** `access_token` is the identity token. */
  authResponse: Partial<Record<'access_token' | 'first_name' | 'email' | 'image' | 'user_id', string | null>>;
  cart?: unknown;
  appId?: unknown;
}

/** Only the message: the error of a request holds what was sent. */
const logFailure = (what: string, error: unknown) => console.warn(`${what}:`, (error as Error | undefined)?.message);

/** The page's value `loadingKey` is true meanwhile. A failure is only logged. */
export async function whileLoading(
  loadingKey: string,
  {coreDispatch}: ActionContext,
  signIn: () => Promise<unknown>,
): Promise<void> {
  // Without a dispatcher there is no spinner, but the sign-in still runs.
  coreDispatch?.({type: 'SET_PAGE_VAR', name: loadingKey, value: true});
  // The failure is caught before the flag is reset, so the spinner ends on every outcome and the
  // caller sees no rejection.
  await signIn().catch((error) => logFailure('The social sign-in has ended', error));
  coreDispatch?.({type: 'SET_PAGE_VAR', name: loadingKey, value: false});
}

/** Trades an identity token for one that the store takes. Without one the shopper has been told. */
export async function multipassTokenFor(
  body: {emailId?: string | null; jwtToken?: string | null},
  handleAction: HandleAction,
): Promise<string | undefined> {
  try {
    const address = `${getOption('helperServiceBaseUrl', '')}/v2/${getProjectId()}/shopify/multipass`;
    const headers = {'Accept-Language': currentLanguage(), 'Content-Type': 'Application/json'};
    const {token} = (await request<{token?: string}>('POST', address, {headers, body: JSON.stringify(body)})).data;
    // Thrown so that an answer without a token ends like a failed request: logged, told to the
    // shopper, and undefined for the caller.
    if (!token) throw new Error('The answer holds no token');
    return token;
  } catch (error) {
    logFailure('No multipass token was given', error);
    await tell(handleAction, SOMETHING_WENT_WRONG);
    return undefined;
  }
}

/** The first consumer takes the sign-in; a second one gets nothing. */
export function consumeSignIns(consume: (input: OnGoogleAuthInput) => Promise<void>): void {
  // Each consumer's return value is the next one's input. The first gets the sign-in itself, and a
  // later one gets a promise of undefined.
  addFilter('on-google-auth', 'google-login', async (before: OnGoogleAuthInput | Promise<undefined>) => {
    // Awaiting suits both forms, and makes a later consumer wait for the first. If the first
    // fails, the rejection passes on and the later one consumes nothing.
    const input = await before;
    if (input) await consume(input);
  });
}

/**
 * Ties each method to its own parameters, so a token cannot be sent with the password method.
 */
type TokenRequest =
  | [method: 'customerAccessTokenCreate', {email: string; password: string}]
  | [method: 'customerAccessTokenCreateWithMultipass', {token: string}];

/**
 * Gets an access token, then the customer, then the cart, and only then stores the user and leaves
 * by `leaveBy`. The order matters, because a failure on the way must not leave a half-finished
 * sign-in in the state. Failures are logged and the promise still resolves, so callers cannot tell
 * the outcome from it.
 */
export async function signCustomerIn([method, params]: TokenRequest, handleAction: HandleAction, leaveBy: string): Promise<void> {
  try {
    const {customerAccessToken, errors} = await changeCustomer(method, params);
    const accessToken = customerAccessToken?.accessToken;
    // Only the first error is shown, and nothing has been stored by then.
    if (errors[0]) return await tell(handleAction, errors[0].message);
    // Neither an error nor a token: the attempt ends without a message.
    if (!accessToken) return;

    const customer = (await askShop<{customer?: AppUser | null}>('getCustomerInfo', {accessToken}))?.customer;
    // Not awaited, so the report does not hold up the sign-in.
    void logUserLogin({user: customer});
    announceCustomer(customer);
    // The store may return no customer. The cart is then updated with the token alone, and the
    // sign-in goes on.
    const {email, phone, defaultAddress} = customer ?? {};
    await updateCart({accessToken, email, phone, defaultAddress, associateCheckout: true});
    // The welcome page goes with the sign-in, and leaves nothing to go back to.
    const action = isOnboardingDue(appStorageApi().getState()) ? 'RESET' : leaveBy;
    // Written after the cart is updated, so a failure there leaves the shopper signed out. The
    // action above was chosen from the state as it was before this.
    appStorageApi().setState({user: signedInCustomer(accessToken, {customer})});
    await untilHomeStands();
    await handleAction({action});
  } catch (error) {
    logFailure('The customer was not signed in', error);
  }
}
