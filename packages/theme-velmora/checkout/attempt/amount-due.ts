/**
 * The last look before money moves or an order is sent. While the cart was open a price can have risen, a coupon ended or a
 * fee changed, and the shopper pays only what they have read on the button.
 */
import {endOrderedCart, replaceForgottenCart} from '#/commerce/cart/gone-cart';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {rereadCart} from '#/commerce/cart/reread';
import {getCart} from '#/commerce/cart/stored-cart';
import {READING_PATIENCE, REASONS} from '#/commerce/checkout/cart-as-shown';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import type {LegacyCart} from '#/commerce/types';
import {feesKey, feesNow, fetchFees} from '../../cart/fees';
import {totalUpdatedPrice} from '../../stores/stores';
import {amountToPay} from '../amount';
import {pause} from '../backend';
import {areEarlierPaymentsClear} from './doubtful';
import type {OrderWish} from './order-wish';
import {tell} from './state';

/** Other lines have other fees: they count as another amount until the shopper has seen theirs. */
function isOnButton({cart, amount}: OrderWish, present: LegacyCart, fees: number): boolean {
  return feesKey(present) === feesKey(cart) && amountToPay(present, fees) === amount;
}

/** The store gives up a cart for an order: most likely one that an earlier press has brought about. */
async function explainGoneCart(wish: OrderWish): Promise<void> {
  const cart = getCart();
  if (!cart || !(await areEarlierPaymentsClear()) || endOrderedCart(cart.id)) return;
  await replaceForgottenCart(cart);
  showStoredCart(wish);
  await tell(REASONS.changed);
}

/** False when the store asks another amount than the button said. The shopper then sees the new one. */
export async function isAmountDue(wish: OrderWish): Promise<boolean> {
  const [stored, newFees] = await Promise.all([
    rereadCart(READING_PATIENCE),
    Promise.race([feesNow(wish.cart), pause(READING_PATIENCE).then(() => undefined)]),
  ]);
  if (stored === null) {
    await explainGoneCart(wish);
    return false;
  }
  const present = stored ? shopifyCartToLegacyCart(stored) : wish.cart;
  if (isOnButton(wish, present, newFees ?? totalUpdatedPrice.getState().totalVariousFees)) return true;
  showStoredCart(wish);
  await fetchFees(present);
  await tell(REASONS.changed);
  return false;
}
