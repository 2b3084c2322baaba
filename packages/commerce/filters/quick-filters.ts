/** For chips and other controls that filter the page's list at once, without the modal. */
import {useMemo, useState} from 'react';
import {useDataSourceV2} from '#/corvana-core/data-sources/query';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {AnyRecord, PageState} from '#/corvana-core/types';
import {ShopifyDataSourceConfig} from '../product-lists/queries';
import type {ProductFilter, ProductFilterValue, SelectedFilters} from '../types';
import {useModalActions} from './modals';
import {type SelectedValue, withoutValue, withSelected, withStored} from './selection';

export interface FilterChange {
  filterKey: string;
  filterValueID: string;
  filterValue: SelectedValue;
}

/**
 * Null and undefined both mean that nothing is selected, and the edits in selection.ts accept
 * either.
 */
const appliedOf = (state: PageState) => state.filter as SelectedFilters | null | undefined;

/** Each change also leaves word for the filter store of the page. */
export function useProductFilterActions() {
  // Taking getState rather than the state lets an action read the selection at the moment of the
  // call, not at the render that made it.
  const {getState} = usePageStateApi();
  const actions = useMemo(() => {
    // Computes the edit from the current selection and writes its members in one call, so the
    // filter and the word for the store change together. An error is logged and does not reach the
    // caller; if the edit throws, page state stays as it was.
    function change(failure: string, edit: (applied: SelectedFilters | null | undefined) => AnyRecord) {
      try {
        getState().setPageState(edit(appliedOf(getState())));
      } catch (error) {
        console.error(failure, error);
      }
    }
    return {
      // With a selected under tag, setting b gives both a and b under tag. A price range also
      // drops a range held under another filter.
      setFilter: ({filterKey, filterValueID, filterValue}: FilterChange) =>
        change('ERROR: setting filter ', (applied) => ({
          filter: withSelected(applied, filterKey, filterValueID, filterValue),
          selected_filters_to_sync: {filterKey, filterValueID, filterValue},
        })),
      // The filter's key goes with its last value: tag holding just a becomes an empty object, not
      // null.
      removeFilter: ({filterKey, filterValueID}: Omit<FilterChange, 'filterValue'>) =>
        change('Error: Removing filter', (applied) => ({
          filter: withoutValue(applied, filterKey, filterValueID),
          selected_filters_to_remove: {filterKey, filterValueID},
        })),
      // Leaves null where removing the last value leaves an empty object, so readers must take
      // both as no selection. It does not pass through change, so an error here reaches the
      // caller.
      clearAllFilters: () => getState().setPageState({crear_all_filters: true, filter: null}),
    };
  }, [getState]);
  return {...actions, openFilterModal: useModalActions().openFilterModal, currentFilters: usePageState(appliedOf)};
}

/**
 * filterOptionKey has the part that filterValueID has in FilterChange.
 */
interface OlderChange {
  filterKey: string;
  filterOptionKey: string;
  filterValue: SelectedValue;
}

/** The older form, of which a filter store learns nothing. */
export function useCollectionFilterActions() {
  const {getState} = usePageStateApi();
  return useMemo(() => {
    const apply = (filter?: SelectedFilters) => getState().setPageStateVar('filter', filter);
    return {
      // Uses withStored, so a price range is added without dropping one under another filter.
      setFilter: ({filterKey, filterOptionKey, filterValue}: OlderChange) =>
        apply(withStored(appliedOf(getState()), filterKey, filterOptionKey, filterValue)),
      removeFilter: ({filterKey, filterOptionKey}: Omit<OlderChange, 'filterValue'>) =>
        apply(withoutValue(appliedOf(getState()), filterKey, filterOptionKey)),
      clearAllFilter: () => apply(undefined),
    };
  }, [getState]);
}

/**
 * Other members of the query are left out of the request, and without one of these no request is
 * enabled: a query of collectionId and title sends just collectionId.
 */
const LIST_KEYS = ['collectionId', 'collectionHandle', 'searchQuery'];
/**
 * One shared array keeps the identity of filters steady between renders while there is no result,
 * so effects that depend on it do not run again.
 */
const NONE: ProductFilter[] = [];

/** The filters of a collection or search, with the counts of a selection that the hook holds. */
export function useProductFilters({
  query,
  preSelectedFilters,
}: {
  query?: object;
  preSelectedFilters?: SelectedFilters | null;
} = {}) {
  // preSelectedFilters counts at the first render only; after that the selection changes through
  // setSelectedFilters.
  const [selectedFilters, setSelectedFilters] = useState(preSelectedFilters ?? null);
  const list = Object.entries(query ?? {}).filter(([key]) => LIST_KEYS.includes(key));
  // A null selection is left out of the request altogether, while an empty object is truthy and is
  // sent.
  const [state, {item}] = useDataSourceV2<ProductFilter[] | undefined>({
    dataSource: ShopifyDataSourceConfig.ProductFiltersNext({
      ...Object.fromEntries(list),
      ...(selectedFilters && {selectedFilters}),
    }),
    enabled: list.length > 0,
  });
  const filters = item ?? NONE;
  // Undefined for an unknown key, and for any key until the filters have come.
  const getSingleFilter = ({filterKey}: {filterKey: string}) => filters.find(({id}) => id === filterKey);
  return {...state, filters, setSelectedFilters, getSingleFilter};
}

interface Chip {
  filterKey: string;
  filterItem: SelectedValue & Pick<ProductFilterValue, 'id'>;
}

export function useQuickFilters() {
  const {setFilter, removeFilter, clearAllFilters, currentFilters} = useProductFilterActions();
  const query = usePageState((state) => state.currentAction?.params);
  const {filters, isLoading, getSingleFilter} = useProductFilters({query, preSelectedFilters: currentFilters});
  // isFilterAvailable stays false during loading even if filters are already at hand, so controls
  // can wait on it alone.
  return {
    filters,
    isFilterLoading: isLoading,
    isFilterAvailable: !isLoading && filters.length > 0,
    selectedFilters: currentFilters,
    // The whole item is stored as the value under its own id, which is why removing needs no more
    // than the id.
    applyQuickFilter: ({filterKey, filterItem}: Chip) =>
      setFilter({filterKey, filterValueID: filterItem.id, filterValue: filterItem}),
    removeQuickFilter: ({filterKey, filterItem}: Chip) => removeFilter({filterKey, filterValueID: filterItem.id}),
    clearAllFilters,
    getSingleFilter,
  };
}
