/** The addresses of the shop for which the app has a screen of its own. */
import {getUser} from '#/corvana-core/state/user';
import type {Action} from '#/corvana-core/types';
import {shopSetting} from '../settings/switches';
import {variantGid} from '../shop/ids';

// An address can stand in the query of another one, "?redirect=/products/tug-rope&utm_source=mail", and ends there at "&".

/** Group 1: the product's handle; group 2: the number of the variant that was chosen when the address was copied. */
export const regexProduct = /products\/([^/?&^\s]+)(?:.*?[?&]variant=(\d+))?/;
/** Group 1: the collection's handle; group 2: a product tag. */
export const regexCollection = /collections\/([^/?&\s]+)(?:\/([^/?&]+))?/;
const regexReset = /account\/reset\/([^/?&]+)\/([^/?&]+)/;
/** In the mail that invites a customer, who has no password yet and sets it on the shop's site. */
const regexActivation = /account\/activate\/[^/?]/;
const regexCartLines = /\/cart\/([\d:,]+)/;
/**
 * Whole words only: "/collections/cartilage-chews" is no link to the cart. Before "&" it is one in a discount's link alone:
 * other pages, those of payments among them, name the cart there as the way back.
 */
const regexCart = /\/cart($|[/?])|\/discount\/.*\/cart&/;
const regexAccount = /\/account($|[/?])/;

/** The address as the rules read it: decoded, and without its fragment. */
export function plainText(address: string): string {
  let text = address;
  try {
    text = decodeURIComponent(address);
  } catch (error) {
    console.log('Error in decoding url', error);
  }
  return text.split('#')[0]!;
}

export const openAccount = (): Action => ({action: getUser()?.id ? 'OPEN_MY_ACCOUNT' : 'OPEN_LOGIN_PAGE', params: {}});

/** Nothing where the address names no product. */
export function productAction(url: string, more: object = {}): Action | undefined {
  const [, productHandle, variant] = regexProduct.exec(url) ?? [];
  if (!productHandle) return undefined;
  const chosen = variant && {variantId: variantGid(variant)};
  return {
    action: 'OPEN_PRODUCT',
    params: {runDataSourceByDefault: true, showLoadingTillData: true, productHandle, ...chosen, ...more},
  };
}

function linkedProduct(url: string): Action | undefined {
  return productAction(url, {surface: 'deep-link', referrer: {name: 'deep-link', type: 'product', title: 'Deep Link', url}});
}

/** A permalink names variants and quantities: "/cart/41:1,42:2". */
function cartAction(url: string): Action {
  const lines = regexCartLines.exec(url)?.[1]?.split(',').filter(Boolean) ?? [];
  const lineItemsToAdd = lines.map((line) => {
    const [variant, quantity] = line.split(':');
    return {variantId: variantGid(variant), quantity: Number(quantity || 1)};
  });
  return {action: 'OPEN_CART', params: lineItemsToAdd.length > 0 ? {lineItemsToAdd} : {}};
}

function collectionAction(url: string): Action | undefined {
  const [, collectionHandle, tag] = regexCollection.exec(url) ?? [];
  const filters = tag ? {filters: [{type: 'tag', value: tag}]} : {};
  return collectionHandle ? {action: 'OPEN_COLLECTION', params: {collectionHandle, ...filters}} : undefined;
}

function discountAction(url: string): Action {
  const code = /\/discount\/(.*)/.exec(url.split('?')[0]!)?.[1];
  return code ? {action: 'COPY_TO_CLIPBOARD', text: code} : {action: 'GO_TO_HOME'};
}

function opensAccountLinks(): boolean {
  const isOff = shopSetting('disable_my_account_deeplink');
  return !isOff || isOff === '0';
}

/** The rules look at the whole text, query included, so their order decides. */
export function shopAction(url: string): Action | undefined {
  const [, id, token] = regexReset.exec(url) ?? [];
  if (token) return {action: getUser()?.id ? 'NO_ACTION' : 'OPEN_RESET_PASSWORD', params: {id, token}};
  if (regexActivation.test(url)) return undefined;
  if (url.includes('/products/')) return linkedProduct(url);
  if (regexCart.test(url)) return cartAction(url);
  if (url.includes('/collections/')) return collectionAction(url);
  if (url.includes('___corvana-developer___page')) return {action: 'OPEN_CORVANA_DEVELOPER_PAGE'};
  if (regexAccount.test(url) && opensAccountLinks()) return openAccount();
  return url.includes('/discount') ? discountAction(url) : undefined;
}
