/*
 * Runs the product lists against one mocked shop and checks both the tiles on screen and the
 * requests that reached the shop. Most tests draw a list or a block, wait for a number of tiles
 * and then compare `shop.requests()`; two tables call `productsQuery` and the tile templates
 * directly, without drawing. The counts are those of a single test, so they rely on a record that
 * starts empty each time. A failure set by `shop.answer` is used up by one request, which is why a
 * retry succeeds.
 */
import {act, cleanup, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {parse} from '#/corvana-core/templates/parse';
import type {AnyRecord} from '#/corvana-core/types';
import {settle} from '#/corvana-screens/page/test-shop';
import {chooseLanguage} from '../actions/language';
import {listed} from '../cart-changes/testing';
import {ProductList, type ProductListProps} from './product-list';
import {registerProductLists} from './register';
import {asked, drawBlocks, openListShop, scrollToEnd, testPage, tiles, told} from './testing';
import {gridTileAttributes} from './tile-attributes';
import {productsQuery} from './use-products';

vi.mock('#/platform/lists', () => import('./test-lists'));

const shop = await openListShop(registerProductLists);
const idOf = (handle: string) => listed(shop, handle).product.node.id;
const drawList = (props: ProductListProps) => render(<ProductList {...props} />, testPage());
const showsTiles = (count: number) => waitFor(() => expect(tiles()).toHaveLength(count));

// The rows fix which of several criteria wins: ids before a search, a handle before an id,
// recommendations before handles. An empty search counts as absent and gives way to the
// collection, but an empty list of ids does not: it yields no query at all, so that a choice of no
// products does not turn into a whole collection.
test.each([
  [{productIds: ['1'], searchQuery: 'dog'}, 'products', {ids: ['1'], showHiddenProducts: true, productsLimit: 10}],
  [{searchQuery: '', collectionHandle: 'toys', collectionId: '2'}, 'products', {collectionHandle: 'toys', productsLimit: 10}],
  [{productRecommendationId: '1', handles: ['a']}, 'productRecommendations', {productId: '1', limit: 10}],
  [{handles: ['a']}, 'productsByHandles', {handles: ['a'], productsLimit: 10}],
  [{productIds: [], collectionHandle: 'toys'}, undefined, undefined],
])('%j is read by %s', (query, methodName, params) => {
  const chosen = productsQuery({query, limit: 10});
  expect([chosen?.methodName, chosen?.params]).toEqual([methodName, params]);
});

// The collection has 26 products and a page holds 20, so two requests read it. The two reports in
// a row must lead to one request, and the report after the last page to none.
test('a collection is read to its end, each product once, however often the end is reported', async () => {
  drawList({collectionQuery: {handle: 'dog-food'}});
  await showsTiles(20);
  scrollToEnd();
  scrollToEnd();
  await showsTiles(26);
  scrollToEnd();
  await settle();
  // Catches a product drawn twice in place of another, which the number of tiles alone would not
  // show.
  expect(new Set(tiles()).size).toBe(26);
  expect(shop.requests()).toHaveLength(2);
});

test('a short return to the app asks for no page again, one after more than five minutes for all', async () => {
  // `setSystemTime` without fake timers changes just the date, so waiting still works; this puts
  // the real date back even if the test fails.
  onTestFinished(() => void vi.useRealTimers());
  drawList({collectionQuery: {handle: 'dog-food'}});
  await showsTiles(20);
  scrollToEnd();
  await showsTiles(26);
  async function comeBack() {
    fireEvent(document, new Event('visibilitychange', {bubbles: true}));
    await settle();
    return shop.requests().length;
  }
  expect(await comeBack()).toBe(2);
  // 301 seconds is one second past the five minutes. Both pages are then read again, which takes
  // the requests from 2 to 4.
  vi.setSystemTime(Date.now() + 301_000);
  await comeBack();
  await waitFor(() => expect(shop.requests()).toHaveLength(4));
});

// The list is closed before the language changes and was read moments ago, so its age gives no
// reason to read it again. Both of its pages are, hence 4 requests.
test('another language reads a list again when it opens next, however new it is', async () => {
  const dogFood = {collectionQuery: {handle: 'dog-food'}};
  const {unmount} = drawList(dogFood);
  await showsTiles(20);
  scrollToEnd();
  await showsTiles(26);
  unmount();
  await chooseLanguage({params: {language: 'fr'}}, {coreDispatch() {}, handleAction: async () => {}});
  drawList(dogFood);
  await waitFor(() => expect(shop.requests()).toHaveLength(4));
});

// The list without ids has no query and so never gets an answer, while the search gets one without
// products. One message and one request show that just the second list asked and spoke.
test('"No Items" is said of an answer without products, never while there is none', async () => {
  drawList({productIds: []});
  drawList({search: {query: 'xylophone'}});
  expect(screen.queryByText('No Items')).toBeNull();
  expect(await screen.findAllByText('No Items')).toHaveLength(1);
  expect(shop.requests()).toHaveLength(1);
});

test('the grid waits for the page, sends a search as it was typed, and begins anew with a sort', async () => {
  // The braces look like a template. Had the search been evaluated on its way to the shop, the
  // query would be "dog 2".
  const pageData = {search: 'dog {{1+1}}'};
  const page = drawBlocks([{name: 'corvana/shopify-product-list'}], {currentAction: {params: {pageData}}});
  await settle();
  // The params already hold the search, yet nothing is asked until the page's own data arrives
  // below.
  expect(shop.requests()).toEqual([]);

  act(() => page.getState().setBlockData(pageData));
  await waitFor(() => expect(shop.requests()[0]?.variables).toMatchObject({query: 'dog {{1+1}}'}));
  // The page state keeps a sort as one text; the request must carry its two parts as separate
  // variables.
  act(() => page.setState({sort: 'reverse: true, sortKey: PRICE'}));
  await waitFor(() => expect(shop.requests()[1]?.variables).toMatchObject({sortKey: 'PRICE', reverse: true}));
});

test('the products come without the details of their collection when those fail, and offer a retry when they fail too', async () => {
  shop.answer('productsByCollection', {status: 500});
  // A failed page still lets the products be read, because the params name the collection. The
  // products fail once as well, so the retry is what brings the 20 tiles.
  const state = {currentAction: {params: {collectionHandle: 'dog-food'}}, blockDataError: new Error('no details')};
  drawBlocks([{name: 'corvana/shopify-product-list'}], state);
  fireEvent.click(await screen.findByText('RETRY'));
  await showsTiles(20);
});

test.each([
  ['block', (state: AnyRecord) => drawBlocks([{name: 'corvana/shopify-product-list'}], state)],
  ['list', (state: AnyRecord) => render(<ProductList collectionQuery={{handle: 'dog-food'}} />, testPage(state))],
])('the grid of a %s ends with room for a bar that floats over its page', async (_, draw) => {
  const ofPage = {currentAction: {params: {collectionHandle: 'dog-food'}}, blockData: {collection: {title: 'Dog food'}}};
  draw({...ofPage, roomAtEnd: 93});
  await showsTiles(20);
  // Exactly one element may carry the room; if a wrapper and the grid both added it, the gap would
  // double.
  expect(document.querySelectorAll('[style*="padding-bottom: 93px"]')).toHaveLength(1);
});

// The failure hits the second page. The retry must ask for that page and not begin anew: the 20
// tiles stay, and 6 more follow.
test('a page that fails leaves the products before it, and is asked for again at their foot', async () => {
  drawList({collectionQuery: {handle: 'dog-food'}});
  await showsTiles(20);
  shop.answer('productsByCollection', {status: 500});
  scrollToEnd();
  const retry = await screen.findByText('RETRY');
  expect(tiles()).toHaveLength(20);
  fireEvent.click(retry);
  await showsTiles(26);
});

test('a list whose first page fails says so, and is asked for again', async () => {
  shop.answer('productsByCollection', {status: 500});
  drawList({collectionQuery: {handle: 'dog-food'}});
  fireEvent.click(await screen.findByText('RETRY'));
  await showsTiles(20);
});

// The collection's title is itself written like a template. The label is evaluated once, which
// gives `{{1+1}}`; a second pass would turn it into 2. The page also asks for `groceryMode`, but
// the tile is told the shop's own setting, false.
test("the page's attributes lie over the grid's, are not evaluated twice, and cannot set what the shop decides", async () => {
  const attributes = {label: '{{blockData.collection.title}}', wishList: false, groceryMode: true};
  drawBlocks([{name: 'corvana/shopify-product-list', attributes}], {
    currentAction: {params: {collectionHandle: 'dog-food'}},
    blockData: {collection: {title: '{{1+1}}'}},
  });
  await showsTiles(20);
  expect(told['brisko-chicken']).toMatchObject({
    label: '{{1+1}}',
    wishList: false,
    groceryMode: false,
    title: 'Brisko Chicken Kibble',
    productType: 'variable',
    referrer: {name: 'collection-page', type: 'product-list', title: '{{1+1}}'},
  });
});

/**
 * Amounts are texts, as Shopify sends them. Without an earlier price the whole
 * `compareAtPriceRange` is undefined.
 */
const product = (price: string, earlier: string | undefined, forSale: boolean[], totalInventory: number) => ({
  node: {
    totalInventory,
    priceRange: {minVariantPrice: {amount: price}, maxVariantPrice: {currencyCode: 'INR'}},
    compareAtPriceRange: earlier && {minVariantPrice: {amount: earlier, currencyCode: 'INR'}},
    variants: {edges: forSale.map((availableForSale) => ({node: {availableForSale}}))},
  },
});

// From 499 to 399 is 20.04 percent, rounded to 20. The last row guards the comparison: as texts
// "1000.0" sorts before "900", so that product counts as reduced just when the amounts are
// compared as numbers. The note on few remaining pieces appears at 4, but neither at 5 nor at 0.
test.each([
  [
    product('399', '499', [false], 4),
    {onSale: 'true', salePercentage: '20 %', regularPrice: '  INR 499', in_stock: 0, show_last_few_remaining: true},
  ],
  [
    product('99', undefined, [false, false], 0),
    {onSale: 'false', salePercentage: '', regularPrice: ' ', in_stock: 1, show_last_few_remaining: false},
  ],
  [product('55', '100', [true], 5), {salePercentage: '45 %', salePrice: 'INR 55', show_last_few_remaining: false}],
  [product('900', '1000.0', [true], 9), {onSale: 'true', salePercentage: '10 %'}],
])('what tile %# is told', (blockItem, expected) => {
  expect(parse({template: gridTileAttributes, data: {blockItem}})).toMatchObject(expected);
});

// The number of products arrives as the text "6" and limits both shapes to six tiles. The grid
// that loads all products has an end to scroll to; the row has none.
test.each([
  [{}, 'row', false],
  [{layout: 'grid', loadAllProducts: true}, '2 columns', true],
])('a collection scroller with %j', async (more, shape, hasPages) => {
  const attributes = {
    title: 'Toys',
    numberOfProducts: '6',
    ctaText: 'See all',
    config: {collectionId: 'gid://shopify/Collection/2005'},
  };
  drawBlocks([{name: 'corvana/shopify-prebuild-product-scroller', attributes: {...attributes, ...more}}]);
  await showsTiles(6);
  screen.getByLabelText(shape);
  expect(screen.queryByText('See all')).toBeNull();
  expect(Boolean(screen.queryByLabelText('End'))).toBe(hasPages);
});

// The filter stands for a search service that sends 16 products whatever was asked for. The block
// must cut them to its own number: 6 as given, 10 where the number is 0, and all 16 with
// `loadAllProducts`.
test('a collection scroller shows no more than its number, also where a search service sends more', async () => {
  const edges = Array.from({length: 16}, (_, id) => ({node: {id, handle: `food-${id}`}}));
  let answer: object | undefined = {data: {data: {products: {edges}}}};
  addFilter('shopify-custom-products-response', 'search', () => answer);
  for (const [more, count] of [
    [{}, 6],
    [{numberOfProducts: 0}, 10],
    [{loadAllProducts: true}, 16],
  ] as const) {
    const attributes = {numberOfProducts: '6', config: {collectionId: 'gid://shopify/Collection/2005'}, ...more};
    drawBlocks([{name: 'corvana/shopify-prebuild-product-scroller', attributes}]);
    await showsTiles(count);
    // Clears the screen, or the tiles of this round would be counted in the next.
    cleanup();
  }
  // The filter stays registered after this test, so it must stop giving its own answer to later
  // ones.
  answer = undefined;
});

// The first block gets no params and finds the product in the cart by itself, while the second is
// told by a template where to look. Both must ask for recommendations for the same id.
test.each([
  ['corvana/shopify-related-product-scroller', {}],
  ['shopify/product-recommendation', {dataSourceParams: {productID: '{{blockData.lines.nodes[0].merchandise.product.id}}'}}],
])("%s lists what goes with the cart's first product", async (name, attributes) => {
  const id = idOf('tug-rope');
  drawBlocks([{name, attributes}], {blockData: {lines: {nodes: [{merchandise: {product: {id}}}]}}});
  await screen.findAllByTestId('tile');
  expect(asked(shop, 'productRecommendations')).toMatchObject([{productId: id}]);
});
