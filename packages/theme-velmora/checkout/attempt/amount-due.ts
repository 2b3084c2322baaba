/**
 * The last look before money moves or an order is sent. While the cart was open a price can have risen, a coupon ended or a
 * fee changed, and the shopper pays only what they have read on the button.
 */
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {rereadCart} from '#/commerce/cart/reread';
import {getCart, getLegacyCart} from '#/commerce/cart/stored-cart';
import {explainGoneCart, READING_PATIENCE, REASONS} from '#/commerce/checkout/cart-as-shown';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import type {LegacyCart} from '#/commerce/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {pause} from '#/platform/time';
import {isMapFlow} from '../../addresses/flow';
import {feesKey, feesNow, fetchFees} from '../../cart/fees';
import {totalUpdatedPrice} from '../../stores/stores';
import {amountToPay} from '../amount';
import {placeOf} from './checks';
import {areEarlierPaymentsClear} from './doubtful';
import type {OrderWish} from './order-wish';
import {cutLines, linesBeyondStock} from './sold-out-lines';
import {noteExplained} from './vanished-cart';

/** Other lines have other fees: they count as another amount until the shopper has seen theirs. */
function isOnButton({cart, amount}: OrderWish, present: LegacyCart, fees: number): boolean {
  return feesKey(present) === feesKey(cart) && amountToPay(present, fees) === amount;
}

/** Another page can have given the cart its address, and this one not have read it since. The store knows none of the map's. */
const isWhereShown = ({cart}: OrderWish, present: LegacyCart): boolean =>
  isMapFlow() || !present.shippingAddress?.address1 || placeOf(present.shippingAddress) === placeOf(cart.shippingAddress);

/**
 * False when the store asks another amount than the button said, has too little, or would deliver elsewhere. The shopper then
 * sees the new cart.
 */
export async function isAmountDue(wish: OrderWish): Promise<boolean> {
  const [stored, newFees] = await Promise.all([
    rereadCart(READING_PATIENCE),
    Promise.race([feesNow(wish.cart), pause(READING_PATIENCE).then(() => undefined)]),
  ]);
  if (stored === null) {
    const cart = getCart();
    if (cart && (await areEarlierPaymentsClear())) {
      await explainGoneCart(cart, {...wish, handleAction});
      noteExplained(cart.id);
    }
    return false;
  }
  const present = stored ? shopifyCartToLegacyCart(stored) : wish.cart;
  const beyondStock = linesBeyondStock(present);
  const fees = newFees ?? totalUpdatedPrice.getState().totalVariousFees;
  if (beyondStock.length > 0) await cutLines(beyondStock, wish);
  else if (isOnButton(wish, present, fees) && isWhereShown(wish, present)) return true;
  else {
    showStoredCart(wish);
    await fetchFees(getLegacyCart() ?? present);
    await tell(handleAction, REASONS.changed);
  }
  return false;
}
