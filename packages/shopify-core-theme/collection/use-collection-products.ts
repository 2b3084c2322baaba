/*
 * Loads a collection's products and the filters that go with them. The product query comes first,
 * and its first page also carries the collection, the count and perhaps the filters. A second
 * query asks for the filters only once that answer is in and has none. The count goes to the page
 * state, and the products pass through a hook, together with the filters, before they are
 * returned.
 */
import {useEffect, useMemo} from 'react';
import {pageInfoOfProducts} from '#/commerce/product-lists/queries';
import type {ProductFilter} from '#/commerce/types';
import {useInfiniteDataSource} from '#/corvana-core/data-sources/query';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePageState} from '#/corvana-core/state/page-state';
import type {AnyRecord} from '#/corvana-core/types';
import {withoutKnown} from '#/corvana-screens/lists/item-keys';
import {sameMembers} from '#/platform/state';
import {getPath} from '#/platform/values';
import type {GridItem} from './layout';

interface FirstPage {
  collection?: {image?: {url?: string} | null} | null;
  products?: {filters?: ProductFilter[]; totalCount?: unknown};
}

/** The products for these parameters as the page's filter and sort leave them, and the filters to offer. */
export function useCollectionProducts(params: AnyRecord) {
  // The selector builds a new object on each call, so the comparison has to look at its members
  // and not at the object itself.
  const filterParams = usePageState(({filter, sort}) => ({filter, sort}), sameMembers);
  const blockData = usePageState((state) => state.blockData);
  const setPageStateVar = usePageState((state) => state.setPageStateVar);

  const [query, {list}] = useInfiniteDataSource<GridItem>({
    dataSource: {source: 'shopify', methodName: 'products', params, mapping: {items: 'data.data.products.edges'}},
    enabled: true,
    filterParams,
    pageInfoExtractor: pageInfoOfProducts,
    isForAll: true,
  });
  const {collection, products} = (getPath(query.data?.pages[0], 'data.data') ?? {}) as FirstPage;

  // Search services send the filters along with the products; the store is asked for them apart.
  const sent = products?.filters?.length ? products.filters : undefined;
  // An empty filter list in the products' answer counts as none, so it also sets off this query.
  const [, {list: asked}] = useInfiniteDataSource<ProductFilter>({
    dataSource: {
      source: 'shopify',
      methodName: 'productFilters',
      params,
      mapping: {items: 'data.data.collection.products.filters'},
    },
    enabled: Boolean(query.data) && !sent,
    filterParams,
  });
  const filters = sent ?? asked;

  const count = products?.totalCount;
  // A count that is missing or not a number leaves the earlier productsCount in place.
  useEffect(() => {
    if (typeof count === 'number') setPageStateVar('productsCount', count);
  }, [count, setPageStateVar]);

  const items = useMemo(
    () => applyFilters('shopify-before-product-list-render', withoutKnown([], list) as GridItem[], {blockData, filters}),
    [list, blockData, filters],
  );
  return {query, items, filters, collection};
}
