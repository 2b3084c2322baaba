import type {AppUser} from '#/corvana-core/types';
import {joinParts} from '#/platform/values';
import {appStorageApi, useAppStorage} from './app-storage';

export function getUser(): AppUser | null {
  return appStorageApi().getState().user;
}

/** `isLoggedin` holds for any non-empty customer record; what needs the customer's token asks `useIsSignedIn`. */
export function useUser(): {user: AppUser | null; isLoggedin: boolean} {
  const user = useAppStorage((state) => state.user);
  return {user, isLoggedin: Object.keys(user ?? {}).length > 0};
}

type Name = string | null | undefined;

/** Of a customer, or of whom an address names. */
export const fullName = (person: {firstName?: Name; lastName?: Name} | null | undefined): string =>
  joinParts([person?.firstName, person?.lastName], ' ');

/** Whole characters: half of an emoji or of a rare letter cannot be drawn. */
export const initials = (person: AppUser | null | undefined): string =>
  [person?.firstName, person?.lastName].map((name) => Array.from(name ?? '')[0] ?? '').join('');

/** A customer record with an access token. */
export function isSignedIn(user: AppUser | null | undefined): user is AppUser & {accessToken: string} {
  return Boolean(user?.accessToken);
}

/** Whose the answers of the shop are. A renewed token is the same customer's, so they stay on the screen. */
export const ownerOf = (user: AppUser | null) => (isSignedIn(user) ? (user.id ?? user.accessToken) : undefined);

export function useIsSignedIn(): boolean {
  return useAppStorage((state) => isSignedIn(state.user));
}
