/*
 * Shapes cart views, adds and orders for Firebase. The three build their items from the same
 * product fields; views and orders add each line's quantity, price and position to them. Where the
 * shopper came from is state shared with the other providers: a view and an add read it and then
 * clear it, so that it counts for one event. An order is also told to the log sink, and if shaping
 * it fails, an error event takes its place.
 */
import {type CartLine, cartLinesOf} from '#/commerce/cart/legacy-cart';
import {nodeOf} from '#/commerce/catalogue/product-analytics';
import type {OrderedCart} from '#/commerce/catalogue/tracked-event';
import {cartNumber, shopifyIdHelper} from '#/commerce/shop/ids';
import {log} from '#/corvana-core/developer-log/log';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {engagement} from '#/platform/engagement';
import {loggly} from '../../backend/reports';
import {customMetafield, itemCategories, productCategories} from '../product-categories';
import {attribution, firstDiscountOf, note, noted, numberIn, type Row, reshaped, without} from './rows';

/**
 * An undefined product is allowed and gives an empty id and brand.
 */
const ofProduct = (product: AnyRecord | undefined) => ({
  item_id: shopifyIdHelper(product?.id, true) ?? '',
  item_brand: productCategories(product).brand ?? '',
  ...itemCategories(product),
});

/**
 * Lines count from 1, so the first line of a cart has index 1. A single add reports index 0
 * instead.
 */
const ofLine = ({variant, quantity}: CartLine, position: number) => ({
  ...ofProduct({...variant?.product}),
  quantity: quantity ?? 0,
  price: numberIn(variant?.price) ?? 0,
  index: position + 1,
});

/**
 * The given parameters are ignored; everything comes from the cart in the context.
 */
export const viewCart = reshaped((_, cart) => {
  const cart_id = cartNumber(cart.id) ?? '';
  const lines = cartLinesOf(cart);
  const items = lines.map((line, position) => ({
    ...ofLine(line, position),
    currency: 'INR',
    item_sku: line.variant?.sku,
    item_name: line.title,
    item_variant: line.variant?.id,
    coupon: '',
    discount: 0,
  }));
  // One small record per line, with the position in its keys: the second line gives item_name2,
  // variant2 and sku2.
  const numbered = lines.map(({title, variant}, position) => ({
    [`item_name${position + 1}`]: title,
    [`variant${position + 1}`]: variant?.title,
    [`sku${position + 1}`]: variant?.sku,
  }));
  // Object.assign lays the records flat beside the count and the value. Their keys differ by
  // number, so no line overwrites another.
  engagement.track(
    'view_cart',
    Object.assign({cart_count: String(lines.length), value: cart.subtotalPrice?.amount}, ...numbered),
  );

  const source = noted('source');
  // Cleared after it was read, so a second view of the cart does not claim the same source. The
  // widget and index stay noted.
  note({source: undefined});
  // The dashboards know the column, but the key would open the cart with its buyer's address.
  return {cart_id, cart_key: '', currency: 'INR', items, value: numberIn(cart.subtotalPrice), source};
});

export const addToCart: Row = (_, {product, variant, pageId}, eventName) => {
  // A screen's own report of a tap brings no product; the cart's report of the same add does, and takes what was noted.
  if (!product) return undefined;
  const first = product.variants?.edges?.[0]?.node;
  // A variant without an id counts as not given, and the product's first variant is reported in
  // its place.
  const chosen = nodeOf(variant).id ? nodeOf(variant) : first;
  // With the 3 kg size at 799 chosen, both the event's value and the item's price are 799,
  // whatever the first variant costs. Without any readable price it is 0.
  const price = numberIn(chosen?.price) ?? numberIn(first?.price) ?? 0;
  const item = {
    ...ofProduct(product),
    item_name: product.title,
    index: 0,
    item_sku: chosen?.sku,
    item_variant: chosen?.selectedOptions?.[0]?.value ?? '',
    price,
    quantity: 1,
  };
  const isOnProductPage = pageId && pageId.pageId === 'productDetail';
  // A filter chip counts when a recommendation shown after an earlier add led to this one. On the
  // product page the noted filter is ignored.
  const followsChip = noted('appliedCategoryFilter') && !isOnProductPage && noted('source') === 'Post ATC recommendations';
  // Spread order matters: a noted source replaces the one that the gift tag sets.
  const origin = {
    ...(product.tags?.includes('free-gift-new') && {source: 'Gifting App'}),
    ...attribution('source', 'widget', 'index'),
    ...(followsChip ? {collection_name: customMetafield(product, 'sub_category') ?? ''} : {}),
  };
  // Has to come after the reads above. The next add then carries just currency, value and items,
  // unless a new tap has noted something.
  note({source: undefined, widget: undefined, index: undefined, appliedCategoryFilter: undefined});
  return {eventName, params: {currency: 'INR', value: price, items: [item], ...origin}};
};

function ofOrder(cart: OrderedCart | undefined): AnyRecord {
  const user = getUser();
  const items = cartLinesOf(cart).map((line, position) => ({
    ...ofLine(line, position),
    item_sku: line.variant?.sku ?? '',
    item_name: line.variant?.product?.title,
    item_variant: line.variant?.title,
    coupon: line.discountAllocations?.[0]?.discountApplication?.code ?? '',
    discount: numberIn(line.discountAllocations?.[0]?.allocatedAmount) ?? 0,
  }));
  // Whether it is a first purchase is left out when nobody is signed in. Otherwise it is text: 12
  // earlier orders give 'false', and a missing count is taken as 0 and gives 'true'.
  return {
    items,
    shipping: (cart?.shippingLine as {price?: {amount?: string}} | null | undefined)?.price?.amount ?? 0,
    coupon: firstDiscountOf(cart)?.code ?? '',
    tax: 0,
    transaction_id: cart?.orderName ?? '',
    payment_method: noted('selectedPaymentMethod') ?? '',
    ...(user && {is_first_purchase: String(wholeNumber(user.numberOfOrders ?? '0') < 1)}),
  };
}

/** Never with the cart, which holds the shopper's address and its own key. */
function tellLogSink(level: string, data: AnyRecord): void {
  // Not awaited: the order's event does not depend on the sink, and a failure stays in the local
  // log.
  loggly.log({level, data}).catch((error) => log(String(error)));
}

export const purchase: Row = (params, {cart}, eventName) => {
  try {
    // The order's fields are spread last and win over given ones. The value and currency come
    // through from the given parameters.
    const event = {eventName, params: {...without(params, 'user_id'), ...ofOrder(cart)}};
    tellLogSink('DEBUG', event);
    return event;
  } catch (thrown) {
    const error = String(thrown);
    // Returned instead of thrown, so the caller gets an event in this case too.
    const event = {eventName: 'error', params: {error}};
    tellLogSink('ERROR', {...event, error});
    return event;
  }
};
