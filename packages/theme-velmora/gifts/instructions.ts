/** The gift services may empty the cart or take lines out. That is done only to the very cart that they have judged. */
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import type {LegacyCart} from '#/commerce/types';
import type {OnAction} from '#/corvana-core/types';
import {linesOf} from '../cart/figures';
import {clearCartAndReopen, numberOf, removeAction} from '../cart/gifts/gift-actions';
import {isStillUnpaid} from '../cart/gifts/unpaid-cart';
import type {Instructions} from './gift';

const contentOf = (cart: LegacyCart | null | undefined) =>
  JSON.stringify([cart?.id, linesOf(cart).map(({id, quantity, variant}) => [id, quantity, variant?.id])]);

export const isSameCart = (one: LegacyCart | null | undefined, other: LegacyCart): boolean => contentOf(one) === contentOf(other);

/** Waits as `isStillUnpaid` does. The page can be a step behind the stored cart; it asks again when it has caught up. */
export const isStillAsJudged = async (judged: LegacyCart): Promise<boolean> =>
  (await isStillUnpaid(judged.id)) && isSameCart(shopifyCartToLegacyCart(), judged);

/** A variant's number → the id of its line. */
export const lineIdsByVariant = (cart: LegacyCart): Map<string, string> =>
  new Map(linesOf(cart).map(({id, variant}) => [numberOf(variant?.id), id]));

export async function carryOut(
  {isClearCart, removeTheseFromCart}: Instructions,
  judged: LegacyCart,
  onAction: OnAction,
  isInFront: () => boolean,
): Promise<void> {
  try {
    if (!judged.id || !(await isStillAsJudged(judged))) return;
    const changes = isClearCart
      ? [clearCartAndReopen(onAction, isInFront)]
      : (removeTheseFromCart ?? []).filter(({lineItemId}) => lineItemId).map(async (line) => onAction(removeAction(line)));
    await Promise.all(changes);
  } catch (error) {
    console.error('A gift could not be taken out of the cart:', error);
  }
}
