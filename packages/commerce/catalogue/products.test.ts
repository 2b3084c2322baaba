/*
 * Runs `ShopifyDataSource` against a shop started for these tests, and looks both at the products
 * that come back and at the variables of the requests sent for them. Before each test the shop is
 * reset, the search service is taken away and the settings are emptied, so a test states whatever
 * it depends on. `handles` and `listOf` read the answers and fail on one that carries errors. Some
 * tests put a prepared answer in place of the shop's own.
 */
import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {setMetafield} from '#/../local-shop/catalogue/draft';
import {type Shop, startShop} from '#/../local-shop/shop';
import {analytics} from '#/corvana-core/analytics/analytics';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import {ShopifyDataSource} from '../data-source/shopify-data-source';
import type {Edges, ProductNode, StorefrontResponse} from '../types';
import {registerResponseFilters} from './response-filters';

/** Stand in for search services and other packages; each test sets those that it needs. */
const packages: {search?: (params: AnyRecord) => unknown} = {};
// Registered once for all tests. Without a search service, or when it returns null or undefined,
// the answer passes through unchanged.
addFilter('shopify-custom-products-response', 'test', (answer, params) => packages.search?.(params) ?? answer);

const setSettings = (settings: AnyRecord) =>
  appPluginStoreApi().setState((state) => {
    // The whole entry is replaced, so settings from an earlier call are not merged with the new
    // ones.
    state.plugins.shopify = {id: 'shopify', settings};
  });

let shop: Shop;
beforeAll(async () => {
  registerResponseFilters();
  shop = await startShop();
});
beforeEach(() => {
  shop.reset();
  packages.search = undefined;
  setSettings({});
});
afterAll(() => shop.close());

/**
 * A new source for each call keeps no state between pages; what a later page needs has to come
 * from `prevRawResponse`.
 */
const open = () => new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token'});
/**
 * Only variables are compared, so the tests do not depend on the text of the queries.
 */
const sent = () => shop.requests('POST /api/2025-01/graphql.json').map(({variables}) => variables);

/**
 * Collections, searches and lists of ids are all read from `data.products`, whichever query
 * brought them.
 */
function listOf({data}: StorefrontResponse): Edges<ProductNode> {
  expect(data.errors).toBeUndefined();
  return data.data!.products as Edges<ProductNode>;
}
const handles = (response: StorefrontResponse) => listOf(response).edges.map(({node}) => node.handle!);

/** Page after page, as a list on screen asks for them, also beyond the end. */
async function scroll(params: AnyRecord, pages: number) {
  const seen: string[][] = [];
  let prevRawResponse: StorefrontResponse | undefined;
  for (let page = 1; page <= pages; page++) {
    // Each answer is handed to the next call, as that is where the position in the list is kept.
    prevRawResponse = await open().products(params, {page, prevRawResponse});
    seen.push(handles(prevRawResponse));
  }
  return seen;
}

// The numbers are the sizes of the pages, then the requests expected in total. The search finds 20
// + 3 products with two requests, so the two pages beyond its end send none. Of the two ids one is
// unknown and yields no product; they come as an object with numbered keys, which has to work like
// a list.
test.each([
  ['a collection', {collectionHandle: 'dog-food'}, [20, 6, 0, 0], 3],
  ['a search', {search: 'kibble'}, [20, 3, 0, 0], 2],
  ['all', {productsLimit: '250'}, [expect.any(Number), 0, 0], 2],
  ['ids', {ids: {0: 'gid://shopify/Product/1002', 1: 'gid://shopify/Product/1'}}, [1, 0, 0], 1],
])('%s: no product comes twice, and no request is sent that can bring nothing', async (_, params, sizes, requests) => {
  const pages = await scroll(params, sizes.length);
  expect(pages.map((page) => page.length)).toEqual(sizes);
  // A set drops repeats, so equal counts mean that no handle occurs on two pages.
  expect(new Set(pages.flat()).size).toBe(pages.flat().length);
  expect(sent()).toHaveLength(requests);
});

// The refusal comes once with the field null and once with no data at all; both must reject.
test.each([
  [{collectionHandle: 'dog-food'}, {collection: null}],
  [{search: 'kibble'}, {search: null}],
  [{}, null],
])('a refusal of %j with %j tells its reason, and is no empty list', async (params, data) => {
  shop.answer('POST /api/2025-01/graphql.json', {body: {data, errors: [{message: 'Throttled'}]}});
  await expect(open().products(params)).rejects.toThrow('Throttled');
});

const dogFood = async (params: AnyRecord = {}, context?: DataSourceContext) =>
  handles(await open().products({collectionHandle: 'dog-food', ...params}, context));

test('the next page takes the place of one whose products are all hidden', async () => {
  const all = await dogFood();
  // The first two products are hidden, which with two to a page empties exactly the first page.
  for (const product of shop.context().world.products.filter(({handle}) => all.slice(0, 2).includes(handle))) {
    setMetafield(product, {namespace: 'corvana', key: 'hide_product_status', type: 'single_line_text_field', value: 'true'});
  }
  const pages = await scroll({collectionHandle: 'dog-food', productsLimit: 2}, 2);
  // The first page shows the third and fourth product and the second goes on with the fifth, so
  // nothing is skipped or shown twice.
  expect(pages).toEqual([all.slice(2, 4), all.slice(4, 6)]);

  setSettings({disable_product_hide: true});
  expect(await dogFood()).toEqual(all);
});

test('a damaged product or filter costs none of the others', async () => {
  // With this setting on, the damaged records also have to survive the check for what is sold out.
  setSettings({hide_oos_products: true});
  const node = {
    id: 'gid://shopify/Product/1',
    handle: 'rope',
    availableForSale: true,
    variants: {edges: [null, {node: {id: 'v'}}]},
  };
  // Null stands in turn for an edge, a node, a filter and a filter's value, and above for a
  // variant's edge. The sound neighbour of each must remain.
  const answer = {products: {edges: [null, {node: null}, {node}], filters: [null, {id: 'brand', values: [null, {id: 'a'}]}]}};
  shop.answer('productsByCollection', {body: {data: {collection: answer}}});
  const list = listOf(await open().products({collectionHandle: 'dog-food'}));
  expect(list).toMatchObject({
    edges: [{node: {handle: 'rope', variants: {edges: [{node: {id: 'v'}}]}}}],
    filters: [{id: 'brand', values: [{id: 'a'}]}],
  });
});

test('what is sold out can be left out of collections and searches', async () => {
  const toys = await open().products({collectionHandle: 'toys'});
  expect(handles(toys)).toContain('plush-duck');
  setSettings({hide_oos_products: true});
  const shown = await open().products({collectionHandle: 'toys'});
  expect(handles(shown)).toEqual(handles(toys).filter((handle) => handle !== 'plush-duck'));
  // The collection holds the list a second time, and both places must show the same products.
  expect(shown.data.data!.collection).toMatchObject({products: {edges: listOf(shown).edges}});
  expect(handles(await open().products({search: 'plush'}))).not.toContain('plush-duck');
});

/**
 * Filters are grouped by name and then by value. `input` is JSON text, which reaches the store as
 * the object `{productVendor: 'Brisko'}`.
 */
const brisko = {
  'filter.p.vendor': {'filter.p.vendor.brisko': {id: 'filter.p.vendor.brisko', input: '{"productVendor":"Brisko"}'}},
};

// An empty set of filters on one side must not cancel those of the other. The sort is accepted as
// text or as an object with `value`, and its two parts in either order.
test.each([
  ['the shopper', {filters: {}}, {filter: brisko, sort: 'reverse: true, sortKey: PRICE'}],
  ['the page', {filters: brisko, sort: {value: 'reverse: true, sortKey: PRICE'}}, {filter: {}}],
  [
    'the page, simply put',
    {appliedFilters: {a: {type: 'productVendor', value: 'Brisko'}}},
    {sort: 'sortKey: PRICE, reverse: true'},
  ],
])('a collection is narrowed and sorted by %s', async (_, params: AnyRecord, filterParams: AnyRecord) => {
  const {edges} = listOf(await open().products({collectionHandle: 'dog-food', ...params}, {filterParams}));
  const prices = edges.map(({node}) => Number(node.priceRange!.minVariantPrice.amount));
  expect(new Set(edges.map(({node}) => node.vendor))).toEqual(new Set(['Brisko']));
  // `sort` changes an array in place, so it works on a copy; otherwise the prices would be
  // compared with themselves.
  expect(prices).toEqual([...prices].sort((one, other) => other - one));
});

// A blank sort sends no sort variables. `CREATED` is no key for searches, so that sort is dropped
// whole, including its `reverse`.
test.each([
  [' ', {}],
  ['reverse: true, sortKey: PRICE', {reverse: true, sortKey: 'PRICE'}],
  ['reverse: true, sortKey: CREATED', {}],
])('a search in a collection sorted by "%s" goes before it, and takes its text from the list', async (sort, sorted) => {
  const filterParams = {searchQuery: 'kibble', filter: brisko, sort};
  const answer = await open().products({collectionHandle: 'toys'}, {filterParams});
  expect(listOf(answer).edges.length).toBeGreaterThan(0);
  // The collection is toys but the products are food, so the search is not confined to the
  // collection.
  expect(listOf(answer).edges.every(({node}) => node.productType === 'Food')).toBe(true);
  expect(sent()).toEqual([{query: 'kibble', first: 20, productFilters: [{productVendor: 'Brisko'}], ...sorted}]);
});

// The list's own limit of 7 wins over the shop's 24, and one that is no number falls back to 20.
// The shop's number counts when its switch is '1'; the text 'true' does not turn it on, and a
// switch without a number leaves 20.
test.each([
  [{}, {}, 20],
  [{productsLimit: '7'}, {configure_number_of_products_in_plp: '1', number_of_products_in_plp: '24'}, 7],
  [{productsLimit: 'many'}, {}, 20],
  [{}, {configure_number_of_products_in_plp: '1', number_of_products_in_plp: '24'}, 24],
  [{}, {configure_number_of_products_in_plp: true}, 20],
  [{}, {configure_number_of_products_in_plp: 'true', number_of_products_in_plp: '24'}, 20],
])('%j with the settings %j: %i a page', async (params, settings, first) => {
  setSettings(settings);
  await dogFood(params);
  expect(sent()).toEqual([{handle: 'dog-food', first}]);
});

test('a longer list of ids than the store takes is asked for in parts', async () => {
  const known = shop
    .context()
    .world.products.slice(0, 2)
    .map(({id}) => `gid://shopify/Product/${id}`);
  const unknown = Array.from({length: 260}, (_, place) => `gid://shopify/Product/9${place}`);
  // 262 ids make requests of 250 and 12. The known ones stand first and last, so they come from
  // different requests and still have to keep the order of the ids.
  const {edges} = listOf(await open().products({ids: [known[1], ...unknown, known[0]]}));
  expect(edges.map(({node}) => node.id)).toEqual([known[1], known[0]]);
  expect(sent().map((variables) => (variables!.ids as string[]).length)).toEqual([250, 12]);
});

test('a search service answers in place of the store, and its first page is reported once', async () => {
  const found = {data: {data: {products: {edges: [{node: {id: 'gid://shopify/Product/7', title: 'Ball'}}]}}}};
  packages.search = ({search}) => (search === 'ball' ? found : {});
  // The spy replaces the real `track`, so nothing is passed on while the calls are counted.
  const report = vi.spyOn(analytics, 'track').mockReturnValue();

  const params = {search: 'ball', searchResult: true};
  // The service's answer is expected as the very same object, not as a copy.
  expect(await open().products(params)).toBe(found);
  expect(report.mock.calls).toEqual([
    [
      'product_search_result',
      expect.objectContaining({item_list_name: 'product_search_result', list_query: 'ball'}),
      {products: found.data.data.products.edges, query: 'ball'},
    ],
  ]);
  // A later page, a headless list and a headless context each have to leave the count of reports
  // at one.
  await open().products(params, {page: 2});
  await open().products({...params, headless: true});
  await open().products(params, {headless: true});
  expect(report).toHaveBeenCalledTimes(1);
  expect(sent()).toEqual([]);

  // The service falls silent: its products have no place in the store's list from which to go on.
  packages.search = undefined;
  // The earlier answer came from the service and has no cursor of the store, so page 2 is empty
  // instead of starting the store's list anew.
  expect(handles(await open().products(params, {page: 2, prevRawResponse: found}))).toEqual([]);
  expect(sent()).toEqual([]);
  report.mockRestore();
});
