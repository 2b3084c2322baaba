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

/** The cart whose checkout stands in the sheet. Where the app ends below it, the next start finds it here. */
export const rememberSheet = (cart: ShopifyCart | null | undefined): void =>
  appStorageApi().setState({cart_in_sheet: cart?.id ?? null});

/** What is bought at once, if it has a cart that this text names. */
function buyNowCart(name: unknown): ShopifyCart | undefined {
  const cart = appStorageApi().getState().buy_now_cart as ShopifyCart | null | undefined;
  return typeof name === 'string' && name && typeof cart?.id === 'string' && cart.id.includes(name) ? cart : undefined;
}

export const buyNowInSheet = (): ShopifyCart | undefined => buyNowCart(appStorageApi().getState().cart_in_sheet);

/**
 * The cart that the checkout sheet has ordered, when it was not the shopper's. It is handed out once. Where the sheet had to
 * load its page anew after a failure, the order names no cart.
 */
export function buyNowCartOrNot(order: {cart?: {token?: string}} | null | undefined): ShopifyCart | false {
  const token = order?.cart?.token;
  const cart = token ? buyNowCart(token) : buyNowInSheet();
  if (!cart) return false;
  appStorageApi().setState({buy_now_cart: null});
  return cart;
}
