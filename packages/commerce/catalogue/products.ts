/** Lists of products: of a collection, a search, some ids, or all. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import type {ShopifySource} from '../data-source/frame';
import {answerOf, cursorAfter} from '../data-source/paging';
import {replacementFor} from '../data-source/replacements';
import type {Edges, ProductNode, SelectedFilters, StorefrontResponse} from '../types';
import {filterInputs, sortInput} from './filter-inputs';
import {productsPerPage} from './page-size';
import {multipleProductParams} from './product-analytics';
import {allProducts, productsOfCollection, searchedProducts} from './product-documents';
import {productsWithIds} from './products-with-ids';

export interface ProductListParams {
  search?: unknown;
  /** Asks search services for an answer without a search text too. */
  isSearch?: boolean;
  searchResult?: boolean;
  /** Reports nothing to analytics. */
  headless?: boolean;
  ids?: string[] | Record<string, string>;
  collectionId?: string;
  collectionHandle?: string;
  productsLimit?: number | string;
  /** Where the first page begins. */
  endCursor?: string;
  filters?: SelectedFilters;
  /** Simple descriptions of filters, by any key. */
  appliedFilters?: AnyRecord;
  sort?: {label?: string; value?: string};
  surface?: string;
  showHiddenProducts?: boolean;
  [member: string]: unknown;
}

/** Parameters may lie one level deeper, beside values that lay over the context. */
export type Wrapped<Params> = Params & {pageData?: Params; legacyDependencies?: AnyRecord};

interface ListContext extends DataSourceContext {
  filterParams?: {filter?: SelectedFilters; sort?: unknown; searchQuery?: unknown};
  blockItem?: {sub_collection?: {id?: string}};
}

const emptyList = () => answerOf({products: {edges: []}});

const listOf = (response: unknown) =>
  (response as StorefrontResponse<{products?: Edges<ProductNode>}> | undefined)?.data?.data?.products;

export function withLegacyDependencies<Context extends DataSourceContext>(
  context: Context,
  params: {legacyDependencies?: AnyRecord} | null | undefined,
): Context {
  return {...context, ...params?.legacyDependencies};
}

function selectedFilters({filters, appliedFilters}: ProductListParams, context: ListContext): unknown[] | undefined {
  const applied = appliedFilters
    ? applyFilters('shopify-collection-filter-params', appliedFilters, {filters: Object.values(appliedFilters)})
    : undefined;
  return filterInputs(context.filterParams?.filter, filters, applied as SelectedFilters | undefined);
}

function trackSearch(source: ShopifySource, products: Edges<ProductNode> | undefined, query: unknown, totalCount?: unknown) {
  const edges = products?.edges;
  const parameters = multipleProductParams(edges, {item_list_name: 'product_search_result', list_query: query});
  source.analyticsTrack('product_search_result', parameters, {
    products: edges,
    query,
    ...(totalCount !== undefined && {totalCount}),
  });
}

/** Search and merchandising services may answer in the store's place. */
async function answerOfPackages(source: ShopifySource, params: ProductListParams, context: ListContext) {
  if (!(params.collectionId || params.search || params.collectionHandle || params.isSearch)) return undefined;
  const answer = await replacementFor('shopify-custom-products-response', params, context);
  if (answer && (context.page ?? 1) === 1 && !params.headless) {
    if (params.search && params.searchResult) trackSearch(source, listOf(answer), params.search);
    applyFilters('shopify-custom-product-response-analytics', answer, params, context);
  }
  return answer;
}

interface Place {
  first: number;
  after?: string;
}

async function collectionList(
  source: ShopifySource,
  collection: {id?: string; handle?: string},
  place: Place,
  params: ProductListParams,
  context: ListContext,
): Promise<StorefrontResponse> {
  const {filterParams} = context;
  const sort = sortInput(typeof filterParams?.sort === 'string' ? filterParams.sort : params.sort?.value);
  const filters = selectedFilters(params, context);
  const variables = {...source.contextVariables, ...collection, ...place, filters, ...sort};
  const answer = await source.gqlQuery(
    {query: productsOfCollection(source), variables},
    {
      method: 'productsByCollection',
      params: {filterParams},
      transformFn(response) {
        const root = response.data.data as {collection?: {products?: Edges<ProductNode>} | null} | null | undefined;
        response.data.data = {...root, products: root?.collection?.products ?? {edges: []}};
        return response;
      },
    },
  );
  return applyFilters('shopify-custom-collection-response', answer, params, context);
}

async function searchList(
  source: ShopifySource,
  query: string,
  place: Place,
  params: ProductListParams,
  context: ListContext,
): Promise<StorefrontResponse> {
  const {filterParams, page} = context;
  const sort = sortInput(typeof filterParams?.sort === 'string' ? filterParams.sort : params.sort?.value);
  const productFilters = selectedFilters(params, context);
  const variables = {...source.contextVariables, query, ...place, productFilters, ...sort};
  const answer = await source.gqlQuery(
    {query: searchedProducts(source), variables},
    {
      transformFn(response) {
        const found = response.data.data?.search as (Edges<ProductNode> & {totalCount?: number}) | undefined;
        const {edges, pageInfo, totalCount} = found ?? {edges: []};
        if (!params.headless && page === 1) trackSearch(source, {edges}, query, totalCount);
        return {...response, data: {data: {products: {edges, pageInfo, totalCount}}}};
      },
    },
  );
  return applyFilters('shopify-custom-search-response-data', answer, params, context);
}

async function products(
  this: ShopifySource,
  given: Wrapped<ProductListParams> = {},
  outerContext: ListContext = {},
): Promise<StorefrontResponse> {
  const context = withLegacyDependencies(outerContext, given);
  const {page = 1, filterParams, prevRawResponse, blockItem} = context;
  const asked: ProductListParams = given.pageData ?? given;
  const params = {...asked, search: asked.search || filterParams?.searchQuery};
  const {ids, search, collectionHandle, endCursor, productsLimit} = params;

  if (ids && page > 1) return emptyList();
  const replacement = await answerOfPackages(this, params, context);
  if (replacement) return replacement;
  if (ids) return productsWithIds(this, asList<string>(ids), params);

  const previous = page > 1 && prevRawResponse ? {list: listOf(prevRawResponse)} : undefined;
  const after = previous ? cursorAfter(previous.list) : endCursor;
  // Without a place to go on from, the store would begin at the first page again.
  if (previous && !after) return emptyList();

  const place = {first: productsPerPage(productsLimit), after};
  if (search && typeof search === 'string') {
    if (previous?.list?.pageInfo?.hasNextPage === false) return emptyList();
    return searchList(this, search, place, params, context);
  }
  const id = blockItem?.sub_collection?.id || params.collectionId;
  if (id || collectionHandle) {
    return collectionList(this, id ? {id} : {handle: collectionHandle}, place, params, context);
  }
  const answer = this.gqlQuery({query: allProducts(this), variables: {...this.contextVariables, ...place}});
  return applyFilters('shopify-custom-products-response-data', answer, params, context);
}

export const productListMethods = {
  products,
  searchProduct(this: ShopifySource, search: string, context?: DataSourceContext) {
    return products.call(this, {search}, context);
  },
  searchProductV2(this: ShopifySource, {query, limit}: {query: string; limit?: number}, context?: DataSourceContext) {
    return products.call(this, {search: query, productsLimit: limit}, context);
  },
};
