/*
 * Runs the Findify plugin against a local shop and checks both what the app reads and what was
 * requested, then tries the conversions on hand-made replies. The shop is opened and the plugin
 * activated once, before the tests, which share its settings.
 */
import {expect, test} from 'vitest';
import {FINDIFY_KEY} from '#/../local-shop/around/search/findify';
import {openListShop} from '#/commerce/product-lists/testing';
import {choose, read, titles} from '#/plugins/search-providers/testing';
import {convertCollectionDetails, convertPage} from './conversions';
import {findifyPlugin} from './plugin';

const shop = await openListShop();
findifyPlugin.activate({id: 'findify', settings: {key: FINDIFY_KEY, user_uid: 'u', user_sid: 's'}});

const FINDIFY = 'POST /svc/other/findify/*';
const catFood = {collectionHandle: 'cat-food'};

test('a price bucket that begins at 0 narrows a collection to its count', async () => {
  const {filters} = (await read('productFilters', catFood)).collection.products;
  const filter = choose(filters, 'price', '0.0_500.0');
  const {products, collection} = await read('products', catFood, {page: 1, filter});
  // Index 1, because reading the filters sent the first request. The bucket's id has to come out
  // as a range that ends at 500.
  expect(shop.requests(FINDIFY)[1]?.body).toMatchObject({
    filters: [{name: 'price', type: 'range', values: [{to: 500}]}],
    offset: 0,
  });
  // A page holds at most 8 products, so a bucket that counts 20 would still give 8.
  expect(products.edges).toHaveLength(Math.min(filter.price!['0.0_500.0']!.count!, 8));
  expect(products.edges[0]?.node).toMatchObject({custom_category: {value: 'Food'}, open_product_by_id: true});
  expect(collection).toMatchObject({handle: 'cat-food', title: 'Cat food'});
});

test('searches, suggestions and strips are answered', async () => {
  const found = await read('products', {search: 'tug', searchResult: true});
  expect(titles(found.products.edges).join()).toContain('Tug Rope');
  expect((await read('predictiveSearch', {query: 'kib'})).predictiveSearch.queries[0]?.text).toBe('kibble');
  const strip = await read('productRecommendations', {slot: 'product-rec-1', productID: 'gid://shopify/Product/1001'});
  expect(strip.productRecommendations).toHaveLength(8);
  expect(shop.requests(FINDIFY).at(-1)?.body).toMatchObject({item_ids: ['1001'], slot: 'product-rec-1'});
});

// The handle ".." is refused before a request is sent, and the other travels as one encoded
// segment. The pattern therefore asks for at least one character after "collections/".
test.each(['../../search', '..'])('the handle %j reaches no other request', async (collectionHandle) => {
  expect((await read('products', {collectionHandle})).products.edges).toEqual([]);
  expect(shop.requests(FINDIFY).filter(({path}) => !/collections\/./.test(path))).toEqual([]);
});

// Position 12 on page 2 is 12 - 8 = 4, so index 3. Position 8 is the edge that neither page takes,
// and without a page number no promotion is placed.
test.each([
  [5, 1, 4],
  [8, 1, -1],
  [8, 2, -1],
  [12, 2, 3],
  [5, undefined, -1],
])('a promotion at %i stands on page %s at index %i', (position, page, index) => {
  const reply = {items: Array.from({length: 8}, (_, id) => ({id: String(id)})), promoSpots: [{position, cards: []}]};
  expect(convertPage(reply, page).findIndex((entry) => 'cards' in entry)).toBe(index);
});

// The padded name also has to come out trimmed.
test('a banner without a scheme gets one', () => {
  const details = convertCollectionDetails({banner: {products: {name: ' Toys ', imageUrl: '//cdn.example/a.png'}}}, 'toys');
  expect(details).toMatchObject({title: 'Toys', image: {url: 'https://cdn.example/a.png'}});
});
