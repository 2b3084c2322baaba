/** What the shelf no longer has leaves the cart before it is ordered: the backend takes no order for more than there is. */
import {getLegacyCart} from '#/commerce/cart/stored-cart';
import {stockLeft} from '#/commerce/product/purchase/stock';
import type {CartActionResult, CartLineChange, LegacyCart} from '#/commerce/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pause} from '#/platform/time';
import {fetchFees} from '../../cart/fees';
import {linesOf} from '../../cart/figures';
import {numberOf} from '../../cart/gifts/gift-actions';
import {TOO_FEW_LEFT} from '../../cart/notices/sold-out';
import {ask} from '../backend';
import type {OrderWish} from './order-wish';

const RUNNING_LOW = 5;
const PATIENCE = 3000;
const SOLD_OUT = 'Something in your cart is sold out';

/** One variant can stand in several lines. */
export function linesBeyondStock(cart: LegacyCart): CartLineChange[] {
  const left = new Map<string | undefined, number>();
  return linesOf(cart).flatMap(({id, quantity, variant}) => {
    const there = left.get(variant?.id) ?? stockLeft(variant) ?? Number.POSITIVE_INFINITY;
    const kept = Math.min(quantity, there);
    left.set(variant?.id, there - kept);
    return kept < quantity ? [{id, quantity: kept}] : [];
  });
}

/** The names under which the backend's answer has a zero. */
async function askForZeros(numbers: string[]): Promise<string[]> {
  try {
    const vIds = numbers.map(encodeURIComponent).join(',');
    const records = await ask<Record<string, unknown>[]>(`/product/invCheck?vIds=${vIds}`, {method: 'GET'});
    return (records ?? []).flatMap((record) => Object.keys(record).filter((name) => record[name] === 0));
  } catch (error) {
    console.warn('The stock is not known:', error);
    return [];
  }
}

/**
 * The backend's own count can be ahead of the store's. Nothing when all is there: only an answer in time stops an order. An
 * empty list when the answer does not say what is sold out.
 */
export async function soldOutLines(cart: LegacyCart): Promise<CartLineChange[] | undefined> {
  const counted = linesOf(cart).filter(({variant}) => variant?.id && stockLeft(variant) !== undefined);
  if (!counted.some(({variant}) => stockLeft(variant)! < RUNNING_LOW)) return undefined;
  const numbers = new Set(counted.map(({variant}) => numberOf(variant.id)));
  const zeros = await Promise.race([askForZeros([...numbers]), pause(PATIENCE).then((): string[] => [])]);
  if (zeros.length === 0) return undefined;
  return counted.filter(({variant}) => zeros.includes(numberOf(variant.id))).map(({id}) => ({id, quantity: 0}));
}

/** The shopper sees what is left, with its fees, and reads why. */
export async function cutLines(lineItemsToUpdate: CartLineChange[], {cart, coreDispatch}: OrderWish): Promise<unknown> {
  if (lineItemsToUpdate.length === 0) return tell(handleAction, SOLD_OUT);
  const action = {action: 'MANAGE_CART', params: {lineItemsToUpdate, updateCartPageStateRequired: true}};
  const result = (await handleAction(action, {coreDispatch})) as CartActionResult | undefined;
  await fetchFees(getLegacyCart() ?? cart);
  return tell(handleAction, result?.status === 'success' ? TOO_FEW_LEFT : (result?.message ?? SOMETHING_WENT_WRONG));
}
