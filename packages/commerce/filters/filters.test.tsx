/*
 * Drives the filter bar, its modals and the product list together against a test shop, and checks
 * what the shopper sees, what the page state holds and what was requested. Most tests open the
 * same collection with `openDogFood`, and those that read counts after a tick first wait for the
 * spinner to go. The shop, the tracked events and `configure` are shared by the whole file.
 */
import {act, fireEvent, render, renderHook, screen, waitFor} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {FilterPriceRange} from '#/commerce/filters/filter-price-range';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {PageStateProvider} from '#/corvana-core/state/page-state';
import type {AnyRecord} from '#/corvana-core/types';
import {settle} from '#/corvana-screens/page/test-shop';
import {heard, quietMoment} from '../cart-changes/testing';
import {useProductList} from '../product-lists/page-list';
import {registerProductLists} from '../product-lists/register';
import {asked, drawBlocks, openListShop, testPage, tiles} from '../product-lists/testing';
import type {ProductFilter} from '../types';
import {useProductFilterActions} from './quick-filters';
import {registerFilterBlocks} from './register';
import {createFilterStore, ShopifyFilterProvider} from './store';

// Vitest lifts this above the imports, so the lists are replaced before a component can load the
// real ones.
vi.mock('#/platform/lists', () => import('../product-lists/test-lists'));

const shop = await openListShop(registerProductLists, registerFilterBlocks);

let configure: ((filters: ProductFilter[]) => void) | undefined;
// Registered once for the file. A test sets `configure` to change the filters in place, and the
// reset below keeps that from reaching the next test.
addFilter('corvana-available-filters', 'test', (filters: ProductFilter[]) => configure?.(filters));
afterEach(() => {
  configure = undefined;
});

/**
 * Resolves once the filter button is drawn, so a test can tap it right away. `params` join those
 * of the opening action.
 */
async function openDogFood(params: AnyRecord = {}) {
  const page = drawBlocks([{name: 'corvana/shopify-product-list'}, {name: 'shopify/collection-sort-filter'}], {
    currentAction: {params: {collectionHandle: 'dog-food', ...params}},
    blockData: {collection: {title: 'Dog food'}},
  });
  await screen.findByTestId('filter-button');
  return page;
}

const tap = async (testId: string) => fireEvent.click(await screen.findByTestId(testId));
const openTab = async (label: string) => fireEvent.click(await screen.findByText(label));
/**
 * Reads the number in brackets: `Acme (12)` gives 12, and a text without one gives NaN, which no
 * comparison of counts would take for a real number.
 */
const countAt = (place: number) => Number(/\((\d+)\)/.exec(screen.getByTestId(`filter-option-${place}`).textContent)?.[1]);
/** Each product has one type. */
const counted = async () => {
  // The modal stays on this tab, so a test that wants to tick a brand afterwards has to open Brand
  // again.
  await openTab('Product type');
  return screen.getAllByTestId(/^filter-option-/).reduce((sum, _, place) => sum + countAt(place), 0);
};
/**
 * This also passes when no spinner has appeared yet. It relies on the spinner being up right after
 * a tick, which the test of the lost request checks.
 */
const atRest = () => waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
const tracked = async (name: string) => {
  await quietMoment();
  return heard.tracked.filter(({event}) => event === name).map(({params}) => params);
};

test('a brand is ticked, applied and sorted by price: the list begins anew and agrees with the count', async () => {
  await openDogFood();
  await tap('filter-button');
  await openTab('Brand');
  // Read before the tick: the list has to end with as many tiles as the option promised.
  const count = countAt(0);
  await tap('filter-option-0');
  await atRest();
  // A tick only moves the counts; the list keeps its 20 tiles until the filters are applied.
  expect(tiles()).toHaveLength(20);
  await tap('filter-apply');
  await waitFor(() => expect(tiles()).toHaveLength(count));
  expect(await tracked('ApplyFilter')).toMatchObject([{filterItem: [{productVendor: expect.any(String)}]}]);

  await tap('sort-button');
  await tap('sort-option-3');
  await waitFor(() => expect(tiles()).toHaveLength(count));
  // A product is placed by its cheapest variant: one with prices 12 and 8 counts as 8.
  const lowest = (handle: string | null) =>
    Math.min(
      ...shop
        .context()
        .world.products.find((one) => one.handle === handle)!
        .variants.map(({price}) => price),
    );
  const prices = tiles().map(lowest);
  // Sorted as a copy, since `sort` works in place and would otherwise leave the array compared
  // with itself.
  expect(prices).toEqual([...prices].sort((one, other) => other - one));
  expect(await tracked('sortApply')).toMatchObject([{label: 'Price high to low'}]);
  // Throws when there is no dot, so the lookup is the check.
  screen.getByTestId('sort-dot');
});

test('with the answer to the first of two ticks held back, the counts are those of both', async () => {
  await openDogFood();
  await tap('filter-button');
  await openTab('Brand');
  // Two brands in one filter widen each other, so their counts add up: 5 and 3 have to give 8 in
  // the end.
  const both = countAt(0) + countAt(1);
  // Requests left over from opening have to be done, or the mock below would hold one of them
  // instead of the tick's.
  await settle();

  const realFetch = fetch;
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Only the first call is held. Later ones pass through the spy to the real `fetch`, so the
  // second tick is answered before the first.
  const spy = vi.spyOn(globalThis, 'fetch').mockImplementationOnce((...request) => held.then(() => realFetch(...request)));
  await tap('filter-option-0');
  // The first tick's request has to be on its way before the second tick, so that there are two
  // answers to arrive in the wrong order.
  await waitFor(() => expect(spy).toHaveBeenCalled());
  await tap('filter-option-1');
  await atRest();
  const before = shop.requests().length;
  release();
  // The held request reaches the shop only now, hence one more than before. `settle` then gives
  // its late answer time to arrive before the counts are read.
  await waitFor(() => expect(shop.requests()).toHaveLength(before + 1));
  await settle();
  spy.mockRestore();
  expect(await counted()).toBe(both);
});

test('the counts widen again when the only tick is taken back, and a lost request ends the spinner', async () => {
  await openDogFood();
  await tap('filter-button');
  const all = await counted();
  await openTab('Brand');
  await tap('filter-option-0');
  await atRest();
  await tap('filter-option-0');
  await atRest();
  expect(await counted()).toBe(all);

  shop.answer('collectionFilters', {status: 500});
  await tap('filter-option-0');
  // Looked up without waiting: the spinner has to be there as soon as the tick is made.
  screen.getByRole('progressbar');
  await atRest();
  // The request failed, so the counts are still those from before the tick.
  expect(await counted()).toBe(all);
});

test('chips that choose their first list while the filters are open leave the shopper what they are ticking, and then its counts', async () => {
  const page = await openDogFood();
  await tap('filter-button');
  await openTab('Brand');
  await tap('filter-option-0');
  await atRest();
  // The hold is set before the list changes, so the count can be read while the new list's answer
  // is still open.
  const [before, ofOtherList] = [countAt(0), shop.hold('collectionFilters')];
  act(() => page.setState({currentCollection: {collectionHandle: 'treats'}}));
  expect(countAt(0)).toBe(before);
  ofOtherList();
  await atRest();
  // The request for the new list still carries the brand that was ticked under the old one.
  expect(asked(shop, 'collectionFilters').at(-1)).toMatchObject({
    handle: 'treats',
    filters: [{productVendor: expect.any(String)}],
  });
});

test('a hidden filter has no tab, selects its default and outlasts "Clear All"', async () => {
  // The first filter is the one for availability, as the key at the end of the test shows.
  configure = (filters) => void Object.assign(filters[0]!, {type: 'HIDDEN', defaultValue: 'filter.v.availability.1'});
  const page = await openDogFood();
  // Opens the modal through the page state, straight on the Brand tab, without a tap on the bar.
  act(() => page.setState({isFilterModalShown: true, filterModalInitialTabName: 'Brand'}));
  await tap('filter-option-0');
  expect(screen.queryByText('Availability')).toBeNull();
  await tap('filter-clear-all');
  await tap('filter-apply');
  // The ticked brand is gone, while the hidden filter's default is still there and is applied.
  expect(Object.keys(page.getState().filter as object)).toEqual(['filter.v.availability']);
});

test('a price range reaches the store as a price, and the slider keeps its ends', async () => {
  await openDogFood();
  await tap('filter-button');
  await tap('filter-item-price_range-0');
  const highest = () => screen.getAllByRole('slider')[1]!;
  const max = Number((await waitFor(highest, {timeout: 5000})).getAttribute('aria-valuemax'));
  fireEvent.keyDown(highest(), {key: 'ArrowLeft'});
  await atRest();
  // One step to the left takes 1 off the upper end: with a highest price of 90 the store is asked
  // for 0 to 89. The slider's end has to stay at 90, or the shopper could not widen the range
  // again.
  expect(asked(shop, 'collectionFilters').at(-1)).toMatchObject({filters: [{price: {min: 0, max: max - 1}}]});
  expect(highest().getAttribute('aria-valuemax')).toBe(String(max));
});

test('a sort that came with the opening action is applied once', async () => {
  const sort = 'reverse: true, sortKey: PRICE';
  const page = await openDogFood({sort});
  await waitFor(() => expect(page.getState().sort).toBe(sort));
  // `toMatchObject` also compares the length of an array, so a second event would fail here.
  expect(await tracked('sortApply')).toMatchObject([{value: sort, label: ''}]);
});

test('a chip filters at once, and the bar follows it', async () => {
  const page = await openDogFood();
  // The hook gets the store of the drawn page, so what it sets reaches the bar and the list.
  const {result} = renderHook(useProductFilterActions, {
    wrapper: ({children}) => <PageStateProvider createStore={() => page}>{children}</PageStateProvider>,
  });
  // A vendor that no product has, so the empty list proves that the filter took hold.
  const chip = {
    filterKey: 'filter.p.vendor',
    filterValueID: 'none',
    filterValue: {id: 'none', input: '{"productVendor":"Nobody"}'},
  };
  for (const takeBack of [() => result.current.removeFilter(chip), () => result.current.clearAllFilters()]) {
    act(() => result.current.setFilter(chip));
    await screen.findByText(/no items/i);
    screen.getByTestId('filter-dot');
    act(takeBack);
    await waitFor(() => expect(tiles()).toHaveLength(20));
    expect(screen.queryByTestId('filter-dot')).toBeNull();
  }
  // Two values under one filter key: clearing has to drop both, not just the last.
  act(() => result.current.setFilter(chip));
  act(() => result.current.setFilter({...chip, filterValueID: 'second'}));
  act(() => result.current.clearAllFilters());
  expect(screen.queryByTestId('filter-dot')).toBeNull();
});

test('a theme gets products, filters and the sort options of a search in one call', async () => {
  const {result} = renderHook(() => useProductList({limit: 2}), testPage({currentAction: {params: {searchQuery: 'chicken'}}}));
  // All three are checked in one wait, as they need not arrive together.
  await waitFor(() => {
    const {products, filters, sort} = result.current;
    expect([products.items?.length, filters.getSingleFilter({filterKey: 'filter.v.price'})?.type, sort.items?.length]).toEqual([
      2,
      'PRICE_RANGE',
      3,
    ]);
  });
});

test("the library's price range stands at the selection, tells both prices, and is absent for a single price", async () => {
  const selectFilter = vi.fn();
  const between = (min: number, max: number) => ({values: [{id: 'price', input: JSON.stringify({price: {min, max}})}]});
  const selectedFillters = {price: {price: {type: 'PRICE_RANGE' as const, min: 0, max: 50}}};
  render(
    <ShopifyFilterProvider createStore={createFilterStore({selectedFillters})}>
      <FilterPriceRange item={between(10, 90)} filterKey="price" selectFilter={selectFilter} />
      <FilterPriceRange item={between(10, 10)} filterKey="price" selectFilter={selectFilter} />
    </ShopifyFilterProvider>,
  );
  const markers = await screen.findAllByRole('slider', {}, {timeout: 5000});
  // Both belong to the first slider; the one from 10 to 10 draws nothing.
  expect(markers).toHaveLength(2);
  fireEvent.keyDown(markers[0]!, {key: 'ArrowRight'});
  // The selected minimum of 0 falls back to the lower bound of 10, so one step to the right gives
  // 11, while the upper marker stays at the selected 50.
  expect(selectFilter.mock.calls).toEqual([['price', 'price', {type: 'PRICE_RANGE', min: 11, max: 50}]]);
});
