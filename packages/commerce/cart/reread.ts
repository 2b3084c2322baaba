import type {ShopifyCart} from '../types';
import {runCartStep} from './queue';
import {readCart} from './requests';
import {saveAnswer} from './save-answer';
import {getCart} from './stored-cart';

/**
 * The shopper's cart as the store has it now, and stored so. Null when the store knows no such cart; undefined when there is
 * none to ask about, or no answer in so many milliseconds.
 */
export function rereadCart(timeout: number): Promise<ShopifyCart | null | undefined> {
  return runCartStep(async () => {
    const cart = getCart();
    if (!cart) return undefined;
    try {
      const present = await readCart(cart.id, {timeout});
      const saved = present && saveAnswer(cart, present);
      return saved === 'outdated' ? present : saved;
    } catch (error) {
      console.warn('The cart could not be read again:', error);
      return undefined;
    }
  });
}

/**
 * Stores what was read beside the queue, unless the cart has changed or ended since. Whatever judges the cart, such as a coupon's
 * free product, finds it as the page shows it.
 */
export const storeRead = (before: ShopifyCart, read: ShopifyCart | null | undefined) =>
  runCartStep(async () => (read && getCart() === before ? saveAnswer(before, read) : before));

const RENEWAL = {timeout: 10_000};

/**
 * For views of the stored cart, whose prices change overnight. It asks beside the queue, so no change of the cart and no page waits
 * for an answer. That counts for nothing while the cart is being paid.
 */
export async function renewCart(isBeingPaid: () => boolean): Promise<void> {
  const cart = getCart();
  if (!cart) return;
  const present = await readCart(cart.id, RENEWAL, ['renewal']);
  if (!isBeingPaid()) await storeRead(cart, present);
}
