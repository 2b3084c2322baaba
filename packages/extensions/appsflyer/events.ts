/** The events that AppsFlyer attributes to campaigns. It is told of no others. */
import {cartLinesOf} from '#/commerce/cart/legacy-cart';
import {asEvent, type EventTable, trackedPrice} from '#/commerce/catalogue/tracked-event';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {AnyRecord} from '#/corvana-core/types';

/**
 * These are the fields shared by the events about a single product; adding to the cart puts the
 * quantity beside them.
 */
const ofProduct = (params: AnyRecord) => ({
  af_content_id: params.item_id,
  af_content: params.item_name,
  af_content_type: params.item_category,
  af_price: trackedPrice(params),
  af_currency: params.currency,
});

/**
 * Each key is the name of a tracked event, and its function turns the params into what asEvent
 * builds under the name sent out.
 */
export const appsFlyerEvents: EventTable = {
  product_added_to_cart: (params, context) =>
    asEvent('af_add_to_cart', {...ofProduct(params), af_quantity: params.quantity}, context),
  product_viewed: (params, context) => asEvent('af_viewed_content', ofProduct(params), context),
  collection_view: ({title}) => asEvent('af_list_view', {af_content_type: title}),
  product_search: ({query}) => asEvent('af_search_string', {af_search_string: query}),
  user_login: (_, context) => asEvent('af_login', {}, context),
  'cart.applycoupon': ({couponCode}, context) => asEvent('Coupon Applied', {couponCode}, context),
  // Here `cart` is the same second argument that other entries call context.
  view_cart: ({currency, total_price}, cart) => asEvent('View Cart', {af_currency: currency, af_price: total_price}, cart),
  checkout_completed({order_name, order_id, currency, total_amount}, context) {
    // Lines come from the cart in the context, but the amounts from the params. Two lines with
    // quantities 2 and 1 give an af_quantity of 3; no lines give 0.
    const lines = cartLinesOf(context.cart);
    // The ids keep the order of the lines, and are sent both joined by commas and as a list.
    const ids = lines.map(({variant}) => shopifyIdHelper(variant?.product?.id, true));
    const params = {
      af_content_id: ids.join(','),
      af_order_id: order_name ?? order_id,
      af_receipt_id: order_id,
      af_currency: currency,
      af_price: total_amount,
      af_revenue: total_amount,
      af_quantity: lines.reduce((sum, {quantity}) => sum + quantity, 0),
      af_content: lines.map(({title}) => title).join(','),
      af_content_list: ids,
      Source: 'App',
    };
    return asEvent('af_purchase', params, context);
  },
};
