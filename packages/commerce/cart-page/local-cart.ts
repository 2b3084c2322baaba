/** The stored cart, for blocks outside the cart page. */
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {amountOf, reductionOf} from '../cart/amounts';
import {shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {roundHalfUp} from '../money/amounts';
import {currencyHelper} from '../money/price';
import type {LegacyCart, LegacyCartLineItem} from '../types';
import {countsEarlierPrices, shownSavings, toParseFloatOrInt} from './shown-amounts';

/**
 * The stored cart is converted at each draw; without one the answer is null and no conversion
 * runs.
 */
export function useLocalCart(): {cart: LegacyCart | null} {
  const cart = useAppStorage(({shopifyCart}) => shopifyCart);
  return {cart: cart ? shopifyCartToLegacyCart(cart) : null};
}

/**
 * Discounts of 10 and 5 with a reduction of 40 give 55, or 15 where earlier prices do not count.
 */
function savingsOf({node: {variant, quantity, discountAllocations}}: LegacyCartLineItem, withEarlierPrice: boolean): number {
  // The fallback to 0 keeps one unreadable amount from turning the whole sum into NaN.
  const discounts = (discountAllocations ?? []).reduce((sum, {allocatedAmount}) => sum + (amountOf(allocatedAmount) || 0), 0);
  const reduction = reductionOf(amountOf(variant?.price), amountOf(variant?.compareAtPrice), quantity);
  return discounts + (withEarlierPrice ? reduction : 0);
}

/** What stands in the cart, and what it would cost without savings. */
export function useShopifyCart() {
  const cart = useAppStorage(({checkout}) => checkout) as LegacyCart | null;
  // `lineItems` stays undefined without a cart, so callers can tell that from an empty one, while
  // the sums below run over an empty list and give 0.
  const lineItems = cart?.lineItems?.edges;
  const lines = lineItems ?? [];
  const withEarlierPrice = countsEarlierPrices();
  const savings = lines.reduce((sum, line) => sum + savingsOf(line, withEarlierPrice), 0);
  // The savings are added as `shownSavings` gives them, so the total agrees with the savings in
  // their shown form: 500 to pay and 55 saved make 555.
  const cartTotal = roundHalfUp(toParseFloatOrInt(amountOf(cart?.totalPrice) || 0) + Number(shownSavings(savings)), 2);
  return {
    cart,
    lineItems,
    totalQuantity: lines.reduce((sum, {node}) => sum + node.quantity, 0),
    cartTotal,
    cartTotalPriceWithCurrency: currencyHelper(cartTotal, cart?.totalPrice?.currencyCode),
    addToCartLoading: false,
  };
}
