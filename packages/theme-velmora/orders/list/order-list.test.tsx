/*
 * Tests the order list against a test shop, partly through the hook useOrders and partly as a
 * drawn page. A prepared answer serves one matching request, after which the shop answers from its
 * own orders again; several tests rely on this to let a failure be followed by success. The counts
 * rest on pages of 10 and on the 14 orders of the first customer. Recorded requests show what was
 * asked, and heard shows which pages and messages followed.
 */
import {act, renderHook, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {comeBackAfter} from '#/platform/query/testing';
import {orderCancel} from '../../backend/orders';
import {tap, tracked} from '../../tile/testing';
import {ASHA, drawPage, openOrderShop, orderIdOf, pageText, postOrder, RAVI, signIn} from '../testing';
import {useOrders} from './use-orders';

const shop = await openOrderShop();
const LIST = postOrder('list/v2');
const SEND_BACK = 'POST /svc/backend/order/post-order/reschedule-delivery';

test('pages follow one another by cursor; one that fails is asked for again by the shopper alone', async () => {
  const {result} = renderHook(() => useOrders(String(ASHA)));
  // Asks twice in one go, as a fast scroll might, then waits for the loading to end and gives the
  // number of orders held.
  async function reachEnd() {
    act(() => void [1, 2].map(result.current.handleLoadMore));
    await waitFor(() => expect(result.current.isLoading).toBe(false));
    return result.current.orders?.length;
  }
  expect(await reachEnd()).toBe(10);
  shop.answer(LIST, {status: 500});
  // The entries are evaluated from left to right, so hasFailed is read between the two attempts.
  // The second one must not ask the shop again: after a failure only loadAgain does.
  expect([await reachEnd(), result.current.hasFailed, await reachEnd()]).toEqual([10, true, 10]);
  act(() => result.current.loadAgain());
  // The second 14 shows that reaching the end of the last page asks for nothing more.
  expect([await reachEnd(), await reachEnd()]).toEqual([14, 14]);
  const first = {pageSize: '10', customerId: '3001'};
  const next = {...first, endCursor: expect.any(String), hasNext: 'true'};
  // Ten calls of handleLoadMore lead to three requests: the first page, the second that failed,
  // and the second again.
  expect(shop.requests(LIST).map(({query}) => query)).toEqual([first, next, next]);
});

test('a row opens its shipment with the lines of the whole order, and the next customer sees none of it', async () => {
  drawPage('order-list-v2');
  (await screen.findByTestId('shipment-1013-2')).click();
  await quietMoment();
  expect(heard.opened).toMatchObject([
    {pageId: 'ShipmentDetails', params: {orderId: orderIdOf(1013), currentShipmentNumber: 2, totalShipments: 2, awb: undefined}},
  ]);
  expect(heard.opened[0]?.params?.orderLineItems).toHaveLength(2);
  expect(tracked('shipment_selected')).toMatchObject([{edd: 'STANDARD', status: 'Order placed', content_group: 'Order List'}]);

  signIn(RAVI);
  await screen.findByText('Order #1000');
  expect(pageText()).not.toContain('#1013');
});

test('damaged orders, parcels and lines cost no others', async () => {
  // A null stands beside a good entry at each of three levels, orders, shipments and lines, and
  // the good order must still be drawn.
  const line = {title: 'Rope', quantity: 1};
  const order = {orderId: '7', orderName: '77', shipments: [null, {status: 'Order placed', line_items: [null, line]}]};
  shop.answer(LIST, {body: {response: {orderData: [null, order], pageData: {}}}});
  drawPage('order-list-v2');
  await screen.findByText('Order #77');
});

test('a cancelled order that was paid reads as refunded', async () => {
  // Set in the shop's own order and not in an answer, so that both the cancelling and the list
  // that follows work from it.
  shop.context().world.orders.find(({number}) => number === 1014)!.financialStatus = 'PAID';
  await orderCancel({orderId: orderIdOf(1014), reason: 'Other', comments: ''});
  drawPage('order-list-v2');
  expect((await screen.findByTestId('shipment-1014-1')).textContent).toMatch(/^Refunded on \w+, \d+ \w+$/);
});

test.each([
  ['a press', () => tap('RETRY')],
  ['the return to its page', () => void document.dispatchEvent(new Event('visibilitychange'))],
])('a first list that fails says so, and comes with %s; back still works', async (_, tryAgain) => {
  shop.answer(LIST, {status: 500});
  drawPage('order-list-v2');
  await screen.findByText('Something went wrong');
  // Going back is merely recorded here, so the failed page is still drawn and can be tried again
  // below.
  tap('Back');
  expect(heard.opened).toEqual([{action: 'GO_BACK'}]);
  tryAgain();
  await screen.findByText('Order #1013');
});

test('after a short gap in the network the first list comes by itself, behind the button', async () => {
  // Only the interval functions are faked: the 8 seconds below pass at once, while timeouts run on
  // in real time.
  vi.useFakeTimers({toFake: ['setInterval', 'clearInterval']});
  onTestFinished(() => void vi.useRealTimers());
  shop.answer(LIST, {status: 503});
  drawPage('order-list-v2');
  const button = await screen.findByText('RETRY');
  await quietMoment();
  // Holding the answer back lets the test look at the page during the second request. The button
  // must then be the very same element, so it was not taken away and drawn again.
  const release = shop.hold(LIST);
  act(() => void vi.advanceTimersByTime(8000));
  await vi.waitFor(() => expect(shop.requests(LIST)).toHaveLength(2));
  expect(screen.getByText('RETRY')).toBe(button);
  release();
  await screen.findByText('Order #1013');
  expect(screen.queryByText('RETRY')).toBeNull();
});

test('each refusal to send a parcel back is told, and the next press starts again', async () => {
  drawPage('order-list-v2');
  (await screen.findByText('Reschedule')).click();
  await screen.findByText('Reschedule delivery');
  // The press on the note has already stored the order's id, in its numeric form.
  expect(appStorageApi().getState().orderId).toBe('8010');

  // One answer for each of the first two presses. 'none' does not parse to a number, so the first
  // press ends without a courier and sends nothing; the second reaches the courier and is refused
  // with 400. The third finds the shop's usual answers.
  shop.answer(postOrder('ndr-status'), {body: '{"response":{"cp_id":"none"}}'});
  shop.answer(SEND_BACK, {body: '{"response":{"meta":{"status":400}}}'});
  for (const count of [1, 2]) {
    (await screen.findByText('Cancel order')).click();
    await waitFor(() => expect(heard.messages).toEqual(Array(count).fill('Something went wrong')));
  }
  expect(heard.opened).toEqual([]);
  (await screen.findByText('Cancel order')).click();
  await waitFor(() => expect(heard.opened).toEqual([{action: 'OPEN_INAPP_PAGE', pageId: 'OrderList'}]));
  // Two requests for three presses, since the first one stopped before sending.
  expect(shop.requests(SEND_BACK)).toHaveLength(2);
  expect(shop.context().world.orders.find(({number}) => number === 1010)?.shipments[0]?.failedDeliveryStatus).toBe('RTO');
});

test('another attempt is asked for on its own page', async () => {
  drawPage('order-list-v2');
  (await screen.findByText('Reschedule')).click();
  await screen.findByText('Reschedule delivery');
  // The note in the list has a button with the same word; the last match is the one in the drawer.
  screen.getAllByText('Reschedule').at(-1)?.click();
  expect(heard.opened).toMatchObject([{pageId: 'RescheduleDelivery', params: {awb: 'VELX10101', reschedulePincode: '560001'}}]);
});

test("after a night all orders that are shown have today's state, the new one among them", async () => {
  const {result} = renderHook(() => useOrders(String(ASHA)));
  await waitFor(() => expect(result.current.orders).toHaveLength(10));
  act(() => result.current.handleLoadMore());
  await waitFor(() => expect(result.current.orders).toHaveLength(14));
  const {orders} = shop.context().world;
  const newest = orders.find(({number}) => number === 1014)!;
  // Stands for an order placed overnight. The spread is shallow, so 1014 and 1099 share the same
  // shipment objects.
  orders.push({...newest, id: 9999, number: 1099});
  shop.moveShipment('VELX10121', 'Delivered');
  const statusOf = (number: string) =>
    result.current.orders?.find(({orderName}) => String(orderName) === number)?.shipments?.[0]?.status;
  const before = statusOf('1012');
  shop.answer(LIST, {status: 500});
  await comeBackAfter(10);
  await quietMoment();
  // The first return meets the failure: the old state stays on show, and the list does not count
  // as failed.
  expect([statusOf('1012'), result.current.hasFailed]).toEqual([before, false]);
  await comeBackAfter(0);
  await waitFor(() => expect(statusOf('1012')).toMatch(/delivered/i));
  expect([statusOf('1099'), result.current.orders?.length]).toEqual([expect.any(String), 15]);
  // Two pages at first, one reading that failed, then both pages again. The 15 orders still fit on
  // two pages.
  expect(shop.requests(LIST)).toHaveLength(5);
});
