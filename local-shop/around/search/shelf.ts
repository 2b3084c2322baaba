/** What every search provider knows of the shop's products, and how it narrows, counts and orders them. */
import {valueAt} from '../../catalogue/draft';
import {searchProducts} from '../../storefront/search-text';
import {findProduct, isForSale, isProductForSale, lowestPrice} from '../../storefront/shelf';
import type {Product, Variant, World} from '../../types';

/**
 * `from` is included and `to` is not, so 500 to 1000 takes in 500 but leaves 1000 to the next
 * range. A missing end is open.
 */
export type Range = {from?: number; to?: number};

/** A product passes when it has any of the values. */
export interface Condition {
  field: string;
  values: (string | Range)[];
}

/** A provider's names for what products can be filtered by; "price" is known to all. */
export type Fields = Record<string, (product: Product) => (string | undefined)[]>;

/**
 * The first metafield with the key counts; without one the result is undefined.
 */
export function metafieldOf({metafields}: Product, key: string, origin = ''): string | undefined {
  const found = metafields.find((metafield) => metafield.key === key);
  return found && valueAt(found, origin);
}

/**
 * The rating is stored as JSON text with a `value` inside. A product without one is read as an
 * empty object and gives undefined.
 */
export const ratingOf = (product: Product): string | undefined => JSON.parse(metafieldOf(product, 'rating') ?? '{}').value;

/**
 * Shopify gives the title `Default Title` to the single variant of a product without options, so
 * it is no size.
 */
export const sizeOf = ({title}: Variant) => (title === 'Default Title' ? undefined : title);

export const facts = {
  brand: ({vendor}) => [vendor],
  pet: (product) => [metafieldOf(product, 'pet_type')],
  kind: (product) => [metafieldOf(product, 'sub_category')],
  tags: ({tags}) => tags,
} satisfies Fields;

/**
 * Just the text `true` hides a product; a missing metafield leaves it shown.
 */
const isShown = (product: Product) => metafieldOf(product, 'hide_product_status') !== 'true';

export const searchable = ({products}: World) => products.filter((product) => isShown(product) && !product.unlisted);

export function found(world: World, text: string): Product[] {
  const products = searchProducts(searchable(world), text, true);
  // Both halves keep the order of the search, so sold-out products move behind the others without
  // being mixed.
  return [...products.filter(isProductForSale), ...products.filter((product) => !isProductForSale(product))];
}

export function collectionOf(world: World, handle: string | undefined) {
  const collection = world.collections.find((one) => one.handle === handle);
  // The collection's own order is kept, and ids without a product fall away. Unlike `searchable`,
  // this leaves unlisted products in. An unknown handle gives no collection and an empty list.
  const products = (collection?.productIds ?? []).flatMap((id) => findProduct(world, id) ?? []).filter(isShown);
  return {collection, products};
}

/** What sells best for the same pets. */
export function recommendedWith(world: World, ids: string[]): Product[] {
  const given = world.products.filter(({id}) => ids.includes(String(id)));
  // A product without a pet type adds undefined here, which matches others without one. The list
  // is empty only when none of the ids is known, and then every pet fits.
  const pets = given.flatMap(facts.pet);
  const isOffered = (product: Product) => isProductForSale(product) && !given.includes(product) && product.type !== 'Services';
  const fits = (product: Product) => pets.length === 0 || pets.includes(facts.pet(product)[0]);
  // The filters make new arrays, so sorting does not disturb the order of the world's products.
  return searchable(world)
    .filter((product) => isOffered(product) && fits(product))
    .sort((one, other) => other.sales - one.sales);
}

const BUCKET = 500;

/** `shown` is the variant that the provider's tiles start on: lists are narrowed and ordered by the price that shoppers see. */
export function listing(fields: Fields, shown: (forSale: Variant[]) => Variant | undefined) {
  // Only variants for sale are offered to `shown`. A sold-out product has none, and its lowest
  // price stands in for the missing one.
  const shownOf = ({variants}: Product) => shown(variants.filter(isForSale));
  const priceOf = (product: Product) => shownOf(product)?.price ?? lowestPrice(product);
  // Field names come from requests. The check for own properties keeps a name like `toString` from
  // reaching what every object inherits; an unknown field has no values and so matches nothing.
  const valuesOf = (product: Product, field: string) => (Object.hasOwn(fields, field) ? fields[field]!(product) : []);

  function has(product: Product, field: string, value: string | Range): boolean {
    if (typeof value === 'string') return valuesOf(product, field).includes(value);
    // Ranges work on the price alone; for another field a range never matches.
    return (
      field === 'price' && priceOf(product) >= (value.from ?? 0) && priceOf(product) < (value.to ?? Number.POSITIVE_INFINITY)
    );
  }

  // A product must meet every condition, each through any one of its values. No conditions let all
  // products pass, while a condition with an empty list of values lets none pass.
  const narrowed = (products: Product[], conditions: Condition[]) =>
    products.filter((product) => conditions.every(({field, values}) => values.some((value) => has(product, field, value))));

  /** A field's own choices don't lower its counts: each further one adds products. */
  function countOf(products: Product[], conditions: Condition[], field: string, value: string | Range): number {
    // With brand A and pet Dog chosen, the count for brand B drops the choice of A, keeps Dog and
    // asks for B.
    return narrowed(products, [...conditions.filter((other) => other.field !== field), {field, values: [value]}]).length;
  }

  const orders: Record<string, (product: Product) => number> = {
    price: priceOf,
    created_at: ({createdAt}) => createdAt.getTime(),
    discount(product) {
      const {price = 0, compareAtPrice = 0} = shownOf(product) ?? {};
      // A price of 750 against 1000 before gives 0.25. Without a higher earlier price, or with
      // nothing for sale, the discount is 0.
      return compareAtPrice > price ? 1 - price / compareAtPrice : 0;
    },
  };

  return {
    priceOf,
    arranged(products: Product[], conditions: Condition[], {field = '', order = ''}: {field?: string; order?: string} = {}) {
      // An unknown or missing field measures every product as 0, and as sorting is stable the
      // given order remains.
      const measure = Object.hasOwn(orders, field) ? orders[field]! : () => 0;
      // Any order other than `desc` sorts upwards.
      return narrowed(products, conditions).sort((one, other) => (measure(one) - measure(other)) * (order === 'desc' ? -1 : 1));
    },
    counts(products: Product[], conditions: Condition[], field: string) {
      // Values are gathered from all given products, not the narrowed ones, so a value whose count
      // falls to 0 stays in the list. Undefined values are dropped.
      const values = new Set(products.flatMap((product) => valuesOf(product, field)).flatMap((value) => value ?? []));
      return [...values].sort().map((value) => ({value, count: countOf(products, conditions, field, value)}));
    },
    priceBuckets(products: Product[], conditions: Condition[]) {
      // With a highest price of 1200 this is 2 + 1 = 3 buckets, ending at 1500. A price of exactly
      // 1000 also needs three, since the end of a bucket is excluded. No products means no
      // buckets; the maximum of nothing would be minus infinity.
      const length = products.length > 0 ? Math.floor(Math.max(...products.map(priceOf)) / BUCKET) + 1 : 0;
      const ranges = Array.from({length}, (_, place) => ({from: place * BUCKET, to: (place + 1) * BUCKET}));
      return {gap: BUCKET, buckets: ranges.map((range) => ({...range, count: countOf(products, conditions, 'price', range)}))};
    },
  };
}
