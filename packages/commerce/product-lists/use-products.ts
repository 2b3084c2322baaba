import {useMemo} from 'react';
import {useInfiniteDataSource} from '#/corvana-core/data-sources/query';
import {isEmpty} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord} from '#/corvana-core/types';
import {withoutKnown} from '#/corvana-screens/lists/item-keys';
import type {ProductNode, SelectedFilters} from '../types';
import {ShopifyDataSourceConfig, type ShopQuery} from './queries';

export interface ProductEdge {
  node: ProductNode;
  cursor?: string;
}

/** What a list is about. Only the first member that is there counts, in this order. */
export interface ProductQuery {
  productIds?: string[];
  searchQuery?: string;
  collectionHandle?: string;
  collectionId?: string;
  productRecommendationId?: string;
  handles?: string[];
}

export interface ProductsWanted {
  query?: ProductQuery;
  filters?: SelectedFilters | null;
  sort?: unknown;
  /** Products a request. */
  limit?: number;
  /** Where the list is shown. */
  surface?: string;
  /** Anything else goes to the data source as it is. */
  [param: string]: unknown;
}

export function productsQuery({query = {}, filters, sort, limit, surface, ...further}: ProductsWanted): ShopQuery | null {
  const {productIds, searchQuery, collectionHandle, collectionId, productRecommendationId} = query;
  const handles = query.handles && asList(query.handles);
  const common = (limitName: string) => ({...(limit ? {[limitName]: limit} : {}), ...(surface ? {surface} : {}), ...further});
  const params = (own: AnyRecord) => ({...own, ...common('productsLimit')});

  if (productIds) {
    return ShopifyDataSourceConfig.ProductsByIdHandles(params({ids: asList(productIds), handles, showHiddenProducts: true}));
  }
  if (searchQuery) return ShopifyDataSourceConfig.ProductsBySearch(params({searchQuery}));
  if (collectionHandle) return ShopifyDataSourceConfig.ProductsByCollection(params({collectionHandle}));
  if (collectionId) return ShopifyDataSourceConfig.ProductsByCollection(params({collectionId}));
  if (productRecommendationId) {
    return ShopifyDataSourceConfig.ProductRecommendations({productId: productRecommendationId, ...common('limit')});
  }
  return handles?.length ? ShopifyDataSourceConfig.ProductsByHandles(params({handles})) : null;
}

/** Empty choices are left out, so that they ask for the same list as none. */
function choicesOf({query, filters, sort}: ProductsWanted): AnyRecord {
  const choices = Object.entries({filter: filters, sort, searchQuery: query?.searchQuery});
  return Object.fromEntries(choices.filter(([, value]) => !isEmpty(value)));
}

/** The products of a list, page after page. `productList` is absent until the first page has come. */
export function useProducts(wanted: ProductsWanted = {}) {
  const dataSource = productsQuery(wanted);
  const [state, {list}] = useInfiniteDataSource<ProductEdge>({
    dataSource,
    enabled: Boolean(dataSource),
    filterParams: choicesOf(wanted),
    pageInfoExtractor: dataSource?.pageInfoExtractor,
    isForAll: true,
  });
  const hasCome = Boolean(state.data);
  const productList = useMemo(() => (hasCome ? (withoutKnown([], list) as ProductEdge[]) : undefined), [hasCome, list]);
  return {...state, productList};
}
