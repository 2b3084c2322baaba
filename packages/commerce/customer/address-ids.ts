/**
 * The store ends the id of a saved address in a key to the account, another one in each answer, and changes an address only
 * by such a whole id. The app knows addresses without the key: so they can be compared, kept and reported.
 */
import {extractShopifyId, withoutKey} from '../shop/ids';
import type {StorefrontResponse} from '../types';

const newest = new Map<number, string>();

/** Notes the whole ids of an answer, and hands it on without their keys. */
export function keepAddressKeys(response: StorefrontResponse): StorefrontResponse {
  if (!response.data) return response;
  const shorten = (_: string, value: unknown) => {
    const number = typeof value === 'string' && value.startsWith('gid://') ? extractShopifyId(value) : null;
    if (number === null) return value;
    newest.set(number, value as string);
    return withoutKey(value as string);
  };
  return {...response, data: JSON.parse(JSON.stringify(response.data), shorten)};
}

/** For a change of the address. */
export const wholeAddressId = (id: string | undefined): string | undefined => newest.get(extractShopifyId(id) ?? 0) ?? id;
