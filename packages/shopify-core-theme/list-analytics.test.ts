/*
 * Checks which reads of a product list are reported as view_item_list. The first test goes through
 * the registered theme and the test shop, while the table calls the handler directly. A spy stands
 * in for track, and reports() reads the parameters back from its calls.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {openTestShop} from '#/commerce/cart-changes/testing';
import {askShop} from '#/commerce/data-source/ask';
import {analytics} from '#/corvana-core/analytics/analytics';
import {productListAnalyticsHandler} from './list-analytics';
import {registerStoreTheme} from './register';

await openTestShop();
registerStoreTheme();
const track = vi.spyOn(analytics, 'track').mockImplementation(() => {});
const reports = () => track.mock.calls.filter(([event]) => event === 'view_item_list').map(([, parameters]) => parameters);
// mockClear returns the mock, which is a function, and Vitest would run a returned function as a
// cleanup; void prevents that.
beforeEach(() => void track.mockClear());

test('an opened collection is reported with its products; reading only its details is not', async () => {
  const details = await askShop<{collection: {title: string}}>('collection', {collectionHandle: 'toys'});
  expect(reports()).toEqual([]);
  await askShop('products', {collectionHandle: 'toys'});
  const list = {item_list_id: '2005', item_list_name: details?.collection.title, item_list_handle: 'toys'};
  expect(reports()).toMatchObject([{...list, items: expect.arrayContaining([expect.objectContaining({item_name: 'Tug Rope'})])}]);
});

// Each row gives a name, the edges, the params, the context and the expected reports. Only the
// empty search is reported, without a list id or name since its answer has no collection.
test.each([
  ['a later page', [], {}, {page: 2}, []],
  ['a list without a screen', [], {headless: true}, {}, []],
  ['a scroller', [], {surface: 'product-scroller'}, {}, []],
  ['the swipe page', [], {surface: 'product-detail-swipe-nav'}, {}, []],
  ['a broken product', [{node: {variants: {}}}], {}, {}, []],
  ['an empty search', [], {search: 'cat'}, {page: 1}, [{items: [], item_list_id: undefined, item_list_name: undefined}]],
])('%s', async (_, edges, params, context, reported) => {
  // toBe asks for the very same object, also for the broken product.
  const answer = {data: {data: {products: {edges}}}} as never;
  expect(await productListAnalyticsHandler(answer, params, context)).toBe(answer);
  expect(reports()).toEqual(reported);
});
