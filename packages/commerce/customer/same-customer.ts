/**
 * The one place that asks, after a wait, whether it is still the same customer. What comes for somebody who has left ends as
 * "outdated": the request settles, and nothing of it may be stored or shown.
 */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {askToSignInAgain, hasShopEndedSignIn} from './sign-out';

/** Ended token → the one that has taken its place. */
const successors = new Map<string | undefined, string>();

export function noteSuccessor(ended: string | undefined, next: string): void {
  successors.set(ended, next);
}

/** The stored token of a customer can also change with a new password, and in another tab of the browser. Once, at the start. */
export function followTokens(): void {
  appStorageApi().subscribe(({user}, {user: before}) => {
    if (user?.accessToken && user.id && user.id === before?.id) noteSuccessor(before.accessToken, user.accessToken);
  });
}

/** Whether a token is the other one, or has been replaced until it was. */
export function leadsTo(kept: string | undefined, later: string | undefined): boolean {
  // A store may also answer a renewal with the same token and a later end.
  const seen = new Set<string | undefined>();
  for (let token = kept; token && !seen.has(token); token = successors.get(token)) {
    if (token === later) return true;
    seen.add(token);
  }
  return false;
}

/** A renewed token, or a profile that has come later, makes nobody another customer. */
function isSame(before: AppUser | null, now: AppUser | null): boolean {
  if (!before?.accessToken || !now?.accessToken) return !before?.accessToken && !now?.accessToken;
  return before.id && now.id ? before.id === now.id : leadsTo(before.accessToken, now.accessToken);
}

/** Who is signed in for all tabs of the browser, also where this one has not been told of it yet. */
export function userNow(): AppUser | null {
  appStorageApi().catchUp();
  return getUser();
}

/** Signed out since, here or in another tab, or gone for somebody else. Whose sign-in the shop has ended has not left. */
export const hasLeft = (customer: AppUser | null): boolean =>
  isSignedIn(customer) && !isSame(customer, userNow()) && !hasShopEndedSignIn();

export type Outdated = 'outdated';

/** What `ask` answers, or throws, unless what it was asked for has gone meanwhile. */
export async function whileCurrent<Answer>(isCurrent: () => boolean, ask: () => Promise<Answer>): Promise<Answer | Outdated> {
  try {
    const answer = await ask();
    return isCurrent() ? answer : 'outdated';
  } catch (error) {
    if (isCurrent()) throw error;
    console.warn('A request has failed that nobody waits for any more:', error);
    return 'outdated';
  }
}

/** The same for whatever concerns the customer who is signed in now, or the guest. */
export function whileSameCustomer<Answer>(ask: () => Promise<Answer>): Promise<Answer | Outdated> {
  const before = getUser();
  return whileCurrent(() => isSame(before, userNow()), ask);
}

/** The same for what the shopper has asked for, who then hears it when the shop has ended the sign-in. */
export async function forThisCustomer<Answer>(ask: () => Promise<Answer>): Promise<Answer | Outdated> {
  if (askToSignInAgain()) return 'outdated';
  const answer = await whileSameCustomer(ask);
  if (answer === 'outdated') askToSignInAgain();
  return answer;
}
