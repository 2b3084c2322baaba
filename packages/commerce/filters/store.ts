/** What the shopper is editing in the filter modal. It reaches the list only when it is applied, as page state `filter`. */
import {createScopedStore} from '#/corvana-core/state/scoped-store';
import {createStore, type Store, sameMembers} from '#/platform/state';
import type {ProductFilter, SelectedFilters} from '../types';
import {removeZeroCountItems} from './offered';
import {type PriceRangeBounds, priceBoundsOf} from './price-bounds';
import {onlyHidden, type SelectedValue, withoutValue, withSelected} from './selection';

/**
 * What a store may begin with. createFilterStore takes any part of it and puts an empty selection,
 * an empty list or null where a member is left out; context simply stays undefined.
 */
interface FilterStart {
  selectedFillters: SelectedFilters;
  availableFilters: ProductFilter[];
  /** Of the list before anything is selected, so that a narrowed range can be widened again. */
  priceRange: PriceRangeBounds | null;
  context?: {type: 'default' | 'search'};
}

export interface ShopifyFilterStoreState extends FilterStart {
  isNextFiltersLoading: boolean;
  /** The selection has been cleared at least once. */
  clearFilter: boolean;
  selectFilter(filterKey: string, filterValueID: string, filterValue: SelectedValue): void;
  removeFilter(filterKey: string, filterValueID: string): void;
  clearSelectedFilters(): void;
  getSelectedFilters(): SelectedFilters;
  isFilterSelected(filterKey: string, filterValueID: string): SelectedValue | undefined;
  hasAnyFilterSelected(filterKey: string): boolean;
  setAvailableFilters(filters: ProductFilter[]): void;
  /** The page shows another list: nothing is offered until its filters have come. */
  beginOtherList(): void;
  setNextFiltersLoading(isLoading: boolean): void;
}

const filters = createScopedStore<ShopifyFilterStoreState>('filter store');

export const ShopifyFilterProvider = filters.Provider;
export const useShopifyFilterStore = filters.useValue;
export const useShopifyFilterStoreApi = filters.useApi;

/**
 * A filter with no entry in the selection counts as 0 instead of failing. With values a and b held
 * under size, size gives 2.
 */
const countOf = (selection: SelectedFilters, filterKey: string) => Object.keys(selection[filterKey] ?? {}).length;

/**
 * Gives back a function that makes the store, so nothing exists until it is called, and each call
 * makes a separate store from the same start values.
 */
export function createFilterStore(start: Partial<FilterStart> = {}): () => Store<ShopifyFilterStoreState> {
  return () => {
    // Reads the store at the moment of the call. It may name store before that is assigned because
    // it only runs later, from the methods below.
    const selected = () => store.getState().selectedFillters;
    const store: Store<ShopifyFilterStoreState> = createStore<ShopifyFilterStoreState>({
      selectedFillters: start.selectedFillters ?? {},
      availableFilters: start.availableFilters ?? [],
      priceRange: start.priceRange ?? null,
      context: start.context,
      isNextFiltersLoading: false,
      clearFilter: false,
      selectFilter: (key, id, value) => store.setState({selectedFillters: withSelected(selected(), key, id, value)}),
      removeFilter: (key, id) => store.setState({selectedFillters: withoutValue(selected(), key, id)}),
      // Keeps whatever onlyHidden returns, so do not count on an empty selection afterwards.
      // clearFilter is never set back here; useLiveCounts reads it to know that even an empty
      // selection needs new counts.
      clearSelectedFilters: () => store.setState({selectedFillters: onlyHidden(selected()), clearFilter: true}),
      getSelectedFilters: selected,
      isFilterSelected: (key, id) => selected()[key]?.[id],
      hasAnyFilterSelected: (key) => countOf(selected(), key) > 0,
      // The price bounds are taken from the list as it came, before removeZeroCountItems, and only
      // while none are held. Later lists, narrowed by the selection, replace the filters but leave
      // the bounds alone.
      setAvailableFilters: (list) =>
        store.setState(({priceRange}) => ({
          availableFilters: removeZeroCountItems(list),
          priceRange: priceRange ?? priceBoundsOf(list.find(({type}) => type === 'PRICE_RANGE')),
        })),
      // Setting priceRange back to null lets the next setAvailableFilters take the bounds of the
      // new list. The selection is left as it is.
      beginOtherList: () => store.setState({availableFilters: [], priceRange: null}),
      setNextFiltersLoading: (isNextFiltersLoading) => store.setState({isNextFiltersLoading}),
    });
    return store;
  };
}

/**
 * The selector builds a new object on each run, so the results are compared through sameMembers
 * and not by identity.
 */
export function useFilterOptions() {
  return useShopifyFilterStore(
    (state) => ({
      selectedFilters: state.selectedFillters,
      priceRange: state.priceRange,
      selectFilter: state.selectFilter,
      removeFilter: state.removeFilter,
      getSelectedFilters: state.getSelectedFilters,
      isFilterSelected: state.isFilterSelected,
      clearSelectedFilters: state.clearSelectedFilters,
      hasAnyFilterSelected: state.hasAnyFilterSelected,
    }),
    sameMembers,
  );
}

/**
 * Looks for filter keys in the selection, whereas useSelectedFiltersCount counts the values under
 * one key.
 */
export const useIsAnyFilterSelected = () => useShopifyFilterStore((state) => Object.keys(state.selectedFillters).length > 0);

export const useSelectedFilterItem = ({filterKey, filterValueId}: {filterKey: string; filterValueId: string}) =>
  useShopifyFilterStore((state): SelectedValue | undefined => state.selectedFillters[filterKey]?.[filterValueId]);

export const useSelectedFiltersCount = (filterKey: string) =>
  useShopifyFilterStore((state) => countOf(state.selectedFillters, filterKey));
