/*
 * Plays the one-click checkout from the purchase to the finished order against a local shop. A
 * stub stands in for the web view and records its props, through which the tests speak as the
 * provider's page. The later tests take parts on their own: the cart source, the store info, the
 * home page rule and the campaign storage. Shop, plugin and actions are set up once; the recorded
 * view and the settings are cleared before each test.
 */
import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {variantId} from '#/commerce/cart/testing';
import {heard, quietMoment, send} from '#/commerce/cart-changes/testing';
import {completeOrder} from '#/commerce/checkout/order-complete';
import {fill} from '#/commerce/checkout/testing';
import {analytics} from '#/corvana-core/analytics/analytics';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {deviceStore} from '#/platform/storage';
import {fromBase64} from '#/platform/values';
import type {WebViewProps} from '#/platform/web-view';
import {drawWithActions, openSignInShop} from '#/plugins/sign-in-rules/testing';
import {isHomePage} from './home-page';
import {oneClickCheckoutPlugin} from './plugin';
import {setSettings} from './settings';
import {buildStoreInfo} from './store-info';
import {useCheckoutSource} from './use-checkout-source';
import {getUTM, setUTM} from './utm';

/**
 * vi.mock is lifted above the imports, so its factory can only use a variable that vi.hoisted has
 * created even earlier.
 */
const phone = vi.hoisted(() => ({view: undefined as WebViewProps | undefined}));
vi.mock('#/platform/web-view', async (original) => ({
  ...(await original<object>()),
  // Draws nothing and loads nothing: load and error events happen only when a test calls the
  // recorded props.
  WebView(props: WebViewProps) {
    phone.view = props;
    return null;
  },
}));

const shop = await openSignInShop();
oneClickCheckoutPlugin.activate({id: oneClickCheckoutPlugin.id, settings: {}});
registerBlockTypes(oneClickCheckoutPlugin.blocks);
// Completing an order runs the real handler, while opening an address is only recorded.
corvana.actions.registerActions({
  SET_ORDER_COMPLETE: completeOrder,
  OPEN_URL: (action: Action) => void heard.opened.push(action),
});
beforeEach(() => {
  phone.view = undefined;
  setSettings({});
});

/** With the rope in the cart. Answers the address of the provider's page. */
async function buyBedAtOnce(): Promise<string> {
  // The rope lies in the ordinary cart, so the tests can tell that cart from the one made for the
  // bed.
  await fill(shop, 'tug-rope');
  await send('BUY_NOW_V2', {variantId: variantId(shop, 'cedar-bed')});
  drawWithActions([{name: 'gokwik/checkout', clientId: 'checkout', attributes: {}}], heard.opened.at(-1)?.pageData as AnyRecord);
  await waitFor(() => expect(phone.view).toBeDefined());
  return (phone.view!.source as {uri: string}).uri;
}

/**
 * The url names the page the message comes from, which decides whether the block hears it.
 */
async function post(url: string, action: string, params: object) {
  phone.view?.onMessage?.({url, data: JSON.stringify({corvanaAction: {action, params}})});
  await act(quietMoment);
}

test('a product that is bought at once is ordered alone, and the cart stays', {timeout: 20_000}, async () => {
  const address = await buyBedAtOnce();
  // The local provider answers this request with the order data that its page would report.
  const orderData = await (await fetch(address, {method: 'POST'})).json();
  await post(address, 'SET_ORDER_COMPLETE', {orderData});
  await waitFor(() =>
    expect(heard.tracked.find(({event}) => event === 'checkout_completed')?.params).toMatchObject({
      order_number: 1015,
      products_count: 1,
    }),
  );
  // The one line left is the rope; the order took only the bed.
  expect(getCart()?.lines.nodes).toHaveLength(1);
});

test("the store's checkout takes over the page's cart; payment links go to the phone; other sites are not heard", async () => {
  const address = await buyBedAtOnce();
  const {cartId} = JSON.parse(fromBase64(address.split('storeInfo=')[1]!)).storeData;
  // Forgets the opening of the checkout itself, so the list holds only what the messages below
  // cause.
  heard.opened.length = 0;
  await post('https://other.example/', 'OPEN_SHOPIFY_NATIVE_CHECKOUT', {});
  await post(address, 'CHECK_WEBVIEW_CAN_HANDLE', {url: 'TEZ://upi/pay?am=1'});
  await post(address, 'OPEN_SHOPIFY_NATIVE_CHECKOUT', {replacePage: true});
  // The bed has a cart of its own, and the store's checkout must open with that one. Of the
  // messages sent, the one from the other site leaves no entry.
  expect(cartId).not.toBe(getCart()?.id);
  expect(heard.opened).toMatchObject([
    {action: 'OPEN_URL', params: {url: 'TEZ://upi/pay?am=1'}},
    {pageData: {source: {uri: expect.stringContaining(/Cart\/(\w+)/.exec(cartId)![1]!)}}, params: {replacePage: true}},
  ]);
});

test("a provider's page that does not open leaves the way back, a retry and the store's checkout", async () => {
  await buyBedAtOnce();
  heard.opened.length = 0;
  const fail = () =>
    act(() => {
      // An error is followed by the end of the load. The block has to stay failed, which works
      // because the end of a load only turns "opening" into "open".
      phone.view?.onError?.({description: 'Service Unavailable', status: 503});
      phone.view?.onLoadEnd?.();
    });
  fail();
  // Cleared so that the wait below proves that the retry drew a new web view.
  phone.view = undefined;
  fireEvent.click(screen.getByText('RETRY'));
  await waitFor(() => expect(phone.view).toBeDefined());
  fail();
  fireEvent.click(screen.getByText('Go Back'));
  fireEvent.click(screen.getByText("Use the store's checkout"));
  await waitFor(() => expect(heard.opened).toMatchObject([{pageData: {source: {uri: expect.stringContaining('/cart')}}}]));
});

test('the page waits for its cart, needs no session id, and is not taken back by a late answer', async () => {
  // The first session id is held back until the test releases it, and the second request for one
  // fails. The newer cart must get its address without an id, and the late answer for the earlier
  // cart must not replace it.
  let answerLate = (_: string) => {};
  vi.spyOn(analytics, 'getCorvanaSessionId')
    .mockReturnValueOnce(
      new Promise((resolve) => {
        answerLate = resolve;
      }),
    )
    .mockRejectedValueOnce(new Error('No storage'));
  const {result, rerender} = renderHook(useCheckoutSource, {initialProps: 'earlier'});
  expect(result.current).toBeUndefined();
  rerender('newer');
  await waitFor(() => expect(result.current).toBeDefined());
  answerLate('s1');
  await act(quietMoment);
  const info = JSON.parse(fromBase64(result.current!.uri.split('storeInfo=')[1]!));
  expect([info.storeData.cartId, info.sessionId]).toEqual(['newer', undefined]);
});

test('the configuration fills gaps of the store info and replaces nothing', async () => {
  // Nothing else supplies mid, so it is filled in; tag already has a value, so "mine" is ignored.
  // The dotted key reaches into storeData.
  setSettings({config: {mid: 'm1', tag: 'mine', 'storeData.region': 'IN'}});
  expect(await buildStoreInfo({storeId: 'gid://shopify/Shop/123', shopDomain: null, cartId: 'c1'})).toMatchObject({
    ...{mid: 'm1', tag: expect.stringMatching(/^mobile_app_/), storeId: '123'},
    storeData: {cartId: 'c1', region: 'IN'},
  });
});

test.each([
  ['https://shop.example', true],
  ['https://WWW.shop.example/?from=pay', true],
  ['https://shop.example?from=pay', false],
  ['https://shop.example/cart', false],
  ['http://shop.example/', false],
])('%s is the home page: %s', (address, expected) => {
  expect(isHomePage(address, 'https://www.shop.example')).toBe(expected);
});

/**
 * Moves the stored time of the last activity back, so no test has to wait or fake the clock.
 */
const idleFor = (minutes: number) => deviceStore.set('gokwikUTMLastActivity', String(Date.now() - minutes * 60_000));

// Without a setting the limit is 30 minutes: 29 keep the campaign and 30 end it. With "45 min" it
// outlives 40, and "0" ends it at once.
test.each([
  [undefined, 29, {utm_source: 'mail'}],
  [undefined, 30, null],
  ['45 min', 40, {utm_source: 'mail'}],
  ['0', 0, null],
])('with the timeout %s, after %i idle minutes the campaign is %j', async (timeout, minutes, expected) => {
  setSettings({utm_session_timeout_in_seconds: timeout});
  await setUTM({utm_source: 'mail'});
  // Comes after setUTM, so that the time written here is the one getUTM meets.
  await idleFor(minutes);
  expect(await getUTM()).toEqual(expected);
});

test('a campaign link that meets an expired session is kept, under the usual names', async () => {
  await idleFor(40);
  // One write and two reads start together: a read that finds the old session expired must not
  // wipe the campaign being stored.
  await Promise.all([setUTM({utm_source: 'link'}), getUTM(), getUTM()]);
  expect(await getUTM()).toEqual({utm_source: 'link'});
  // Both fields could give the source; the value of adj_adgroup is the one kept, under the name
  // utm_source.
  analytics.trackSystemEvents('campaign_details', {adj_adgroup: 'a', utm_source: 'b'});
  await quietMoment();
  expect(await getUTM()).toEqual({utm_source: 'a'});
});
