/*
 * Runs the activated plugin against a local shop that records requests and can be told to fail,
 * and then tests the converters directly. The tests read through the app's own methods and judge a
 * list by what its filters promised, by its order or by which requests it took. The shop and the
 * activation are shared, so they must come before the first test.
 */
import {describe, expect, test, vi} from 'vitest';
import configuration from '#/../local-shop/project/configuration.json';
import {convertFilterParams} from '#/commerce/catalogue/applied-filters';
import {openListShop} from '#/commerce/product-lists/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {customSorts} from '#/plugins/search-providers/choices';
import {choose, read, seeded, titles} from '#/plugins/search-providers/testing';
import {unboxdPlugin} from './plugin';
import {convertProducts, getSizeOrder} from './products';
import {nameVisitor} from './settings';
import {convertSuggestions} from './suggestions';

const shop = await openListShop();
const entry = configuration.plugins.find(({id}) => id === 'plugin-unboxd')!;
unboxdPlugin.activate(entry);

const CATEGORY = 'GET /svc/search/:api/:site/category';
const SEARCH = 'GET /svc/search/:api/:site/search';
const PIXEL = 'GET /svc/search/v2/1p.jpg';
const dogFood = {collectionHandle: 'dog-food'};
const searchFor = (search: string) => ({search, searchResult: true});
/**
 * Taken by position: the two names are right only while these sorts stay the first two, in this
 * order.
 */
const [popularity, cheapestFirst] = customSorts().map(({value}) => value);
const brisko = {vendor_uFilter: {Brisko: {id: 'Brisko', type: 'text'}}};

test('a collection opened by its id comes page after page, each product once, for one look-up of its handle', async () => {
  const pages = [];
  for (const page of [1, 2, 3]) pages.push(await read('products', {collectionId: 'gid://shopify/Collection/2002'}, {page}));
  const all = pages.flatMap(({products}) => titles(products.edges));
  // A category request asks for 16 rows, so 26 products leave 10 for the second page. A page past
  // the end is empty and not an error.
  expect(pages.map(({products}) => products.edges.length)).toEqual([16, 10, 0]);
  expect(new Set(all).size).toBe(26);
  // The provider knows collections by handle, so the id has to be looked up in the store. One
  // look-up for three pages shows that the handle is kept.
  expect(shop.requests('collection')).toHaveLength(1);
});

test("a collection whose handle the store was too busy to tell is the search provider's again at the next visit", async () => {
  const catFood = {collectionId: 'gid://shopify/Collection/2003'};
  // Without the handle the first read cannot ask the provider. If the failed look-up were
  // remembered, the second read could not do so either.
  shop.answer('collection', {body: {data: null, errors: [{message: 'Throttled'}]}});
  await read('products', catFood);
  expect(shop.requests(CATEGORY)).toEqual([]);
  await read('products', catFood);
  expect(shop.requests(CATEGORY)).toHaveLength(1);
});

test('a brand and price buckets narrow a list to what their counts say, in the chosen order', async () => {
  const {filters} = (await read('productFilters', dogFood)).collection.products;
  // The two buckets adjoin, so together they allow prices from 0 up to 1000, the bound that is
  // checked below.
  const filter = {...choose(filters, 'vendor_uFilter', 'Brisko'), ...choose(filters, 'price', '0-500', '500-1000')};
  // The counts are read again with the choice applied, because the first ones describe the list
  // before it was narrowed.
  const counted = (await read('productFiltersNext', {...dogFood, selectedFilters: filter})).collection.products.filters;
  const {edges} = (await read('products', dogFood, {filter, sort: cheapestFirst})).products;

  const prices = edges.map(({node}) => Number(node.variants?.edges[0]?.node.price?.amount));
  expect(edges.length).toBeGreaterThan(1);
  // Only one page is read, so the shop's data must keep this count within 16.
  expect(edges).toHaveLength(choose(counted, 'vendor_uFilter', 'Brisko').vendor_uFilter!.Brisko!.count!);
  expect(Math.max(...prices)).toBeLessThan(1000);
  expect(prices).toEqual([...prices].sort((one, other) => one - other));
  expect(titles(edges).every((title) => title?.startsWith('Brisko'))).toBe(true);
});

test('the tags that a page is opened with narrow its list', async () => {
  // The second filter has an empty input and so names no condition; the tag must narrow the list
  // all the same.
  const filters = {'filter.p.tag': {wet: {input: '{"tag":"wet-food"}'}}, 'filter.p.available': {yes: {input: '{}'}}};
  const {edges} = (await read('products', {...dogFood, filters})).products;
  expect(edges.length).toBeGreaterThan(0);
  expect(edges.every(({node}) => node.tags?.includes('wet-food'))).toBe(true);
});

// Each row holds what the page narrows by, then the filter and value that the shopper adds. Both
// rows end at the same brand and tag from opposite sides, so one check on the tags serves both.
test.each([
  ['tag', {type: 'tag', value: 'wet-food'}, 'vendor_uFilter', 'Brisko'],
  ['brand', {type: 'productVendor', value: 'Brisko'}, 'filter.p.tag', 'filter.p.tag.wet-food'],
])('what a page narrows its list by, such as a %s, stays below what the shopper chooses there', async (_, ofPage, id, value) => {
  const params = {...dogFood, filters: convertFilterParams([ofPage])};
  const {filters} = (await read('productFilters', params)).collection.products;
  const filter = choose(filters, id, value);
  const {edges} = (await read('products', params, {filter})).products;
  // The count was read with the page's own filter in force. A longer list would mean that the
  // shopper's choice had replaced that filter instead of adding to it.
  expect(edges).toHaveLength(filter[id]![value]!.count!);
  expect(edges.length).toBeGreaterThan(0);
  expect(edges.every(({node}) => node.tags?.includes('wet-food') && node.tags.includes('Brisko'))).toBe(true);
});

test("what the store lists in the provider's place comes in the order by age, too", async () => {
  const filters = convertFilterParams([{type: 'productVendor', value: 'Brisko'}]);
  await read('products', {...dogFood, filters}, {sort: customSorts().find(({label}) => label === "What's New")!.value});
  // Newest first is the creation date in reverse; without `reverse` the oldest would lead.
  expect(shop.requests('productsByCollection')[0]?.variables).toMatchObject({sortKey: 'CREATED', reverse: true});
});

test('a quote in a handle stays inside of the quotes', async () => {
  // The handle has a backslash right before a quote. If only quotes were escaped, the two
  // backslashes would cancel out and the quote would end the text. With both escaped, three
  // backslashes stand before it.
  const {products} = await read('products', {collectionHandle: 'x\\" OR category_handle_uFilter:"toys'});
  expect(shop.requests(CATEGORY)[0]?.query.p).toBe('category_handle_uFilter:"x\\\\\\" OR category_handle_uFilter:\\"toys"');
  expect(products.edges).toEqual([]);
});

describe('while the provider fails', () => {
  // In the second row the failure lies in the body: a text where an object is expected has to
  // count as a failure, like a status of 500.
  test.each([
    [CATEGORY, dogFood, {status: 500}],
    [CATEGORY, dogFood, {body: '<html>Sign in to this network</html>'}],
    [SEARCH, searchFor('dog'), {status: 500}],
  ])('%s: the store begins the list, and goes on with it', async (route, params, how) => {
    shop.answer(route, how);
    const first = await read('products', params, {page: 1, sort: popularity, filter: {}});
    // Only one failure was set up, so the provider would answer a second request. The single
    // request counted below shows that page 2 stays with the store; pages from two sources could
    // repeat or skip products.
    const second = await read('products', params, {page: 2, after: first});
    expect(first.products.edges[0]?.node.handle).toBeTruthy();
    expect(second.products.edges[0]?.node.handle).toBeTruthy();
    expect(shop.requests(route)).toHaveLength(1);
  });

  // A chosen filter, a chosen order and a later page each rule out a silent change to the store's
  // list, so the error has to reach the caller.
  test.each([{filter: brisko}, {sort: cheapestFirst}, {page: 2, after: {products: {edges: []}}}])(
    'a list with %j fails, without naming the keys',
    async (place) => {
      shop.answer(CATEGORY, {status: 500});
      // The pattern is anchored at both ends, so a message that also carried the path with the
      // keys would not match.
      await expect(read('products', dogFood, place)).rejects.toThrow(/^Unbxd category: 500$/);
    },
  );

  test('a list keeps its filters after a single failure', async () => {
    // The one failure is used up by the first request, so the filters can only come from a
    // repeated one.
    shop.answer(CATEGORY, {status: 500});
    expect((await read('productFilters', dogFood)).collection.products.filters.length).toBeGreaterThan(0);
  });

  test("filters and strips are empty, and a collection's details are the store's", async () => {
    shop.answer('GET /svc/search/*', {status: 500}, 4);
    expect((await read('productFilters', dogFood)).collection.products.filters).toEqual([]);
    expect((await read('productRecommendations', {slot: 'a', surface: 'CART'})).productRecommendations).toEqual([]);
    expect((await read('collection', dogFood)).collection.id).toBe('gid://shopify/Collection/2002');
  });

  test.each([
    ['products', dogFood],
    ['productFilters', dogFood],
    ['productRecommendations', {slot: 'a', surface: 'CART'}],
  ])('%s that are shown already stay, and can be asked for again: nothing stands in for them', async (method, params) => {
    shop.answer('GET /svc/search/*', {status: 500}, 2);
    await expect(read(method, params, {hasAnswer: true})).rejects.toThrow(/500/);
  });

  test('nor does the store where it cannot tell which collection of the provider is shown', async () => {
    // Here the look-up of the handle fails and not the provider, which is why the expected error
    // speaks of the handle.
    shop.answer('collection', {body: {data: null, errors: [{message: 'Throttled'}]}});
    await expect(read('products', {collectionId: 'gid://shopify/Collection/2004'}, {hasAnswer: true})).rejects.toThrow(/handle/);
  });
});

test('a collection has the banner of the provider; one without is read from the store', async () => {
  expect((await read('collection', dogFood)).collection).toMatchObject({handle: 'dog-food', image: {width: 1400, height: 410}});
  // This collection has no banner, so the provider gives no details; the form of the id shows that
  // the store answered.
  expect((await read('collection', {collectionHandle: 'new-arrivals'})).collection.id).toMatch(/Collection/);
});

test("a list by tag is the store's; other texts that are no finished search give suggestions", async () => {
  expect((await read('products', {search: 'tag:wet-food'})).products.edges.length).toBeGreaterThan(0);
  // This has to be checked before the next read, which does ask the provider for its suggestions.
  expect(shop.requests('GET /svc/search/*')).toEqual([]);
  expect((await read('products', {search: 'kib'})).predictiveSearch.queries[0]?.text).toBe('Kibble');
});

test.each([
  ['asc', 1],
  ['desc', -1],
])("a list of the store follows the provider's order by price: %s", async (order, direction) => {
  const {products} = await read('products', {search: 'vendor:Brisko'}, {sort: {id: `price_${order}`, field: 'price', order}});
  // For "desc" the prices are negated, so that one ascending comparison serves both directions.
  const prices = products.edges.map(({node}) => direction * Number(node.priceRange?.minVariantPrice.amount));
  // A list with a single price would pass as sorted in either direction.
  expect(new Set(prices).size).toBeGreaterThan(1);
  expect(prices).toEqual([...prices].sort((one, other) => one - other));
});

test('a search reports its impressions once; one that is redirected shows the collection and reports none', async () => {
  const found = await read('products', searchFor('tug'), {page: 1});
  await read('products', searchFor('tug'), {page: 2});
  // Ten products on page 2 mean that the page survived the redirect: a first page with a second
  // behind it would hold 16.
  const redirected = await read('products', searchFor('Dry food'), {page: 2});
  // The total equals the number of products only because a search asks for 1000 rows and so has
  // all its hits on the first page.
  expect(found.meta).toEqual({q: 'tug', total: found.products.edges.length});
  expect(redirected.products.edges).toHaveLength(10);
  // The search does not wait for its report, so the request may arrive after the reads are done.
  await vi.waitFor(() => expect(shop.requests(PIXEL)).toHaveLength(1));
  expect(JSON.parse(String(shop.requests(PIXEL)[0]?.query.data)).pids_list).toContain(seeded(shop, 'tug-rope').id);
});

test.each([
  ['all', 2, ['cat']],
  ['all/wet-food?utm_source=search', 1, ['cat', 'wet-food']],
])(
  'a search that is redirected to "%s" keeps what its filters promise, on each page and in order',
  async (collection, pages, tags) => {
    // Each read begins with the search and so meets the redirect anew: once for the filters, once
    // for each page and once for the filters after the choice, hence `pages + 2`.
    shop.answer(SEARCH, {body: {redirect: {value: `${shop.address}/collections/${collection}`}}}, pages + 2);
    const params = searchFor('For my cat');
    const {filters} = (await read('productFilters', {pageData: params})).collection.products;
    const filter = choose(filters, 'meta_pet_type_uFilter', 'Cat');
    const found = [];
    for (let page = 1; page <= pages; page++) {
      const {edges} = (await read('products', params, {page, filter, sort: cheapestFirst})).products;
      expect(edges.length).toBeGreaterThan(0);
      found.push(...edges.map(({node}) => node));
    }
    // The number promised before the choice must be reached over all pages together, so a lost
    // filter or a repeated page shows here.
    expect(found).toHaveLength(filter.meta_pet_type_uFilter!.Cat!.count!);
    expect(found.every((product) => tags.every((tag) => product.tags?.includes(tag)))).toBe(true);
    // A product with nothing on sale has no variants, so its lowest price is compared instead.
    const prices = found.map(({variants, priceRange}) =>
      Number((variants?.edges[0]?.node.price ?? priceRange!.minVariantPrice).amount),
    );
    expect(prices).toEqual([...prices].sort((one, other) => one - other));

    const next = (await read('productFiltersNext', {pageData: params, selectedFilters: filter})).collection.products.filters;
    const brands = next.find(({id}) => id === 'vendor_uFilter')!.values;
    // Each product counts for one brand, so the counts add up to the length of the list. A higher
    // sum would mean that the filters after the choice forgot the tag or the pet type.
    expect(brands.reduce((sum, {count}) => sum + count!, 0)).toBe(found.length);
  },
);

test("strips with a slot are the provider's, for the products of the cart; others are the store's", async () => {
  const productId = 'gid://shopify/Product/1001';
  // The lines are an object with numbered keys and not an array, and the second has no product.
  // Neither may break the collecting of ids.
  const lineItems = {edges: {0: {node: {variant: {product: {id: productId}}}}, 1: {node: {}}}};
  const strip = async (params: object) => (await read('productRecommendations', params)).productRecommendations;
  expect(await strip({slot: 'a', surface: 'CART', lineItems, productID: 'gid://shopify/Product/7'})).toHaveLength(9);
  expect(await strip({slot: 'a', surface: 'HOME'})).toEqual([]);
  expect((await strip({productId}))[0]?.node.handle).toBeTruthy();
  // The array must match in length too, so this also proves that the other two strips did not ask
  // the provider. The id is that of the product in the cart, not the 7 passed along with it.
  expect(shop.requests('GET /svc/search/*').map(({query}) => query)).toMatchObject([{pageType: 'CART', id: '1001'}]);
});

test('a customer who is signed in at the start names the visitor, and only the first', async () => {
  // The second round finds a visitor stored already and leaves it, so the name still ends in 3001.
  for (const number of [3001, 3002]) {
    appStorageApi().setState({user: {id: `gid://shopify/Customer/${number}`}});
    nameVisitor();
  }
  await read('products', dogFood);
  expect(shop.requests(CATEGORY)[0]?.query.uid).toBe(`uid-${new Date().getDate()}-3001`);
});

test('the last variant on sale comes first, the others by price and size; weights are in grams', () => {
  // The variant's number is made from its price, so that the id checked below tells which variant
  // came first.
  const variant = (v_Size: string, v_price: string, v_availableForSale = 'true') => ({
    ...{vId: `7_${v_price}`, v_Size, v_price, v_availableForSale, v_weight: 3, v_weightUnit: 'KILOGRAMS'},
  });
  // XS is not on sale and XXL has no price, so both drop out. S is then the last and moves to the
  // front; M and L tie at 100 and go by size, and XL follows at 200.
  const variants = [
    variant('XL', '200'),
    variant('L', '100'),
    variant('M', '100'),
    variant('S', '300'),
    variant('XS', '50', 'false'),
    variant('XXL', null as never),
  ];
  const [several, none] = convertProducts([
    {uniqueId: '7', variants},
    {uniqueId: '8', price: 99},
  ]).map(({node}) => node);
  expect(several!.variants.edges.map(({node}) => node.selectedOptions[0]?.value)).toEqual(['S', 'M', 'L', 'XL']);
  expect(several!.variants.edges[0]?.node).toMatchObject({id: 'gid://shopify/ProductVariant/300', weight_grams: 3000});
  // The 50 belongs to XS, which is not on sale: the range covers every variant with a price.
  expect(several!.priceRange.minVariantPrice.amount).toBe(50);
  expect(none!.priceRange.minVariantPrice.amount).toBe(99);
});

// XS ranks with S because it contains that letter. "Free" and the empty text have neither a known
// size nor digits.
test.each([
  ['XS', 10],
  ['Medium: 40 cm chest', 20],
  ['xxl', 50],
  ['12 kg', 120],
  ['Free', 999],
  ['', 999],
])('size %j ranks %i', (size, rank) => {
  expect(getSizeOrder(size)).toBe(rank);
});

test('six suggestions remain, by their kind', () => {
  const inField = ['a', 'b', 'c', 'd', 'e'].map((autosuggest) => ({autosuggest, doctype: 'IN_FIELD'}));
  const documents = [
    ...inField,
    {autosuggest: "dog's bed", doctype: 'PROMOTED_SUGGESTION'},
    {autosuggest: 'new', doctype: 'OTHER'},
  ];
  // OTHER is not a ranked kind and comes first. The sort is stable, so the five of equal kind keep
  // their order, and "e", the seventh, is cut off.
  expect(convertSuggestions(documents).map(({text}) => text)).toEqual(['New', "Dog'S Bed", 'A', 'B', 'C', 'D']);
});
