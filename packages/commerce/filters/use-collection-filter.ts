import {useEffect, useMemo, useRef} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {useKept} from '#/corvana-core/data-sources/kept';
import {applyFilters as askPlugins} from '#/corvana-core/hooks/hooks';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {AnyRecord, PageState} from '#/corvana-core/types';
import {useRetries} from '#/platform/query/use-retries';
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

async function countsFor(
  selectedFilters: SelectedFilters,
  collection: AnyRecord | undefined,
  state: PageState,
): Promise<ProductFilter[] | undefined> {
  const search = state.searchInputValue || state.searchQuery;
  const ofPage = (state.blockData as {sub_collection?: AnyRecord} | null)?.sub_collection || state.currentAction?.params;
  const params = {...(collection ?? ofPage), ...(search ? {search, surface: 'search-result'} : {}), selectedFilters};
  const answer = await askShop<{collection?: {products?: {filters?: ProductFilter[]}} | null}>('productFiltersNext', params);
  return answer?.collection?.products?.filters;
}

/** The filters follow the list that is shown, and their counts the selection. Only the newest answer counts. */
function useLiveCounts(productParams: AnyRecord | undefined): void {
  const store = useShopifyFilterStoreApi();
  const page = usePageStateApi();
  const selection = useKept(useShopifyFilterStore((state) => state.selectedFillters));
  const chosen = usePageState((state) => state.currentCollection as AnyRecord | undefined);
  const collection = useKept(productParams ?? chosen);
  const isOpen = usePageState((state) => Boolean(state.isFilterModalShown));
  const [retries, watch, retry] = useRetries();
  const hasAsked = useRef(false);
  /** The store may have been made before a collection was chosen. */
  const offeredFor = useRef(productParams && collection);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry asks the same again
  useEffect(() => {
    const isOther = offeredFor.current !== collection;
    offeredFor.current = collection;
    // Chips can come, and choose the first one, while the shopper is choosing here.
    if (isOther && !page.getState().isFilterModalShown) store.getState().beginOtherList();

    const {availableFilters, selectedFillters, clearFilter, setAvailableFilters, setNextFiltersLoading} = store.getState();
    if (!isOther && availableFilters.length > 0) {
      const isOff = askPlugins<unknown>('shopify-disable-live-filters', false);
      if (isOff === true || isOff === '1') return;
      // The store begins with the counts of no selection; once they were narrowed, an empty one must widen them again.
      if (!Object.keys(selectedFillters).length && !clearFilter && !hasAsked.current) return;
    }

    let isNewest = true;
    hasAsked.current = true;
    setNextFiltersLoading(true);
    watch(countsFor(selectedFillters, collection, page.getState()))
      .then((filters) => isNewest && filters?.length && setAvailableFilters(asConfigured(withValues(filters))))
      .catch((error) => console.error('The counts of the filters could not be read:', error))
      .finally(() => isNewest && setNextFiltersLoading(false));
    return () => {
      isNewest = false;
    };
  }, [selection, collection, retries, store, page, watch]);

  // A search provider answers a failure with no filters.
  useEffect(() => {
    if (isOpen && store.getState().availableFilters.length === 0) retry();
  }, [isOpen, store, retry]);
}

/**
 * Keeps the filter store in step with chips and counts, and applies its selection to the page's list. `productParams` tell what
 * that was asked with, where the page's own action does not.
 */
export function useCollectionFilter(productParams?: AnyRecord) {
  const store = useShopifyFilterStoreApi();
  const page = usePageStateApi();
  useFollowChips();
  useLiveCounts(productParams);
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
