/*
 * Runs the data source's methods against a test store and checks both the answers and the requests
 * behind them. Each call goes through ask, which makes a new source, so what carries over between
 * calls is the app storage, the registered record queries and the store's log. The country in app
 * storage is set before the calls that depend on it. Reading sent afterwards shows which variables
 * travelled, and its length shows when a method answered without a request.
 */
import {beforeEach, describe, expect, test} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {DataSourceContext} from '#/corvana-core/types';
import {getPath} from '#/platform/values';
import {openStore} from '../cart/testing';
import {ShopifyDataSource} from '../data-source/shopify-data-source';
import type {StorefrontResponse} from '../types';
import {registerMetaObjectQuery} from './metaobjects';

/**
 * One store serves every test here, so answers are compared with its own data where possible.
 */
const shop = await openStore();

type Method = (params?: unknown, context?: DataSourceContext) => Promise<StorefrontResponse>;

async function ask(method: string, params?: unknown, context?: DataSourceContext): Promise<StorefrontResponse['data']> {
  const source = new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token'});
  // The method is looked up by name, which lets a table row name it; the cast is needed because
  // the names are plain strings.
  const {data} = await (source as unknown as Record<string, Method>)[method]!(params, context);
  return data;
}
/**
 * The variables of each request in order. The exact counts below hold only if the log is empty
 * when a test begins.
 */
const sent = () => shop.requests('POST /api/2025-01/graphql.json').map(({variables}) => variables);

const chicken = 'gid://shopify/Product/1001';
/**
 * Matches whatever is neither null nor undefined, for values that the store makes up.
 */
const some = expect.anything();

// The whole table runs twice, without and with a country, since the documents differ between the
// two.
describe.each([null, 'AE'])('with the country %s', (country) => {
  beforeEach(() => appStorageApi().setState({country}));

  // In the first row the id wins over a handle that names another product, and the answer then
  // stands under node. Paths such as productRecommendations.9 also prove that at least ten entries
  // came.
  test.each([
    ['product', {productId: chicken, productHandle: 'plush-duck'}, 'node.handle', 'brisko-chicken'],
    ['product', {productHandle: 'plush-duck'}, 'product.handle', 'plush-duck'],
    ['product', {productHandle: 'nothing'}, 'product', null],
    ['productByHandle', {handle: 'plush-duck'}, 'product.handle', 'plush-duck'],
    ['productRecommendations', {productId: chicken}, 'productRecommendations.9.node.id', some],
    ['productRecommendations', {productId: 'gid://shopify/Product/1'}, 'productRecommendations', []],
    ['collection', {collectionHandle: 'toys'}, 'collection', {handle: 'toys', image: {url: some}}],
    ['collectionIdHandle', {collectionHandle: 'toys'}, 'collection.title', 'Toys'],
    ['collections', undefined, 'collections.edges.12.node.image.url', some],
    ['predictiveSearch', {query: 'dog f'}, 'predictiveSearch.collections.0.handle', 'dog-food'],
    ['shopDetails', undefined, 'shop.primaryDomain.url', some],
    ['posts', {}, 'blogs.edges.0.node.title', some],
    ['page', {handle: 'about'}, 'page.handle', 'about'],
    ['productsByCollection', 'toys', 'collectionByHandle.products.edges.9.node.images.edges.0.node.src', some],
    ['searchProduct', 'kibble', 'products.totalCount', 23],
    ['searchProductV2', {query: 'kibble', limit: 2}, 'products.edges.length', 2],
    ['products', {ids: [chicken]}, 'products.edges.0.node.handle', 'brisko-chicken'],
    ['products', {}, 'products.edges.length', 20],
    ['productFilters', {id: 'gid://shopify/Collection/1'}, 'collection', null],
  ])('%s(%j) answers %s', async (method, params, path, expected) => {
    const {data, errors} = await ask(method, params);
    // An answer may hold data and errors side by side, so the errors are ruled out before the data
    // is looked at.
    expect(errors).toBeUndefined();
    const found = getPath(data, path);
    // Plain objects need to match only in the members named. The matcher is itself an object and
    // must be kept out of this branch, and null is caught by the first check because its type is
    // object as well.
    if (expected && typeof expected === 'object' && expected !== some) expect(found).toMatchObject(expected);
    else expect(found).toEqual(expected);
  });
});

test('the country travels as a variable with what depends on it', async () => {
  appStorageApi().setState({country: 'AE'});
  await ask('product', {productHandle: 'plush-duck'});
  await ask('collection', {collectionHandle: 'toys'});
  appStorageApi().setState({country: null});
  await ask('product', {productHandle: 'plush-duck'});
  // The collection request carries no country although one is set, and after the reset the product
  // request drops it again.
  expect(sent()).toEqual([{country: 'AE', handle: 'plush-duck'}, {handle: 'toys'}, {handle: 'plush-duck'}]);
});

test('articles come newest first', async () => {
  const {edges} = (await ask('posts')).data!.blogs as {edges: {node: {id: string}}[]};
  // The parameters lie under pageData here, which covers the deeper form that pages use.
  const {data, errors} = await ask('post', {pageData: {id: edges[0]!.node.id, productsLimit: 3}});
  expect(errors).toBeUndefined();
  const {articles} = data!.blog as {articles: {edges: {node: {publishedAt: string; url: string}}[]}};
  const dates = articles.edges.map(({node}) => node.publishedAt);
  expect(dates).toHaveLength(3);
  // The dates are copied before sorting because sort works in place and would otherwise reorder
  // the very list under test.
  expect(dates).toEqual([...dates].sort().reverse());
  // An unknown article is no error: the blog still answers with its title.
  expect((await ask('postByHandle', {handleBlog: 'pet-care', handleArticle: 'none'})).data).toMatchObject({blog: {title: some}});
});

test('recommendations are one page, cut after the caller has chosen', async () => {
  // Drops the first entry, so the order of choosing and cutting shows in the result.
  const filterFn = (found: {title: string}[]) => found.slice(1);
  const all = (await ask('productRecommendations', {productId: chicken})).data!.productRecommendations as unknown[];
  const some = await ask('productRecommendations', {productId: chicken, limit: 4, filterFn});
  // Four entries remain, numbers 1 to 4 of the full list. Cutting to four before the filter would
  // leave only three.
  expect(some.data!.productRecommendations).toEqual(all.slice(1, 5));
  expect(await ask('productRecommendations', {productId: chicken}, {page: 2})).toEqual({data: {productRecommendations: []}});
  // Two requests for three calls: page 2 is answered without asking the store.
  expect(sent()).toHaveLength(2);
});

test('products by handles keep their order and leave gaps out', async () => {
  // The middle handle holds a quote and brackets that would end a string in the query text, so it
  // must arrive as a mere value that finds nothing.
  const handles = {0: 'plush-duck', 1: 'no") {x}', 2: 'brisko-chicken'};
  const {data} = await ask('productsByHandles', {handles});
  // The gap stays visible as null under its own name, while the joined list holds only the two
  // products found.
  expect(data).toMatchObject({
    product_1: null,
    products: {edges: [{node: {handle: 'plush-duck'}}, {node: {handle: 'brisko-chicken'}}]},
  });
  expect(await ask('productsByHandles', {handles}, {page: 2})).toEqual({data: {products: {edges: []}}});
  expect(sent()).toHaveLength(1);
});

test('collections with their first products', async () => {
  const list = (await ask('collections')).data!.collections as {edges: {node: {id: string; handle: string}}[]};
  const [one, two] = list.edges.map(({node}) => node);
  // The filter and the count travel with each collection, so one request can ask for different
  // lists.
  const collections = [one, two].map((node) => ({id: node!.id, productsCount: 2, filters: [{available: true}]}));
  const {data, errors} = await ask('collectionsWithProducts', {collections});
  expect(errors).toBeUndefined();
  // Two matchers in the array demand exactly two products, as productsCount asks.
  expect(data).toMatchObject({id_0: {handle: one!.handle, products: {edges: [some, some]}}, id_1: {handle: two!.handle}});
  const selected = {filterParams: {selectedCollectionId: two!.id}};
  // The selected collection moves to the first place, though it was given second.
  expect((await ask('collectionsWithProducts', {collections}, selected)).data).toMatchObject({id_0: {handle: two!.handle}});
  // With a selection there is only one collection to show, so a second page is an error and not an
  // empty answer.
  await expect(ask('collectionsWithProducts', {collections}, {...selected, page: 2})).rejects.toThrow(
    'No more collections found',
  );
  await expect(ask('collectionsWithProducts', {collections: []})).rejects.toThrow('No collections found');
});

describe('filters', () => {
  const offered = async (method: string, params: object) => {
    const {data} = await ask(method, params);
    // Filters are read under the collection even for a search, which holds only because the search
    // answer is reshaped.
    const {filters} = (data!.collection as {products: {filters: {id: string; values: {id: string; count: number}[]}[]}}).products;
    return filters.flatMap(({values}) => values);
  };
  const selectedFilters = {'filter.p.vendor': {a: {id: 'a', input: '{"productVendor":"Brisko"}'}}};

  test.each([
    ['a collection', {handle: 'dog-food'}, {}],
    ['a search', {params: {search: 'kibble'}}, {searchQuery: 'kibble', params: undefined}],
    ["a search of the theme's", {pageData: {search: 'kibble'}}, {}],
  ])('of %s are counted under the selection', async (_, params, next) => {
    // A missing food value fails the test at once instead of comparing undefined.
    const food = (values: {id: string; count: number}[]) => values.find(({id}) => id === 'filter.p.product_type.food')!.count;
    const all = food(await offered('productFilters', params));
    const left = food(await offered('productFiltersNext', {...params, ...next, selectedFilters}));
    expect(left).toBeGreaterThan(0);
    // Both bounds matter: an equal count would mean the selection was ignored, and zero that it
    // matched nothing.
    expect(left).toBeLessThan(all);
  });

  test('of a search are no empty answer where the store had too much to do', async () => {
    // Reshaping such an answer would give a collection without filters, which looks like a shop
    // that offers none, so the error has to come through.
    shop.answer('searchFilters', {body: {errors: [{message: 'Throttled'}]}});
    await expect(ask('productFilters', {pageData: {search: 'kibble'}})).rejects.toThrow('Throttled');
  });
});

test('records of a kind come page by page and end', async () => {
  // This has to come before the registration below, which stays in force for the module. It sends
  // nothing, so the request count further down is not affected.
  await expect(ask('metaObjects', {type: 'product_bundle'})).rejects.toThrow(
    'MetaObject query not found for type: product_bundle or itemQuery not provided',
  );
  const fragment = {name: 'Title', fragment: 'fragment Title on Metaobject {title: field(key: "title") {value}}'};
  registerMetaObjectQuery('product_bundle', 'id ...Title', [fragment]);
  const seen: string[] = [];
  let previous: StorefrontResponse | undefined;
  // Nine rounds of ten records are more than the store needs; the rounds after the end must add
  // neither records nor requests.
  for (let page = 1; page <= 9; page++) {
    // ask returns only the data, so it is wrapped again into the shape of a raw response for the
    // next round.
    previous = {data: await ask('metaObjects', {type: 'product_bundle'}, {page, prevRawResponse: previous})};
    const {nodes} = previous.data.data!.metaobjects as {nodes: {id: string}[]};
    seen.push(...nodes.map(({id}) => id));
  }
  const {metaobjects} = shop.context().world;
  expect(seen).toHaveLength(metaobjects.length);
  // Equal sizes show that no record came twice, which a cursor not passed on would cause.
  expect(new Set(seen).size).toBe(seen.length);
  // With 23 records, for example, three requests are due, however many rounds follow.
  expect(sent()).toHaveLength(Math.ceil(metaobjects.length / 10));

  // The answer brought along says that the list has ended, yet page 1 must load from the start
  // again.
  const again = await ask('metaObjects', {type: 'product_bundle'}, {page: 1, prevRawResponse: previous});
  expect(again.data).toMatchObject({metaobjects: {nodes: [{id: seen[0]}, ...Array(9).fill(some)]}});
});
