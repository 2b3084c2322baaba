/*
 * Makes one page of products out of a full list. The list is filtered, sorted, rearranged by the
 * caller if wished, and only then cut by `connection`, so that cursors and total count refer to
 * the final order.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Product} from '../types';
import {filterAnswers, filterProducts} from './filters';
import {connection, type PagingArguments} from './paging';
import {lowestPrice} from './shelf';

type SortKey = `${Storefront.ProductSortKeys | Storefront.ProductCollectionSortKeys | Storefront.SearchSortKeys}`;

/**
 * Digits compare as numbers, so "Bowl 2" comes before "Bowl 10"; case and accents make no
 * difference.
 */
const byText = (textOf: (product: Product) => string) => (one: Product, other: Product) =>
  textOf(one).localeCompare(textOf(other), 'en', {numeric: true, sensitivity: 'base'});

const byAge = (one: Product, other: Product) => one.createdAt.getTime() - other.createdAt.getTime();

/** Keys without an order of their own keep the one that the list came in. */
const orders: {[Key in SortKey]?: (one: Product, other: Product) => number} = {
  PRICE: (one, other) => lowestPrice(one) - lowestPrice(other),
  CREATED: byAge,
  CREATED_AT: byAge,
  UPDATED_AT: byAge,
  TITLE: byText(({title}) => title),
  VENDOR: byText(({vendor}) => vendor),
  PRODUCT_TYPE: byText(({type}) => type),
  // Highest sales come first, while the other orders here ascend; `reverse` turns this one to
  // lowest first.
  BEST_SELLING: (one, other) => other.sales - one.sales,
  ID: (one, other) => one.id - other.id,
};

/**
 * Copies in both cases, because `filterProducts` may hand back the caller's own array. `reverse`
 * also works without a sort key and then turns the incoming order round.
 */
function sortProducts(products: readonly Product[], sortKey: SortKey | null | undefined, reverse?: boolean | null) {
  const order = sortKey && orders[sortKey];
  const sorted = order ? [...products].sort(order) : [...products];
  return reverse ? sorted.reverse() : sorted;
}

interface ListArguments extends PagingArguments {
  sortKey?: SortKey | null;
  filters?: Storefront.ProductFilter[] | null;
}

/** One page of products with the filters that the whole list offers. */
export function productConnection(
  products: Product[],
  {sortKey, reverse, filters, ...page}: ListArguments,
  answer: (product: Product) => unknown,
  arrange: (sorted: Product[]) => Product[] = (sorted) => sorted,
) {
  // `reverse` is used up here and kept out of `page`; passed on, it would make `connection` turn
  // the list back again.
  const sorted = arrange(sortProducts(filterProducts(products, filters), sortKey, reverse));
  return {
    ...connection(sorted, page, ({id}) => id, answer),
    totalCount: sorted.length,
    // Gets the unfiltered products, so that values outside the current choice are still offered,
    // and does its counting only when asked.
    filters: () => filterAnswers(products, filters),
  };
}
