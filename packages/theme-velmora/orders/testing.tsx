/** For the tests: the order pages with Asha's orders at the local shop. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {act, fireEvent, render, screen} from '@testing-library/react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {testPage} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlockItemRender} from '#/corvana-screens/blocks/block-item';
import {OverlayRoot} from '#/platform/overlays';
import {PickerSheetRoot} from '../design/picker-sheet';
import {setSettings} from '../settings/settings';
import {openTileShop} from '../tile/testing';
import {orderBlocks} from './blocks';

export const [ASHA, RAVI] = [3001, 3002];

export const orderIdOf = (number: number) => `gid://shopify/Order/${7000 + number}`;

export const signIn = (customer?: number) =>
  act(() => appStorageApi().setState({user: customer ? {id: `gid://shopify/Customer/${customer}`} : {}}));

export const postOrder = (path: string) => `GET /svc/backend/order/post-order/${path}`;

export async function openOrderShop() {
  const shop = await openTileShop();
  registerBlockTypes(orderBlocks);
  syncBlockStore();
  const open = (action: Action) => void heard.opened.push(action);
  corvana.actions.registerActions({OPEN_CART: open, OPEN_WEBVIEW: open, GO_BACK: open});
  beforeEach(() => {
    setSettings({showNewReturnsUI: '1'});
    signIn(ASHA);
  });
  return shop;
}

export function drawPage(name: string, params?: AnyRecord) {
  const block = {name: `theme-velmora/${name}`, attributes: {}};
  const {page, wrapper} = testPage();
  const view = (
    <OverlayRoot>
      <BlockItemRender block={block} currentAction={{action: 'OPEN_INAPP_PAGE', params}} onAction={handleAction} />
      <PickerSheetRoot />
    </OverlayRoot>
  );
  return {page, ...render(view, {wrapper})};
}

/** A parcel that has a waybill, or gets one later. */
export async function drawShipment(number: number, parcel = 1, more: AnyRecord = {}) {
  const params = {orderId: orderIdOf(number), orderName: String(number), awb: `VELX${number}${parcel}`, ...more};
  const drawn = drawPage('shipment-details', params);
  await screen.findAllByText('Items');
  return drawn;
}

/** Pulls the page down, and waits until it has loaded again. */
export async function pullToRefresh(): Promise<void> {
  // A page that has just been drawn begins to listen for touches a moment later.
  await act(async () => {});
  const card = screen.getByText('Items');
  const at = (clientY: number) => [{identifier: 0, clientX: 0, clientY}];
  fireEvent.touchStart(card, {touches: at(0), changedTouches: at(0)});
  fireEvent.touchMove(card, {touches: at(200), changedTouches: at(200)});
  fireEvent.touchEnd(card, {touches: [], changedTouches: at(200)});
  await screen.findByText('Items');
}

export const pageText = () => document.body.textContent ?? '';
