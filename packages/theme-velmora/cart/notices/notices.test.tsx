/*
 * Checks two notices of the cart's page: the one that removes sold-out lines and lists them, and
 * the one that counts the deliveries. The tests share one shop and steer its stock, prices and
 * answers. Several of them hold an answer back or set the page's cart by hand, because what
 * matters is the order in which the page's reads and the store's answers arrive.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {syncCartById} from '#/commerce/cart/buyer';
import {cartMethods} from '#/commerce/cart/data-source-methods';
import {readCart} from '#/commerce/cart/requests';
import {getCart} from '#/commerce/cart/stored-cart';
import {heard} from '#/commerce/cart-changes/testing';
import {wishlistStoreApi} from '#/commerce/wishlist/store';
import {useEddWarehouseStore} from '../../delivery/warehouse-store';
import {savePincode, tap} from '../../tile/testing';
import {comeBack, drawCart, fillCart, openCartShop, settle, storedLines} from '../testing';

const shop = await openCartShop();
const PROMISE = 'GET /svc/promise/cartedd';

/**
 * The rope sells out once it is in the cart, and the sync lets the stored cart know before
 * anything is drawn. The bed is the line that has to stay.
 */
async function sellRopeOut(bed = 'cedar-bed/L') {
  await fillCart(shop, {[bed]: 1, 'tug-rope': 1});
  shop.setStock('tug-rope', 0);
  await syncCartById(getCart()!.id);
}

test.each([
  ['not counted', 'cedar-bed/L'],
  ['made to order', 'cedar-bed/M'],
])('a sold-out line is removed and listed; one that is %s stays', async (_, bed) => {
  await sellRopeOut(bed);
  drawCart('theme-velmora/out-of-stock-card');
  await screen.findByText('Your cart has been modified');
  expect(storedLines()).toEqual({'cedar-bed': 1});
  tap('REVIEW CHANGES');
  screen.getByText('1 items removed from cart');
  screen.getByText('Tug Rope');
  tap('Move to wishlist');
  await waitFor(() => expect(heard.messages).toEqual(['Products added to wishlist']));
  expect(wishlistStoreApi().getState().allItems).toHaveLength(1);
  tap('Dismiss');
  await settle(300);
  // The wait and the last count show that dismissing closes the list without touching the cart
  // again or telling a second message.
  expect([screen.queryByText(/removed from cart/), storedLines(), heard.messages.length]).toEqual([null, {'cedar-bed': 1}, 1]);
});

test('what sells out after the page has opened leaves when the page reads its cart again', async () => {
  await fillCart(shop, {'cedar-bed/L': 1, 'tug-rope': 1});
  const {page} = drawCart('theme-velmora/out-of-stock-card');
  // Adds a second bed to the stored cart behind the page's back, which is why two beds are
  // expected at the end.
  await fillCart(shop, {'cedar-bed/L': 1});
  shop.setStock('tug-rope', 0);
  // Marks the page's own read as under way, so the cart set next is only a stopgap and not yet the
  // answer.
  act(() => page.getState().setBlockDataSourceLoading(true));
  // What another page has put in is shown until the answer comes.
  act(() => page.getState().setBlockData(getCart()));
  const {data} = await cartMethods.cartById(getCart()!.id);
  act(() => page.getState().setBlockData(data.cart));
  await screen.findByText('Your cart has been modified');
  expect(storedLines()).toEqual({'cedar-bed': 2});
});

test('a sold-out line is told once, also when the page has read its cart again before the removal is answered', async () => {
  await sellRopeOut();
  // The new price makes the cart read next differ from the stored one, so the page really gets a
  // changed cart.
  shop.setPrice('cedar-bed/L', 999);
  const read = await readCart(getCart()!.id);
  // With the removal held, the page can be given a cart that still has the rope in it. That is the
  // moment at which the line could be counted twice.
  const release = shop.hold('CartManage');
  const {page} = drawCart('theme-velmora/out-of-stock-card');
  await settle(100);
  act(() => page.getState().setBlockData(read));
  release();
  await screen.findByText(/removed from cart/);
  await settle(300);
  // A line told twice would change the number or give a second match, and either would fail here.
  screen.getByText('1 items removed from cart');
});

test('nothing says that a line was removed when the store has refused that', async () => {
  await sellRopeOut();
  const before = shop.requests('CartManage').length;
  shop.answer('CartManage', {status: 400});
  drawCart('theme-velmora/out-of-stock-card');
  // Waits until the refused request has really been made; an empty page before that would prove
  // nothing.
  await waitFor(() => expect(shop.requests('CartManage')).toHaveLength(before + 1));
  await settle(300);
  expect([document.body.textContent, storedLines()]).toEqual(['', {'cedar-bed': 1, 'tug-rope': 1}]);
});

test('the count of deliveries and the lines share one request, which also tells the warehouses', async () => {
  savePincode('560001');
  await fillCart(shop, {'cedar-bed/L': 1, 'tug-rope': 2});
  drawCart('theme-velmora/deliveries-count-card', 'shopify/cart-line-items');
  // Leaving out "<" shows that the bold marks were taken out, and the full stop is the ending that
  // the card adds.
  expect((await screen.findByTestId('deliveries-count-card')).textContent).toMatch(/^[^<]*2 deliveries[^<]*\.Why\?$/);
  const warehouses = [...useEddWarehouseStore.getState().eddWarehouseMap.values()].map(({wareHouse}) => wareHouse);
  // Two different warehouses came out of a single request, although both blocks needed the
  // promise.
  expect([new Set(warehouses).size, shop.requests(PROMISE).length]).toEqual([2, 1]);
});

test('the count of deliveries comes after a failure when the page is back in front, and follows the pincode', async () => {
  savePincode('560001');
  await fillCart(shop, {'cedar-bed/L': 1, 'tug-rope': 2});
  shop.answer(PROMISE, {status: 500});
  drawCart('theme-velmora/deliveries-count-card');
  await waitFor(() => expect(shop.requests(PROMISE)).toHaveLength(1));
  await settle(300);
  expect(screen.queryByTestId('deliveries-count-card')).toBeNull();
  // Nothing asks again by itself after the failure; the return to the page does.
  await comeBack();
  await screen.findByTestId('deliveries-count-card');

  // A text of its own shows that the sentence belongs to the new pincode and is not left over from
  // before.
  shop.answer(PROMISE, {body: [{deliveryCountText: 'One delivery'}]});
  act(() => savePincode('110001'));
  await screen.findByText(/One delivery/);
});

test('where no count was told, one more piece moves no line by asking for it', async () => {
  await fillCart(shop, {'tug-rope': 1});
  const {page, container} = drawCart('theme-velmora/deliveries-count-card');
  await waitFor(() => expect(shop.requests(PROMISE)).toHaveLength(1));
  await settle(300);
  const before = container.innerHTML;
  // Held before the cart changes, so that the comparison below falls while the second answer is
  // still awaited, when a placeholder would show.
  const release = shop.hold(PROMISE);
  await fillCart(shop, {'tug-rope': 1});
  act(() => page.getState().setBlockData(getCart()));
  await waitFor(() => expect(shop.requests(PROMISE)).toHaveLength(2));
  expect(container.innerHTML).toBe(before);
  release();
});
