import type {CartUserError, StorefrontResponse} from '../types';

/** All changes are refused in one form. */
export type UserError = CartUserError;

type Payload = {customerUserErrors?: UserError[]; userErrors?: UserError[]} | null;

/** What the store refused of a change, by the name of its root field; a change that did not run has the query's errors. */
export function userErrorsOf(response: StorefrontResponse | null | undefined, change: string): UserError[] {
  const payload = response?.data?.data?.[change] as Payload | undefined;
  return payload?.customerUserErrors ?? payload?.userErrors ?? response?.data?.errors ?? [];
}

/** What the store says of its own records names their ids, and with a cart's or an address's also its key: that stays untold. */
export const textsForShoppers = (errors: {message?: string}[]): string[] => [
  ...new Set(errors.flatMap(({message}) => (message && !message.includes('gid://') ? message : []))),
];
