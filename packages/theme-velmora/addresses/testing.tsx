/** For the tests: one address block at the local shop, on a device whose position and permission can be set. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {fireEvent, render, screen, waitFor, within} from '@testing-library/react';
import type {ComponentType} from 'react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach, expect} from 'vitest';
import {localKeys} from '#/../settings/keys';
import {localSettings} from '#/../settings/local';
import {heard} from '#/commerce/cart-changes/testing';
import {openAccountShop, ways} from '#/commerce/customer/test-account';
import {testPage} from '#/commerce/product-lists/testing';
import {corvana} from '#/corvana-core/registry/corvana';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, AnyRecord, BlockViewProps, CoreDispatchAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {resetSdks} from '#/platform/sdk';
import {setSettings} from '../settings/settings';
import {forgetCustomer} from '../stores/stores';

export const MG_ROAD = {latitude: 12.9756, longitude: 77.6066};

/** `permission` in the browser's words. Without a position the device finds none. */
export const device: {permission: PermissionState; position?: typeof MG_ROAD} = {permission: 'granted'};

/**
 * The browser's geolocation and permission query, answered from `device`. Both read it at the time
 * of the call, so a test can change the device after the shop is open. Any permission but
 * "granted", "prompt" included, is refused with code 1; granted without a position fails with code
 * 2.
 */
function fakeGeolocation(): void {
  function getCurrentPosition(found: (fix: object) => void, failed: (error: object) => void) {
    if (device.permission !== 'granted') failed({code: 1, PERMISSION_DENIED: 1, message: 'Refused'});
    else if (device.position) found({coords: device.position});
    else failed({code: 2, PERMISSION_DENIED: 1, message: 'No signal'});
  }
  Object.assign(navigator, {geolocation: {getCurrentPosition}, permissions: {query: async () => ({state: device.permission})}});
}

/**
 * Call it while the test file is being collected, not inside a test, because it registers a
 * `beforeEach`. The shop has to be open first, since the settings need its address.
 */
export async function openAddressShop() {
  const shop = await openAccountShop();
  adoptBuildConfig(localSettings(shop.address));
  adoptKeys(localKeys);
  fakeGeolocation();
  corvana.actions.registerActions({OPEN_CART: (action: Action) => void ways.push(action)});
  // These values outlive a test. Of the app's storage only the three pincode fields are put back
  // here.
  beforeEach(() => {
    Object.assign(device, {permission: 'granted', position: MG_ROAD});
    setSettings({});
    forgetCustomer();
    resetSdks();
    appStorageApi().setState({localPinCode: undefined, pincode: undefined, isAutoPincodeFetched: undefined});
  });
  return shop;
}

/**
 * The block data goes to the page and to the block's props. A `SET_BLOCK_DATA` change reaches the
 * page only: the props stay as first drawn. Other core changes are ignored.
 */
export function drawBlock(
  Block: ComponentType<BlockViewProps>,
  {params, blockData = {}}: {params?: AnyRecord; blockData?: object} = {},
) {
  const {page, wrapper} = testPage({blockData});
  const coreDispatch = (change: CoreDispatchAction) =>
    change.type === 'SET_BLOCK_DATA' && page.getState().setBlockData(change.blockData);
  const onAction = (action: Action) => handleAction(action, {coreDispatch});
  // The cast is needed because a block gets just these three props; one that reads others finds
  // them undefined.
  const props = {blockData, currentAction: {params}, onAction} as unknown as BlockViewProps;
  return render(<Block {...props} />, {wrapper});
}

const PATIENCE = {timeout: 15_000};

/**
 * `waitFor` tries again only while the callback throws, so pass an `expect` or a `getBy` query. A
 * plain `false` counts as success.
 */
export const until = (holds: () => unknown) => waitFor(holds, PATIENCE);
export const see = (words: string | RegExp) => screen.findByText(words, {}, PATIENCE);
/**
 * Compares the whole list in order, so an unexpected extra message fails too.
 */
export const told = (...messages: string[]) => until(() => expect(heard.messages).toEqual(messages));
export const openedPages = () => heard.opened.map(({pageId}) => pageId);
export const stored = () => appStorageApi().getState();

/** By its text, or by its name where it has none; in the tile of the address with that number when one is given. */
export async function tap(words: string | RegExp, addressId?: number): Promise<void> {
  // `queryByText` gives null when nothing matches, which leads on to the label. `getByLabelText`
  // throws instead, and that makes `waitFor` try again.
  const find = () => {
    const part = addressId ? within(screen.getByTestId(`address-tile-${addressId}`)) : screen;
    return part.queryByText(words) ?? part.getByLabelText(words);
  };
  fireEvent.click(await waitFor(find, PATIENCE));
}

export const field = (placeholder: string) => screen.getByPlaceholderText<HTMLInputElement>(placeholder);

/**
 * Sets the whole value in one change, not key by key.
 */
export async function type(placeholder: string, value: string): Promise<void> {
  fireEvent.change(await screen.findByPlaceholderText(placeholder, {}, PATIENCE), {target: {value}});
}
