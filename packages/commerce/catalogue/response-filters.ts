/** What the shop does not want to show is taken out of every answer, before plugins and theme see it. */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import type {Edges, ProductNode, StorefrontResponse} from '../types';
import {convertFilterParams, type FilterItem} from './applied-filters';
import {removeProductsWithMetafield} from './variant-options';

type ProductEdge = Edges<ProductNode>['edges'][number];

/**
 * The places where an answer can hold products. Each may be missing or null, depending on the
 * query that was sent.
 */
type Answer = StorefrontResponse<{
  products?: {edges?: ProductEdge[]} | null;
  collection?: {products?: {edges?: ProductEdge[]}} | null;
  productRecommendations?: ProductEdge[] | null;
}>;

/**
 * The comparison is strict, so a product whose query did not ask for availableForSale is taken out
 * as well.
 */
const onlyForSale = (edges: ProductEdge[]) => edges.filter(({node}) => node.availableForSale === true);
const withoutHidden = (edges: ProductEdge[]) => removeProductsWithMetafield(edges, 'corvana_hide_product_status');

/**
 * Edits the lists inside the response and hands the same object back. The response is left alone
 * if it has no data.
 */
function removeProducts(response: Answer, {method, params}: {method?: string; params?: {showHiddenProducts?: unknown}} = {}) {
  const root = response.data?.data;
  if (!root) return response;
  const ofCollection = root.collection?.products;
  // Sold-out products are dropped for this method only; a collection that came through another
  // method keeps them here.
  if (method === 'productsByCollection' && ofCollection?.edges?.length && getExtensionAsBoolean('shopify', 'hide_oos_products')) {
    ofCollection.edges = onlyForSale(ofCollection.edges);
  }
  // This exit concerns hidden products alone. The sold-out step has already run, so
  // showHiddenProducts does not bring sold-out products back.
  if (params?.showHiddenProducts || getExtensionAsBoolean('shopify', 'disable_product_hide')) return response;
  if (root.productRecommendations?.length) {
    root.productRecommendations = withoutHidden(root.productRecommendations);
  } else if (root.products?.edges?.length) {
    root.products.edges = withoutHidden(root.products.edges);
    if (ofCollection?.edges?.length) ofCollection.edges = root.products.edges;
  }
  return response;
}

/**
 * Works on the answer of a custom search, which has its own filter name and therefore its own
 * registration below.
 */
function removeSoldOutFromSearch(response: Answer) {
  const list = response.data?.data?.products;
  if (list?.edges?.length && getExtensionAsBoolean('shopify', 'hide_oos_products')) list.edges = onlyForSale(list.edges);
  return response;
}

/**
 * Nothing is filtered until this has run. The first filter ignores the value passed in and builds
 * its result from the filters in the context.
 */
export function registerResponseFilters(): void {
  addFilter(
    'shopify-collection-filter-params',
    'shopify-collection-filter-params-native',
    (_: unknown, {filters}: {filters: FilterItem[]}) => convertFilterParams(filters),
  );
  addFilter('shopify-response-data', 'shopify-remove-products-tag-based', removeProducts);
  addFilter('shopify-custom-search-response-data', 'shopify-remove-out-of-stock-product-from-search', removeSoldOutFromSearch);
}
