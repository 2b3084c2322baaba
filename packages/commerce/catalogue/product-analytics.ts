/** What analytics services learn of products and carts: flat records for them, and the raw records beside. */
import type {AnyRecord} from '#/corvana-core/types';
import {cartNumber, shopifyIdHelper} from '../shop/ids';
import type {EdgeOrNode, LegacyCart, Money, ProductNode, ShopifyCart, VariantNode} from '../types';

type Given<Node> = EdgeOrNode<Node> | null | undefined;

/** Whichever way the record travels; empty for none. */
export function nodeOf<Node extends object>(given: Given<Node>): Partial<Node> {
  if (!given) return {};
  // An edge whose node is null counts as no record. The key `node` alone tells an edge from a bare
  // record.
  return 'node' in given ? ((given as {node: Node}).node ?? {}) : (given as Node);
}

/**
 * A missing or empty amount gives undefined, so that callers can fall back with `??`. The text
 * "0.0" is not empty and gives a true 0.
 */
const numberOf = (money: Money | null | undefined) => (money?.amount ? Number(money.amount) : undefined);

/**
 * A price of 400 with 500 before it saves 100, which is 100 / 500 = 20 percent. If either amount
 * is missing, `saved` is 0 and both discount keys are left out.
 */
function variantParams({id, title, price, compareAtPrice}: Partial<VariantNode>): AnyRecord {
  const [now, before] = [numberOf(price), numberOf(compareAtPrice)];
  const saved = now !== undefined && before !== undefined ? before - now : 0;
  return {
    item_variant: title,
    variant_price: price?.amount,
    value: Number(price?.amount),
    variant_currency: price?.currencyCode,
    currency: price?.currencyCode,
    variant_id: shopifyIdHelper(id, true),
    ...(saved !== 0 && {variant_discounted_price: saved, variant_discounted_percentage: (saved / before!) * 100}),
  };
}

/**
 * The order of the spreads decides: `extra` may replace the product's fields, and the variant's
 * fields replace both. Price and currency come from the product's lowest price, and from the
 * variant only when the product has none.
 */
export function singleProductParams(product: Given<ProductNode>, variant?: Given<VariantNode>, extra: AnyRecord = {}): AnyRecord {
  const {title, id, priceRange, vendor, productType} = nodeOf(product);
  const {price} = nodeOf(variant);
  return {
    item_name: title,
    currency: priceRange?.minVariantPrice.currencyCode ?? price?.currencyCode,
    item_id: shopifyIdHelper(id, true),
    price: numberOf(priceRange?.minVariantPrice) ?? numberOf(price),
    item_brand: vendor,
    item_category: productType,
    ...extra,
    ...(variant && variantParams(nodeOf(variant))),
  };
}

export function singleProductContext(
  product: Given<ProductNode>,
  variant?: Given<VariantNode>,
  pageId: unknown = false,
  extra: AnyRecord = {},
): AnyRecord {
  // The image is taken apart so that just its thumbnail is passed on, under `url` as well.
  const {image, ...shown} = (variant ?? {}) as Partial<VariantNode>;
  const {thumbnail} = image ?? {};
  return {
    product: nodeOf(product),
    variant: {...shown, ...(image && {image: {thumbnail, url: thumbnail}})},
    pageId,
    ...extra,
  };
}

/**
 * Anything but an array leaves `items` undefined, while an empty array gives an empty list.
 * `extra` comes last and can rename the list.
 */
export function multipleProductParams(products: Given<ProductNode>[] | null | undefined, extra: AnyRecord = {}): AnyRecord {
  return {
    item_list_id: 'product_list',
    item_list_name: 'product_list',
    items: Array.isArray(products)
      ? products.map((product) => singleProductParams(product, nodeOf(product).variants?.edges[0]))
      : undefined,
    ...extra,
  };
}

export function getCartParams(cart: ShopifyCart | LegacyCart | null | undefined): AnyRecord {
  // The two kinds of cart keep their total in different places. `totalPrice` goes first, and
  // `estimatedCost` is read when that is absent or null.
  const legacyTotal = cart && 'totalPrice' in cart ? cart.totalPrice : undefined;
  const total = legacyTotal ?? (cart && 'estimatedCost' in cart ? cart.estimatedCost?.totalAmount : undefined);
  return {
    checkoutId: cartNumber(cart?.id),
    value: Number(total?.amount),
    currency: total?.currencyCode,
  };
}
