/** What becomes of the stored cart when the store says that there is no such cart. */
import {emitEvent} from '#/corvana-core/hooks/events';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import type {CartUserError, ShopifyCart} from '../types';
import {collectionsWanted} from './collections-limit';
import {forgottenCart, restoreCart} from './forgotten-cart';
import {isOrderedIfGone} from './in-checkout';
import {tellOrderPlaced} from './order-placed';
import {runCartStep} from './queue';
import {goneCartError, setRejectedCartAside} from './save-answer';
import {clearCart, clearRestoreCart, getCart, isStored} from './stored-cart';

export const CART_HAS_CHANGED = 'Your cart has changed. Please check it before you go on.';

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

/**
 * A cart that the store has forgotten is made again, with the same lines. Where that fails it stays the stored one, for
 * whoever finds it gone next. True when another cart has taken its place.
 */
export async function replaceForgottenCart(cart: ShopifyCart): Promise<boolean> {
  try {
    await runCartStep(async () => {
      // Meanwhile a change can have put another cart in its place.
      if (!isStored(cart)) return;
      console.warn('[Shopify] checkShopifyCartValidity fail. clearing cart.');
      setRejectedCartAside();
      const forgotten = forgottenCart();
      if (forgotten) await restoreCart(forgotten, {collectionsFirst: 0, ...collectionsWanted()});
      else clearRestoreCart();
    });
  } catch (error) {
    console.error('[Shopify] Error replacing a forgotten cart - ', error);
  }
  return !isStored(cart);
}

/** For a page that finds the stored cart gone. Where a payment may have bought all of it, there is nothing to check. */
export async function mendGoneCart(cart: ShopifyCart): Promise<void> {
  if (!isStored(cart) || endOrderedCart(cart.id)) return;
  emitEvent(CART_GONE, cart.id);
  if ((await replaceForgottenCart(cart)) && getCart()) await tell(handleAction, CART_HAS_CHANGED);
}

/**
 * For a step that sends a change of its own kind. Where the store has forgotten the cart, it is made again, which is another
 * step, and the change is sent once more. Undefined when there is still no cart to change.
 */
export async function changePresentCart<Answer>(
  send: () => Promise<Answer>,
  errorsOf: (answer: Answer) => CartUserError[] | undefined,
): Promise<Answer | undefined> {
  let asked: ShopifyCart | null | undefined;
  const step = () => {
    asked = getCart();
    return send();
  };
  const answer = await runCartStep(step);
  if (!asked || !goneCartError(errorsOf(answer))) return answer;
  await mendGoneCart(asked);
  return getCart() && !isStored(asked) ? runCartStep(step) : undefined;
}
