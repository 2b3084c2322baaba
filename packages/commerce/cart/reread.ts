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
