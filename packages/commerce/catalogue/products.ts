/** Lists of products: of a collection, a search, some ids, or all. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import {answerOf, cursorAfter, rootOf} from '../data-source/answers';
import type {ShopifySource} from '../data-source/frame';
import {replacementFor} from '../data-source/replacements';
import type {StorefrontResponse} from '../types';
import {type ListContext, type ProductListParams, withLegacyDependencies} from './list-parameters';
import {collectionPage, listOf, searchPage} from './list-queries';
import {productsPerPage} from './page-size';
import {allProducts} from './product-documents';
import {productsWithIds} from './products-with-ids';
import {trackSearchResult} from './search-analytics';

/**
 * An answer in the store's own shape with no edges, so callers can read it like a page that found
 * nothing.
 */
const emptyList = () => answerOf({products: {edges: []}});

/** Search and merchandising services may answer in the store's place. */
async function answerOfPackages(source: ShopifySource, params: ProductListParams, context: ListContext) {
  // A list by ids alone, or of all products, is not offered to the packages. Undefined tells the
  // caller to go on to the store.
  if (!(params.collectionId || params.search || params.collectionHandle || params.isSearch)) return undefined;
  const answer = await replacementFor('shopify-custom-products-response', params, context);
  // Tracking belongs to the first page, so loading page 2 of the same search does not report it
  // again. A missing page counts as 1, and headless lists report nothing.
  if (answer && (context.page ?? 1) === 1 && !params.headless) {
    if (params.search && params.searchResult) trackSearchResult(source, listOf(answer), {query: params.search});
    applyFilters('shopify-custom-product-response-analytics', answer, params, context);
  }
  return answer;
}

async function products(
  this: ShopifySource,
  given: ProductListParams & {pageData?: ProductListParams; legacyDependencies?: AnyRecord} = {},
  stateAndPage?: ListContext,
): Promise<StorefrontResponse> {
  const context = withLegacyDependencies(stateAndPage, given);
  const {page = 1, filterParams, prevRawResponse, blockItem, headless} = context;
  const asked = given.pageData ?? given;
  const search = asked.search || filterParams?.searchQuery;
  // The headless flag is copied from the context because answerOfPackages reads it from the
  // parameters.
  const params = {...asked, search, ...(headless && {headless})};
  const {ids, collectionHandle, endCursor} = params;

  // Ids are answered in one piece on page 1, so a later page has nothing to add. The packages are
  // not asked in that case either.
  if (ids && page > 1) return emptyList();
  const replacement = await answerOfPackages(this, params, context);
  if (replacement) return replacement;
  if (ids) return productsWithIds(this, asList(ids), params);

  // A page number above 1 is not enough to go on. Page 3 without a previous answer uses the given
  // endCursor instead, and the check for a missing cursor below does not apply to it.
  const goesOn = page > 1 && Boolean(prevRawResponse);
  const previous = goesOn ? listOf(prevRawResponse) : undefined;
  const place = {first: productsPerPage(params.productsLimit), after: goesOn ? cursorAfter(previous) : endCursor};
  // Without a place to go on from, the store would begin at the first page again.
  if (goesOn && !place.after) return emptyList();

  if (search && typeof search === 'string') {
    // The previous page said that it was the last, so no request is sent. Page info that is
    // missing does not stop the list.
    if (previous?.pageInfo?.hasNextPage === false) return emptyList();
    return searchPage(this, search, place, params, context);
  }
  // The block's own sub-collection goes before the collection in the parameters, and an id goes
  // before a handle.
  const id = blockItem?.sub_collection?.id || params.collectionId;
  if (id) return collectionPage(this, {id}, place, params, context);
  if (collectionHandle) return collectionPage(this, {handle: collectionHandle}, place, params, context);

  // Reached when nothing narrows the list. The result is passed to the filter without being
  // awaited.
  const answer = this.gqlQuery(
    {query: allProducts(this), variables: {...this.contextVariables, ...place}},
    {transformFn: (response) => rootOf(response) && response},
  );
  return applyFilters('shopify-custom-products-response-data', answer, params, context);
}

export const productListMethods = {
  products,
  searchProduct(this: ShopifySource, search: string, context?: DataSourceContext) {
    return products.call(this, {search}, context);
  },
  // The limit travels as productsLimit, from which productsPerPage works out the page size.
  searchProductV2(this: ShopifySource, {query, limit}: {query: string; limit?: number}, context?: DataSourceContext) {
    return products.call(this, {search: query, productsLimit: limit}, context);
  },
};
