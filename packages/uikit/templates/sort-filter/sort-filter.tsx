/*
 * Draws the older filter and sort bar, which works directly on objects owned by its caller.
 * Opening the filter sheet points `pending` at the caller's defaultFilterItem, and each tick
 * changes that object in place, followed by a forced redraw. Apply passes the same object to
 * selected_filter_params, while clearing puts a new empty record in its place. Sorting is simpler:
 * a pick is reported at once and the sheet closes.
 */
import {useReducer, useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {View} from '#/platform/views';
import {CheckBox, type CheckBoxProps} from '../../inputs/check-box';
import {Accordion} from '../../widgets/accordion';
import {FilterSheet, SortFilterButtons, SortSheet} from './frames';

/** By filter, the values that are ticked. */
export interface AppFilterItem {
  app_filter: Record<string, unknown[]>;
}

/**
 * Here `value` is what gets collected, of whatever type, while CheckBox wants its ticked state
 * under that name. That is why checkList sets `value` after spreading the choice.
 */
type Choice = Omit<CheckBoxProps, 'value'> & {value: unknown; checked?: boolean};
type SortParams = {order?: string; orderby?: string};
type Order = {label?: string; params?: SortParams};

interface Attributes {
  show_filter?: unknown;
  show_sort?: unknown;
  staticTexts?: Partial<
    Record<'filtersTitle' | 'sortTitle' | 'filterDetailTitle' | 'clearAllText' | 'applyFiltersText' | 'sortByText', string>
  >;
  filter_data?: {items?: Record<string, {label?: string; type?: string; values?: Choice[]}>};
  /** The sheet writes into this very record, so what was ticked and not applied is there at the next opening. */
  defaultFilterItem?: AppFilterItem;
  selected_filter_params?(item: AppFilterItem): void;
  sort_data?: Order[];
  defaultSortItem?: SortParams;
  selectedSortItem?(params: SortParams | undefined): void;
}

/**
 * A function, because tick writes into the record: one shared constant would gather the ticks of
 * every bar.
 */
const nothingTicked = (): AppFilterItem => ({app_filter: {}});

/**
 * With ['Dog'] stored, ticking Cat gives ['Dog', 'Cat'] and unticking Dog then gives ['Cat']. The
 * place check keeps a value from being listed twice and makes unticking an absent one harmless.
 * Values are compared with ===, so objects match only by reference.
 */
function tick(item: AppFilterItem, key: string, choice: Choice, isTicked: boolean): void {
  const ticked = item.app_filter?.[key] ?? [];
  const place = ticked.indexOf(choice.value);
  if (isTicked && place < 0) ticked.push(choice.value);
  if (!isTicked && place >= 0) ticked.splice(place, 1);
  item.app_filter = {...item.app_filter, [key]: ticked};
  choice.checked = isTicked;
}

/** The older bar: it keeps nothing, and tells its caller of the shopper's choices. */
export function SortFilter({attributes}: {attributes: Attributes}) {
  const {show_filter, show_sort, staticTexts: texts = {}} = attributes;
  const [open, setOpen] = useState<'filter' | 'sort'>();
  const [pending, setPending] = useState(nothingTicked);
  // While this is undefined no option is marked as current; without that check an option lacking
  // params would match it.
  const [sort, setSort] = useState<SortParams>();
  // Ticks change `pending` in place, so React sees no new state; counting up is what makes the
  // boxes redraw.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  // A group of type multi_slider gets no accordion, though it still counts when the sheet is told
  // whether it is empty.
  const filters = Object.entries(attributes.filter_data?.items ?? {});
  const close = () => setOpen(undefined);

  const checkList = (key: string, values: unknown) =>
    asList<Choice>(values).map((choice, place) => (
      <CheckBox
        key={place}
        {...choice}
        value={pending.app_filter?.[key]?.includes(choice.value)}
        onValueChange={(isTicked) => {
          tick(pending, key, choice, isTicked);
          drawAgain();
        }}
      />
    ));

  return (
    <View>
      <SortFilterButtons
        attributes={{show_filter, show_sort}}
        labels={{filter: texts.filtersTitle, sort: texts.sortTitle}}
        openFilter={() => {
          // The record is taken by reference on each opening. Without a caller's record every
          // opening starts with nothing ticked.
          setPending(attributes.defaultFilterItem ?? nothingTicked());
          setOpen('filter');
        }}
        openSort={() => {
          setSort(attributes.defaultSortItem);
          setOpen('sort');
        }}
      />
      <FilterSheet
        visible={open === 'filter'}
        onClose={close}
        texts={{title: texts.filterDetailTitle, clear: texts.clearAllText, apply: texts.applyFiltersText}}
        isEmpty={filters.length === 0}
        onApply={() => attributes.selected_filter_params?.(pending)}
        onClear={() => {
          // A new record instead of emptying the old one, so an object handed over earlier keeps
          // its values. `pending` follows at the next opening.
          attributes.defaultFilterItem = nothingTicked();
          close();
        }}
      >
        {filters.map(([key, {label, type, values}]) =>
          type === 'multi_slider' ? null : <Accordion key={key} attributes={{title: label, data: checkList(key, values)}} />,
        )}
      </FilterSheet>
      <SortSheet
        visible={open === 'sort'}
        onClose={close}
        title={texts.sortByText}
        options={asList<Order>(attributes.sort_data)}
        isCurrent={({params}) => Boolean(sort) && params?.order === sort?.order && params?.orderby === sort?.orderby}
        onSelect={({params}) => {
          // An option without params reports undefined.
          attributes.selectedSortItem?.(params);
          close();
          setSort(params);
        }}
      />
    </View>
  );
}
