import {useEffect, useMemo, useRef} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters as askPlugins} from '#/corvana-core/hooks/hooks';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {AnyRecord, PageState} from '#/corvana-core/types';
import {askShop} from '../data-source/ask';
import type {ProductFilter, SelectedFilters} from '../types';
import {useModalActions} from './modals';
import {asConfigured, withValues} from './offered';
import type {FilterChange} from './quick-filters';
import {converToShopifyParams} from './selection';
import {useShopifyFilterStore, useShopifyFilterStoreApi} from './store';

/** Chips change the applied filter themselves, and leave word in the page state for the store. */
function useFollowChips(): void {
  const store = useShopifyFilterStoreApi();
  const page = usePageStateApi();
  const added = usePageState((state) => state.selected_filters_to_sync as FilterChange | null | undefined);
  const removed = usePageState((state) => state.selected_filters_to_remove as FilterChange | null | undefined);
  const isCleared = usePageState((state) => state.crear_all_filters);

  useEffect(() => {
    const filters = store.getState();
    const {setPageStateVar} = page.getState();
    if (added?.filterKey && !filters.hasAnyFilterSelected(added.filterKey)) {
      filters.selectFilter(added.filterKey, added.filterValueID, added.filterValue);
      setPageStateVar('selected_filters_to_sync', null);
    }
    if (removed?.filterKey) {
      filters.removeFilter(removed.filterKey, removed.filterValueID);
      setPageStateVar('selected_filters_to_remove', null);
    }
    if (isCleared) {
      filters.clearSelectedFilters();
      setPageStateVar('crear_all_filters', false);
    }
    // A chip that was still waiting for its filter to be free must not be selected after it has been taken back.
    const isTakenBack = removed && removed.filterKey === added?.filterKey && removed.filterValueID === added.filterValueID;
    if (added && (isCleared || isTakenBack)) setPageStateVar('selected_filters_to_sync', null);
  }, [added, removed, isCleared, store, page]);
}

async function countsFor(selectedFilters: SelectedFilters, state: PageState): Promise<ProductFilter[] | undefined> {
  const search = state.searchInputValue || state.searchQuery;
  const list = (state.blockData as {sub_collection?: AnyRecord} | null)?.sub_collection || state.currentAction?.params;
  const params = {...list, ...(search ? {search, surface: 'search-result'} : {}), selectedFilters};
  const answer = await askShop<{collection?: {products?: {filters?: ProductFilter[]}} | null}>('productFiltersNext', params);
  return answer?.collection?.products?.filters;
}

/** The counts follow the selection. Only the answer for the newest one counts. */
function useLiveCounts(): void {
  const store = useShopifyFilterStoreApi();
  const page = usePageStateApi();
  const selection = useShopifyFilterStore((state) => state.selectedFillters);
  const hasAsked = useRef(false);

  useEffect(() => {
    const isOff = askPlugins<unknown>('shopify-disable-live-filters', false);
    if (isOff === true || isOff === '1') return;
    const {clearFilter, setAvailableFilters, setNextFiltersLoading} = store.getState();
    // The store begins with the counts of no selection; once they were narrowed, an empty one must widen them again.
    if (!Object.keys(selection).length && !clearFilter && !hasAsked.current) return;

    let isNewest = true;
    hasAsked.current = true;
    setNextFiltersLoading(true);
    countsFor(selection, page.getState())
      .then((filters) => isNewest && filters?.length && setAvailableFilters(asConfigured(withValues(filters))))
      .catch((error) => console.error('The counts of the filters could not be read:', error))
      .finally(() => isNewest && setNextFiltersLoading(false));
    return () => {
      isNewest = false;
    };
  }, [selection, store, page]);
}

/** Keeps the filter store in step with chips and counts, and applies its selection to the page's list. */
export function useCollectionFilter() {
  const store = useShopifyFilterStoreApi();
  const page = usePageStateApi();
  useFollowChips();
  useLiveCounts();
  const offered = useShopifyFilterStore((state) => state.availableFilters);
  const availableFilters = useMemo(() => asConfigured(offered), [offered]);
  return {
    availableFilters,
    avilableFilters: availableFilters,
    isNextFiltersLoading: useShopifyFilterStore((state) => state.isNextFiltersLoading),
    closeFilterModal: useModalActions().closeFilterModal,
    applyFilters() {
      const selection = store.getState().selectedFillters;
      analytics.track('ApplyFilter', {action: 'ApplyFilter', filterItem: converToShopifyParams(selection)});
      page.getState().setPageStateVar('filter', selection);
    },
  };
}
