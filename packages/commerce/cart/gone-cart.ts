/** What becomes of the stored cart when the store says that there is no such cart. */
import {emitEvent} from '#/corvana-core/hooks/events';
import type {ShopifyCart} from '../types';
import {changeCart} from './change';
import {collectionsWanted} from './collections-limit';
import {isOrderedIfGone} from './in-checkout';
import {tellOrderPlaced} from './order-placed';
import {runCartStep} from './queue';
import {setRejectedCartAside} from './save-answer';
import {clearCart, getCart, isStored} from './stored-cart';

/** Told with the cart's id when the app knows of no checkout that has ordered the cart. Others may know of a payment. */
export const CART_GONE = 'cart-gone';

/** True when it has become an order. It ends, and the shopper reads why. */
export function endOrderedCart(id: string): boolean {
  const cart = getCart();
  if (cart?.id !== id || !isOrderedIfGone(cart)) return false;
  clearCart();
  tellOrderPlaced();
  return true;
}

export function noticeGoneCart(id: string): void {
  if (!endOrderedCart(id) && getCart()?.id === id) emitEvent(CART_GONE, id);
}

/** A cart that the store has forgotten is made again, with the same lines. */
export function replaceForgottenCart(cart: ShopifyCart): Promise<void> {
  return runCartStep(async () => {
    // Meanwhile a change can have put another cart in its place.
    if (!isStored(cart)) return;
    console.warn('[Shopify] checkShopifyCartValidity fail. clearing cart.');
    setRejectedCartAside();
    await changeCart({cartCustomAttributes: []}, {collectionsFirst: 0, ...collectionsWanted()});
  });
}
