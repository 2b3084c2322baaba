import {fromBase64} from '#/platform/values';

/** The last letters and digits behind a slash: "?key=…" and the like are cut off. */
function objectId(globalId: string): string | undefined {
  return /gid:\/\/shopify\/[^/?]+\/([a-z0-9]+)/i.exec(globalId)?.[1];
}

/** Older answers of the store give ids in Base64. A plain number can be valid Base64 too, but holds no id. */
function decoded(id: string): string | undefined {
  try {
    const text = fromBase64(id);
    return /^gid:/i.test(text) ? text : undefined;
  } catch {
    return undefined;
  }
}

/** The store's global id ("gid://shopify/Product/42"), or only its last part ("42"). What is no id comes back as it is. */
export function shopifyIdHelper<Id>(id: Id, numericOnly = false): Id | string {
  if (typeof id !== 'string') return id;
  const globalId = id.startsWith('gid://') ? id : decoded(id);
  return (numericOnly ? globalId && objectId(globalId) : globalId) ?? id;
}

/** The way back, for services that know only the last part. */
export const productGid = (id: unknown): string => `gid://shopify/Product/${id}`;
export const variantGid = (id: unknown): string => `gid://shopify/ProductVariant/${id}`;
/** The key opens the order to whoever has not signed in. */
export const orderGid = (id: unknown, key: unknown): string => `gid://shopify/Order/${id}?key=${key}`;

/** The number of an address that a customer has saved; null for any other text. */
export function extractShopifyId(addressId: string | null | undefined): number | null {
  const digits = /MailingAddress\/(\d+)/.exec(addressId ?? '')?.[1];
  return digits ? Number(digits) : null;
}

/** What follows a cart's id is the key that opens the cart, with its buyer's address; that of an address opens the account. */
export const withoutKey = (id: string | undefined): string | undefined => id?.split('?')[0];

/** What reports call a cart. It can hold a dash, at which the number of another thing would end. */
export const cartNumber = (id: string | undefined): string | undefined => withoutKey(id)?.replace('gid://shopify/Cart/', '');
