/** Keeps the customer's token alive. A renewal ends the token that it was asked with. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {untilSeen} from '#/platform/app/in-front';
import {aloneAmongTabs} from '#/platform/tabs';
import {pause, wholeDays} from '#/platform/time';
import {getCart} from '../cart/stored-cart';
import {refreshCustomer} from '../customer/refresh-customer';
import {leadsTo, noteSuccessor, userNow, whileCurrent} from '../customer/same-customer';
import {endRefusedSignIn} from '../customer/sign-out';
import {askShop} from '../data-source/ask';

interface Renewal {
  customerAccessToken?: {accessToken: string; expiresAt: string} | null;
  userErrors?: unknown[];
}

/** For a customer without a token that counts: they sign in again. The cart stays, and with it what is shown of it. */
function endSignIn(): void {
  endRefusedSignIn();
  appStorageApi().setState({cart: null, ...(!getCart() && {checkout: null})});
}

let passwordChanges = 0;

/** So long after its own refused renewal a token may prove to have been renewed elsewhere. */
const UNTIL_REPLACED = 3000;

async function renew(accessToken: string): Promise<void> {
  // A new password brings a newer token, which this renewal must not replace.
  const isStored = () => userNow()?.accessToken === accessToken;
  // Another tab can just have done it.
  if (!isStored()) return;
  const answer = await whileCurrent(isStored, () =>
    askShop<{customerAccessTokenRenew?: Renewal | null}>('customerAccessTokenRenew', {accessToken}),
  );
  if (answer === 'outdated') return;
  const {customerAccessToken: renewed, userErrors = []} = answer?.customerAccessTokenRenew ?? {};
  if (renewed) {
    const {expiresAt} = renewed;
    noteSuccessor(accessToken, renewed.accessToken);
    const renewedAt = new Date().toISOString();
    appStorageApi().setState(({user}) => ({user: {...user, accessToken: renewed.accessToken, expiresAt, renewedAt}}));
  }
  if (userErrors.length === 0) return;
  // Another tab can have renewed it, and its answer be on the way to the stored record.
  await pause(UNTIL_REPLACED);
  if (passwordChanges > 0 || !isStored()) return;
  endSignIn();
}

/** By token. A second renewal of the same one would be refused, and sign the customer out. */
const underWay = new Map<string | undefined, Promise<void>>();

export function renewOrAddToken({accessToken}: {accessToken: string}): Promise<void> {
  const begin = () => aloneAmongTabs('renewal', () => renew(accessToken)).finally(() => underWay.delete(accessToken));
  const renewal = underWay.get(accessToken) ?? begin();
  underWay.set(accessToken, renewal);
  return renewal;
}

/** For a request that was refused. Only the stored token can be renewed. */
export async function renewRefusedToken(accessToken: string | undefined): Promise<void> {
  if (accessToken && accessToken === getUser()?.accessToken) await renewOrAddToken({accessToken});
}

/** The token to send now: while the stored one is being renewed, the one that replaces it. */
export async function currentToken(): Promise<string | undefined> {
  // Whoever asked for the renewal hears of its failure; the token then is still the old one.
  await Promise.allSettled([underWay.get(getUser()?.accessToken)]);
  return getUser()?.accessToken;
}

/** For a token that a caller has kept: the stored one, where renewals have led from that token to it. */
export async function liveToken(kept: string | undefined): Promise<string | undefined> {
  if (!leadsTo(kept, getUser()?.accessToken)) return kept;
  const stored = await currentToken();
  return leadsTo(kept, stored) ? stored : kept;
}

/** A new password ends the token too, and its answer brings the next: a renewal that is refused meanwhile signs nobody out. */
export async function whilePasswordChanges<Result>(change: () => Promise<Result>): Promise<Result> {
  passwordChanges++;
  try {
    return await aloneAmongTabs('renewal', change);
  } finally {
    passwordChanges--;
  }
}

/** One a day at most: a renewal whose answer is lost ends the sign-in. A clock that was set back puts none off. */
const isDue = ({renewedAt}: AppUser): boolean => !renewedAt || wholeDays(renewedAt, new Date()) !== 0;

/** When an account page opens. Reading the customer also shows whether the sign-in still holds. */
export async function renewNow(): Promise<void> {
  const user = getUser();
  if (!isSignedIn(user)) return;
  if (isDue(user)) await renewOrAddToken(user);
  await refreshCustomer();
}

/** Keeps a customer signed in who opens the app now and then. */
export async function renewAtStart(): Promise<void> {
  // A push message can start the app, and iPhones then stop it in the middle of a renewal, whose lost answer ends the sign-in.
  await Promise.all([appStorageApi().loaded, untilSeen()]);
  const user = getUser();
  if (!isSignedIn(user)) {
    // A new phone gets the app's records from the old one's backup, but not the token, and without one nothing can be ordered.
    if (user?.id) endSignIn();
    return;
  }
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
  await renewNow();
}
