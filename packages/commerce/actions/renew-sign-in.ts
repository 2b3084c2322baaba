/*
 * Exchanges the stored access token of a signed-in customer for a fresh one when it nears its
 * expiry, or when a setting or a filter demands it. renewSignIn takes the decision; renew asks the
 * shop through askShop and writes the outcome to the app storage. A refused token clears user,
 * cart and checkout together, while an answer with neither a token nor errors changes nothing.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {wholeDays} from '#/platform/time';

interface Renewal {
  customerAccessToken?: {accessToken: string; expiresAt: string} | null;
  userErrors?: unknown[];
}

/**
 * An answer without data becomes an empty object, so callers must treat each field as possibly
 * absent.
 */
async function askShop<Payload>(methodName: string, accessToken: string): Promise<Payload> {
  const [answer] = await runDataSource({dataSource: {source: 'shopify'}}, {methodName, params: {accessToken}});
  return ((answer as {data?: {data?: unknown}} | undefined)?.data?.data ?? {}) as Payload;
}

async function renew(accessToken: string, withTags: boolean): Promise<void> {
  const {customer} = withTags ? await askShop<{customer?: {tags?: string[]} | null}>('getCustomerInfo', accessToken) : {};
  const answer = await askShop<{customerAccessTokenRenew?: Renewal | null}>('customerAccessTokenRenew', accessToken);
  const {customerAccessToken: renewed, userErrors = []} = answer.customerAccessTokenRenew ?? {};
  // Somebody else may have signed in meanwhile.
  if (getUser()?.accessToken !== accessToken) return;
  if (renewed) {
    const {expiresAt} = renewed;
    // Tags are written only when the shop sent them; otherwise the spread adds nothing and the
    // stored user keeps its own.
    const tags: AnyRecord = customer?.tags ? {tags: customer.tags} : {};
    appStorageApi().setState(({user}) => ({user: {...user, accessToken: renewed.accessToken, expiresAt, ...tags}}));
  }
  // A token that the shop refuses is none: the customer signs in again.
  if (userErrors.length > 0) appStorageApi().setState({user: null, cart: null, checkout: null});
}

/** Keeps a customer signed in who opens the app now and then. */
export async function renewSignIn(): Promise<void> {
  const user = getUser();
  if (!isSignedIn(user)) return;
  const atEachStart =
    getExtensionAsBoolean('shopify', 'renew_access_token_on_open') ||
    (await applyFilters<unknown>('shopify-renew-token-on-app-open', false, {user})) === true;
  const withTags = Boolean(await applyFilters<unknown>('force-update-user-tags', false));
  // A user without an expiry date is renewed at once. With the default of 15, a token with 15 days
  // left is kept and one with 14 is renewed, unless the tags or the renewal at each start are
  // asked for.
  if (user.expiresAt) {
    const daysLeft = wholeDays(new Date(), user.expiresAt);
    const fewDays = await applyFilters<number | Promise<number>>('min-days-required-to-renew-token', 15);
    if (daysLeft >= fewDays && !withTags && !atEachStart) return;
    analytics.trackSystemEvents('token-expired', {daysLeft});
  }
  await renew(user.accessToken, withTags);
}
