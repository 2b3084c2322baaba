import type {ActionContext} from '#/corvana-core/types';
import {getCart} from '../cart/stored-cart';

/** On the page that sent the action. The stored cart is the newest: while a change was under way, others may have ended. */
export function showStoredCart({coreDispatch}: Pick<ActionContext, 'coreDispatch'>): void {
  const cart = getCart();
  if (cart) coreDispatch?.({type: 'SET_BLOCK_DATA', blockData: cart});
}
