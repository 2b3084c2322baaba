/** For themes that build the list of a collection or search page themselves. */
import {usePageState} from '#/corvana-core/state/page-state';
import type {AnyRecord} from '#/corvana-core/types';
import {useNavigation} from '#/platform/navigation';
import {useProductFilters} from '../filters/quick-filters';
import {useProductSort} from '../filters/sort';
import {type ProductQuery, type ProductsWanted, useProducts} from './use-products';

/** Products, filters and sort options for what the page was opened with. */
export function useProductList({
  filters,
  sort,
  limit,
  surface,
}: Pick<ProductsWanted, 'filters' | 'sort' | 'limit' | 'surface'> = {}) {
  const query = usePageState((state) => state.currentAction?.params as ProductQuery | undefined) ?? {};
  const {productList, ...products} = useProducts({query, filters, sort, limit, surface});
  const {filters: offered, ...filtersQuery} = useProductFilters({query, preSelectedFilters: filters});
  const {sort: options, ...sortQuery} = useProductSort({searchQuery: query.searchQuery});
  return {
    products: {...products, items: productList},
    filters: {...filtersQuery, items: offered},
    sort: {...sortQuery, items: options},
  };
}

export const useCollection = () =>
  usePageState((state) => (state.blockData as {collection?: AnyRecord | null} | null | undefined)?.collection);

export interface LayoutConfig {
  numColumns?: unknown;
  /** Every so many items one takes a whole row. */
  spanEvery?: number;
  /** The first item is such a one; true unless told. */
  spanFirstItem?: boolean;
}

export function useFlashListLayoutConfig() {
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  return {
    layoutConfig: usePageState((state) => state.flashLayoutConfig as LayoutConfig | undefined),
    setLayoutConfig: (config: LayoutConfig) => setPageStateVar('flashLayoutConfig', config),
  };
}

export function useCollectionListV2() {
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  return {
    ...useFlashListLayoutConfig(),
    currentCollection: usePageState((state) => state.currentCollection as AnyRecord | undefined),
    setCollectionSource: (collection: AnyRecord) => setPageStateVar('currentCollection', {...collection}),
  };
}

export function usePageHeader() {
  const navigation = useNavigation();
  return {setHeaderShown: (headerShown: boolean) => navigation?.setOptions({headerShown})};
}
