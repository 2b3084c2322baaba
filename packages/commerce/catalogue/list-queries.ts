/** Asks the store for one page of a collection or a search, and lets the packages have their say. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {cursorAfter, rootOf} from '../data-source/answers';
import type {ShopifySource} from '../data-source/frame';
import type {Edges, ProductNode, StorefrontResponse} from '../types';
import {sortOfSearch} from './filter-inputs';
import {choicesOf, type ListContext, type ProductListParams} from './list-parameters';
import {productsOfCollection, searchedProducts} from './product-documents';
import {trackSearchResult} from './search-analytics';

/**
 * The same object is handed on for the first request and a fresh one for each later request, a
 * difference that searchPage relies on.
 */
interface ListPlace {
  first: number;
  after?: string;
}

type CollectionRoot = {collection?: {products?: Edges<ProductNode>} | null} | null | undefined;

/**
 * Gives undefined when any level of the answer is missing, so callers need no checks of their own.
 */
export const listOf = (response: unknown) =>
  (response as StorefrontResponse<{products?: Edges<ProductNode>}> | undefined)?.data?.data?.products;

/** A page of which the shop shows nothing, such as sold-out products, is no end of the list: the next one takes its place. */
async function pageWithProducts(
  place: ListPlace,
  ask: (place: ListPlace) => Promise<StorefrontResponse>,
): Promise<StorefrontResponse> {
  const response = await ask(place);
  const list = listOf(response);
  const after = cursorAfter(list);
  // All four conditions are needed to go on. A missing list or cursor ends the walk, and a cursor
  // equal to the one just used would ask for the same page forever. An empty page after "a" that
  // ends at "b" leads to a request after "b" with the same page size.
  const goesOn = list?.edges.length === 0 && list.pageInfo?.hasNextPage && after && after !== place.after;
  return goesOn ? pageWithProducts({...place, after}, ask) : response;
}

/** The list stands beside the collection too, where every list of products is read. */
function showCollectionProducts(response: StorefrontResponse): StorefrontResponse {
  const root = rootOf(response) as CollectionRoot;
  // The response is changed in place. An unknown collection gets an empty list without page
  // information, which pageWithProducts does not follow further.
  response.data.data = {...root, products: root?.collection?.products ?? {edges: []}};
  return response;
}

export async function collectionPage(
  source: ShopifySource,
  collection: {id?: string; handle?: string},
  place: ListPlace,
  params: ProductListParams,
  context: ListContext,
): Promise<StorefrontResponse> {
  const query = productsOfCollection(source);
  const variables = {...source.contextVariables, ...collection, ...choicesOf(params, context)};
  // The place is spread last, so each round replaces only the cursor while filters and sorting
  // stay the same.
  const answer = await pageWithProducts(place, (from) =>
    source.gqlQuery(
      {query, variables: {...variables, ...from}},
      {method: 'productsByCollection', params: {filterParams: context.filterParams}, transformFn: showCollectionProducts},
    ),
  );
  // The hook runs once, on the page finally chosen. If it removes every product, no further page
  // is fetched, unlike in a search.
  return applyFilters('shopify-custom-collection-response', answer, params, context);
}

export async function searchPage(
  source: ShopifySource,
  query: string,
  place: ListPlace,
  params: ProductListParams,
  context: ListContext,
): Promise<StorefrontResponse> {
  // Filters are split off because the search document takes them under another name, and the rest
  // is the sort alone.
  const {filters, ...sort} = choicesOf(params, context);
  const document = searchedProducts(source);
  const variables = {...source.contextVariables, query, productFilters: filters, ...sortOfSearch(sort)};
  return pageWithProducts(place, async (from) => {
    // Identity tells the first request from those that skip empty pages, so one search is reported
    // once. Passing a copy of the place would silence the report.
    const isFirst = context.page === 1 && from === place;
    const answer = await source.gqlQuery(
      {query: document, variables: {...variables, ...from}},
      {
        transformFn(response) {
          const found = rootOf(response).search as (Edges<ProductNode> & {totalCount?: number}) | null | undefined;
          const {edges = [], pageInfo, totalCount} = found ?? {};
          // Reported here, analytics sees the edges before the search hook can change them.
          if (!params.headless && isFirst) trackSearchResult(source, {edges}, {query, totalCount});
          return {...response, data: {data: {products: {edges, pageInfo, totalCount}}}};
        },
      },
    );
    // The hook runs within each round, so a page that it empties counts as empty and the next one
    // is fetched.
    return applyFilters('shopify-custom-search-response-data', answer, params, context);
  });
}
