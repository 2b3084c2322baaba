/** The reads of the shop that go through the query cache: each names its method and where its answer stands. */

import {isEmpty} from '#/corvana-core/settings/readings';
import type {AnyRecord, DataSourceQuery} from '#/corvana-core/types';
import {getPath} from '#/platform/values';
import type {PageInfo} from '../types';

export interface ShopQuery extends DataSourceQuery {
  /** Only where the store tells whether a further page follows. */
  pageInfoExtractor?(answer: unknown): PageInfo | undefined;
}

const PRODUCTS = 'products.edges';
const FILTERS = 'collection.products.filters';

/**
 * Paths are counted from `data.data` of the raw answer: 'products.edges' reads
 * `data.data.products.edges`.
 */
const reader = (path: string) => (answer: unknown) => getPath(answer, `data.data.${path}`);

function query(methodName: string, path: string, params: AnyRecord): ShopQuery {
  return {source: 'shopify', methodName, params, dataExtractor: reader(path)};
}

/**
 * The number test comes first, so 0 counts as given whatever `isEmpty` makes of it.
 */
const isGiven = (value: unknown) => typeof value === 'number' || !isEmpty(value);
/**
 * One filled key is enough: asked for 'ids' and 'handles', it is true with handles alone.
 */
const names = (params: AnyRecord, ...keys: string[]) => keys.some((key) => isGiven(params[key]));

/**
 * The page info stands beside the edges, so a `dataExtractor` that hands on `products.edges` loses
 * it. This reads it from the same raw answer.
 */
export const pageInfoOfProducts = (answer: unknown) => reader('products.pageInfo')(answer) as PageInfo | undefined;

/** An entry that answers nothing has nothing to ask for yet. */
export const ShopifyDataSourceConfig = {
  // Without a productId this gives undefined, while the guarded product entries below give null: a
  // caller has to take both as nothing to ask.
  Reviews: (params: AnyRecord = {}) =>
    names(params, 'productId') ? query('getReviews', 'judgemeReviews.reviews', params) : undefined,
  ReviewSummary: (params: AnyRecord = {}) =>
    names(params, 'productId') ? query('getReviewSummary', 'judgemeReviewCount', params) : undefined,
  Orders: (params: AnyRecord = {}) => query('orders', 'customer.orders.edges', params),
  Product: (params: AnyRecord = {}) => query('product', 'product', params),
  // Either key will do. The entries for ids and for search call the same method but carry no
  // `pageInfoExtractor`, so only this one tells of further pages.
  ProductsByCollection: (params: AnyRecord = {}): ShopQuery | null =>
    names(params, 'collectionHandle', 'collectionId')
      ? {...query('products', PRODUCTS, params), pageInfoExtractor: pageInfoOfProducts}
      : null,
  ProductsByIdHandles: (params: AnyRecord = {}) => (names(params, 'ids', 'handles') ? query('products', PRODUCTS, params) : null),
  ProductsBySearch: (params: AnyRecord = {}) => (names(params, 'searchQuery') ? query('products', PRODUCTS, params) : null),
  ProductsByHandles: (params: AnyRecord = {}) => (names(params, 'handles') ? query('productsByHandles', PRODUCTS, params) : null),
  ProductRecommendations: (params: AnyRecord = {}) => query('productRecommendations', 'productRecommendations', params),
  ProductFilters: (params: AnyRecord = {}) => query('productFilters', FILTERS, params),
  ProductFiltersNext: (params: AnyRecord = {}) => query('productFiltersNext', FILTERS, params),
  // Not built by `query()`, whose reader would look under `data.data`: here the answer is handed
  // on as it came.
  ProductSort: (params: AnyRecord = {}): ShopQuery => ({
    source: 'shopify',
    methodName: 'productSort',
    params,
    dataExtractor: (options) => options,
  }),
};
