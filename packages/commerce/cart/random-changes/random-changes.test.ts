import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {manageShopifyCartMutation} from '../queue';
import {getCart} from '../stored-cart';
import {forgetShopper, leadAppTo} from '../testing';
import {driverOver, seeds} from './driver';
import {changeInHaste} from './hurried-shopper';
import {shopCart, storedCart} from './plain-cart';
import {randomFrom} from './random';
import {openTroubledStore} from './troubled-store';

const driver = driverOver(manageShopifyCartMutation);

beforeEach(() => {
  vi.useFakeTimers();
  for (const method of ['warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  leadAppTo({address: 'http://shop.test'});
  forgetShopper();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each(seeds)('the cart holds exactly what the shopper was told (seed %i)', async (seed) => {
  // A shop that ends empty carts ends their notes and codes with them: there only the lines are compared.
  const keepsEmptyCarts = seed % 2 === 0;
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {advanced: {disable_delete_empty_cart: keepsEmptyCarts}}}});
  const random = randomFrom(seed);
  const store = openTroubledStore(random);
  const told = await changeInHaste(driver, store, random, 80);
  store.calm();
  // What is left of a forgotten or unread cart comes with the next change.
  const lastChange = driver.setNote(told.note);
  await vi.advanceTimersByTimeAsync(2000);
  expect(await lastChange, store.story.join('\n')).toBe('done');

  const cart = storedCart(getCart());
  expect(cart, store.story.join('\n')).toEqual(keepsEmptyCarts ? told : {...cart, lines: told.lines});
  expect(cart).toEqual(shopCart(store.shop, getCart()?.id));
});
