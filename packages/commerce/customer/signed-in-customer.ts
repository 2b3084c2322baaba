import {getUser} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';

export interface CustomerChange {
  customer?: AppUser | null;
  /** A new password ends the old token. */
  customerAccessToken?: {accessToken?: string} | null;
}

/** What the app keeps of the customer after the store has accepted a change. */
export function signedInCustomer(accessToken: string | undefined, {customer, customerAccessToken}: CustomerChange): AppUser {
  const token = customerAccessToken?.accessToken || accessToken;
  const isNew = token !== getUser()?.accessToken;
  return {accessToken: token, ...(isNew && {renewedAt: new Date().toISOString()}), ...customer};
}
