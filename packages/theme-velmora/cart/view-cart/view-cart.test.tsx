/*
 * Tests the floating bar at a local shop: which thumbnails and nudges it picks, how often it asks
 * the backend, how it renews an old cart, and when it must be absent or let taps through. The
 * tests share one shop and one stored state, so those that draw the bar first set the switch for
 * it and fill the cart. Most of the bar's delays are stepped through with `skip`, once
 * `letTimeBeSkipped` has been called.
 */
import {act, render, renderHook, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {heard, letTimeBeSkipped} from '#/commerce/cart-changes/testing';
import {testPage} from '#/commerce/product-lists/testing';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {useAttempt} from '../../checkout/attempt/state';
import {useIsCartChanging} from '../../checkout/bar/upkeep';
import {setSettings} from '../../settings/settings';
import {tap, tracked} from '../../tile/testing';
import {backend, comeBack, comeBackNextMorning, drawCart, fillCart, openCartShop, settle} from '../testing';
import {nudgeParts} from './nudges';
import {nextThumbnails, ViewCart} from './view-cart';

const shop = await openCartShop();
const NUDGES = backend('/offers/v1/viewcart-coupons-app');
/**
 * The async variant lets promises settle between timers, and `act` renders what they change.
 */
const skip = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

// Each letter is the address of a picture. In the first case d finds no room beside three that
// stay, in the second b leaves and d comes last, and in the third a is shown once for two lines.
test.each([
  ['abc', 'dabc', 'abc'],
  ['abc', 'dac', 'acd'],
  ['', 'aab', 'ab'],
])('with the thumbnails %s, the lines %s show %s', (shown, lines, next) => {
  const edges = [...lines].map((url) => ({node: {variant: {image: {url}}}}));
  expect(nextThumbnails([...shown], {lineItems: {edges}} as unknown as LegacyCart).join('')).toBe(next);
});

// The tags split a text into three parts, the second being the stressed one. Without a list of
// locked coupons, an active one is not named and the standard text stands in.
test.each([
  [{disabledCoupons: [{saveAppText: 'Add <b>₹5</b> more'}]}, ['Add ', '₹5', ' more']],
  [{disabledCoupons: [], activeCoupons: [{saveAppText: 'Save ₹5'}]}, ['Save ₹5']],
  [{activeCoupons: [{saveAppText: 'Save ₹5'}]}, ['Add products to unlock free delivery']],
])('the answer %j nudges with %j', (reply, parts) => {
  expect(nudgeParts(reply)).toEqual(parts);
});

test('the bar follows the cart, asks once a window for the next coupon, and opens the cart once', async () => {
  letTimeBeSkipped();
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1}, 'FLAT50');
  const {container} = drawCart('theme-velmora/view-cart');
  // The bar waits 1000 ms before it shows, even for a cart that was full from the start.
  expect(container.textContent).toBe('');
  await skip(1000);
  await waitFor(() => expect(container.textContent).toBe('₹249₹100 savedView cartAdd ₹200 more to save ₹50'));

  // Five pieces at 299 less the 50 of the code make 1,445, and one picture leaves "+4". The total
  // follows at once, but the backend has still been asked only once, as the window is open.
  for (const quantity of [1, 3]) await act(() => fillCart(shop, {'brisko-chicken': quantity}));
  expect([container.textContent, shop.requests(NUDGES).length]).toEqual([expect.stringMatching(/^\+4₹1,445/), 1]);
  // Two changes fell into the window, yet they bring one more request, for the newest cart.
  await skip(5000);
  await waitFor(() => expect(container.textContent).toBe('+4₹1,445₹300 savedView cartAdd ₹5 more to save ₹250'));
  expect(shop.requests(NUDGES)).toHaveLength(2);

  tap('View cart');
  // Covers the 50 ms by which the link delays the opening. The link lies inside an area that opens
  // the cart too, so a tap that reached both would be counted twice here.
  await skip(300);
  await waitFor(() => expect([heard.opened.length, tracked('view_cart_click')]).toMatchObject([1, [{cart_count: 5}]]));
});

test('the next morning the bar tells the price and the coupons of the day, as soon as they can be read', async () => {
  letTimeBeSkipped();
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1});
  const {container} = drawCart('theme-velmora/view-cart');
  await skip(1000);
  await waitFor(() => expect(container.textContent).toMatch(/^₹299.*Add ₹200 more/));
  // Changed at the shop and not through the cart, so the bar can learn of it only by reading
  // again.
  shop.setPrice('brisko-chicken', 349);
  const {world} = shop.context();
  world.discounts = world.discounts.filter(({code}) => code !== 'SAVE10');
  // The first return finds neither the cart nor the coupons. The old price and nudge have to stay
  // then, rather than give way to the standard text.
  for (const lost of ['CurrentCart', NUDGES]) shop.answer(lost, {status: 503});
  await comeBackNextMorning();
  await settle(200);
  expect(container.textContent).toMatch(/^₹299.*Add ₹200 more/);
  // The clock is not moved again: a renewal that failed must still be due at the next return.
  await comeBack();
  // Without SAVE10 the next coupon is reached at 349 + 1151 = 1500; before, it was 299 + 200 =
  // 499.
  await waitFor(() => expect(container.textContent).toMatch(/^₹349.*Add ₹1151 more/));
});

test.each<[string, () => unknown]>([
  ['while it is being paid', () => useAttempt.setState({isRunning: true})],
  ['once it has changed', () => fillCart(shop, {'tug-rope': 1})],
])('what was read of a cart does not touch it %s, and nothing waits for the answer', async (_, meanwhile) => {
  // The attempt's state outlives a test, and would keep later ones from renewing their cart.
  onTestFinished(() => useAttempt.setState({isRunning: false}));
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('theme-velmora/view-cart');
  const old = getCart();
  // The changed note is the mark by which a cart overwritten with this answer would be known.
  shop.answer('CurrentCart', {body: {data: {cart: {...old, note: 'Older', updatedAt: null}}}});
  // Holding the answer keeps the read under way while the payment starts or the cart changes.
  const release = shop.hold('CurrentCart');
  await comeBackNextMorning();
  await waitFor(() => expect(shop.requests('CurrentCart')).toHaveLength(1));
  // A read in the background does not count as a change of the cart.
  expect(renderHook(useIsCartChanging, testPage({})).result.current).toBe(false);
  await act(async () => void (await meanwhile()));
  const present = getCart();
  release();
  await settle(200);
  expect([getCart(), getCart()?.note]).toEqual([present, old?.note]);
});

test('a cart from an earlier run of the app is read when its bar first shows', async () => {
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1});
  shop.setPrice('brisko-chicken', 349);
  // The spy still passes calls through while the argument is worked out, so the clock stands still
  // at ten hours from the real time. No return to the page is played: the age of the cart at the
  // first render has to be enough.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 10 * 60 * 60_000);
  onTestFinished(() => void vi.mocked(Date.now).mockRestore());
  drawCart('theme-velmora/view-cart');
  await waitFor(() => expect(getCart()?.estimatedCost?.totalAmount?.amount).toBe('349.0'));
});

test('a bar that is only coming into sight takes no tap that is meant for the tile beneath', async () => {
  letTimeBeSkipped();
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('theme-velmora/view-cart');
  // `pointer-events` is inherited, so the text shows what the bar around it was given.
  const takesTaps = () => getComputedStyle(screen.getByText('View cart')).pointerEvents !== 'none';
  // The bar is mounted after 1000 ms and open 500 ms later; in between it is visible but takes no
  // taps.
  await skip(1000);
  expect(takesTaps()).toBe(false);
  await skip(500);
  expect(takesTaps()).toBe(true);
});

test('no tap meant for the bar hits the order tile that is about to push it up', async () => {
  letTimeBeSkipped();
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1});
  const {page, container} = drawCart('theme-velmora/view-cart');
  const awaitTile = (isAwaited: boolean) => act(() => page.getState().setPageStateVar('isOrderTileAwaited', isAwaited));
  awaitTile(true);
  // Well past the 1000 ms delay, so only the awaited tile can be holding the bar back. Once that
  // is over, it appears without more time.
  await skip(2000);
  expect(container.textContent).toBe('');
  awaitTile(false);
  expect(container.textContent).toContain('View cart');
});

test('what is emptied on the page above leaves no bar on the page below', async () => {
  letTimeBeSkipped();
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1});
  // A real stack is needed, since the rule for covered pages depends on which page has the focus.
  const Stack = createStackNavigator();
  const {container} = render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{headerShown: false}}>
        <Stack.Screen name="Home">{() => <ViewCart onAction={async () => undefined} />}</Stack.Screen>
        <Stack.Screen name="Cart">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    testPage({}),
  );
  await skip(2000);
  expect(container.textContent).toContain('View cart');
  act(() => push('Cart'));
  act(() => appStorageApi().setState({shopifyCart: null}));
  // No time is skipped after going back, so a bar that was still folding away would be found here.
  act(() => navigationRef.goBack());
  expect(container.textContent).toBe('');
});

test('the number 1 does not switch the bar on', async () => {
  setSettings({isViewCartShown: 1});
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('theme-velmora/view-cart');
  // The target is on the outer area, which is drawn without the delay of the bar inside it, so its
  // absence can be checked at once.
  expect(screen.queryByTestId('view-cart-popover')).toBeNull();
});
