/*
 * Sends one event for a finished search, with the item parameters built from the list and the raw
 * edges beside the query. A missing list is reported with undefined products.
 */
import type {ShopifySource} from '../data-source/frame';
import type {Edges, ProductNode} from '../types';
import {multipleProductParams} from './product-analytics';

/** Tells analytics what a search has found. */
export function trackSearchResult(
  source: ShopifySource,
  list: Edges<ProductNode> | undefined,
  more: {query: unknown; totalCount?: number},
) {
  const products = list?.edges;
  const details = {item_list_name: 'product_search_result', list_query: more.query};
  source.analyticsTrack('product_search_result', multipleProductParams(products, details), {products, ...more});
}
