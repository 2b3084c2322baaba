/*
 * Runs the collection blocks against a test shop and checks both what is drawn and what is asked
 * of the backend. Most tests draw blocks with an opening action, wait for a number of tiles, and
 * then look at requests, page state or tracked events. The shop is opened once and shared, so
 * settings are put back before each test. The cases cover the chips with their filters, the plain
 * list, the scrollers and the banner.
 */
import {cleanup, fireEvent, screen, waitFor} from '@testing-library/react';
import {beforeEach, describe, expect, test, vi} from 'vitest';
import {convertFilterParams} from '#/commerce/catalogue/applied-filters';
import {registerFilterBlocks} from '#/commerce/filters/register';
import {setShopSettings} from '#/commerce/product/testing';
import {registerProductLists} from '#/commerce/product-lists/register';
import {asked, dispatched, drawBlocks, openListShop, scrollToEnd, tiles, told} from '#/commerce/product-lists/testing';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import type {Action, AnyRecord, Block} from '#/corvana-core/types';
import {setSettings} from '../settings/settings';
import {useLastAppliedFilterStore} from '../stores/stores';
import {tracked} from '../tile/testing';
import {collectionBlocks} from './blocks';

// Puts the test version of the lists in place of the platform's for all tests here.
vi.mock('#/platform/lists', () => import('#/commerce/product-lists/test-lists'));

const shop = await openListShop(registerProductLists, registerFilterBlocks, () => registerBlockTypes(collectionBlocks));
// One of the cases below switches the chips off, so the setting is written again each time.
beforeEach(() => setSettings({isCategoryFiltersEnabled: '1'}));

const CHIPS = 'GET /svc/backend/collection/category-filter/app';
const collectionId = 'gid://shopify/Collection/2002';
const opened = (params: AnyRecord): Action => ({action: 'OPEN_INAPP_PAGE', params});
const dogFood = opened({collectionId, title: 'Dog Food'});
/**
 * Reads the store that noteShownCollection writes to, which is how the shown collection reaches
 * analytics.
 */
const shownCollection = () => useLastAppliedFilterStore.getState().lastAppliedFilter;
const drawList = (currentAction: Action) => drawBlocks([{name: 'velmora/shopify-product-list', attributes: {}}], {currentAction});
/**
 * Tiles come after requests, so the count is polled until it fits.
 */
const showsTiles = (count: number) => waitFor(() => expect(tiles()).toHaveLength(count));

test('the first chip is chosen silently; a tapped one switches the list and drops filters and order', async () => {
  const page = drawList(dogFood);
  await screen.findByRole('tab', {name: 'All dog food', selected: true});
  // The title "Dog Food" is lowered and its space becomes a hyphen, which gives "dog-food". One
  // entry also proves that the chips were asked for only once.
  expect(shop.requests(CHIPS).map(({query}) => query)).toEqual([{collectionName: 'dog-food'}]);
  expect(screen.getAllByText('Bestseller')).toHaveLength(1);
  // Gives the page an order and a filter beforehand, so that the tap has something to drop.
  page.setState({sort: {sortKey: 'PRICE'}, filter: {}});

  fireEvent.click(screen.getByText('Wet food'));
  await showsTiles(9);
  expect(page.getState()).toMatchObject({filter: null, sort: null, crear_all_filters: true});
  expect(shownCollection()).toBe('wet-dog-food');
  // The whole list of events is compared, so a single entry also shows that the choice of the
  // first chip was not tracked. Position 2 is the index from zero, hence the third chip.
  await waitFor(() =>
    expect(tracked('applied_category_filter')).toEqual([
      {category_filter_name: 'Wet food', category_filter_position: 2, category_filter_redirect: 'wet-dog-food', tag_name: ''},
    ]),
  );
});

describe('with the bar to filter and sort', () => {
  const blocks = [
    {name: 'velmora/shopify-product-list', attributes: {}},
    {name: 'shopify/collection-sort-filter', attributes: {shouldRunDataSourceByDefault: true}},
  ];
  const tap = async (testId: string) => fireEvent.click(await screen.findByTestId(testId));

  /** What the sheet promises for each brand. */
  async function brands() {
    // Opens the sheet and reads the number in brackets from each option, so a label ending in
    // "(7)" gives 7.
    await tap('filter-button');
    fireEvent.click(await screen.findByText('Brand'));
    return screen.getAllByTestId(/^filter-option-/).map(({textContent}) => Number(/\((\d+)\)/.exec(textContent)![1]));
  }

  // Ticks the option at this place, counted from zero, and applies it.
  async function choose(place: number) {
    await tap(`filter-option-${place}`);
    await tap('filter-apply');
  }

  test('below a chip the filters are those of its collection, even if they come at a second try', async () => {
    drawBlocks(blocks, {currentAction: dogFood});
    await screen.findByRole('tab', {name: 'All dog food', selected: true});
    // The promise of the first brand is kept, to be compared with the tiles now and with the wet
    // food later.
    const [ofAll = 0] = await brands();
    await choose(0);
    await showsTiles(ofAll);

    // Makes the request for filters fail just before the switch, so the sheet has to recover for
    // the new collection.
    shop.answer('collectionFilters', {status: 500}, 2);
    fireEvent.click(screen.getByText('Wet food'));
    await showsTiles(9);
    // The brand chosen under the first chip must not live on under the second.
    expect(screen.queryByTestId('filter-dot')).toBeNull();
    const ofWetFood = await brands();
    // Wet food has 9 products, and the brands' counts must add up to just that. Counts left over
    // from all dog food would give more.
    expect(ofWetFood.reduce((sum, count) => sum + count)).toBe(9);
    expect(ofWetFood[0]).toBeLessThan(ofAll);
    fireEvent.click(screen.getByText('Price'));
    // That of the dearest wet food: the dearest dog food costs 4999.
    await screen.findByText('309');
    fireEvent.click(screen.getByText('Brand'));
    await choose(0);
    await showsTiles(ofWetFood[0]!);
  });

  // The same tag in the two forms an opening action can carry, since either one alone must keep
  // the chips away.
  test.each([
    {filters: convertFilterParams([{type: 'tag', value: 'wet-food'}])},
    {appliedFilters: {food: {type: 'tag', value: 'wet-food'}}},
  ])('a list that is opened with %j has no chips, and keeps to that below the filters', async (narrowed) => {
    // The collection id is still there, so only the narrowing can be what leads to the plain grid.
    drawBlocks(blocks, {currentAction: opened({...dogFood.params, ...narrowed})});
    await showsTiles(9);
    const [first = 0] = await brands();
    await choose(0);
    // The chosen brand has to be added to the tag. If it replaced the tag, the tiles could
    // outnumber the sheet's promise.
    await showsTiles(first);
    expect(shop.requests(CHIPS)).toEqual([]);
  });
});

// The first request for chips fails, so the grid reads the collection by its id. The retry then
// counts as late, and CategoryFilter reports null instead of the first chip.
test('without chips from the backend the collection itself shows, and stays under chips that come late', async () => {
  shop.answer(CHIPS, {status: 500});
  drawList(dogFood);
  await showsTiles(20);
  expect(screen.queryByRole('tab')).toBeNull();
  const [first] = screen.getAllByTestId('tile');
  // Stands for the shopper's return to the app, which sets off the retry.
  fireEvent(document, new Event('visibilitychange'));
  await screen.findByRole('tab', {name: 'All dog food'});
  // The very same element must still be in the document. A list built anew would show equal tiles
  // but leave this one detached.
  expect(first!.isConnected).toBe(true);
});

// The second case has the setting on but no collection id, and GridWithChips is drawn only with
// one.
test.each([
  ['the setting is off', '0', dogFood],
  ['the page was opened by a handle', '1', opened({collectionHandle: 'dog-food', title: 'Dog food'})],
])('no chips are asked for when %s', async (_, isCategoryFiltersEnabled, action) => {
  setSettings({isCategoryFiltersEnabled});
  drawList(action);
  await showsTiles(20);
  expect(shop.requests(CHIPS)).toEqual([]);
  expect(told['brisko-chicken']).toMatchObject({surface: 'collection-page', wishList: true});
});

test('a search text is never run as a template', async () => {
  drawList(opened({search: '{{1+1}}', searchQuery: '{{1+1}}', searchResult: true}));
  // Looks through everything asked of the shop for the text as typed. Had it been run, a 2 would
  // stand in its place.
  await waitFor(() => expect(JSON.stringify(asked(shop, /./))).toContain('{{1+1}}'));
});

test('a scroller that loads all products goes on ten at a time, and its button runs its action', async () => {
  const corvanaAction = {action: 'OPEN_COLLECTION', collectionId};
  const attributes = {config: {collectionId}, loadAllProducts: true, showViewMoreButton: true, ctaText: 'See all', corvanaAction};
  drawBlocks([{name: 'corvana/shopify-prebuild-product-scroller', attributes}]);
  // The first ten come without scrolling, and the next ten only after the end is reached.
  await showsTiles(10);
  scrollToEnd();
  await showsTiles(20);
  fireEvent.click(screen.getByText('See all'));
  await waitFor(() => expect(dispatched).toMatchObject([corvanaAction]));
});

test('the slider shows ten tiles in the home style', async () => {
  drawBlocks([{name: 'velmora/custom-product-slider', attributes: {corvanaAction: {action: 'OPEN_COLLECTION', collectionId}}}]);
  await showsTiles(10);
  // Checks what the tile is told: no further pages, and the mark for the home page's style in its
  // data source.
  expect(told['brisko-chicken']).toMatchObject({hasPages: false, dataSource: {attributes: {homePageRecommendation: true}}});
});

test('a row shows as many products as it is to, also where a search service sends more', async () => {
  // Sixteen products, more than any limit below, so a row that trusted the answer's length would
  // fail.
  const edges = Array.from({length: 16}, (_, id) => ({node: {id, handle: `food-${id}`}}));
  let answer: object | undefined = {data: {data: {products: {edges}}}};
  addFilter('shopify-custom-products-response', 'search', () => answer);
  const scroller = (more: AnyRecord): Block => ({
    name: 'corvana/shopify-prebuild-product-scroller',
    attributes: {config: {collectionId}, ...more},
  });
  const slider = {name: 'velmora/custom-product-slider', attributes: {corvanaAction: {action: 'OPEN_COLLECTION', collectionId}}};
  // The text "4" is read as a number and cuts the row to 4. With loadAllProducts there is no upper
  // limit, so all 16 show although 6 are named. The slider keeps to its fixed 10.
  for (const [block, count] of [
    [scroller({numberOfProducts: '4'}), 4],
    [scroller({numberOfProducts: 6, layout: 'grid'}), 6],
    [scroller({numberOfProducts: 6, loadAllProducts: true}), 16],
    [slider, 10],
  ] as const) {
    drawBlocks([block]);
    await showsTiles(count);
    // Tiles are counted in the whole document, so each block has to go before the next is drawn.
    cleanup();
  }
  // The filter stays registered after this test, so it is left with nothing to answer for those
  // that follow.
  answer = undefined;
});

test("the banner shows the picture of the page's collection, also by its newer id", async () => {
  setShopSettings({show_collection_banner: '1'});
  // Only the newer id is given, so the picture can come only through the fallback in
  // CollectionBanner.
  drawBlocks([{name: 'theme-velmora/collection-banner', attributes: {}}], {
    currentAction: opened({collectionIdNew: collectionId}),
  });
  await waitFor(() => expect(document.body.innerHTML).toContain('banner-dog-food'));
});
