/*
 * Checks how ticked choices become query inputs, then walks both generations of the bar through
 * tapping, applying, clearing and sorting. The newer bar is judged by the page values it writes,
 * the older one by its caller's record and callbacks.
 */
import {screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {draw, openKitPages, tap} from '../../test-page';
import {converToShopifyParams, type UiKitAppliedFilters} from './filter-store';
import {SortFilter} from './sort-filter';
import {SortFilterBlock} from './sort-filter-block';

await openKitPages();

/**
 * The input is JSON text, as the conversion expects: it is parsed before it reaches the page
 * value.
 */
const brand = (name: string) => ({id: name, label: name, input: JSON.stringify({productVendor: name})});
const filters = [
  {id: 'price', label: 'Price', type: 'PRICE_RANGE', values: [{id: 'p', input: '{"price":{"min":50,"max":900}}'}]},
  {id: 'brand', label: 'Brand', type: 'LIST', values: [brand('Brisko'), brand('Cedar')]},
];

// The rows in turn: a ticked value is parsed and a price range passes as it is; text that is no
// JSON and an unticked value are left out without an error; a choice whose filter is not in the
// list yields nothing.
test.each<[UiKitAppliedFilters, unknown[]]>([
  [{brand: {a: {state: true, value: '{"x":1}'}}, price: {min: 1, max: 9}}, [{x: 1}, {price: {min: 1, max: 9}}]],
  [{brand: {a: {state: true, value: 'no json'}, b: {state: false, value: null}, c: {state: true, value: '{"y":2}'}}}, [{y: 2}]],
  [{gone: {min: 1}}, []],
])('the choices %j reach the store as %j', (choices, inputs) => {
  expect(converToShopifyParams(choices, filters)).toEqual(inputs);
});

test('the bar keeps choices until they are applied or cleared, and sorts', async () => {
  const applied = vi.fn();
  onEvent('filterApply', applied);
  const newest = {label: 'Newest', value: 'CREATED'};
  const {state} = await draw(SortFilterBlock, {show_filter: true, show_sort: true, filter_data: filters, sort_data: [newest]});
  // Cedar is tapped twice and so ends unticked, which leaves Brisko alone.
  for (const words of ['Filter', 'Price', 'Brand', 'Cedar', 'Brisko', 'Cedar']) await tap(words);
  expect(screen.getAllByText('900')).toHaveLength(2);
  // Closing must not write the page value, yet the Apply after reopening finds Brisko still
  // ticked.
  await tap('Close');
  expect(state().filter).toBeUndefined();

  for (const words of ['Filter', 'Apply Filters']) await tap(words);
  expect(state().filter).toEqual([{productVendor: 'Brisko'}]);
  expect(applied).toHaveBeenCalledExactlyOnceWith({action: 'ApplyFilter', filterItem: state().filter});
  for (const words of ['Filter', 'Clear All']) await tap(words);
  expect(state().filter).toEqual({});
  // Applying after a clear gives an empty list, not the {} that Clear All wrote.
  for (const words of ['Filter', 'Apply Filters', 'Sort', 'Newest']) await tap(words);
  expect([state().filter, state().sort]).toEqual([[], newest]);
});

test("the older bar works on its caller's record, and tells only of what is applied", async () => {
  const [selected_filter_params, selectedSortItem] = [vi.fn(), vi.fn()];
  const cheapest = {order: 'asc', orderby: 'price'};
  const attributes = {
    ...{show_filter: true, show_sort: true, selected_filter_params, selectedSortItem},
    staticTexts: {filtersTitle: 'Narrow', sortTitle: 'Order', clearAllText: 'Reset', applyFiltersText: 'Go'},
    filter_data: {items: {pet: {label: 'Pet', values: ['Dog', 'Cat'].map((label) => ({label, value: label}))}}},
    defaultFilterItem: {app_filter: {}},
    sort_data: [{label: 'Cheapest', params: cheapest}],
  };
  // The attributes go in as props, which Host spreads last, so the component gets this very
  // object. The identity check below depends on that.
  await draw(SortFilter, {}, {attributes});
  // Dog goes on, Cat goes on, Dog goes off: ['Cat'] remains.
  for (const words of ['Narrow', 'Pet', 'Dog', 'Cat', 'Dog', 'Go']) await tap(words);
  expect(attributes.defaultFilterItem).toEqual({app_filter: {pet: ['Cat']}});
  expect(selected_filter_params.mock.calls[0]![0]).toBe(attributes.defaultFilterItem);
  for (const words of ['Reset', 'Order', 'Cheapest']) await tap(words);
  // The count stays at 1 because Reset replaces the record without calling selected_filter_params.
  expect([attributes.defaultFilterItem, selected_filter_params.mock.calls.length]).toEqual([{app_filter: {}}, 1]);
  expect(selectedSortItem).toHaveBeenCalledExactlyOnceWith(cheapest);
});
