/*
 * Runs the product store, the page store and the customer fetch against a test shop, and counts
 * the requests that reach it to tell an answer from memory from a new one. The resource store is
 * shared, so it is cleared before each test; leftovers would lower the counts.
 */
import {beforeEach, expect, test} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {resourceStore} from '#/corvana-core/state/resource-store';
import {listed, openTestShop} from '../cart-changes/testing';
import {signIn} from '../customer/testing';
import {fetchUser} from './fetch-user';
import {pagesStore} from './pages';
import {productsStore} from './products';

const shop = await openTestShop();
const idOf = (handle: string) => listed(shop, handle).product.node.id;
const handlesOf = (products: {handle?: string}[]) => products.map(({handle}) => handle);

beforeEach(() => resourceStore.clear());

test('asks in one request for the products that it lacks, and keeps the order of the ids', async () => {
  await productsStore.getProduct(idOf('tug-rope'));
  const ids = [idOf('plush-duck'), idOf('tug-rope'), 'gid://shopify/Product/1', idOf('plain-bowl')];
  expect(handlesOf(await productsStore.getProducts(ids))).toEqual(['plush-duck', 'tug-rope', 'plain-bowl']);
  expect(await productsStore.getProductByHandle('plush-duck')).toMatchObject({id: ids[0]});
  // One request for tug-rope and one for the three other ids. The read by handle adds none, since
  // a product loaded by id is also stored under its handle.
  expect(shop.requests()).toHaveLength(2);
  expect(JSON.stringify(shop.requests()[1])).not.toContain(ids[1]);
  expect(await productsStore.getProduct(ids[2]!)).toBe(false);
});

test('a list does not ask twice for an unknown handle; a single product does', async () => {
  for (const _ of [1, 2])
    expect(handlesOf(await productsStore.getProductsByHandles(['nothing', 'glow-ball']))).toEqual(['glow-ball']);
  expect(shop.requests()).toHaveLength(1);
  // The list skips a handle stored as null, but the single read asks again for anything falsy.
  expect(await productsStore.getProductByHandle('nothing')).toBeNull();
  expect(shop.requests()).toHaveLength(2);
});

test.each([
  ['is lost', {drop: 'request' as const}],
  ['is refused', {body: {errors: [{message: 'Throttled'}]}}],
])('a request that %s fails for ids, and marks no handle as unknown', async (_, how) => {
  // The read by id uses up the first failure and the first list the second. The last list succeeds
  // only because the failed one stored no null for the handle.
  shop.answer('*', how, 2);
  await expect(productsStore.getProduct(idOf('cedar-bed'))).rejects.toThrow();
  expect(await productsStore.getProductsByHandles(['cedar-bed'])).toEqual([]);
  expect(handlesOf(await productsStore.getProductsByHandles(['cedar-bed']))).toEqual(['cedar-bed']);
});

test('a content page is read once; one that is not there is asked for again', async () => {
  const {handle} = shop.context().world.pages[0]!;
  for (const _ of [1, 2]) {
    expect(await pagesStore.getPage(handle)).toMatchObject({handle});
    expect(await pagesStore.getPage('nothing')).toBeNull();
  }
  // One for the page and two for the unknown handle, whose null is not stored.
  expect(shop.requests()).toHaveLength(3);
});

test('the customer is read only with a valid token, each caller with the metafields that it asked for', async () => {
  expect(await fetchUser()).toBeUndefined();
  expect(shop.requests()).toEqual([]);

  appStorageApi().setState({user: {accessToken: await signIn(shop.address)}});
  // A quote in a namespace would break the query if it were written into its text; it travels as a
  // variable.
  const wanted = [undefined, [], [{namespace: 'a"b', key: 'none'}]];
  const users = await Promise.all(wanted.map((metafields) => fetchUser({metafields})));
  expect(users[0]).toMatchObject({firstName: 'Asha', defaultAddress: {city: 'Bengaluru'}});
  expect(users.map((user) => user?.metafields)).toEqual([undefined, [], [null]]);

  shop.endTokens('asha@velmora.example');
  expect(await fetchUser()).toBeUndefined();
});
