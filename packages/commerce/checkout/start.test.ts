/*
 * Drives the checkout actions against a test shop and checks what reaches the shopper: sheets with
 * their addresses, opened pages, messages and tracked events. The tests share one shop and two
 * filters that stand in for extensions, whose answers come from variables that a test can replace.
 * Usually a test fills the cart, disturbs the shop, the settings or an extension, sends
 * START_CHECKOUT and then compares what was recorded. Several send it repeatedly, because a press
 * that is stopped also brings the cart up to date, and a later one must get through.
 */
import {beforeAll, beforeEach, expect, test} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {getCart} from '../cart/stored-cart';
import {contents} from '../cart/testing';
import {forgetHeard, heard, listed, openScreen, openTestShop, quietMoment, send, trackedEvents} from '../cart-changes/testing';
import type {ShopifyCart} from '../types';
import {enter, fill, forgetSheets, registerTestCheckout, setSettings, sheets, withoutSheet} from './testing';

const shop = await openTestShop();
/** What extensions answer; replaced by the tests that need them. */
let judge: (page: AnyRecord) => unknown;
let divert: (cart: AnyRecord) => unknown;
// The filters are added once and look up judge and divert only when they run, so a test changes an
// extension's answer by assigning the variable, without adding another filter.
beforeAll(() => {
  registerTestCheckout();
  addFilter('validate-checkout', 'test', (page) => judge(page));
  addFilter('before-open-checkout', 'test', (cart) => divert(cart));
});
beforeEach(() => {
  forgetSheets();
  // Settings are replaced as a whole, not merged: setSettings({}) takes this permission away
  // again. A test that sets anything else and checks out as a guest has to repeat it.
  setSettings({enable_guest_checkout: true});
  judge = (page) => page;
  divert = (cart) => cart;
});

const pages = () => heard.opened.map(({pageId, pageData}) => ({pageId, pageData}));
const paymentPage = (source: AnyRecord) => ({pageId: 'CheckoutPaymentWebview', pageData: {source}});

test('a guest signs in first, unless the shop allows guests; an empty cart opens nothing', async () => {
  setSettings({});
  const navigationRoute = {key: 'a', name: 'BlockScreen'};
  await send('START_CHECKOUT', {}, {navigationRoute});
  await send('START_CHECKOUT', {loginRedirectAction: {action: 'BACK_HERE'}});
  expect(heard.opened).toEqual([
    {action: 'OPEN_LOGIN_PAGE', params: {redirectAction: {action: 'NAVIGATE_SCREEN', params: navigationRoute}}},
    {action: 'OPEN_LOGIN_PAGE', params: {redirectAction: {action: 'BACK_HERE'}}},
  ]);
  setSettings({enable_guest_checkout: true});
  // This press gets past the sign-in and fails on the empty cart. As the messages hold nothing
  // else, the two presses before it said nothing.
  await send('START_CHECKOUT');
  await quietMoment();
  expect([heard.messages, sheets(), trackedEvents()]).toEqual([['Cart is empty'], [], []]);
});

test('the checkout opens in the sheet, and analytics learn how many lines it has', async () => {
  await fill(shop, 'tug-rope', 5);
  await fill(shop, 'plain-bowl');
  await send('START_CHECKOUT');
  await quietMoment();
  const {id, checkoutUrl} = getCart()!;
  expect(sheets()).toEqual([checkoutUrl]);
  const started = heard.tracked.find(({event}) => event === 'checkout_started');
  // Six pieces on two lines give a products_count of 2. The reported id ends before the question
  // mark, while the context keeps the cart's whole id.
  expect(started).toMatchObject({
    params: {id: id.split('?')[0], currency: 'INR', total_amount: expect.any(Number), products_count: 2},
    context: {cart: {id}},
  });
});

test('two quick presses bring up one sheet', async () => {
  await fill(shop, 'tug-rope');
  const buyNow = () => send('BUY_NOW_V2', {variantId: listed(shop, 'plain-bowl').variant.node.id}, openScreen());
  // Both presses start before either is awaited, which is what makes them quick. Sent one after
  // the other they would rightly bring up two sheets.
  await Promise.all([send('START_CHECKOUT'), send('START_CHECKOUT')]);
  expect(sheets()).toEqual([getCart()!.checkoutUrl]);

  await Promise.all([buyNow(), buyNow()]);
  const bought = appStorageApi().getState().buy_now_cart as unknown as ShopifyCart;
  // The first entry is the sheet of the shopper's own cart. The two purchases may add just one
  // more, with the address of the cart in buy_now_cart.
  expect(sheets().slice(1)).toEqual([bought.checkoutUrl]);
});

test('the checkout waits for a change of the cart that is still under way', async () => {
  await fill(shop, 'tug-rope');
  // The change that follows stays unanswered until release is called, so it must not be awaited
  // here: the test would never get on.
  const release = shop.hold('CartManage');
  const changed = fill(shop, 'tug-rope');
  await quietMoment();
  const started = send('START_CHECKOUT');
  await quietMoment();
  expect(sheets()).toEqual([]);
  release();
  await Promise.all([changed, started]);
  expect(sheets()).toEqual([getCart()!.checkoutUrl]);
});

test.each<[string, () => Promise<unknown>, string[]]>([
  ['that the app has never shown', () => fill(shop, 'old-price'), ['tug-rope', 'plain-bowl', 'old-price']],
  [
    'that is shown and has left the cart',
    () => send('MANAGE_CART', {lineItemsToRemove: [getCart()!.lines.nodes.find(({quantity}) => quantity === 2)!.id]}),
    ['tug-rope'],
  ],
])('no checkout opens for a line %s, nor while nobody knows', async (_, change, left) => {
  await fill(shop, 'tug-rope');
  await fill(shop, 'plain-bowl', 2);
  // The store makes the change, but the app doesn't hear of it, and reading the cart fails for a
  // while too. The first press therefore knows nothing and reports an error, the second learns the
  // new lines and shows them, and the third opens the checkout.
  shop.answer('CartManage', {drop: 'answer'});
  shop.answer('CurrentCart', {drop: 'request'}, 6);
  await change();
  forgetHeard();
  const screen = openScreen();
  await send('START_CHECKOUT', {}, screen);
  await send('START_CHECKOUT', {}, screen);
  expect([heard.messages, sheets()]).toEqual([['Something went wrong', expect.stringContaining('has changed')], []]);
  expect(Object.keys(contents(screen.pageState.blockData as ShopifyCart)).sort()).toEqual(left.sort());
  await send('START_CHECKOUT');
  expect(sheets()).toHaveLength(1);
});

test('a price that has risen since the cart was shown is shown before the checkout', async () => {
  await fill(shop, 'tug-rope');
  shop.setPrice('tug-rope', 999);
  const screen = openScreen();
  await send('START_CHECKOUT', {}, screen);
  expect([heard.messages, sheets()]).toEqual([[expect.stringContaining('has changed')], []]);
  expect(screen.pageState.blockData).toMatchObject({estimatedCost: {totalAmount: {amount: expect.stringMatching(/^999/)}}});
  await send('START_CHECKOUT');
  expect(sheets()).toHaveLength(1);
});

test('no checkout opens for a cart that the store has forgotten; it is made again first, by the next press if need be', async () => {
  await fill(shop, 'tug-rope');
  shop.forgetCart(getCart()!.id);
  // The first press fails to make the cart again, the second succeeds but stops to show the
  // result, and the third opens the sheet with the same single rope in the new cart.
  shop.answer('CartCreate', {status: 500});
  await send('START_CHECKOUT');
  await send('START_CHECKOUT');
  expect([heard.messages, sheets()]).toEqual([['Something went wrong', expect.stringContaining('has changed')], []]);
  await send('START_CHECKOUT');
  expect([sheets(), contents(getCart())]).toEqual([[getCart()!.checkoutUrl], {'tug-rope': 1}]);
});

test('in a shop that makes no cart again, a forgotten one is not taken for an order', async () => {
  setSettings({enable_guest_checkout: true, advanced: {disable_restore_cart: true}});
  await fill(shop, 'tug-rope');
  shop.forgetCart(getCart()!.id);
  await send('START_CHECKOUT');
  expect([heard.messages, sheets()]).toEqual([[expect.stringContaining('has changed')], []]);
});

test('lines that wait for a new cart are in one before the checkout opens', async () => {
  await fill(shop, 'tug-rope');
  // getCart() is read while the state is being put together, before the stored cart is cleared, so
  // its lines survive in shopifyCartRestore.
  appStorageApi().setState({shopifyCart: null, checkout: null, shopifyCartRestore: {...getCart(), id: ''}});
  // An answer that arrives in good order but holds neither a cart nor an error must count as a
  // failure too.
  shop.answer('CartCreate', {body: {data: {cartCreate: {cart: null, userErrors: []}}}});
  await send('START_CHECKOUT');
  await send('START_CHECKOUT');
  expect([heard.messages, sheets()]).toEqual([['Something went wrong', expect.stringContaining('has changed')], []]);
  expect(contents(getCart())).toEqual({'tug-rope': 1});
});

test('without the sheet it opens on a page, which knows a signed-in customer', async () => {
  setSettings({enable_guest_checkout: true, advanced: withoutSheet});
  await fill(shop, 'tug-rope');
  const uri = getCart()!.checkoutUrl;
  await send('START_CHECKOUT');
  const token = await enter(shop);
  await send('START_CHECKOUT');
  const headers = {'X-Shopify-Customer-Access-Token': token};
  expect(pages()).toEqual([paymentPage({uri}), paymentPage({uri, headers})]);
  expect(sheets()).toEqual([]);
});

test('an extension can refuse the cart, open another address or its own checkout; one that fails changes nothing', async () => {
  await fill(shop, 'tug-rope');
  await quietMoment();
  forgetHeard();
  // The refusal holds only for the stored cart. Were the extension handed another one, canCheckout
  // would be true and a sheet would open.
  judge = ({currentCart, ...page}) => ({...page, canCheckout: (currentCart as AnyRecord).id !== getCart()!.id});
  await send('START_CHECKOUT', {}, openScreen());
  await quietMoment();
  expect([sheets(), trackedEvents()]).toEqual([[], []]);

  judge = (page) => page;
  divert = () => ({webUrl: 'https://pay.example/'});
  await send('START_CHECKOUT');
  divert = () => {
    throw new Error('no network');
  };
  await send('START_CHECKOUT');
  divert = ({cart}) => ({action: {action: 'OPEN_ONE_TAP_CHECKOUT', params: {id: (cart as AnyRecord).id}}});
  // forceNativeCheckout passes over the extension's action, so the third sheet has the cart's own
  // address. Without it, the next press runs the action, with replacePage added to its params.
  await send('START_CHECKOUT', {forceNativeCheckout: true});
  const {id, checkoutUrl} = getCart()!;
  expect(sheets()).toEqual(['https://pay.example/', checkoutUrl, checkoutUrl]);

  await send('START_CHECKOUT', {replacePage: true});
  expect(heard.opened).toEqual([{action: 'OPEN_ONE_TAP_CHECKOUT', params: {replacePage: true, id}}]);
});

test('where address and shipping are chosen in the app, the first missing one is asked for', async () => {
  await fill(shop, 'tug-rope');
  setSettings({enable_guest_checkout: true, enable_native_checkout: '1', enable_shipping_method_native: true});
  // What was heard is forgotten before each press, so the first entry belongs to this one. The
  // sheets are kept, which is why the last two calls add up to 2.
  const asked = async (checkout: AnyRecord) => {
    forgetHeard();
    await send('START_CHECKOUT', {}, openScreen({blockData: checkout}));
    return heard.opened[0]?.action;
  };
  expect(await asked({requiresShipping: true})).toBe('OPEN_ADDRESS_MODAL');
  expect(await asked({requiresShipping: true, shippingAddress: {city: 'Pune'}})).toBe('OPEN_CHOOSE_SHIPPING_METHOD');
  expect(sheets()).toEqual([]);
  await asked({requiresShipping: true, shippingAddress: {city: 'Pune'}, shippingLine: {handle: 'standard'}});
  await asked(getCart()! as unknown as AnyRecord);
  expect(sheets()).toHaveLength(2);
});

test('the store is told who checks out where the shop wants that; a sign-in that has ended does not close the checkout', async () => {
  await fill(shop, 'tug-rope');
  setSettings({advanced: {enable_checkout_buyer_identity_update: '1'}});
  await enter(shop);
  await send('START_CHECKOUT');
  // The second update fails, yet its sheet must open like the first.
  shop.answer('cartBuyerIdentityUpdate', {status: 500});
  await send('START_CHECKOUT');
  expect(shop.requests('cartBuyerIdentityUpdate').at(-1)?.variables).toMatchObject({lite: true});
  expect(sheets()).toEqual([getCart()!.checkoutUrl, getCart()!.checkoutUrl]);
});

test('the page of the checkout can be opened at once', async () => {
  await send('OPEN_SHOPIFY_NATIVE_CHECKOUT');
  expect(heard.opened).toEqual([]);
  await fill(shop, 'tug-rope');
  // The sheet is not switched off here: this action goes to the page regardless.
  await send('OPEN_SHOPIFY_NATIVE_CHECKOUT', {replacePage: true});
  expect(heard.opened).toMatchObject([{params: {replacePage: true}, ...paymentPage({uri: getCart()!.checkoutUrl})}]);
});
