/*
 * Tests the collection screen, its filter bar and the widths of the grid's items against a test
 * shop. drawBlocks puts blocks on a page and returns that page's state, through which a test sets
 * a filter or another collection. What was fetched is judged by asked, which lists the requests of
 * one kind that the shop has received.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {registerFilterBlocks} from '#/commerce/filters/register';
import {asked, drawBlocks, openListShop, scrollToEnd, tiles} from '#/commerce/product-lists/testing';
import {settle} from '#/corvana-screens/page/test-shop';
import {type GridItem, getSpanFromLayoutConfig} from './layout';
import {registerCollectionBlocks} from './register';

// Vitest lifts this call above the imports, so the collection gets the test lists although it is
// imported further up.
vi.mock('#/platform/lists', () => import('#/commerce/product-lists/test-lists'));

const shop = await openListShop(registerFilterBlocks, registerCollectionBlocks);
const name = 'shopify/products-collection';
const banner: GridItem = {___corvanacustomblock: {block: {name: 'banner'}, blockSpan: 'full'}};

// With two columns and spanEvery 3 the wide products are at index 0 and 3; with spanFirstItem
// false it is index 2 instead. The banner at index 4 fills the row, which means 2, 3 or, without a
// layout, 1.
test.each([
  [{numColumns: 2, spanEvery: 3}, [2, 1, 1, 2, 2]],
  [{numColumns: 2, spanEvery: 3, spanFirstItem: false}, [1, 1, 2, 1, 2]],
  [{numColumns: 3}, [1, 1, 1, 1, 3]],
  [undefined, [1, 1, 1, 1, 1]],
])('four products and a banner in %j span %j', (layoutConfig, spans) => {
  expect([{}, {}, {}, {}, banner].map((item, index) => getSpanFromLayoutConfig({item, index, layoutConfig}))).toEqual(spans);
});

test('a collection comes with header, pages and one request for its filters; a filter begins it anew', async () => {
  // The note's own value looks like a template. It must appear as {{1+1}}, because text that was
  // filled in is not to be evaluated a second time.
  const headerBlocks = {note: {name: 'test/text', attributes: {text: '{{blockData.note}}'}}};
  const page = drawBlocks([{name, attributes: {productParams: {collectionHandle: 'dog-food'}, headerBlocks}}], {
    blockData: {note: '{{1+1}}'},
  });
  await screen.findByTestId('filter-button');
  screen.getByText('{{1+1}}');
  scrollToEnd();
  await waitFor(() => expect(tiles()).toHaveLength(26));
  expect(asked(shop, 'collectionFilters')).toHaveLength(1);
  expect(page.getState().productsCount).toBeUndefined();
  // Acts as a return to the app. The two requests are those for the two pages read so far, and the
  // return must not add a third.
  fireEvent(document, new Event('visibilitychange', {bubbles: true}));
  await settle();
  expect(asked(shop, 'productsByCollection'), 'after a short return').toHaveLength(2);

  // No product has this vendor, so the list comes back empty, while the bar stays and marks that a
  // filter is on.
  act(() => page.setState({filter: {vendor: {none: {id: 'none', input: '{"productVendor":"Nobody"}'}}}}));
  await screen.findByText('No Items');
  await screen.findByTestId('filter-dot');
});

test('the filters of a collection that the page names are counted there, and follow when another one is chosen', async () => {
  const page = drawBlocks([{name, attributes: {productParams: {collectionHandle: 'deals'}}}]);
  const tap = async (testId: string) => fireEvent.click(await screen.findByTestId(testId));
  await tap('filter-button');
  fireEvent.click(await screen.findByText('Brand'));
  await tap('filter-option-0');
  // One request came with the page, and the second follows the ticked option.
  await waitFor(() => expect(asked(shop, 'collectionFilters')).toHaveLength(2));
  act(() => page.setState({currentCollection: {collectionHandle: 'toys'}, crear_all_filters: true}));
  await waitFor(() => expect(asked(shop, 'collectionFilters').map(({handle}) => handle)).toContain('toys'));
  // A request without a handle would mean that the filters were asked for without their
  // collection.
  expect(asked(shop, 'collectionFilters').map(({handle}) => handle)).not.toContain(undefined);
});

test('a search tells its page how many it has found', async () => {
  // The block has no productParams here, so the words to search for can come only from the page's
  // action.
  const page = drawBlocks([{name}], {currentAction: {params: {search: 'chicken'}}});
  await screen.findAllByTestId('tile');
  expect(page.getState().productsCount).toBe(tiles().length);
});

test("the bar alone reads the filters of its page's search", async () => {
  // No list is drawn, so the request for the filters has to come from the bar itself.
  drawBlocks([{name: 'corvana/shopify-collection-filter'}], {searchQuery: 'chicken'});
  await screen.findByTestId('filter-button');
  expect(asked(shop, 'searchFilters')).toEqual([{query: 'chicken'}]);
});
