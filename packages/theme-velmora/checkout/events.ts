/** What analytics hear of a checkout. */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {LegacyCart} from '#/commerce/types';
import {analytics} from '#/corvana-core/analytics/analytics';
import {engagement} from '#/platform/engagement';
import {itemCategories} from '../analytics/product-categories';
import {trackBoth} from '../analytics/track';
import {type CartLine, cartFigures, linesOf, priceOf, sumOf, tagsOf} from '../cart/figures';

export type CategoryTotals = Record<'briskoValue' | 'pharmacyValue' | 'nonFoodValue', number>;

/**
 * Adds up price times quantity per category. A line counts once in a total however many of its
 * tags match, but it can count in several totals: 2 pieces at 100, tagged both "Brisko" and
 * "Category type:Pharmacy", add 200 to each of the two.
 */
export function categoryTotals(cart: LegacyCart): CategoryTotals {
  const total = (counts: (tag: string) => boolean) =>
    sumOf(linesOf(cart), (line) => (tagsOf(line).some(counts) ? priceOf(line) * line.quantity : 0));
  // The shop's tags differ in the blank after the colon.
  return {
    briskoValue: total((tag) => tag === 'Brisko'),
    pharmacyValue: total((tag) => tag.includes('Category type:Pharmacy')),
    nonFoodValue: total((tag) => tag === 'Category type: Non-food'),
  };
}

export function trackPurchases({briskoValue, pharmacyValue, nonFoodValue}: CategoryTotals): void {
  const totals = {brisko_purchase: briskoValue, pharmacy_purchase: pharmacyValue, non_food_purchase: nonFoodValue};
  // A total of 0 sends no event.
  for (const [event, value] of Object.entries(totals)) if (value) trackBoth(event, {value});
}

function checkoutItem(line: CartLine, place: number) {
  const {sku, id, product} = line.variant;
  // The place comes from map and starts at 0, so the first line of the cart gets index 1.
  return {
    currency: 'INR',
    item_sku: sku,
    item_id: shopifyIdHelper(product.id, true),
    item_name: line.title,
    price: priceOf(line),
    item_brand: product.vendor,
    coupon: '',
    item_variant: id,
    quantity: line.quantity,
    index: place + 1,
    ...itemCategories(product),
    discount: 0,
  };
}

export function trackBeginCheckout(cart: LegacyCart, payment_method: string): void {
  // Tracking must not hold up the checkout, so whatever is thrown here is logged and goes no
  // further.
  try {
    const facts = {
      cart_total: Number(cart.totalPrice?.amount),
      item_quantity: cartFigures(cart).quantity,
      coupon_used: cart.discountApplications?.edges[0]?.node.code ?? '',
      payment_method,
    };
    // The items are built before either tracker is called: if a line has no variant, checkoutItem
    // throws and neither tracker hears of the event.
    analytics.track('begin_checkout', {...facts, items: linesOf(cart).map(checkoutItem)});
    engagement.track('begin_checkout', facts);
  } catch (error) {
    console.error('The start of the checkout was not tracked:', error);
  }
}
