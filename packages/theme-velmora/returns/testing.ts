/** For the tests: the pages of cancelling and returning, one after the other, at the local shop. */
import {cleanup, fireEvent, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect} from 'vitest';
import {localKeys} from '#/../settings/keys';
import {localSettings} from '#/../settings/local';
import {heard} from '#/commerce/cart-changes/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {queryClient} from '#/platform/query';
import {drawPage, drawShipment, openOrderShop} from '../orders/testing';
import {returnPages} from '../pages/orders';
import {returnBlocks} from './blocks';
import {forgetStoredOrder} from './stored-order';

export async function openReturnShop() {
  const shop = await openOrderShop();
  registerBlockTypes(returnBlocks);
  syncBlockStore();
  beforeEach(() => {
    adoptBuildConfig(localSettings(shop.address));
    adoptKeys(localKeys);
    queryClient.clear();
    forgetStoredOrder();
  });
  const orderOf = (wanted: number) => shop.context().world.orders.find(({number}) => number === wanted)!;
  return {shop, orderOf, sent: (path: string) => shop.requests(`POST /svc/backend/${path}`).map(({body}) => body)};
}

/** By its text or its name; of several the first, unless told. */
export async function tap(words: string | RegExp, position = 0): Promise<void> {
  const find = () => [...screen.queryAllByText(words), ...screen.queryAllByLabelText(words)][position] ?? screen.getByText('?');
  fireEvent.click(await waitFor(find, {timeout: 5000}));
}

/** Also for those who cannot see that it is grey. */
export const isOff = (title: string) => screen.getByRole('button', {name: title}).hasAttribute('disabled');

export const type = (name: string, value: string) => fireEvent.change(screen.getAllByLabelText(name)[0]!, {target: {value}});

export async function opened(pageId: string) {
  await waitFor(() => expect(heard.opened.at(-1)?.pageId).toBe(pageId), {timeout: 5000});
  return heard.opened.at(-1)?.params;
}

/** Waits until a return page is asked for, and draws it in place of what is there. */
export async function followTo(pageId: string): Promise<void> {
  const params = await opened(pageId);
  cleanup();
  drawPage(returnPages()[pageId]!.blocks![0]!.name.replace('theme-velmora/', ''), params);
}

/** From the first parcel of an order to the picker. */
export async function startReturn(number: number, picker: string): Promise<void> {
  appStorageApi().setState({allItems: undefined});
  await drawShipment(number);
  await waitFor(() => expect(appStorageApi().getState().allItems).toBeDefined(), {timeout: 5000});
  await tap('Return items');
  await followTo(picker);
}

/** Chooses a file in the dialog, or closes it without one. */
export async function pickFrom(source: string, name?: string): Promise<void> {
  await tap(source);
  const field = document.querySelector('input[type=file]')!;
  if (name) fireEvent.change(field, {target: {files: [new File([`picture ${name}`], name, {type: 'image/png'})]}});
  else fireEvent(field, new Event('cancel'));
}

export const sheetCloses = () => waitFor(() => expect(screen.queryByText('Upload product images')).toBeNull(), {timeout: 5000});

export async function addPhoto(name: string, item = 0): Promise<void> {
  await tap('Add a photo', item);
  await pickFrom('Gallery', name);
  await sheetCloses();
}
