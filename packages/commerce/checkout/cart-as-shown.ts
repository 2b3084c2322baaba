import type {ActionContext} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {showAlert} from '#/platform/overlays';
import {amountOf} from '../cart/amounts';
import {CART_HAS_CHANGED, endOrderedCart, replaceForgottenCart} from '../cart/gone-cart';
import {mayBePaidOtherwise} from '../cart/in-checkout';
import {ORDER_UNCONFIRMED} from '../cart/order-placed';
import {settleCart} from '../cart/queue';
import {rereadCart} from '../cart/reread';
import {getCart} from '../cart/stored-cart';
import {earlierCartChanges} from '../cart-changes/turns';
import {showStoredCart} from '../coupons/show-cart';
import type {ShopifyCart} from '../types';

export const REASONS = {
  changed: CART_HAS_CHANGED,
  unreadable: SOMETHING_WENT_WRONG,
};

/** A store that does not tell the cart by then has no say about its price. */
export const READING_PATIENCE = 5000;

/** Waits for the changes under way. Nobody is to pay for a line that the app has never shown: otherwise the shopper reads why. */
export async function isCartAsShown(context: ActionContext): Promise<boolean> {
  await earlierCartChanges();
  const outcome = await settleCart();
  if (outcome === 'as shown') return true;
  if (outcome === 'changed') showStoredCart(context);
  await tell(context.handleAction, REASONS[outcome]);
  return false;
}

const totalOf = (cart: ShopifyCart | null | undefined) => amountOf(cart?.estimatedCost?.totalAmount);

async function showChanged(context: Pick<ActionContext, 'coreDispatch' | 'handleAction'>): Promise<void> {
  showStoredCart(context);
  await tell(context.handleAction, REASONS.changed);
}

/**
 * For a press on a cart that the store no longer has: it was ordered, or is made again for the next press. Where a payment may
 * have bought all of it, nobody knows yet.
 */
export async function explainGoneCart(cart: ShopifyCart, context: Parameters<typeof showChanged>[0]): Promise<void> {
  if (endOrderedCart(cart.id)) return;
  if (!(await replaceForgottenCart(cart))) return tell(context.handleAction, REASONS.unreadable);
  // Some shops make no cart again: it is gone then, and was not ordered.
  if (getCart() || !mayBePaidOtherwise(cart)) return showChanged(context);
  showAlert(ORDER_UNCONFIRMED);
}

/** While the cart was open a price can have risen, or a coupon ended. The shopper learns it here, not from the checkout. */
export async function isPriceAsShown(context: ActionContext): Promise<boolean> {
  const shown = getCart();
  const present = await rereadCart(READING_PATIENCE);
  if (shown && present === null) await explainGoneCart(shown, context);
  else if (!present || Object.is(totalOf(present), totalOf(shown))) return true;
  else await showChanged(context);
  return false;
}
