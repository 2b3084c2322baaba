/** What must hold before money moves. A check that fails tells the shopper, or shows the cart as it really is. */
import {untilAddressesRead} from '#/commerce/addresses/book/awaited';
import {syncCartById} from '#/commerce/cart/buyer';
import {hasSameLines} from '#/commerce/cart/line-quantities';
import {getCart} from '#/commerce/cart/stored-cart';
import {isCartAsShown, REASONS} from '#/commerce/checkout/cart-as-shown';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import type {LegacyCart, ShopifyCart} from '#/commerce/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {feesKey, fetchFees, useOrderFees} from '../../cart/fees';
import {totalUpdatedPrice} from '../../stores/stores';
import {amountToPay} from '../amount';
import {NOT_CHECKED} from './doubtful';
import {takenPayments} from './order-again';
import type {OrderWish} from './order-wish';
import {isOwn} from './pending';

const codesOf = ({discountCodes}: Partial<ShopifyCart>) => JSON.stringify((discountCodes ?? []).map(({code}) => code).sort());

const isSameCart = (shown: Partial<ShopifyCart>, stored: ShopifyCart | null | undefined) =>
  stored && stored.id === shown.id && hasSameLines(stored, shown as ShopifyCart) && codesOf(stored) === codesOf(shown);

export const placeOf = (address: LegacyCart['shippingAddress']) =>
  JSON.stringify([address?.firstName, address?.lastName, address?.address1, address?.address2, address?.zip]);

/** A choice of address can be on its way at the press, or be made while the attempt waits. */
function hasOtherAddress({cart, addressNow}: OrderWish): boolean {
  const address = addressNow?.();
  return Boolean(address?.address1) && placeOf(address) !== placeOf(cart.shippingAddress);
}

/** The page can lag behind the stored cart, and the backend charges for that one. */
export async function isPageUpToDate(wish: OrderWish): Promise<boolean> {
  const {shown, coreDispatch} = wish;
  const context = {handleAction, coreDispatch};
  if (!(await isCartAsShown(context))) return false;
  await untilAddressesRead();
  // On a slow network the shopper has had time to sign out.
  if (!isOwn(wish)) return false;
  // The gateway can tell of an earlier success at any moment, and that order is then on its way.
  if (takenPayments(wish).length > 0) {
    await tell(handleAction, NOT_CHECKED);
    return false;
  }
  if (hasOtherAddress(wish)) {
    showStoredCart(context);
    await tell(handleAction, REASONS.changed);
    return false;
  }
  if (isSameCart(shown, getCart())) return true;
  const isRead = await syncCartById(getCart()?.id);
  showStoredCart(context);
  await tell(handleAction, isRead ? REASONS.changed : REASONS.unreadable);
  return false;
}

/** After a failed request the button's amount lacks the fees. The shopper gets to see the new one before paying it. */
export async function areFeesKnown({cart, amount}: OrderWish): Promise<boolean> {
  const {hasFailed, askedFor} = useOrderFees.getState();
  if (!hasFailed && askedFor === feesKey(cart)) return true;
  const areTold = await fetchFees(cart);
  if (areTold && amountToPay(cart, totalUpdatedPrice.getState().totalVariousFees) === amount) return true;
  await tell(handleAction, areTold ? REASONS.changed : REASONS.unreadable);
  return false;
}
