/** What search providers answer with: records like the store's own, so that every list and sheet works on them unchanged. */
import {productGid, variantGid} from '#/commerce/shop/ids';
import type {AnyRecord} from '#/corvana-core/types';

type Amount = string | number | undefined;

/**
 * providerVariant supplies the id, options, both prices and the image. Whoever builds a variant
 * adds availableForSale, title, sku and weight_grams: they may hold undefined, but the keys are
 * required.
 */
export interface SearchProviderVariant {
  id: string;
  availableForSale: boolean | undefined;
  title: string | undefined;
  selectedOptions: {name: string; value: string}[];
  price: ReturnType<typeof rupees>;
  compareAtPrice: ReturnType<typeof rupees>;
  sku: string | undefined;
  weight_grams: number | undefined;
  image: {src: string | undefined};
  quantityAvailable?: number;
}

export type SearchProviderProduct = ReturnType<typeof providerProduct> & AnyRecord;

/** Cards that stand between the products of a list. */
export interface SearchProviderPromoItem {
  position: number;
  cards: AnyRecord[];
}

export interface SearchProviderFilter {
  /** The name of the provider's facet. */
  id: string;
  label: string;
  type: 'LIST' | 'RANGE';
  values: {id: string; label: string; count: number | undefined; type: string | undefined; from?: number; to?: number}[];
}

/**
 * A value is either one choice or a range. convertPostFilters leaves out a bound that is 0 or
 * absent, so a range from 0 to 500 arrives as {to: 500}.
 */
export interface SearchProviderFilterParam {
  name: string;
  type: string;
  values: ({value: string} | {from?: number; to?: number})[];
}

export interface SearchProviderSortOption {
  label: string;
  value: {id: string; field: string; order: string};
}

export interface PredictiveQuerySuggestion {
  text: string;
  styledText: string | undefined;
  trackingParameters: string;
  value?: string;
}

export interface SearchProviderCollection {
  handle: string;
  title: string;
  image: {url: string | undefined; width: number; height: number};
}

const rupees = (amount: Amount) => ({amount, currencyCode: 'INR'});

/**
 * A compareAt of null, undefined or 0 falls back to the price: price 499 with compareAt 0 gives
 * 499 for both, so the variant shows no reduction.
 */
export function providerVariant(
  number: unknown,
  {size, price, compareAt, picture}: {size?: string; price: Amount; compareAt: Amount | null; picture?: string},
) {
  return {
    id: variantGid(number),
    selectedOptions: size ? [{name: 'size', value: size}] : [],
    price: rupees(price),
    compareAtPrice: rupees(compareAt || price),
    image: {src: picture},
  };
}

/**
 * The tuple's order counts: the lowest price comes first, and nothing here sorts or compares the
 * two.
 */
interface ProductFacts {
  prices: [lowest: Amount, highest: Amount];
  sizes: (string | undefined)[];
  pictures: [string | undefined, string | undefined];
  image?: {alt?: string; height?: number; width?: number};
  variants: SearchProviderVariant[];
}

/** Providers know no handles, so the product page reads the whole product by its id. */
export function providerProduct(number: unknown, {prices: [lowest, highest], sizes, pictures, image, variants}: ProductFacts) {
  // The same range serves as compareAtPriceRange below, so a reduction can be read from the
  // variants only, not from the product's ranges.
  const priceRange = {minVariantPrice: rupees(lowest), maxVariantPrice: rupees(highest)};
  // Both pictures share this text and size. Only a missing height or width becomes 500.
  const look = {altText: image?.alt ?? '', height: image?.height ?? 500, width: image?.width ?? 500};
  return {
    id: productGid(number),
    description: '',
    vendor: '',
    handle: '',
    priceRange,
    compareAtPriceRange: priceRange,
    options: sizes.length > 0 ? [{id: 'size', name: 'size', values: sizes}] : [],
    images: {
      pageInfo: {hasNextPage: false, hasPreviousPage: false},
      edges: pictures.map((url) => ({node: {src: url, url, ...look}})),
    },
    variants: {edges: variants.map((node) => ({node}))},
    open_product_by_id: true,
  };
}

/**
 * The default lets a caller pass undefined as the title and still get an empty text from trim. As
 * url comes after it, it must be passed even when it is undefined.
 */
export function providerCollection(handle: string, title = '', url: string | undefined): SearchProviderCollection {
  return {handle, title: title.trim(), image: {url, width: 1400, height: 410}};
}
