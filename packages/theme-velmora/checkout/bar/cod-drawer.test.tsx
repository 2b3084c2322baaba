/*
 * Runs the countdown for payment on delivery on a fake clock, inside a real stack navigator, and
 * counts how often it orders. The tests open the sheet through the page state that the rendered
 * cart hands out, then let time pass in small steps. One table checks the duration with and
 * without a screen reader, the other that leaving the page ends the countdown for good.
 */
import {act, render} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createPageStateStore, PageStateProvider, usePageStateApi} from '#/corvana-core/state/page-state';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {OverlayRoot} from '#/platform/overlays';
import {CodDrawer} from './cod-drawer';

/**
 * Vitest lifts vi.mock above the imports, so the object that its factory uses has to be lifted
 * too. Each test sets isOn before it renders.
 */
const reader = vi.hoisted(() => ({isOn: false}));
vi.mock('#/platform/reader', () => ({readOut() {}, useScreenReader: () => reader.isOn}));

beforeEach(() => {
  placeOrder.mockClear();
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

async function pass(time: number) {
  // Each step of 5 ms has its own act, so React applies state and effects before the clock goes
  // on, and timers started by them count from there.
  for (let passed = 0; passed < time; passed += 5) await act(() => vi.advanceTimersByTimeAsync(5));
}

const placeOrder = vi.fn();
let page: ReturnType<typeof usePageStateApi>;
function Cart() {
  page = usePageStateApi();
  return <CodDrawer amount={799} placeOrder={placeOrder} />;
}

function showCart(): void {
  const Stack = createStackNavigator();
  render(
    <OverlayRoot>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Cart">
            {() => (
              <PageStateProvider createStore={createPageStateStore({})}>
                <Cart />
              </PageStateProvider>
            )}
          </Stack.Screen>
          <Stack.Screen name="Product">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </OverlayRoot>,
  );
}

const countDown = () => act(() => page.getState().setPageStateVar('isCodDrawerVisible', true));

test.each([
  ['at once', false, 2000],
  ['when its sheet could be heard up to "CANCEL", where somebody listens', true, 10_000],
])('an order on delivery places itself %s', async (_, isOn, ms) => {
  reader.isOn = isOn;
  showCart();
  countDown();
  // For 2000 ms this stops at 1400 without an order, and the next wait ends at 2200 with exactly
  // one.
  await pass(ms * 0.7);
  expect(placeOrder).not.toHaveBeenCalled();
  await pass(ms * 0.4);
  expect(placeOrder).toHaveBeenCalledTimes(1);
});

test.each([
  ['before the countdown', 0, 0],
  ['during the countdown', 1000, 0],
  ['right after the countdown', 1600, 1],
])('a message opens another page %s: nothing is ordered when the shopper is back', async (_, ms, orders) => {
  reader.isOn = false;
  showCart();
  if (ms) countDown();
  await pass(ms);
  act(() => push('Product'));
  // The press had to ask about an earlier payment first.
  if (!ms) countDown();
  // Longer than the whole countdown of at most 2200 ms, so one still running would have ordered by
  // now.
  await pass(3000);
  expect(placeOrder).toHaveBeenCalledTimes(orders);
  act(() => navigationRef.goBack());
  await pass(3000);
  expect(placeOrder).toHaveBeenCalledTimes(orders);
});
