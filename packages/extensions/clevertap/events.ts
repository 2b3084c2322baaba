/** The app's events under the names that CleverTap projects use. Those that are not listed keep their own. */
import {nodeOf} from '#/commerce/catalogue/product-analytics';
import {asEvent, type EventTable, trackedPrice} from '#/commerce/catalogue/tracked-event';

type Row = EventTable[string];

/**
 * Changes the name only; params and context go on as they came.
 */
const named =
  (name: string): Row =>
  (params, context) =>
    asEvent(name, params, context);

/**
 * Shared by the three cart events, so a changed property changes all of them. The price loses its
 * decimals: 199.9 is sent as 199, and a missing price as 0. The image is the variant's own if it
 * has one, otherwise the product's first.
 */
const ofLine =
  (name: string): Row =>
  (params, context) =>
    asEvent(
      name,
      {
        'Product Title': params.item_name,
        currency: params.currency,
        'Product ID': params.item_id,
        'Product Price': Math.trunc(trackedPrice(params) ?? 0),
        Quantity: 1,
        Source: 'App',
        'Variation Title': params.item_variant,
        'Variation ID': params.variant_id,
        'Image URL': nodeOf(context.variant).image?.url ?? context.product?.images?.edges?.[0]?.node?.url,
        'Vendor name': params.item_brand,
      },
      context,
    );

export const cleverTapEvents: EventTable = {
  product_added_to_cart: ofLine('Add To Cart'),
  remove_from_cart: ofLine('Removed from Cart'),
  update_cart: ofLine('Update Cart'),
  // Sends the price as it was tracked, unlike the cart events. Type and stock come from the
  // product in the context and are undefined without one.
  product_viewed({item_name, item_id, price}, context) {
    const {productType, totalInventory} = context.product ?? {};
    return asEvent(
      'Product Viewed',
      {'Product Name': item_name, 'Product ID': item_id, Amount: price, productType, totalInventory},
      context,
    );
  },
  // The tracked params are dropped; the cart travels on as the event's context.
  view_cart: (_, cart) => asEvent('View Cart', {}, cart),
  // Of the params only the query is sent.
  product_search: ({query}, context) => asEvent('Searched', {Keyword: query}, context),
  collection_view: ({title}, context) => asEvent('Category Viewed', {'Category Name': title}, context),
  checkout_started: named('Checkout Begin'),
  checkout_completed: named('Checkout Complete'),
  product_added_to_wishlist: named('Added To Wishlist'),
  user_login: named('Login'),
  user_register: named('Sign Up'),
};
