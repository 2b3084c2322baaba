/*
 * Draws a filter and sort bar whose results travel by page values. The block cleans its filter
 * list, puts the filters and sort options in a store shared through FilterProvider, and tracks
 * which sheet is open. Ticks made in the filter sheet stay in that store until Apply turns them
 * into query inputs and dispatches them as `filter`. Picking a sort option needs no such step: it
 * is stored, announced and dispatched as `sort` at once.
 */
import {useState} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import {asList} from '#/corvana-core/templates/values';
import type {CoreDispatch} from '#/corvana-core/types';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {View} from '#/platform/views';
import {FilterBlock} from './filter-controls';
import {
  converToShopifyParams,
  createFilterStore,
  FilterProvider,
  type ProductFilter,
  type SortOption,
  useFilterStore,
  useFilterStoreApi,
} from './filter-store';
import {type BarAttributes, FilterSheet, type SheetState, SortFilterButtons, SortSheet} from './frames';

interface Props {
  attributes: BarAttributes & {filter_data?: ProductFilter[]; sort_data?: SortOption[] | Record<string, SortOption>};
  coreDispatch?: CoreDispatch;
}

/** Sorts and filters a list that follows the page values `sort` and `filter`. Without filters there is no bar. */
export function SortFilterBlock({attributes, coreDispatch}: Props) {
  // One value serves both sheets, so they can't be open together; undefined means both are closed.
  const [open, setOpen] = useState<'filter' | 'sort'>();
  const avilableFilters = asList<ProductFilter>(attributes.filter_data).filter(recordOf);
  // Leaves after the only hook of this component, so the hook order holds. Sorting goes too, even
  // when sort_data has options.
  if (avilableFilters.length === 0) return null;
  const sheet = {coreDispatch, onClose: () => setOpen(undefined)};
  return (
    <FilterProvider createStore={createFilterStore({avilableFilters, avilableSortItems: attributes.sort_data})}>
      <View style={{justifyContent: 'flex-end'}}>
        <SortFilterButtons
          attributes={attributes}
          labels={{filter: 'Filter', sort: 'Sort'}}
          openFilter={() => setOpen('filter')}
          openSort={() => setOpen('sort')}
        />
        <FilterModal {...sheet} visible={open === 'filter'} avilableFilters={avilableFilters} />
        <SortModal {...sheet} visible={open === 'sort'} isAtBottom={Boolean(attributes.bottomPlacement)} />
      </View>
    </FilterProvider>
  );
}

type ModalProps = SheetState & Pick<Props, 'coreDispatch'>;

const TEXTS = {title: 'Filters', clear: 'Clear All', apply: 'Apply Filters'};

function FilterModal({avilableFilters, coreDispatch, ...sheet}: ModalProps & {avilableFilters: ProductFilter[]}) {
  // The store's api, not a selected value: the handlers read the choices as they are at the moment
  // of the press.
  const {getState} = useFilterStoreApi();
  function handOver(value: unknown): void {
    coreDispatch?.({type: 'SET_PAGE_VAR', name: 'filter', value});
    sheet.onClose();
  }
  function apply(): void {
    // With only Brisko ticked, filterItem is [{productVendor: 'Brisko'}]; with nothing ticked it
    // is []. The event, the tracking call and the page value all carry this same list.
    const state = getState();
    const event = {action: 'ApplyFilter', filterItem: converToShopifyParams(state.appliedFilters, state.avilableFilters)};
    emitEvent('filterApply', event);
    analytics.track('ApplyFilter', event);
    handOver(event.filterItem);
  }
  function clear(): void {
    // The store is emptied as well as the page value, otherwise the old ticks would return with
    // the next Apply. Clearing writes {} where an empty Apply writes [], and it emits no
    // filterApply.
    getState().clearAppliedFilters();
    handOver({});
  }
  return (
    <FilterSheet {...sheet} texts={TEXTS} isEmpty={avilableFilters.length === 0} onClear={clear} onApply={apply}>
      <FilterBlock avilableFilters={avilableFilters} />
    </FilterSheet>
  );
}

function SortModal({coreDispatch, ...sheet}: ModalProps & {isAtBottom: boolean}) {
  const options = useFilterStore((state) => state.avilableSortItems);
  const setAppliedSort = useFilterStore((state) => state.setAppliedSort);
  function select(option: SortOption): void {
    setAppliedSort(option);
    emitEvent('sortApply', {action: 'SORT', label: option.label, value: option.value});
    coreDispatch?.({type: 'SET_PAGE_VAR', name: 'sort', value: option});
    sheet.onClose();
  }
  return <SortSheet {...sheet} title="Sort by" options={asList<SortOption>(options)} onSelect={select} />;
}
