/** Keeps the customer's token alive. A renewal ends the token that it was asked with. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {wholeDays} from '#/platform/time';
import {askShop} from '../data-source/ask';

interface Renewal {
  customerAccessToken?: {accessToken: string; expiresAt: string} | null;
  userErrors?: unknown[];
}

/** Ended token → the one that its renewal gave. */
const renewedAs = new Map<string | undefined, string>();
let passwordChanges = 0;

async function renew(accessToken: string, withTags: boolean): Promise<void> {
  const read = withTags ? await askShop<{customer?: {tags?: string[]} | null}>('getCustomerInfo', {accessToken}) : undefined;
  const answer = await askShop<{customerAccessTokenRenew?: Renewal | null}>('customerAccessTokenRenew', {accessToken});
  const {customerAccessToken: renewed, userErrors = []} = answer?.customerAccessTokenRenew ?? {};
  // Somebody else may have signed in meanwhile.
  if (getUser()?.accessToken !== accessToken) return;
  if (renewed) {
    const {expiresAt} = renewed;
    renewedAs.set(accessToken, renewed.accessToken);
    const tags: AnyRecord = read?.customer?.tags ? {tags: read.customer.tags} : {};
    appStorageApi().setState(({user}) => ({user: {...user, accessToken: renewed.accessToken, expiresAt, ...tags}}));
  }
  // A token that the shop refuses is none: the customer signs in again.
  if (userErrors.length > 0 && passwordChanges === 0) appStorageApi().setState({user: null, cart: null, checkout: null});
}

/** By token. A second renewal of the same one would be refused, and sign the customer out. */
const underWay = new Map<string | undefined, Promise<void>>();

export function renewOrAddToken({
  accessToken,
  forceUpdateUserTags = false,
}: {
  accessToken: string;
  forceUpdateUserTags?: boolean;
}): Promise<void> {
  const renewal =
    underWay.get(accessToken) ?? renew(accessToken, forceUpdateUserTags).finally(() => underWay.delete(accessToken));
  underWay.set(accessToken, renewal);
  return renewal;
}

/** The token to send now: while the stored one is being renewed, the one that replaces it. */
export async function currentToken(): Promise<string | undefined> {
  // Whoever asked for the renewal hears of its failure; the token then is still the old one.
  await Promise.allSettled([underWay.get(getUser()?.accessToken)]);
  return getUser()?.accessToken;
}

/** For a token that a caller has kept: the stored one, where renewals have led from that token to it. */
export async function liveToken(kept: string | undefined): Promise<string | undefined> {
  const stored = await currentToken();
  // A store may also answer a renewal with the same token and a later end.
  const seen = new Set<string | undefined>();
  for (let token = kept; token && !seen.has(token); token = renewedAs.get(token)) {
    if (token === stored) return stored;
    seen.add(token);
  }
  return kept;
}

/** A new password ends the token too, and its answer brings the next: a renewal that is refused meanwhile signs nobody out. */
export async function whilePasswordChanges<Result>(change: () => Promise<Result>): Promise<Result> {
  passwordChanges++;
  try {
    return await change();
  } finally {
    passwordChanges--;
  }
}

/** When an account page opens. */
export async function renewNow(forceUpdateUserTags = false): Promise<void> {
  const user = getUser();
  if (isSignedIn(user)) await renewOrAddToken({accessToken: user.accessToken, forceUpdateUserTags});
}

/** Keeps a customer signed in who opens the app now and then. */
export async function renewAtStart(): Promise<void> {
  const user = getUser();
  if (!isSignedIn(user)) return;
  const atEachStart =
    getExtensionAsBoolean('shopify', 'renew_access_token_on_open') ||
    (await applyFilters<unknown>('shopify-renew-token-on-app-open', false, {user})) === true;
  const withTags = Boolean(await applyFilters<unknown>('force-update-user-tags', false));
  if (user.expiresAt) {
    const daysLeft = wholeDays(new Date(), user.expiresAt);
    const fewDays = await applyFilters<number | Promise<number>>('min-days-required-to-renew-token', 15);
    if (daysLeft >= fewDays && !withTags && !atEachStart) return;
    analytics.trackSystemEvents('token-expired', {daysLeft});
  }
  await renewNow(withTags);
}
