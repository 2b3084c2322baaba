/*
 * Sends OPEN_CART through the registered actions to a local shop and looks at the cart, the pages
 * asked for, the messages and the analytics. No page really opens: the actions that would do so
 * are written down in `heard`. The shop, the shopper and these records start afresh before each
 * test, so the counts below hold for one test alone.
 */
import {beforeEach, expect, test} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getCart} from '../cart/stored-cart';
import {contents, variantId} from '../cart/testing';
import {heard, openScreen, openTestShop, quietMoment, send, trackedEvents} from './testing';

const shop = await openTestShop();
// Plugin settings from one test, such as the forced sign-in, must not reach the next.
beforeEach(() => {
  appPluginStoreApi().setPlugins({});
});

const cartPage = {action: 'OPEN_INAPP_PAGE', pageId: 'cartPageCheckout'};

test('lines that a link brings are in the cart before it opens; what the store refuses is told', async () => {
  const lineItemsToAdd = [{variantId: variantId(shop, 'tug-rope'), quantity: 2}];
  await send('OPEN_CART', {lineItemsToAdd});
  expect([contents(getCart()), heard.opened]).toEqual([{'tug-rope': 2}, [{...cartPage, params: {lineItemsToAdd}}]]);

  // The event takes its total_quantity from this stored count and not from the cart's lines.
  appStorageApi().setState({checkout_items_count: 2});
  shop.setStock('plain-bowl', 0);
  await send('OPEN_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'plain-bowl'), quantity: 1}]});
  // The second opening shows that a refused line does not keep the cart closed.
  expect([heard.opened.length, heard.messages]).toEqual([2, ['This product is not available for purchase']]);
  // Analytics are sent once the app is idle, so the records are read after that.
  await quietMoment();
  expect(trackedEvents()).toContain('view_cart');
  // The tracked id is the cart's id without the part from the question mark on.
  expect(heard.tracked.find(({event}) => event === 'view_cart')).toMatchObject({
    params: {id: getCart()!.id.split('?')[0], currency: 'INR', total_price: expect.any(String), total_quantity: 2},
    context: {webUrl: getCart()!.checkoutUrl, total_quantity: 2},
  });
});

test('a second tap on a link that fills the cart fills it once, another link still counts, and so does the same one later', async () => {
  const tap = (name: string) => send('OPEN_CART', {lineItemsToAdd: [{variantId: variantId(shop, name), quantity: 1}]});
  // All three start together. The second tug-rope is dropped while the first is under way, which
  // leaves two openings and one of each product.
  await Promise.all([tap('tug-rope'), tap('tug-rope'), tap('plain-bowl')]);
  expect([contents(getCart()), heard.opened.length]).toEqual([{'tug-rope': 1, 'plain-bowl': 1}, 2]);
  // Nothing is running any more, so the same lines are added again: 1 + 1 = 2.
  await tap('tug-rope');
  expect(contents(getCart())).toEqual({'tug-rope': 2, 'plain-bowl': 1});
});

test('where only customers may have a cart, a guest is led to the sign-in', async () => {
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {enable_cart_force_login: true}}});
  await send('OPEN_CART', {}, openScreen());
  // The guest gets the sign-in alone; the cart page is not among the opened ones.
  expect([heard.messages, heard.opened]).toEqual([['Please login to Continue'], [{action: 'OPEN_LOGIN_PAGE'}]]);
});
