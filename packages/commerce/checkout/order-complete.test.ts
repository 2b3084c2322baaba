/*
 * Plays whole purchases against a test shop: a cart is filled, a checkout opened, and then the
 * sheet, a web page or the app reports an order. The tests look at what is left in the stored
 * cart, which screens were opened, what analytics heard and whether an alert was shown. tell
 * speaks for the sheet, lastPage for the web view, and the app-load event for a new start of the
 * app. The listeners are registered once for the whole run, so the orders made here carry
 * different numbers from test to test.
 */
import {beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {emitEvent, onEvent} from '#/corvana-core/hooks/events';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {showAlert} from '#/platform/overlays';
import {getCart} from '../cart/stored-cart';
import {contents} from '../cart/testing';
import {heard, listed, openScreen, openTestShop, quietMoment, send} from '../cart-changes/testing';
import type {ShopifyCart} from '../types';
import {followCheckout} from './follow-checkout';
import {lookForMissedOrder} from './missed-order';
import {checkoutSheetListeners} from './sheet';
import {enter, fill, forgetSheets, registerTestCheckout, setSettings, sheetMethods, sheets, withoutSheet} from './testing';

vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));
/**
 * vi.hoisted lifts this object up together with the mocks, which run before the imports. The
 * promise sits in an object so that a test can put a pending one in its place.
 */
const sheet = vi.hoisted(() => ({gone: Promise.resolve()}));
vi.mock('#/platform/overlays/system-page', () => ({systemPagesGone: () => sheet.gone}));

const shop = await openTestShop();
const completed: unknown[] = [];
beforeAll(() => {
  registerTestCheckout();
  checkoutSheetListeners.initialize();
  // This merely starts to listen; the store is asked when a test emits app-load.
  lookForMissedOrder();
  onEvent('orderComplete', ({cart}: {cart: ShopifyCart}) => completed.push(cart.id));
});
beforeEach(() => {
  forgetSheets();
  completed.length = 0;
  setSettings({enable_guest_checkout: true});
});

const {sdk} = (globalThis as unknown as {velmora: {sdk: Record<string, {tell(name: string, event?: unknown): void}>}}).velmora;
const tell = (name: string, event?: unknown) => sdk['checkout-sheet']!.tell(name, event);

const tokenOf = ({id}: ShopifyCart) => /Cart\/(\w+)/.exec(id)![1]!;
/**
 * The price is in INR but the payment in AED, so that a test can tell which currency is reported.
 */
const orderOf = (token: string, number = 77) => ({
  id: `gid://shopify/Order/${number}`,
  cart: {token, lines: [{}, {}], price: {total: {amount: 940, currencyCode: 'INR'}}},
  paymentMethods: [{details: {currency: 'AED'}}],
});
const orders = () => heard.tracked.filter(({event}) => event === 'checkout_completed');
const buyNow = (name: string, params: AnyRecord = {}) =>
  send('BUY_NOW_V2', {variantId: listed(shop, name).variant.node.id, quantity: 2, ...params}, openScreen());

/** The screen of the payment page that was opened last, as the web view's listener sees it. */
function lastPage() {
  // The page is fixed when lastPage is called, so the function it returns can report the same page
  // again after other screens have opened.
  const currentAction = heard.opened.at(-1)!;
  const screen = openScreen({currentAction});
  const thanks = 'https://shop.example/checkouts/cn/1/thank-you';
  return () => followCheckout(thanks, (action) => send(action!.action!, action!.params, screen));
}

test('an order of the sheet ends the cart; closing the sheet then leads home, once it is out of sight', async () => {
  await fill(shop, 'tug-rope');
  const cart = getCart()!;
  await send('START_CHECKOUT');
  // Closed without an order: refetchCart gets a value of eight digits, and the shopper stays where
  // they are.
  tell('close');
  const {refetchCart} = appStorageApi().getState();
  expect([String(refetchCart), heard.opened]).toEqual([expect.stringMatching(/^\d{8}$/), []]);

  // The token ties the order to this cart, and both stored forms of it are emptied.
  tell('completed', {orderDetails: orderOf(tokenOf(cart))});
  expect([getCart(), appStorageApi().getState().checkout]).toEqual([null, null]);
  // A promise runs its executor at once, so leave is the real resolve before the sheet is closed.
  let leave = () => {};
  sheet.gone = new Promise((resolve) => {
    leave = resolve;
  });
  tell('close');
  await quietMoment();
  expect(heard.opened).toEqual([]);
  leave();
  await quietMoment();
  expect(heard.opened).toEqual([{action: 'GO_TO_HOME'}]);
  const id = 'gid://shopify/Order/77';
  // AED comes from the payment and wins over the price's INR; 2 counts the order's lines, and 77
  // is the end of its id.
  const order = {currency: 'AED', total_amount: 940, products_count: 2, order_id: id, order_number: '77', order_name: '77'};
  expect(orders()).toMatchObject([{params: {id, ...order}, context: {cart: {id: cart.id, order: {name: '77'}}}}]);
});

test.each(['SET_ORDER_COMPLETE', 'SET_ORDER_COMPLETE_V2'])('plugins hear once of an order that %s reports', async (action) => {
  await fill(shop, 'tug-rope');
  const {id} = getCart()!;
  // The names have 18 and 21 characters, which makes orders 99 and 102: the second run must not
  // look like a repeat of the first.
  const orderDetails = orderOf(tokenOf(getCart()!), 81 + action.length);
  await send(action, {orderDetails});
  await send(action, {orderDetails});
  expect(completed).toEqual([id]);
});

test('what is bought at once leaves the cart alone', async () => {
  await fill(shop, 'plain-bowl', 3);
  await buyNow('tug-rope', {customAttributes: [{key: 'gift', value: 'yes'}]});
  const bought = appStorageApi().getState().buy_now_cart as unknown as ShopifyCart;
  expect(contents(bought)).toEqual({'tug-rope': 2});
  expect(sheets()).toEqual([bought.checkoutUrl]);
  // The token belongs to buy_now_cart, so that cart is taken as ordered and the field emptied; the
  // three bowls stay.
  tell('completed', {orderDetails: orderOf(tokenOf(bought), 78)});
  expect([contents(getCart()), appStorageApi().getState().buy_now_cart]).toEqual([{'plain-bowl': 3}, null]);

  // Now without the sheet: the order has no token, and the page's address has to tell which cart
  // was bought.
  setSettings({advanced: withoutSheet});
  await buyNow('tug-rope');
  await lastPage()();
  await quietMoment();
  expect(contents(getCart())).toEqual({'plain-bowl': 3});
  // Neither order is reported with the shopper's cart.
  expect(orders().map(({context}) => (context.cart as ShopifyCart).id === getCart()!.id)).toEqual([false, false]);
  expect(heard.tracked.find(({event}) => event === 'buy_now')?.params).toMatchObject({
    lineItem: {quantity: 2, attributes: [{key: 'gift'}]},
  });
});

test('an order of which the sheet tells no more than its number ends the cart that the sheet was opened for', async () => {
  // An empty token matches no cart, since buyNowCartOrNot answers false for it. What counts then
  // is which sheet was opened last.
  const order = (id: string) => ({orderDetails: {id, cart: {token: '', lines: [], price: {}}}});
  await fill(shop, 'plain-bowl', 3);
  await buyNow('tug-rope');
  tell('completed', order('1001'));
  expect(contents(getCart())).toEqual({'plain-bowl': 3});

  await buyNow('tug-rope');
  // After this close the next sheet belongs to the shopper's cart, and order 1002 must end that
  // one.
  tell('close');
  await send('START_CHECKOUT');
  tell('completed', order('1002'));
  expect(getCart()).toBeNull();
});

test.each([
  ['the sheet', (cart: ShopifyCart) => ({orderDetails: orderOf(tokenOf(cart), 79)})],
  ['another checkout', () => ({orderID: '80', orderKey: 'key'})],
  ['the app', () => ({checkout: {id: 'gid://shopify/Cart/twice'}})],
])('an order that %s tells twice leaves the next cart alone', async (_, orderFrom) => {
  await fill(shop, 'tug-rope');
  // Built from the first cart and sent again unchanged once that cart is gone. The repeat has to
  // be known by what the report itself carries: an order's id, an orderID or a checkout's id.
  const order = orderFrom(getCart()!);
  await send('SET_ORDER_COMPLETE', order);
  await fill(shop, 'plain-bowl');
  await send('SET_ORDER_COMPLETE', order);
  await quietMoment();
  expect([contents(getCart()), orders().length]).toEqual([{'plain-bowl': 1}, 1]);
});

test('buying at once works when a sign-in has ended, and is silent when the store does not answer', async () => {
  await enter(shop);
  await buyNow('tug-rope');
  expect(shop.requests().at(-1)?.variables).toMatchObject({buyerIdentity: {customerAccessToken: expect.any(String)}});
  // The store makes no cart for the ended token, so createFor runs again without it and a second
  // sheet still opens.
  appStorageApi().setState({user: {email: 'asha@velmora.example', accessToken: 'ended'}});
  await buyNow('tug-rope');
  expect(sheets()).toHaveLength(2);
  // Here the request itself is lost: buyNow answers undefined, with no third sheet and no message.
  shop.answer('CartCreate', {drop: 'request'});
  expect(await buyNow('tug-rope')).toBeUndefined();
  expect([sheets().length, heard.messages]).toEqual([2, []]);
});

test('a page that thanks for an order again does not end the next cart', async () => {
  setSettings({enable_guest_checkout: true, advanced: withoutSheet, enable_native_thankyou_page: true});
  await fill(shop, 'tug-rope');
  const {id} = getCart()!;
  await send('START_CHECKOUT');
  const thank = lastPage();
  await thank();
  expect(getCart()).toBeNull();
  await fill(shop, 'plain-bowl');
  // The same screen as before, opened for the cart that has already ended; the new cart must not
  // be taken for it.
  await thank();
  await quietMoment();
  expect(contents(getCart())).toEqual({'plain-bowl': 1});
  expect([completed, orders().length]).toEqual([[id], 1]);
  // The key behind a cart's id opens the cart, with its buyer's address.
  expect([id, JSON.stringify(orders()[0]!.params)].map((text) => text.includes('key='))).toEqual([true, false]);
  // No order has the id of a cart: the store's own confirmation stays.
  expect(heard.opened.filter(({action}) => action === 'OPEN_THANK_YOU_PAGE')).toEqual([]);
});

test('other checkouts name the order, or hand over the cart that they have ordered', async () => {
  const {id, number, key} = shop.context().world.orders[0]!;
  await fill(shop, 'tug-rope');
  await send('SET_ORDER_COMPLETE', {orderID: String(id), orderKey: key});
  expect(getCart()).toBeNull();
  const own = 'gid://shopify/Cart/own';
  const checkout = {id: `${own}?key=secret`, totalPrice: {amount: '50.5', currencyCode: 'INR'}, lineItems: {edges: [{}]}};
  await send('SET_ORDER_COMPLETE', {checkout});
  // Sent twice but reported once, so the list below has a single entry for it. Its total is the
  // text '50.5' turned into a number.
  await send('SET_ORDER_COMPLETE', {checkout});
  await quietMoment();
  // With its key an id opens the buyer's address.
  expect(orders().map(({params}) => params)).toMatchObject([
    {order_id: `gid://shopify/Order/${id}`, order_number: number},
    {id: own, order_id: own, total_amount: 50.5, currency: 'INR', products_count: 1},
  ]);
});

test('what is added while the finished order is looked up is in the next cart', async () => {
  const {id, key} = shop.context().world.orders[1]!;
  await fill(shop, 'tug-rope');
  // hold keeps the answer back until release, so the bowl is added in the middle of the look-up.
  // It must not land in the ordered cart, or it would be lost with it.
  const release = shop.hold('orderById');
  const completed = send('SET_ORDER_COMPLETE', {orderID: String(id), orderKey: key});
  await fill(shop, 'plain-bowl');
  release();
  await completed;
  expect(contents(getCart())).toEqual({'plain-bowl': 1});
});

test('an order that was paid while the app had ended is noticed at the next start', async () => {
  await fill(shop, 'tug-rope');
  // The store no longer has this cart, but it never stood in a checkout: isOrderedIfGone says no,
  // and the cart is kept.
  shop.forgetCart(getCart()!.id);
  emitEvent('app-load');
  await quietMoment();
  expect(contents(getCart())).toEqual({'tug-rope': 1});

  expect(showAlert).not.toHaveBeenCalled();

  // The first press only makes it again.
  await send('START_CHECKOUT');
  await send('START_CHECKOUT');
  shop.forgetCart(getCart()!.id);
  emitEvent('app-load');
  // Added without waiting for the look-up. That runs as a step of the cart's queue, so the bowl
  // comes after the ordered cart has ended and is alone in the next one.
  await fill(shop, 'plain-bowl');
  expect(contents(getCart())).toEqual({'plain-bowl': 1});
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Your order was placed'));

  // This cart stands in a checkout, but the store still has it, so the look-up changes nothing.
  await send('START_CHECKOUT');
  emitEvent('app-load');
  await quietMoment();
  expect(contents(getCart())).toEqual({'plain-bowl': 1});
  expect(showAlert).toHaveBeenCalledOnce();
});

test('so is one of a product that was bought at once, unless its checkout was closed before', async () => {
  vi.mocked(showAlert).mockClear();
  await fill(shop, 'plain-bowl');
  const start = async () => {
    emitEvent('app-load');
    await quietMoment();
  };
  const buy = async () => {
    await buyNow('tug-rope');
    return (appStorageApi().getState().buy_now_cart as unknown as ShopifyCart).id;
  };
  // Gone from the store, but its sheet is closed before the start, so no order is told.
  shop.forgetCart(await buy());
  tell('close');
  await start();
  // The store still has this one at the first start, which stays silent. Once it is gone the next
  // start tells the order, and the one after that finds the sheet forgotten by
  // rememberSheet(null).
  const bought = await buy();
  await start();
  expect(showAlert).not.toHaveBeenCalled();
  shop.forgetCart(bought);
  await start();
  await start();
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Your order was placed'));
  expect(contents(getCart())).toEqual({'plain-bowl': 1});
});

test('carts that stood in a checkout and are gone after eight days can have been forgotten, and are told as no order', async () => {
  vi.mocked(showAlert).mockClear();
  await fill(shop, 'plain-bowl');
  await send('START_CHECKOUT');
  await buyNow('tug-rope');
  const {shopifyCart, buy_now_cart} = appStorageApi().getState() as Record<string, ShopifyCart>;
  // With a date eight days back, neither isOrderedIfGone nor isKeptUntilOrdered lets the store be
  // asked, so the number of requests stays the same.
  const updatedAt = new Date(Date.now() - 8 * 24 * 60 * 60 * 1000).toISOString();
  appStorageApi().setState({shopifyCart: {...shopifyCart, updatedAt}, buy_now_cart: {...buy_now_cart, updatedAt}});
  for (const cart of [shopifyCart, buy_now_cart]) shop.forgetCart(cart!.id);
  const requests = shop.requests().length;
  emitEvent('app-load');
  await quietMoment();
  expect([vi.mocked(showAlert).mock.calls, contents(getCart())]).toEqual([[], {'plain-bowl': 1}]);
  expect(shop.requests(), 'which could not tell the one from the other').toHaveLength(requests);
});

test('a checkout that fails does not go without a word, unless it has told an order', async () => {
  const failed = {hasFailed: true};
  await fill(shop, 'tug-rope');
  await send('START_CHECKOUT');
  // No order has been told yet, so the shopper hears of the failure and the cart stays.
  tell('close', failed);
  await quietMoment();
  expect([heard.messages, contents(getCart())]).toEqual([['Something went wrong'], {'tug-rope': 1}]);

  await send('START_CHECKOUT');
  // Now the order comes first, and the failure after it adds no second message.
  tell('completed', {orderDetails: orderOf(tokenOf(getCart()!), 1003)});
  tell('close', failed);
  await quietMoment();
  expect(heard.messages).toHaveLength(1);
});

test("the shop's own measurements in the checkout reach analytics", async () => {
  // A name gets the prefix cs_; without one the event is checkout_pixel_event with empty data; an
  // event whose data is null is not passed on.
  tell('pixel', {name: 'payment_info_submitted', id: '1', data: {a: 1}});
  tell('pixel', {id: '2'});
  tell('pixel', {id: '3', data: null});
  await quietMoment();
  expect(heard.tracked).toMatchObject([
    {event: 'cs_payment_info_submitted', params: {id: '1'}, context: {data: {a: 1}}},
    {event: 'checkout_pixel_event', params: {id: '2'}, context: {data: {}}},
  ]);
});

test('a checkout that was loaded ahead goes with every change of the cart', async () => {
  const asked = async (action: string, params?: AnyRecord) => {
    // The record is emptied first, so the answer holds what this one action made the sheet do.
    forgetSheets();
    await send(action, params);
    return [...sheetMethods()];
  };
  await fill(shop, 'tug-rope');
  expect(await asked('OPEN_CART')).toEqual([]);
  setSettings({enable_guest_checkout: true, advanced: {enable_shopify_checkout_sheet_kit_preload: true}});
  expect(await asked('OPEN_CART')).toEqual(['preload']);
  // As after a new start of the app.
  const {shopifyCart, checkout} = appStorageApi().getState();
  // The way through JSON makes new objects with the same content. The cart must be compared by
  // content, or the checkout loaded ahead would be thrown away before it is presented.
  appStorageApi().setState(JSON.parse(JSON.stringify({shopifyCart, checkout})));
  expect(await asked('START_CHECKOUT'), 'the cart is read again, and is as it was').toEqual(['present']);
  const address = {address1: 'MG Road 1', city: 'Pune', countryCode: 'IN', lastName: 'Rao', provinceCode: 'MH', zip: '411001'};
  expect(await asked('ADD_TO_CART_V2', listed(shop, 'plain-bowl'))).toEqual(['invalidate']);
  expect(await asked('MANAGE_CART', {cartNoteToUpdate: 'Ring twice'})).toEqual(['invalidate']);
  expect(await asked('ADD_CART_DELIVERY_ADDRESS', {address})).toEqual(['invalidate']);
});
