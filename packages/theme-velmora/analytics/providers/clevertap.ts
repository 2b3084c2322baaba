/** The events as the shop's CleverTap project reads them. Several go to the engagement SDK as well. */
import {cartLinesOf} from '#/commerce/cart/legacy-cart';
import type {AnalyticsFilterEvent, FilteredEvent} from '#/commerce/catalogue/tracked-event';
import {engagement} from '#/platform/engagement';
import {CLEVERTAP_NAMES, NOT_FOR_CLEVERTAP} from './clevertap-names';
import {productAdded, productRemoved, productViewed, productWishlisted} from './clevertap-products';
import {byRow, dropped, firstDiscountOf, logged, note, type Row, renamed, reshaped} from './rows';

/**
 * Makes a row for one coupon event. The engagement SDK hears the incoming name in either case;
 * CleverTap hears the outgoing one if it is given. So coupon_applied reaches CleverTap as Coupon
 * Applied, while coupon_removed keeps its name.
 */
const ofCoupon =
  (outgoing?: string): Row =>
  (params, {eventParams}, incoming) => {
    engagement.track(incoming, {coupon_name: eventParams?.coupon_code ?? ''});
    return {eventName: outgoing ?? incoming, params};
  };

/**
 * Taking the old key out of the rest keeps the name from being sent twice: {'Category Name':
 * 'Toys'} leaves as collection_name Toys.
 */
const collectionViewed = reshaped(({'Category Name': collection_name, ...params}, {collectionIdTransformed: id, title}) => {
  // AppsFlyer's list view reads this note, so it must be written before that event is shaped.
  note({af_collection_id: id});
  engagement.track('collection_viewed', {collection_name: title ?? ''});
  return {...params, collection_id: id, collection_name};
}, 'Collection Viewed');

/**
 * CleverTap's parameters pass unchanged; the row is here for the engagement SDK's report.
 */
const checkoutComplete = reshaped((params, {cart, eventParams}) => {
  const lines = cartLinesOf(cart);
  // Both lists have one place per cart line. A line without a sku leaves its place empty, as in
  // 'A,,C', so the third brand still belongs to the third sku.
  engagement.track('charged', {
    transaction_id: cart?.orderName ?? '',
    total_value: eventParams?.total_amount ?? 0,
    coupon_applied: firstDiscountOf(cart)?.code ?? '',
    sku_list: lines.map(({variant}) => variant?.sku).join(','),
    brand_list: lines.map(({variant}) => variant?.product?.vendor).join(','),
  });
  return params;
});

/**
 * Later entries win. A name that is dropped or merely renamed by the two lists is overruled by a
 * row of its own further down, so the spreads have to stay on top.
 */
const rows: Record<string, Row> = {
  ...Object.fromEntries(NOT_FOR_CLEVERTAP.map((name) => [name, dropped])),
  ...Object.fromEntries(Object.entries(CLEVERTAP_NAMES).map(([name, outgoing]) => [name, renamed(outgoing)])),
  'Signup Completed': reshaped((params) => ({...params, source: 'Onboarding'})),
  next_category_browse: reshaped((params) => ({...params, source: 'Next Category Browse'}), 'Next Category Browse'),
  'Screen View': reshaped((params) => ({...params, tab_name: params.subPageName})),
  add_to_wishlist: productWishlisted,
  'Add To Cart': productAdded,
  add_to_cart: productAdded,
  'Product Viewed': productViewed,
  'Removed from Cart': productRemoved,
  'Category Viewed': collectionViewed,
  'View Cart': reshaped(
    (params, cart) => ({...params, value: cart.subtotalPrice?.amount, item_quantity: cart.total_quantity}),
    'Cart Viewed',
  ),
  coupon_applied: ofCoupon('Coupon Applied'),
  coupon_removed: ofCoupon(),
  'Checkout Complete': checkoutComplete,
};

/** Nothing in it waits: it reads what a tap has noted before Firebase's enrichment clears that. */
export const enrichForCleverTap = async (event: AnalyticsFilterEvent): Promise<FilteredEvent> =>
  logged('clevertap', byRow(rows, event));
