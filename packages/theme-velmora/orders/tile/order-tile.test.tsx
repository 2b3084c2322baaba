/*
 * Runs the tile on a drawn page against the local shop, whose answers the tests can hold back,
 * fail or change. They watch three things: the text of the page, the orderTile mark in the app's
 * storage, and the number of polls. Fake clocks replace just the timers that a test moves on by
 * hand, so that waiting for the page and for answers still runs in real time.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isCovered} from '#/platform/overlays/testing';
import {comeBack, settle} from '../../cart/testing';
import {setSettings} from '../../settings/settings';
import {getAsyncStorageValue, setAsyncStorageValue} from '../../stores/device-values';
import {tap} from '../../tile/testing';
import {drawPage, openOrderShop, orderIdOf, pageText, signIn} from '../testing';
import {rememberDismissedOrder} from './active-order';

const shop = await openOrderShop();
const POLL = 'GET /svc/backend/order/v2/get-order-tracking/:customer';
const isMarked = () => appStorageApi().getState().orderTile;
const polls = () => shop.requests(POLL).length;

// The list of dismissals outlives a drawn page, so one test's dismissal would hide the tile from
// the next.
beforeEach(() => setAsyncStorageValue('orderTileDismissedList', null));

async function drawTile() {
  // The poll runs on an interval, while the waiting helpers need real timeouts.
  vi.useFakeTimers({toFake: ['setInterval', 'clearInterval']});
  onTestFinished(() => void vi.useRealTimers());
  const drawn = drawPage('order-tile-component');
  await screen.findByText('You have an active order');
  return drawn;
}

/**
 * Moves the clock by one full interval, waits until the request has been counted, and then leaves
 * 150 ms for the answer to be drawn.
 */
async function nextPoll() {
  const before = polls();
  act(() => void vi.advanceTimersByTime(30_000));
  while (polls() === before) await settle(10);
  await settle(150);
}

test('the page is told that a tile may come, until the backend has first answered or failed', async () => {
  shop.answer(POLL, {status: 500});
  // The failing answer is held back, so the time before it can be looked at.
  const release = shop.hold(POLL);
  const {page} = drawPage('order-tile-component');
  const isAwaited = () => page.getState().isOrderTileAwaited;
  expect(isAwaited()).toBe(true);
  release();
  await waitFor(() => expect(isAwaited()).toBe(false));
});

test('a backend that never answers keeps the bar of the cart away for three seconds', async () => {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']});
  onTestFinished(() => void vi.useRealTimers());
  shop.hold(POLL);
  const {page} = drawPage('order-tile-component');
  // The limit is 3000 ms: at 2900 the page still waits, and at 3100 it no longer does.
  act(() => void vi.advanceTimersByTime(2900));
  expect(page.getState().isOrderTileAwaited).toBe(true);
  act(() => void vi.advanceTimersByTime(200));
  expect(page.getState().isOrderTileAwaited).toBe(false);
});

test('two tiles that were dismissed stay away', async () => {
  // Ids are kept as they come, a plain number as well as a long id.
  await rememberDismissedOrder(1013);
  await rememberDismissedOrder(orderIdOf(1014));
  expect(await getAsyncStorageValue('orderTileDismissedList')).toEqual([1013, orderIdOf(1014)]);
});

test('the tile outlasts a failed poll, and goes once no order is active', async () => {
  await drawTile();
  expect([pageText(), isMarked()]).toEqual([expect.stringMatching(/Ordered on \d+\w\w \w+/), true]);
  shop.answer(POLL, {status: 500});
  await nextPoll();
  // After a failure the tile still stands, but its mark is taken away.
  expect([pageText(), isMarked()]).toEqual([expect.stringContaining('Track now'), false]);
  // With each of these parcels delivered, no order of the customer is active any more.
  for (const awb of ['10141', '10131', '10132', '10121', '10111', '10101']) shop.moveShipment(`VELX${awb}`, 'Delivered');
  await nextPoll();
  await waitFor(() => expect(pageText()).toBe(''));
});

test('while nobody looks the backend is left alone, and asked at once when somebody does again', async () => {
  await drawTile();
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  await comeBack();
  // The interval comes round at 30, 60 and 90 seconds, and is skipped each time because the page
  // is hidden. The one poll counted is that of the first drawing.
  act(() => void vi.advanceTimersByTime(119_000));
  await settle(50);
  expect(polls()).toBe(1);
  visibility.mockRestore();
  await comeBack();
  await waitFor(() => expect(polls()).toBe(2));
  // The old interval would have come round after one more second, at 120. No third poll within 29
  // seconds shows that coming back started a new one.
  act(() => void vi.advanceTimersByTime(29_000));
  await settle(50);
  expect(polls()).toBe(2);
});

test('nothing of a customer stays after the sign-out, not even by a late answer', async () => {
  await drawTile();
  // The poll of the first customer is still open when the sign-out comes, and is answered after
  // somebody else has signed in.
  const release = shop.hold(POLL);
  await nextPoll();
  signIn(undefined);
  expect([pageText(), isMarked()]).toEqual(['', false]);
  signIn(3003);
  release();
  await settle(300);
  // The three polls are the first drawing, the held one and that of customer 3003.
  expect([pageText(), isMarked(), polls()]).toEqual(['', false, 3]);
});

test('"Track now" opens the shipment, and its tile never comes back', async () => {
  const {unmount} = await drawTile();
  tap('Track now');
  expect(heard.opened).toMatchObject([
    {
      pageId: 'ShipmentDetails',
      params: {orderId: orderIdOf(1014), awb: '', skus: expect.stringMatching(/^VEL.*,VEL/), totalShipments: 1},
    },
  ]);
  await settle(150);
  expect(await getAsyncStorageValue('orderTileDismissedList')).toEqual([orderIdOf(1014)]);
  // Drawing the page afresh loses the component's state, so what keeps the tile away now is the
  // stored list.
  unmount();
  drawPage('order-tile-component');
  await settle(300);
  expect([pageText(), isMarked()]).toEqual(['', false]);
});

test('what comes down when the tile is closed takes no second quick tap', async () => {
  const {container} = await drawTile();
  // A tile that has just appeared is covered for a moment, and a tap before that ends would not
  // count.
  await waitFor(() => expect(isCovered(screen.getByTestId('order-tile'))).toBe(false));
  tap('Hide this order');
  const cover = () => container.querySelector('[data-testid="cover"]');
  // The tile's text is gone at once, while the cover stays a little longer in its place.
  expect([pageText(), cover()]).toEqual(['', expect.anything()]);
  await waitFor(() => expect(cover()).toBeNull());
});

test('an order of several shipments opens as a whole', async () => {
  // Once the parcel of 1014 has arrived, 1013 with its two parcels is the first active order.
  shop.moveShipment('VELX10141', 'Delivered');
  await drawTile();
  tap('Track now');
  expect(heard.opened).toEqual([{action: 'OPEN_INAPP_PAGE', pageId: 'OrderDetailsV2', params: {orderId: orderIdOf(1013)}}]);
});

// Each row gives the settings, the polls expected and the mark expected. The first switches the
// polling off; the second hides just the drawing, so the order is still asked for and marked.
test.each([
  [{ShowOrderTrackingTile: '0'}, 0, false],
  [{isOneRupeeDealsEnabled: '1'}, 1, true],
])('with %j it is not drawn', async (settings, count, marked) => {
  setSettings(settings);
  // Starting from the opposite mark makes the wait below prove that it was really set.
  appStorageApi().setState({orderTile: !marked});
  drawPage('order-tile-component');
  await waitFor(() => expect(isMarked()).toBe(marked));
  expect([pageText(), polls()]).toEqual(['', count]);
});
