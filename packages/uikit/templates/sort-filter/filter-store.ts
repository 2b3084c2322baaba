/** The choices that a shopper has made in one sort and filter bar, until they are handed to the page. */
import {createScopedStore} from '#/corvana-core/state/scoped-store';
import {createStore, type Store} from '#/platform/state';

export interface ProductFilterValue {
  id: string;
  label?: string;
  /** One filter input of the store, as JSON. */
  input?: string;
}

export interface ProductFilter {
  id: string;
  label?: string;
  type?: string;
  values?: ProductFilterValue[];
}

export interface SortOption {
  label: string;
  value?: unknown;
}

export type PriceChoice = {min?: number; max?: number};
/** By value id. A value that is unticked keeps its entry. */
export type ListChoice = Record<string, {state: boolean; value?: string | null}>;
export type UiKitAppliedFilters = Record<string, PriceChoice | ListChoice>;

interface Offered {
  avilableFilters: ProductFilter[];
  avilableSortItems: SortOption[] | Record<string, SortOption>;
}

export interface UiKitFilterStoreState extends Offered {
  appliedFilters: UiKitAppliedFilters;
  appliedSort: SortOption | '';
  clearAppliedFilters(): void;
  setAppliedSort(option: SortOption): void;
  /** Lays the change over what the filter holds. */
  setAppliedFilter(id: string, change: PriceChoice | ListChoice): void;
}

const filterStore = createScopedStore<UiKitFilterStoreState>('filter store');

export const FilterProvider = filterStore.Provider;
export const useFilterStore = filterStore.useValue;
export const useFilterStoreApi = filterStore.useApi;

export function createFilterStore({avilableFilters, avilableSortItems}: Partial<Offered>) {
  return () => {
    const store: Store<UiKitFilterStoreState> = createStore<UiKitFilterStoreState>({
      appliedFilters: {},
      avilableFilters: avilableFilters ?? [],
      avilableSortItems: avilableSortItems ?? [],
      appliedSort: '',
      clearAppliedFilters: () => store.setState({appliedFilters: {}}),
      setAppliedSort: (appliedSort) => store.setState({appliedSort}),
      setAppliedFilter: (id, change) =>
        store.setState(({appliedFilters: all}) => ({appliedFilters: {...all, [id]: {...all[id], ...change} as typeof change}})),
    });
    return store;
  };
}

/** The filter input that a text holds, as a list of one; an empty list for a text that is no JSON. */
export function inputsIn(text: string | null | undefined): unknown[] {
  try {
    return text ? [JSON.parse(text)] : [];
  } catch {
    return [];
  }
}

/** The choices as the store takes them, in the order in which they were made. */
export function converToShopifyParams(appliedFilters: UiKitAppliedFilters, avilableFilters: ProductFilter[]): unknown[] {
  const types = new Map(avilableFilters.map(({id, type}) => [id, type]));
  return Object.entries(appliedFilters).flatMap(([id, choice]) => {
    if (types.get(id) === 'PRICE_RANGE') return [{price: choice}];
    if (types.get(id) !== 'LIST') return [];
    return Object.values(choice as ListChoice).flatMap(({state, value}) => (state ? inputsIn(value) : []));
  });
}
