/** Asks the store for one page of a collection or a search, and lets the packages have their say. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {ShopifySource} from '../data-source/frame';
import type {Edges, ProductNode, StorefrontResponse} from '../types';
import {sortOfSearch} from './filter-inputs';
import {choicesOf, type ListContext, type ProductListParams} from './list-parameters';
import {productsOfCollection, searchedProducts} from './product-documents';
import {trackSearchResult} from './search-analytics';

export interface ListPlace {
  first: number;
  after?: string;
}

type CollectionRoot = {collection?: {products?: Edges<ProductNode>} | null} | null | undefined;

/** The list stands beside the collection too, where every list of products is read. */
function showCollectionProducts(response: StorefrontResponse): StorefrontResponse {
  const root = response.data.data as CollectionRoot;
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
  const variables = {...source.contextVariables, ...collection, ...place, ...choicesOf(params, context)};
  const answer = await source.gqlQuery(
    {query: productsOfCollection(source), variables},
    {method: 'productsByCollection', params: {filterParams: context.filterParams}, transformFn: showCollectionProducts},
  );
  return applyFilters('shopify-custom-collection-response', answer, params, context);
}

export async function searchPage(
  source: ShopifySource,
  query: string,
  place: ListPlace,
  params: ProductListParams,
  context: ListContext,
): Promise<StorefrontResponse> {
  const {filters, ...sort} = choicesOf(params, context);
  const variables = {...source.contextVariables, query, ...place, productFilters: filters, ...sortOfSearch(sort)};
  const answer = await source.gqlQuery(
    {query: searchedProducts(source), variables},
    {
      transformFn(response) {
        const found = response.data.data?.search as (Edges<ProductNode> & {totalCount?: number}) | null | undefined;
        const {edges = [], pageInfo, totalCount} = found ?? {};
        if (!params.headless && context.page === 1) trackSearchResult(source, {edges}, {query, totalCount});
        return {...response, data: {data: {products: {edges, pageInfo, totalCount}}}};
      },
    },
  );
  return applyFilters('shopify-custom-search-response-data', answer, params, context);
}
