/*
 * Draws the product strips of several plugins against one local shop and compares the handles on
 * their tiles. The plugins start once and their stores live on from test to test, so a test that
 * needs an empty store or a clean request log has to clear it itself.
 */
import {act, cleanup, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {NOSTO_TOKEN} from '#/../local-shop/other/nosto';
import {listed, quietMoment, send, trackedEvents} from '#/commerce/cart-changes/testing';
import {signIn} from '#/commerce/customer/testing';
import {registerProductLists} from '#/commerce/product-lists/register';
import {drawBlocks, openListShop, tiles, told} from '#/commerce/product-lists/testing';
import {getWishlistProductIds, wishlistStoreApi} from '#/commerce/wishlist/store';
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {store} from '#/platform/storage';
import {recentlyViewedStoreApi} from './corvana-recently-viewed/store';
import {WishlistLocalStorage} from './corvana-shopify-wishlist/storage';
import {NostoDataSource} from './nosto/data-source';
import {startPlugins} from './testing';

vi.mock('#/platform/lists', () => import('#/commerce/product-lists/test-lists'));

const shop = await openListShop(registerProductLists);
await startPlugins({
  'corvana-recently-viewed': {},
  'corvana-shopify-wishlist': {},
  nosto: {auth_token: NOSTO_TOKEN},
  'reorder-items': {},
  'wishlist-product-scroller': {blockTitle: 'Saved'},
});
const idOf = (handle: string) => listed(shop, handle).product.node.id;
const NOSTO = 'POST /svc/other/v1/graphql';

test('viewed and swiped products fill the strip, the newest first and each once', async () => {
  drawBlocks([{name: 'corvana/shopify-recently-viewed-products', attributes: {title: 'Recently Viewed'}}]);
  expect(screen.queryByText('Recently Viewed')).toBeNull();
  // An id is taken from the event's own data or from the product beside it. Adding to the cart
  // does not count as a view, so `plush-duck` stays out, and the second view of `tug-rope` moves
  // it to the front.
  analytics.track('product_viewed', {product_id: idOf('tug-rope')});
  analytics.track('product_swiped', {}, {product: {id: idOf('glow-ball')}});
  analytics.track('product_added', {product_id: idOf('plush-duck')});
  analytics.track('product_viewed', {}, {product: {id: idOf('cedar-bed')}});
  analytics.track('product_viewed', {product_id: idOf('tug-rope')});
  await waitFor(() => expect(tiles()).toEqual(['tug-rope', 'cedar-bed', 'glow-ball']));
  screen.getByText('Recently Viewed');
});

// A full list loses its oldest entry for the new one, and a limit of `'1'` still leaves three of
// the three that were there. The number 0 sets no limit, while the text `'0'` leaves an empty list
// empty.
test.each([
  [3, 'a b c', 'd a b'],
  ['1', 'a b c', 'd a b'],
  ['0', '', ''],
  [0, 'a b c', 'd a b c'],
])('with the limit %j, "%s" and one more view make "%s"', (limit, before, after) => {
  const id = 'corvana-recently-viewed';
  appPluginStoreApi().setPlugins({[id]: {id, settings: {limit}}});
  const viewed = recentlyViewedStoreApi();
  // Splitting an empty text gives one empty entry, which the filter removes so that the list
  // really starts empty.
  viewed.setState({items: before.split(' ').filter(Boolean)});
  viewed.getState().addToRecentlyViewed('d');
  expect(viewed.getState().getRecentlyViewed().join(' ')).toBe(after);
});

test("the plugin's wishlist loses none of several quick changes, and leaves the catalogue's alone", async () => {
  const change = (action: string, handle: string, key?: string) => send(action, {id: idOf(handle), key});
  // The changes are sent without waiting for one another, so one that overwrote another's result
  // would show up as a missing tile. `tug-rope` is added twice but shown once, `glow-ball` is
  // removed again, and `plush-duck` goes to the list `gifts`, which this block does not show.
  await Promise.all([
    ...['tug-rope', 'glow-ball', 'tug-rope', 'cedar-bed'].map((handle) => change('ADD_WISHLIST', handle)),
    change('ADD_WISHLIST', 'plush-duck', 'gifts'),
    change('REMOVE_WISHLIST', 'glow-ball'),
  ]);
  drawBlocks([{name: 'corvana/shopify-wishlist', attributes: {}}]);
  await waitFor(() => expect(tiles()).toEqual(['tug-rope', 'cedar-bed']));
  expect([getWishlistProductIds(), trackedEvents()]).toEqual([[], []]);

  // The drawn strip is removed so that the next one has to ask the shop again and meets the
  // prepared failure. That failure holds for one request, as the retry succeeds.
  cleanup();
  shop.answer('productsByIds', {status: 500});
  drawBlocks([{name: 'corvana/shopify-wishlist', attributes: {}}]);
  fireEvent.click(await screen.findByText('RETRY'));
  await waitFor(() => expect(tiles()).toEqual(['tug-rope', 'cedar-bed']));

  cleanup();
  await new WishlistLocalStorage().removeAllItems();
  // Clears the request log, so the last check sees only what the empty wishlist asks for, which is
  // nothing.
  shop.reset();
  drawBlocks([{name: 'corvana/shopify-wishlist', attributes: {}}]);
  await screen.findByText('No items');
  expect(shop.requests()).toEqual([]);
});

test('Nosto keeps one session, hears of views by number, and fills its block', async () => {
  // Starting the plugin may already have stored a session; without it the calls below have to
  // begin a new one.
  await store.delete('nosto_session_id');
  shop.answer(NOSTO, {body: '{"errors": [{"message": "Busy"}]}'});
  await expect(new NostoDataSource({authToken: NOSTO_TOKEN}).getSessionId()).rejects.toThrow('Busy');

  emitEvent('view_product', {product: {id: btoa('gid://shopify/Product/1001')}});
  // Three requests: the session that failed, the one begun for the view, and the view itself.
  await waitFor(() => expect(shop.requests(NOSTO)).toHaveLength(3));
  drawBlocks([{name: 'nosto/nosto-product-recommendation', attributes: {title: 'For you'}}]);
  await waitFor(() => expect(tiles().slice(0, 2)).toEqual(['tug-rope', 'kosimo-cloud-bed']));
  const id = await store.get('nosto_session_id');
  const sent = shop.requests(NOSTO).map(({variables}) => variables);
  // The view and the recommendations carry the same stored id, so the block began no session of
  // its own.
  expect(sent.slice(2)).toEqual([{id, type: 'VIEWED_PRODUCT', target: '1001'}, {id}]);
});

test('the cart offers each delivered product once, and nothing to a guest', async () => {
  drawBlocks([{name: 'corvana/reorder-product-scroller'}]);
  // Gives the strip time to appear, as a title that is merely late would also be missing at first.
  await quietMoment();
  expect(screen.queryByText('From your previous orders')).toBeNull();
  const accessToken = await signIn(shop.address);
  // The strip is already drawn, so it has to notice the token by itself.
  act(() => appStorageApi().setState({user: {accessToken}}));
  await waitFor(() => expect(tiles()[0]).toBe('brisko-lamb'));
  expect(new Set(tiles()).size).toBe(tiles().length);
});

test("the cart's wishlist strip follows the hearts", async () => {
  const wishlist = wishlistStoreApi().getState();
  wishlist.replaceWishlist(undefined, [idOf('glow-ball'), idOf('tug-rope')]);
  drawBlocks([{name: 'corvana/wishlist-product-scroller'}]);
  await waitFor(() => expect(tiles()).toEqual(['glow-ball', 'tug-rope']));
  // The tile's action already holds the product in its page data, and not the template text.
  expect(told['tug-rope']).toMatchObject({
    isInsideCartPage: true,
    corvanaAction: {params: {pageData: {node: {title: 'Tug Rope'}}}},
  });
  act(() => wishlist.removeFromWishlist(undefined, idOf('glow-ball')));
  await waitFor(() => expect(tiles()).toEqual(['tug-rope']));
  screen.getByText('Saved');
  // The title goes together with the last tile, at once and without another answer from the shop.
  act(() => wishlist.clearWishlist());
  expect(screen.queryByText('Saved')).toBeNull();
});
