/*
 * Builds the block for the filter and sort bar, and has a view that supplies this bar with filters
 * of its own. The view takes the collection or the search from the page's state, asks the data
 * source for the matching filters and passes them on as blockData.
 */
import {ShopifyDataSourceConfig} from '#/commerce/product-lists/queries';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {useDataSourceV2} from '#/corvana-core/data-sources/query';
import {usePageState} from '#/corvana-core/state/page-state';
import {literalBlock} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';

/**
 * The two flags come after the spread, so attributes of the same name can't override them.
 */
export const filterBar = (attributes?: AnyRecord) =>
  literalBlock('shopify/collection-filter', {...attributes, show_filter: true, show_sort: true});

/** The bar to filter and sort, for a page whose list does not bring one. */
export function ShopifyCollectionFilterSort(props: BlockViewProps) {
  // Without an action or its params all three are undefined, and the search query alone decides
  // which filters are read.
  const {collectionId, collectionHandle, filters: ofPage} = usePageState((state) => state.currentAction?.params) ?? {};
  const searchQuery = usePageState((state) => state.searchQuery);
  const search = searchQuery ? {params: {search: searchQuery}} : undefined;
  const dataSource = ShopifyDataSourceConfig.ProductFilters({
    collectionId,
    collectionHandle,
    searchQuery,
    filters: ofPage,
    ...search,
  });
  const [, {item: filters}] = useDataSourceV2<unknown>({dataSource});
  return <InnerBlock of={props} block={filterBar()} blockData={filters} />;
}
