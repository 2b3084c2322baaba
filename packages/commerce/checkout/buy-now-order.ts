/** A product that is bought at once has a cart of its own, beside the shopper's. An order tells which of them it was. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {PageState} from '#/corvana-core/types';
import type {ShopifyCart} from '../types';

let opened: {address: string; cart: ShopifyCart} | undefined;

/** For a checkout on a page of the app: the order is known by the address that the page was opened with. */
export function rememberBuyNowPage(address: string, cart: ShopifyCart): void {
  opened = {address, cart};
}

interface PaymentPage {
  source?: {uri?: string};
}

export function buyNowCartOfPage(pageState: PageState | undefined): ShopifyCart | undefined {
  const {currentAction, blockData} = pageState ?? {};
  const page = (currentAction?.pageData ?? blockData) as PaymentPage | null | undefined;
  return opened && page?.source?.uri === opened.address ? opened.cart : undefined;
}

/** The cart that the checkout sheet has ordered, when it was not the shopper's. It is handed out once. */
export function buyNowCartOrNot(order: {cart?: {token?: string}} | null | undefined): ShopifyCart | false {
  const cart = appStorageApi().getState().buy_now_cart as ShopifyCart | null | undefined;
  const token = order?.cart?.token;
  if (!token || typeof cart?.id !== 'string' || !cart.id.includes(token)) return false;
  appStorageApi().setState({buy_now_cart: null});
  return cart;
}
