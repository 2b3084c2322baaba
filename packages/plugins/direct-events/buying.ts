/*
 * Reports the steps of a purchase, from viewing a product to paying for it. Views and additions
 * take a shown product, which factsOf reduces to an item, a currency and a screen. Cart and
 * checkout events receive finished parameters and pass them on unchanged.
 */
import type {AnyRecord} from '#/corvana-core/types';
import {CART, getScreenName, PRODUCT, send, sendClick} from './log-event';

interface ShownProduct {
  id?: string;
  title?: string;
  priceRange?: {minVariantPrice?: {amount?: string; currencyCode?: string}};
  pageId?: string;
}

/**
 * The price is the lowest variant's, turned from text into a number: '499.0' becomes 499. Without
 * a lowest price the result is undefined, and the callers then send no event.
 */
function factsOf({id, title, priceRange, pageId}: ShownProduct) {
  const lowest = priceRange?.minVariantPrice;
  if (!lowest) return undefined;
  return {
    item: {item_id: id, item_name: title, price: Number(lowest.amount)},
    currency: lowest.currencyCode,
    screen: getScreenName(pageId) ?? '',
  };
}

export async function logViewProduct(product: ShownProduct): Promise<void> {
  const {item, currency, screen} = factsOf(product) ?? {};
  if (item) await send('view_item', {currency, value: item.price, actionCategory: screen, items: [item]});
}

/**
 * Builds the reporter for one event name. Unlike view_item, it repeats the currency inside the
 * item and names the screen eventCategory.
 */
const adding = (name: string) => async (product: ShownProduct) => {
  const {item, currency, screen} = factsOf(product) ?? {};
  if (item) await send(name, {value: item.price, currency, eventCategory: screen, items: [{...item, currency}]});
};

export const logAddToCart = adding('add_to_cart');
export const logAddToWishList = adding('add_to_wishlist');

export async function logRemoveFromCart({
  id,
  title,
  price,
  currency,
}: {
  id?: string;
  title?: string;
  price?: number | string;
  currency?: string;
}) {
  // Two events go out in turn, the click first. The removal is sent only once the click's report
  // has succeeded.
  await sendClick('RemoveProduct', CART, 'Remove From Cart Clicks', {product_name: title});
  // Number('') would be 0 and report a free product, so a missing or empty price stays an empty
  // text. A real '0' still becomes 0.
  const value = price === undefined || price === '' ? '' : Number(price);
  await send('remove_from_cart', {value, currency, items: [{item_id: id, item_name: title, price: value, currency}]});
}

export const logRemoveFromWishlist = ({productName, pageId}: {productName?: string; pageId?: string}) =>
  sendClick('RemoveFromWishlist', getScreenName(pageId), 'Remove From Wishlist clicks', {product_name: productName});

export const logShareProduct = ({productName}: {productName?: string}) =>
  sendClick('ShareProduct', PRODUCT, 'Share Product clicks', {product_name: productName});

export const logCheckPIN = ({pincode, product_name}: {pincode?: string; product_name?: string}) =>
  sendClick('CheckPIN', PRODUCT, 'Check PIN Clicks', {pincode, product_name});

export const logApplyCouponCode = ({category, couponCode}: {category?: string; couponCode?: string}) =>
  sendClick('ApplyCouponCode', category, 'Apply Coupon Code', {couponCode});

export const logViewCart = (params: AnyRecord) => send('view_cart', params);
export const logBeginCheckout = (params: AnyRecord) => send('begin_checkout', params);
export const logPurchase = (params: AnyRecord) => send('purchase', params);
