/** Keeps the customer's token alive. A renewal ends the token that it was asked with. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {wholeDays} from '#/platform/time';
import {getCart} from '../cart/stored-cart';
import {leadsTo, noteSuccessor, whileCurrent} from '../customer/same-customer';
import {logoutUserLocally} from '../customer/sign-out';
import {askShop} from '../data-source/ask';

interface Renewal {
  customerAccessToken?: {accessToken: string; expiresAt: string} | null;
  userErrors?: unknown[];
}

let passwordChanges = 0;

async function renew(accessToken: string, withTags: boolean): Promise<void> {
  // A new password brings a newer token, which this renewal must not replace.
  const isStored = () => getUser()?.accessToken === accessToken;
  const answer = await whileCurrent(isStored, async () => ({
    ...(withTags && {read: await askShop<{customer?: {tags?: string[]} | null}>('getCustomerInfo', {accessToken})}),
    ...(await askShop<{customerAccessTokenRenew?: Renewal | null}>('customerAccessTokenRenew', {accessToken})),
  }));
  if (answer === 'outdated') return;
  const {customerAccessToken: renewed, userErrors = []} = answer.customerAccessTokenRenew ?? {};
  if (renewed) {
    const {expiresAt} = renewed;
    noteSuccessor(accessToken, renewed.accessToken);
    const {tags: known} = answer.read?.customer ?? {};
    const tags: AnyRecord = known ? {tags: known} : {};
    appStorageApi().setState(({user}) => ({user: {...user, accessToken: renewed.accessToken, expiresAt, ...tags}}));
  }
  if (userErrors.length === 0 || passwordChanges > 0) return;
  // A token that the shop refuses is none: the customer signs in again. The cart stays, and with it what is shown of it.
  logoutUserLocally();
  appStorageApi().setState({cart: null, ...(!getCart() && {checkout: null})});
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
  return leadsTo(kept, stored) ? stored : kept;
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
