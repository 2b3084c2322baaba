import {act, render} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {createPageStateStore, PageStateProvider, usePageStateApi} from '#/corvana-core/state/page-state';
import {OverlayRoot} from '#/platform/overlays';
import {CodDrawer} from './cod-drawer';

const reader = vi.hoisted(() => ({isOn: false}));
vi.mock('#/platform/reader', () => ({readOut() {}, useScreenReader: () => reader.isOn}));

let page: ReturnType<typeof usePageStateApi>;
function Page({placeOrder}: {placeOrder(): void}) {
  page = usePageStateApi();
  return <CodDrawer amount={799} placeOrder={placeOrder} />;
}

afterEach(() => void vi.useRealTimers());

test.each([
  ['at once', false, 2000],
  ['when its sheet could be heard up to "CANCEL", where somebody listens', true, 10_000],
])('an order on delivery places itself %s', async (_, isOn, ms) => {
  reader.isOn = isOn;
  vi.useFakeTimers();
  const placeOrder = vi.fn();
  render(
    <OverlayRoot>
      <PageStateProvider createStore={createPageStateStore({})}>
        <Page placeOrder={placeOrder} />
      </PageStateProvider>
    </OverlayRoot>,
  );
  act(() => page.getState().setPageStateVar('isCodDrawerVisible', true));
  const pass = async (time: number) => {
    for (let passed = 0; passed < time; passed += 5) await act(() => vi.advanceTimersByTimeAsync(5));
  };
  await pass(ms * 0.7);
  expect(placeOrder).not.toHaveBeenCalled();
  await pass(ms * 0.4);
  expect(placeOrder).toHaveBeenCalledTimes(1);
});
