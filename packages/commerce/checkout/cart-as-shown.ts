import type {ActionContext} from '#/corvana-core/types';
import {settleCart} from '../cart/queue';
import {earlierCartChanges} from '../cart-changes/turns';
import {showStoredCart} from '../coupons/show-cart';

export const REASONS = {
  changed: 'Your cart has changed. Please check it before you go on.',
  unreadable: 'Something went wrong',
};

/** Waits for the changes under way. Nobody is to pay for a line that the app has never shown: otherwise the shopper reads why. */
export async function isCartAsShown(context: ActionContext): Promise<boolean> {
  await earlierCartChanges();
  const outcome = await settleCart();
  if (outcome === 'as shown') return true;
  if (outcome === 'changed') showStoredCart(context);
  await context.handleAction({action: 'SHOW_MESSAGE', params: {title: REASONS[outcome]}});
  return false;
}
