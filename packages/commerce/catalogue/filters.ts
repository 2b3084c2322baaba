/** What the store offers to narrow a list by, with a count for every value. */
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import {rootOf} from '../data-source/answers';
import type {ShopifySource} from '../data-source/frame';
import {replacementFor} from '../data-source/replacements';
import type {ProductFilter, SelectedFilters, StorefrontResponse} from '../types';
import {narrowedBy, withLegacyDependencies} from './list-parameters';

interface FilterParams {
  collectionId?: string;
  id?: string;
  collectionHandle?: string;
  handle?: string;
  params?: {search?: string};
  pageData?: {search?: string};
  searchQuery?: string;
  selectedFilters?: SelectedFilters;
  filters?: SelectedFilters;
  legacyDependencies?: AnyRecord;
  [member: string]: unknown;
}

const fragment = `
fragment filterFields on Filter {id label type values {count id input label}}`;

/**
 * Only the offered filters are selected, not the ten products, so the answer stays small.
 */
const filtersOfSearch = `query searchFilters($query: String!, $productFilters: [ProductFilter!]) {
  search(query: $query, first: 10, productFilters: $productFilters) {productFilters {...filterFields}}
}${fragment}`;

/**
 * Unlike the document for a search, this one is built for each call, since the source supplies its
 * opening and may bring its own context variables.
 */
function filtersOfCollection(source: ShopifySource): string {
  const variables = ['$id: ID', '$handle: String', '$filters: [ProductFilter!]'];
  return `${source.queryInContext('collectionFilters', variables)} {
  collection(id: $id, handle: $handle) {
    products(first: 10, filters: $filters) {filters {...filterFields}}
  }
}${fragment}`;
}

/** Readers find the filters of a search where those of a collection stand. */
function asCollection(response: StorefrontResponse): StorefrontResponse {
  // A search root of null leaves the filters undefined instead of throwing here.
  const found = rootOf(response).search as {productFilters?: ProductFilter[]} | null | undefined;
  return {...response, data: {data: {collection: {products: {filters: found?.productFilters}}}}};
}

/**
 * Both public methods end here. A replacement answers first and spares the request; otherwise a
 * search text decides for the search document, and only without one is a collection asked for.
 */
async function offeredFilters(
  source: ShopifySource,
  method: 'productFilters' | 'productFiltersNext',
  params: FilterParams,
  given: DataSourceContext | undefined,
  {search, selected}: {search?: string; selected?: SelectedFilters},
): Promise<StorefrontResponse> {
  // The completed context goes to the replacement only; the store's variables come from the source
  // and the parameters.
  const context = withLegacyDependencies(given, params);
  const replacement = await replacementFor('shopify-custom-filters-response', params, context);
  if (replacement) return replacement;

  // The page's own filters count even without a selection. With a page tag and a chosen vendor
  // both are sent, but a chosen tag pushes out the page's tag.
  const filters = narrowedBy(selected, params);
  if (search) {
    const variables = {query: search, productFilters: filters};
    return source.gqlQuery({query: filtersOfSearch, variables}, {method, transformFn: asCollection});
  }
  // An id, if not empty, wins over any handle, and only one of them is sent.
  const id = params.collectionId || params.id;
  const collection = id ? {id} : {handle: params.collectionHandle || params.handle};
  const variables = {...source.contextVariables, ...collection, filters};
  return source.gqlQuery({query: filtersOfCollection(source), variables}, {method});
}

/** The text of the search whose results a page lists, however it was opened. */
const searchOf = ({params, pageData}: FilterParams) => params?.search || pageData?.search;

/**
 * The methods read the source through "this", so they have to be called on one.
 */
export const filterMethods = {
  productFilters(this: ShopifySource, params: FilterParams = {}, context?: DataSourceContext) {
    return offeredFilters(this, 'productFilters', params, context, {search: searchOf(params)});
  },
  /** The same with the counts that the shopper's selection leaves. */
  productFiltersNext(this: ShopifySource, params: FilterParams = {}, context?: DataSourceContext) {
    // The searchQuery member counts only in this method, and only when neither params nor pageData
    // holds a search.
    const search = searchOf(params) || params.searchQuery;
    const selected = params.selectedFilters;
    // The mark "from" is set after the spread, so it overrides a caller's own. It reaches the
    // replacement with the other parameters, while the store's variables do not include it.
    return offeredFilters(this, 'productFiltersNext', {...params, from: 'new'}, context, {search, selected});
  },
};
