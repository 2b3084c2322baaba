/*
 * Shapes the product events, from an add to a wishlist entry, for CleverTap. Each row reads the
 * given parameters together with the product and variant in the event's context, and answers with
 * what is to be sent. Adds, views and removals also go to the engagement SDK through one shared
 * helper, under that SDK's own names and with fewer fields. Where a tap came from is read from
 * what was noted earlier; it is not cleared here, so these rows have to run before the Firebase
 * add does that.
 */
import {nodeOf} from '#/commerce/catalogue/product-analytics';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {AnyRecord} from '#/corvana-core/types';
import {engagement} from '#/platform/engagement';
import {
  attribution,
  classifiedItem,
  customBrand,
  firstFilled,
  levels,
  noted,
  numberIn,
  PRODUCT_CATEGORIES,
  type Row,
  reshaped,
  without,
} from './rows';

/** The engagement SDK takes the empty text for what is absent. */
function mirror(eventName: string, values: AnyRecord, names = Object.keys(values)): void {
  // The names choose which values go along. An add whose parameters hold no value is sent with
  // value as empty text, while a 0 stays 0.
  engagement.track(eventName, Object.fromEntries(names.map((name) => [name, values[name] ?? ''])));
}

const metafieldValue = (field: unknown) => (field as {value?: string} | null | undefined)?.value;

/**
 * The product's own review fields win. Otherwise the rating sits one level deeper than the count:
 * the metafield's text is itself JSON, so {"value":"4.5"} gives 4.5, whereas the count is the
 * metafield's text as it stands.
 */
function ratingOf(product: AnyRecord) {
  const judged = metafieldValue(product.judgeme_reviews_rating);
  return {
    rating: product.reviews_average_rating ?? (judged ? (JSON.parse(judged) as {value?: unknown}).value : undefined),
    rating_count: product.reviews_count ?? metafieldValue(product.judgeme_reviews_count),
  };
}

/**
 * Taken out of an add's given parameters before the new names go in. The ids, titles and quantity
 * return in snake case; the currency and the image address do not return.
 */
const REPLACED = [
  'Product ID',
  'Product Title',
  'Variation ID',
  'Quantity',
  'Variation Title',
  'Product Price',
  'Source',
  'currency',
  'Vendor name',
  'Image URL',
];
/**
 * What the engagement SDK hears of an add. Rating, quantity and index are not in the list and so
 * go to CleverTap alone.
 */
const MIRRORED = [
  'source',
  'value',
  'mrp',
  'brand',
  'product_name',
  'variant_name',
  'product_id',
  'variant_id',
  ...PRODUCT_CATEGORIES,
  'product_type',
  'product_sku',
];

export const productAdded: Row = (given, {product, variant}) => {
  // A screen's own report of a tap brings no product; the cart's report of the same add does.
  if (!product) return undefined;
  // The chosen variant is read below without a null check, which relies on nodeOf answering with
  // an object even when the event has no variant. The first variant stands in for a missing sku,
  // name or compare-at price.
  const [chosen, first] = [nodeOf(variant), product.variants?.edges?.[0]?.node];
  // What is left of the given parameters goes first, so the names below win. The brand uses || and
  // not ??, so an empty custom brand also gives way to the vendor.
  const params = {
    ...without(given, ...REPLACED),
    product_id: given['Product ID'],
    product_name: given['Product Title'],
    variant_id: given['Variation ID'],
    quantity: given.Quantity,
    product_sku: product.sku ?? chosen.sku ?? first?.sku,
    brand: customBrand(product) || product.vendor || '',
    ...levels(PRODUCT_CATEGORIES, product, firstFilled),
    variant_name: chosen.selectedOptions?.[0]?.value ?? first?.title ?? '',
    // The dashboards compare products by the price of their first variant.
    price: numberIn(first?.price) ?? given['Product Price'] ?? 0,
    mrp: chosen.compareAtPrice?.amount ?? numberIn(first?.compareAtPrice) ?? 0,
    ...ratingOf(product),
    ...attribution('source', 'widget', 'index'),
    ...(noted('appliedCategoryFilter') ? {collection_name: noted('appliedCategoryFilter')} : {}),
  };
  // Mirrored after the parameters are complete, so both services get the same brand, categories
  // and source.
  mirror('add_to_cart', params, MIRRORED);
  return {eventName: 'Product Added', params};
};

/**
 * The tracked parameters default to an empty object, since they are the last resort for most
 * fields when the product is not loaded. An empty given id or name falls through to them as well.
 */
export const productViewed = reshaped((given, {product, eventParams: tracked = {}}) => {
  // Shared by both reports below, so that they cannot disagree on brand and category.
  const classified = {
    brand: customBrand(product) ?? product?.vendor ?? tracked.brand,
    ...levels(PRODUCT_CATEGORIES, product, (own, provided, name) => own ?? provided ?? tracked[name]),
  };
  const params: AnyRecord = {
    ...without(given, 'Product ID', 'Product Name', 'Amount', 'totalInventory'),
    product_id: given['Product ID'] || tracked.product_id,
    product_name: given['Product Name'] || tracked.product_name,
    ...classified,
    rating: product?.reviews_average_rating ?? tracked.rating,
    rating_count: product?.reviews_count ?? tracked.rating_count,
    ...attribution('source', 'widget'),
  };
  // The id and name come from the tracked item here, not from the given parameters that
  // CleverTap's copy prefers.
  mirror('product_viewed', {
    product_id: tracked.item_id,
    product_name: tracked.item_name,
    product_type: product?.productType,
    ...classified,
    source: params.source,
  });
  return params;
});

export const productRemoved = reshaped((given, {product, variant: line}) => {
  const variant = nodeOf(line);
  // A tile's variant does not know its product.
  const owner: AnyRecord = {...(variant.product ?? product)};
  // The first category is read from the event's product, the others from the owner with the event
  // product's custom fields laid over it. The fifth is split off because the engagement SDK is
  // sent four; it rejoins the parameters in the return.
  const {product_category5, ...firstFour} = {
    ...levels(PRODUCT_CATEGORIES, {...owner, custom_fields: product?.custom_fields}),
    product_category1: levels(PRODUCT_CATEGORIES, product).product_category1,
  } as AnyRecord;
  mirror('product_removed', {
    // The other way round than in an add: so the campaigns read them.
    value: numberIn(variant.compareAtPrice) ?? 0,
    mrp: numberIn(variant.price) ?? 0,
    brand: owner.vendor,
    product_name: owner.title,
    variant_name: variant.title,
    product_id: shopifyIdHelper(owner.id, true),
    variant_id: shopifyIdHelper(variant.id, true),
    ...firstFour,
    product_type: given.product_type,
    product_sku: variant.sku,
  });
  return {...given, ...firstFour, product_category5};
}, 'Product Removed');

/**
 * The first level has no number in its name: item_category becomes Item Category, and
 * item_category2 becomes Item Category 2. A level the item lacks is present but undefined.
 */
export const productWishlisted = reshaped((params, context) => {
  const item = classifiedItem(context);
  return {
    ...params,
    'Item Brand': item.item_brand,
    'Item Category': item.item_category,
    ...Object.fromEntries([2, 3, 4, 5].map((level) => [`Item Category ${level}`, item[`item_category${level}`]])),
  };
}, 'Product Wishlisted');
