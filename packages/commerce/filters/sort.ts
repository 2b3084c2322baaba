import {useCallback, useEffect} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {useDataSourceV2} from '#/corvana-core/data-sources/query';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {SortOption} from '../catalogue/sort';
import {ShopifyDataSourceConfig} from '../product-lists/queries';

/** The blank of "Default" is no sort. */
export const useIsAnySortSelected = () => usePageState(({sort}) => Boolean(typeof sort === 'string' ? sort.trim() : sort));

/** A sort is applied at once; the first one may come with the action that opened the page. */
export function useSortValue() {
  const page = usePageStateApi();
  const applySort = useCallback(
    (value: unknown, {label = ''}: {label?: string} = {}) => {
      analytics.track('sortApply', {value, label});
      page.getState().setPageState({sort: value, sortModalShown: false});
    },
    [page],
  );

  useEffect(() => {
    const {sort, currentAction} = page.getState();
    const wanted = currentAction?.params?.sort;
    if (!sort && wanted && typeof wanted === 'string') applySort(wanted);
  }, [page, applySort]);

  return {applySort, selectedSort: usePageState((state) => state.sort)};
}

/** A search has fewer options than a collection; by the context a shop can give each its own. */
export function useSortOptions({search, context}: {search?: unknown; context?: unknown}) {
  const params = {...(search ? {search} : {}), ...(context ? {context} : {})};
  const [query, {item}] = useDataSourceV2<SortOption[] | undefined>({dataSource: ShopifyDataSourceConfig.ProductSort(params)});
  return {...query, sort: item};
}

export const useProductSort = ({searchQuery}: {searchQuery?: string} = {}) => useSortOptions({search: searchQuery});
