/** What the app does when somebody follows an address of the shop. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action} from '#/corvana-core/types';
import {parseUrl} from '#/platform/values';

/** Group 1: the product's handle. */
export const regexProduct = /products\/([^/?^\r\n]+)/;
/** Group 1: the collection's handle; group 2: a product tag. */
export const regexCollection = /collections\/([^/?]+)(?:\/([^/?]+))?/;
const regexCart = /\/cart\/([\d:,]+)/;

interface Options {
  /** The shop's own address, which asks for nothing. */
  shopifyURL?: string;
  /** A page in a web view goes on loading what the app has no screen for. */
  isWebView?: boolean;
}

function plainText(url: string): string {
  let text = url;
  try {
    text = decodeURIComponent(url);
  } catch (error) {
    console.log('Error in decoding url', error);
  }
  return text.split('#')[0]!;
}

/** A permalink names variants and quantities: "/cart/41:1,42:2". */
function openCart(url: string): Action {
  const lines = regexCart.exec(url)?.[1]?.split(',').filter(Boolean) ?? [];
  const lineItemsToAdd = lines.map((line) => {
    const [variant, quantity = 1] = line.split(':');
    return {variantId: `gid://shopify/ProductVariant/${variant}`, quantity: Number(quantity)};
  });
  return {action: 'OPEN_CART', params: lineItemsToAdd.length > 0 ? {lineItemsToAdd} : {}};
}

function openCollection([, collectionHandle, tag]: RegExpExecArray): Action {
  const filters = tag ? {filters: [{type: 'tag', value: tag}]} : {};
  return {action: 'OPEN_COLLECTION', params: {collectionHandle, ...filters}};
}

function openProduct(productHandle: string, url: string): Action {
  const referrer = {name: 'deep-link', type: 'product', title: 'Deep Link', url};
  return {
    action: 'OPEN_PRODUCT',
    params: {runDataSourceByDefault: true, showLoadingTillData: true, productHandle, surface: 'deep-link', referrer},
  };
}

function shopAction(url: string): Action | undefined {
  if (url.includes('/products/')) {
    const handle = regexProduct.exec(url)?.[1];
    return handle ? openProduct(handle, url) : undefined;
  }
  if (url.includes('/cart')) return openCart(url);
  const collection = url.includes('/collections/') ? regexCollection.exec(url) : null;
  return collection ? openCollection(collection) : undefined;
}

/** Nothing where the app has no answer. The action is for the caller to run. */
export async function getActionFromURL(
  address: string | null | undefined,
  {shopifyURL, isWebView = false}: Options = {},
): Promise<Action | undefined> {
  if (!address) return undefined;
  const url = plainText(address);
  const ask = async (filter: string) => (await applyFilters<unknown>(filter, false, {url})) as Action | false | undefined;

  const claimed = await ask('deeplink-url-custom-action');
  if (claimed) return claimed;
  const parsed = parseUrl(url);
  if (url === shopifyURL || parsed?.pathname === '/') return {action: 'NO_ACTION'};
  const found = shopAction(url) || (await ask('deeplink-url-fallback-action'));
  if (found) return found;
  return !isWebView && parsed && /^https?:$/.test(parsed.protocol) ? {action: 'OPEN_WEBVIEW', url} : undefined;
}
