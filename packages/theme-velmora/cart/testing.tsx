/** For the tests: the theme's cart blocks on a page that shows the stored cart, at the local shop. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {act, render} from '@testing-library/react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach, onTestFinished} from 'vitest';
import type {Shop} from '#/../local-shop/shop';
import {manageShopifyCartMutation} from '#/commerce/cart/queue';
import {getCart} from '#/commerce/cart/stored-cart';
import {adding, contents, variantId} from '#/commerce/cart/testing';
import {registerCartPageBlocks} from '#/commerce/cart-page/register';
import {testPage} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlockItemRender} from '#/corvana-screens/blocks/block-item';
import {OverlayRoot} from '#/platform/overlays';
import {pause} from '#/platform/time';
import {clearBxgyRecord} from '../coupons/bxgy';
import {openTileShop} from '../tile/testing';
import {cartBlocks} from './blocks';

export const backend = (path: string) => `POST /svc/backend${path}`;
export const storedLines = () => contents(getCart());
/**
 * The wait runs inside `act`, so state that changes while it lasts is rendered before the test
 * goes on.
 */
export const settle = (ms: number) => act(() => pause(ms));

/** The app does, and its page with it. */
export const comeBack = () => act(async () => void document.dispatchEvent(new Event('visibilitychange')));

/** The same after a night in which the app stayed open. */
export function comeBackNextMorning(): Promise<void> {
  // This may already be a test's own clock. The shift is laid over whatever is found here, and the
  // same function is put back when the test ends.
  const {now} = Date;
  // Ten hours, worked out anew at each call, so the time still moves on from there. Timers that
  // are already set are not brought forward.
  Date.now = () => now() + 10 * 60 * 60_000;
  onTestFinished(() => {
    Date.now = now;
  });
  // The clock has to be shifted first: whatever listens for the event then reads the later time.
  return comeBack();
}

/**
 * Call it at the top level of a test file and await it there, because the `beforeEach` in it
 * applies to the tests of the file that calls it.
 */
export async function openCartShop() {
  const shop = await openTileShop();
  registerCartPageBlocks();
  registerBlockTypes(cartBlocks);
  syncBlockStore();
  beforeEach(async () => {
    appStorageApi().setState({selectedPaymentMethod: '', oosPopupShown: false});
    await clearBxgyRecord();
  });
  return shop;
}

/** "tug-rope" or "brisko-chicken/3 kg" → quantity. */
export async function fillCart(shop: Shop, lines: Record<string, number>, code?: string): Promise<void> {
  // One after the other, so the lines enter the cart in the order given. A second call adds to
  // what is there: 1, then 1 and 3, makes 5.
  for (const [name, quantity] of Object.entries(lines)) await manageShopifyCartMutation(adding(variantId(shop, name), quantity));
  if (code) await manageShopifyCartMutation({applyDiscountCode: code});
}

function Blocks({names}: {names: string[]}) {
  const coreDispatch = useCoreDispatch();
  const onAction = (action?: Action | null) => handleAction(action, {coreDispatch});
  // The name is also the key, so give each block only once.
  return names.map((name) => <BlockItemRender key={name} block={{name, attributes: {}}} onAction={onAction} />);
}

export function drawCart(...names: string[]) {
  // The page gets the cart of this moment, so fill the cart before drawing.
  const {page, wrapper} = testPage({blockData: getCart(), blockDataSourceLoading: false});
  const blocks = (
    <OverlayRoot>
      <Blocks names={names} />
    </OverlayRoot>
  );
  return {page, ...render(blocks, {wrapper})};
}
