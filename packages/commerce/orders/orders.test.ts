/*
 * Runs the order methods of ShopifyDataSource against one store that is opened before the tests.
 * The tests share that store, its request log and its orders, so the exact request counts depend
 * on which operations earlier tests have sent. A new data source is built for each call, so
 * nothing is carried between calls except what the test passes in. ordersOf also fails a test
 * whose answer holds errors.
 */
import {expect, test} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {openStore} from '../cart/testing';
import {signIn} from '../customer/testing';
import {ShopifyDataSource} from '../data-source/shopify-data-source';
import type {Edges, StorefrontResponse} from '../types';

const shop = await openStore();

const open = () => new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token'});

type Order = {id: string; orderNumber: number; processedAt: string; lineItems: Edges<{title: string}>};

function ordersOf({data}: StorefrontResponse): Order[] {
  expect(data.errors).toBeUndefined();
  const {customer} = data.data as {customer: {orders: Edges<Order>}};
  return customer.orders.edges.map(({node}) => node);
}

test('the order history goes on after the last order of a page, and ends with an empty page', async () => {
  const accessToken = await signIn(shop.address);
  const all = ordersOf(await open().orders({accessToken}));
  expect(all.length).toBeGreaterThan(2);
  const times = all.map(({processedAt}) => processedAt);
  // The processedAt texts sort by time as plain strings. They are copied first because sort
  // changes its array in place.
  expect(times).toEqual([...times].sort().reverse());

  // One less than all: with 3 orders the limit is 2, so page 1 holds two, page 2 the oldest, and
  // pages 3 and 4 nothing.
  const ordersLimit = all.length - 1;
  const pages = [await open().orders({accessToken, ordersLimit})];
  for (const page of [2, 3, 4]) {
    pages.push(await open().orders({accessToken, ordersLimit}, {page, prevRawResponse: pages.at(-1)}));
  }
  expect(pages.map((page) => ordersOf(page).map(({id}) => id))).toEqual([
    all.slice(0, -1).map(({id}) => id),
    [all.at(-1)?.id],
    [],
    [],
  ]);
  // One request for the full list and three for pages 1 to 3. Page 4 follows an empty page without
  // a cursor, so it is answered without asking the store.
  expect(shop.requests('customerOrders')).toHaveLength(4);

  const [first] = pages as [StorefrontResponse<{customer: {orders: Edges<Order>}}>];
  // Plays a page whose orders were all taken out of the answer. The next page must still be found
  // without any edge to take a cursor from. This changes pages[0] too, so it has to follow the
  // comparison above.
  first.data.data!.customer.orders.edges = [];
  const afterHidden = await open().orders({accessToken, ordersLimit}, {page: 2, prevRawResponse: first});
  expect(ordersOf(afterHidden)).toHaveLength(1);
});

test('one order is read by its id, also by the one that a checkout hands back', async () => {
  addFilter('shopify-order-item-response', 'test', async (order: Order) => ({...order, seen: true}));
  const [order] = ordersOf(await open().recentOrder({pageData: {accessToken: await signIn(shop.address)}}));
  const {key} = shop.context().world.orders.find(({id}) => order?.id.includes(String(id)))!;
  // Swaps whatever follows the "?" of the id for the key that the store keeps with this order.
  const orderId = `${order?.id.split('?')[0]}?key=${key}`;

  appStorageApi().setState({country: 'IN'});
  const read = await open().orderById({orderId});
  // The country lives in shared app storage, so it is cleared again before the later reads.
  appStorageApi().setState({country: null});
  expect(read.data).toEqual({data: {node: expect.objectContaining({orderNumber: order?.orderNumber, seen: true})}});
  expect(shop.requests('orderById')[0]?.variables).toEqual({id: orderId, country: 'IN'});

  // A wrong key finds no node, and the filter added above must not run on it: spreading null would
  // give {seen: true}.
  expect((await open().orderById({orderId: 'gid://shopify/Order/1?key=no'})).data).toEqual({data: {node: null}});
});

test.each([undefined, {customer: null}])(
  'a refusal with %j tells its reason to customers, and is no empty history',
  async (data) => {
    const accessToken = await signIn(shop.address);
    shop.answer('customerOrders', {body: {data, errors: [{message: 'Throttled'}]}});
    await expect(open().orders({accessToken})).rejects.toThrow('Throttled');
  },
);

test('customers without orders, and without a valid sign-in', async () => {
  const max = {email: 'max@velmora.example', password: 'good-bones'};
  await open().customerCreate(max);
  const accessToken = await signIn(shop.address, max);
  expect(ordersOf(await open().recentOrder({pageData: {accessToken}}))).toEqual([]);
  expect((await open().recentOrder({pageData: {accessToken: 'ended'}})).data).toEqual({data: {customer: null}});
  // An unknown checkout does not reject: the error arrives inside the answer.
  expect((await open().order({checkoutId: 'gid://shopify/Checkout/1'})).data.errors).toHaveLength(1);
});
