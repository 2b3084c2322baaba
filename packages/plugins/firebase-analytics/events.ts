/** The app's events under the names of Firebase's reports. Those that are not listed keep their own. */
import {cartLinesOf} from '#/commerce/cart/legacy-cart';
import {asEvent, type EventTable, trackedPrice} from '#/commerce/catalogue/tracked-event';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {AnyRecord} from '#/corvana-core/types';

function ofProduct(params: AnyRecord, eventCategory: string): AnyRecord {
  const {item_id, item_name, item_brand, item_category, item_variant, quantity, currency} = params;
  const price = trackedPrice(params);
  return {
    value: price,
    currency,
    eventCategory,
    items: [{item_id, item_name, item_brand, item_category, item_variant, price, quantity}],
  };
}

/** The store's checkout sheet tells its total as a text, which Firebase does not count as revenue. */
const trackedTotal = (total: unknown) => (typeof total === 'string' ? Number(total) : total);

export const firebaseEvents: EventTable = {
  product_added_to_cart: (params, context) =>
    asEvent(
      'add_to_cart',
      {...ofProduct(params, 'Cart'), collection_id: params.collectionId, search_term: params.searchQuery},
      context,
    ),
  product_viewed: (params, context) => asEvent('view_item', ofProduct(params, 'Product'), context),
  product_added_to_wishlist: (params, context) => asEvent('add_to_wishlist', ofProduct(params, 'Wishlist'), context),
  checkout_completed({currency, total_amount, order_name, order_id}, context) {
    const items = cartLinesOf(context.cart).map(({title, variant, quantity}) => ({
      item_id: shopifyIdHelper(variant?.product?.id, true),
      item_name: title,
      price: Number(variant?.price?.amount) || 0,
      quantity,
    }));
    return asEvent(
      'purchase',
      {currency, value: trackedTotal(total_amount), transaction_id: order_name ?? order_id, items},
      context,
    );
  },
  'cart.applycoupon': ({couponCode}, context) =>
    asEvent('ApplyCouponCode', {eventCategory: 'Cart', eventAction: 'Apply Coupon Code', couponCode}, context),
  // Google's terms forbid personal data: of the customer it learns the number alone.
  user_login: ({method, id}, context) => asEvent('user_login', {method, id}, context),
  user_logout: ({id}, context) => asEvent('user_logout', {id: shopifyIdHelper(id, true)}, context),
  user_register: (_, context) => asEvent('sign_up', {}, context),
  collection_view: () => undefined,
};
