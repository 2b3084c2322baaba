/**
 * Which cart an order came from. Not always the one that is stored: a product that is bought at once has a cart of its
 * own, and a page of the checkout can stay open while the shopper fills the next cart.
 */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {PageState} from '#/corvana-core/types';
import type {ShopifyCart} from '../types';

/** By the address that the page was opened with, or by the cart's id where the page is given only that. */
const cartsOfPages = new Map<string, ShopifyCart>();

export function rememberCheckoutPage(address: string, cart: ShopifyCart): void {
  cartsOfPages.set(address, cart);
}

interface CheckoutPage {
  source?: {uri?: string};
  cartId?: string;
}

export function cartOfPage(pageState: PageState | undefined): ShopifyCart | undefined {
  const {currentAction, blockData} = pageState ?? {};
  const page = (currentAction?.pageData ?? blockData) as CheckoutPage | null | undefined;
  return cartsOfPages.get(page?.source?.uri ?? page?.cartId ?? '');
}

let cartInSheet: string | undefined;

export function rememberSheet(cart: ShopifyCart | null | undefined): void {
  cartInSheet = cart?.id;
}

/**
 * The cart that the checkout sheet has ordered, when it was not the shopper's. It is handed out once. Where the sheet had to
 * load its page anew after a failure, the order names no cart.
 */
export function buyNowCartOrNot(order: {cart?: {token?: string}} | null | undefined): ShopifyCart | false {
  const cart = appStorageApi().getState().buy_now_cart as ShopifyCart | null | undefined;
  const ordered = order?.cart?.token || cartInSheet;
  if (!ordered || typeof cart?.id !== 'string' || !cart.id.includes(ordered)) return false;
  appStorageApi().setState({buy_now_cart: null});
  return cart;
}
