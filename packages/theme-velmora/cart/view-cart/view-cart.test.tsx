import {act, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, letTimeBeSkipped} from '#/commerce/cart-changes/testing';
import {testPage} from '#/commerce/product-lists/testing';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {setSettings} from '../../settings/settings';
import {tap, tracked} from '../../tile/testing';
import {backend, drawCart, fillCart, openCartShop} from '../testing';
import {nudgeParts} from './nudges';
import {nextThumbnails, ViewCart} from './view-cart';

const shop = await openCartShop();
const NUDGES = backend('/offers/v1/viewcart-coupons-app');
const skip = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test.each([
  ['abc', 'dabc', 'abc'],
  ['abc', 'dac', 'acd'],
  ['', 'aab', 'ab'],
])('with the thumbnails %s, the lines %s show %s', (shown, lines, next) => {
  const edges = [...lines].map((url) => ({node: {variant: {image: {url}}}}));
  expect(nextThumbnails([...shown], {lineItems: {edges}} as unknown as LegacyCart).join('')).toBe(next);
});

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
  expect(container.textContent).toBe('');
  await skip(1000);
  await waitFor(() => expect(container.textContent).toBe('₹249₹100 savedView cartAdd ₹200 more to save ₹50'));

  for (const quantity of [1, 3]) await act(() => fillCart(shop, {'brisko-chicken': quantity}));
  expect([container.textContent, shop.requests(NUDGES).length]).toEqual([expect.stringMatching(/^\+4₹1,445/), 1]);
  await skip(5000);
  await waitFor(() => expect(container.textContent).toBe('+4₹1,445₹300 savedView cartAdd ₹5 more to save ₹250'));
  expect(shop.requests(NUDGES)).toHaveLength(2);

  tap('View cart');
  await skip(300);
  await waitFor(() => expect([heard.opened.length, tracked('view_cart_click')]).toMatchObject([1, [{cart_count: 5}]]));
});

test('a bar that is only coming into sight takes no tap that is meant for the tile beneath', async () => {
  letTimeBeSkipped();
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('theme-velmora/view-cart');
  const takesTaps = () => getComputedStyle(screen.getByText('View cart')).pointerEvents !== 'none';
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
  await skip(2000);
  expect(container.textContent).toBe('');
  awaitTile(false);
  expect(container.textContent).toContain('View cart');
});

test('what is emptied on the page above leaves no bar on the page below', async () => {
  letTimeBeSkipped();
  setSettings({isViewCartShown: '1'});
  await fillCart(shop, {'brisko-chicken': 1});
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
  act(() => navigationRef.goBack());
  expect(container.textContent).toBe('');
});

test('the number 1 does not switch the bar on', async () => {
  setSettings({isViewCartShown: 1});
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('theme-velmora/view-cart');
  expect(screen.queryByTestId('view-cart-popover')).toBeNull();
});
