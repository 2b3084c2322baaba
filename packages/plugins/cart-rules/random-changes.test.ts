/** The hurried shopper and the troubled store of the cart's own random test, with gifts and limits switched on. */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {driverOver, seeds} from '#/commerce/cart/random-changes/driver';
import {changeInHaste} from '#/commerce/cart/random-changes/hurried-shopper';
import {shopCart, storedCart} from '#/commerce/cart/random-changes/plain-cart';
import {randomFrom} from '#/commerce/cart/random-changes/random';
import {openTroubledStore} from '#/commerce/cart/random-changes/troubled-store';
import {getCart} from '#/commerce/cart/stored-cart';
import {forgetShopper, leadAppTo} from '#/commerce/cart/testing';
import {manageCartHandler, updateCartHandler} from '#/commerce/cart-changes/engine';
import {registerShopifyDataSource} from '#/commerce/data-source/register';
import type {ShopifyCartLine} from '#/commerce/types';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asConfigured, startPlugins} from '../testing';

/**
 * Small, so that a dozen random changes run into it often.
 */
const LIMIT = 4;

registerShopifyDataSource();
for (const method of ['warn', 'error', 'log'] as const) vi.spyOn(console, method).mockImplementation(() => {});
await startPlugins({
  ...asConfigured('corvana-free-gift'),
  'corvana-shopify-cart-limit': {enable_item_quantity_limit: true, item_quantity_value_limit: String(LIMIT)},
});

/**
 * A change of the note goes through one handler and all others through the other, so the random
 * run exercises both.
 */
const shopper = driverOver(async (change) => ('cartNoteToUpdate' in change ? manageCartHandler : updateCartHandler)(change));
/** The card of a gift has no controls. */
const isFree = (lineItem: ShopifyCartLine) => applyFilters('shopify-cart-can-update-line-item', true, {lineItem});
/**
 * Despite its name, isFree is true for a line that the shopper may change, and false for a gift.
 * For a gift the change answers 'failed' at once and never reaches the cart.
 */
const driver: typeof shopper = {
  ...shopper,
  setQuantity: async (line, quantity) => (isFree(line) ? shopper.setQuantity(line, quantity) : 'failed'),
  remove: async (line) => (isFree(line) ? shopper.remove(line) : 'failed'),
};

beforeEach(() => {
  vi.useFakeTimers();
  leadAppTo({address: 'http://shop.test'});
  forgetShopper();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each(seeds)('each earned gift stands once, no other, and no line is above its limit (seed %i)', async (seed) => {
  // Shopper and store draw from one sequence, so a failing seed can be run again with the same
  // choices.
  const random = randomFrom(seed);
  const store = openTroubledStore(random);
  // Looked at often: a large cart has earned every gift, whatever went before.
  for (let round = 0; round < 6; round++) {
    store.calm(false);
    await changeInHaste(driver, store, random, 12);
    store.calm();
    // What a lost request has left undone is put right by the next change.
    const lastChange = driver.setAttribute('round', String(round));
    // The last change is awaited only after the faked clock has moved. Awaiting it first would
    // hang if it depends on a timer.
    await vi.advanceTimersByTimeAsync(5000);
    const story = store.story.join('\n');
    expect(await lastChange, story).toBe('done');

    const lines = getCart()?.lines.nodes ?? [];
    const worth = lines.reduce((sum, {estimatedCost}) => sum + Number(estimatedCost?.totalAmount?.amount), 0);
    // A worth of 1200 earns only the mouse, and 1600 earns both. The bandana comes first because
    // the gifts found are sorted as texts. The quantity is part of the text, so a doubled gift
    // shows up as "2 gift-mouse".
    const earned = [...(worth >= 1499 ? ['1 gift-bandana'] : []), ...(worth >= 999 ? ['1 gift-mouse'] : [])];
    const gifts = lines
      .filter((line) => !isFree(line))
      .map(({quantity, merchandise}) => `${quantity} ${merchandise.product.handle}`);
    expect(gifts.sort(), story).toEqual(earned);
    // The 0 stands in for an empty cart, where Math.max without arguments would give -Infinity.
    expect(Math.max(0, ...lines.map(({quantity}) => quantity)), story).toBeLessThanOrEqual(LIMIT);
    if (getCart()) expect(storedCart(getCart())).toEqual(shopCart(store.shop, getCart()?.id));
    // Happens after rounds 1, 3 and 5, so each cart lives through two rounds before the shopper
    // starts afresh.
    if (round % 2 === 1) forgetShopper();
  }
});
