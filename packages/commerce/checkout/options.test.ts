/*
 * Checks how the checkout settings are read, the automatic choice of a shipping rate, the cart as
 * a link and the rebuilding of an older checkout. configure puts settings into the plugin store;
 * answering plays the data source and records the calls. The plugin store and the shop's domain
 * outlast a test, so steps can depend on what was set before them.
 */
import {expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {dataSourceConfig} from '#/corvana-core/registry/data-sources';
import type {AnyRecord, RunDataSource} from '#/corvana-core/types';
import {shopConfig} from '../shop/shop-config';
import type {LegacyCartLineItem} from '../types';
import {
  autoSelectShippingMethod,
  generateCartPermalink,
  isGuestCheckoutAllowed,
  isNativeCheckout,
  isNativeShippingMethodChooser,
  manageCart,
} from './options';

const configure = (settings?: AnyRecord) => appPluginStoreApi().setPlugins(settings ? {shopify: {id: 'shopify', settings}} : {});

// The first switch takes 1 and '1' as well as true, the second takes true alone, and the third is
// turned on even by the text 'false'.
test.each([
  ['enable_native_checkout', isNativeCheckout, [true, 1, '1'], [undefined, 'true', 0]],
  ['enable_guest_checkout', isGuestCheckoutAllowed, [true], [undefined, 1, '1']],
  ['enable_shipping_method_native', isNativeShippingMethodChooser, [true, '0', 'false'], [undefined, false, 0, '']],
])('%s', (setting, isOn, on, off) => {
  const read = (value: unknown) => {
    configure({[setting]: value});
    return isOn();
  };
  expect([...on, ...off].map(read)).toEqual([...on.map(() => true), ...off.map(() => false)]);
  // With no plugin at all the setting is absent, and the switch counts as off.
  configure();
  expect(isOn()).toBe(false);
});

/** A data source that answers the given root fields and keeps what it was asked. */
function answering(data: AnyRecord) {
  const asked: unknown[] = [];
  const runDataSource: RunDataSource = async (_, call) => {
    asked.push(call);
    // Two layers of data, because the code under test reads data.data of the first entry.
    return [{data: {data}}, undefined];
  };
  return {asked, runDataSource};
}

// The last column counts requests: two for a single rate, which is read and then chosen; one when
// two rates leave the choice open; none when the setting is '1' instead of true.
test.each([
  ['one rate', true, ['post'], true, 2],
  ['two rates', true, ['post', 'courier'], false, 1],
  ['the switch off', '1', ['post'], false, 0],
])('shipping with %s', async (_, auto_select_shipping_method, handles, isChosen, requests) => {
  configure({auto_select_shipping_method});
  const {asked, runDataSource} = answering({
    node: {availableShippingRates: {shippingRates: handles.map((handle) => ({handle}))}},
  });
  expect(await autoSelectShippingMethod({id: 'c'}, {runDataSource})).toBe(isChosen);
  expect(asked).toHaveLength(requests);
  // The first call asked for the rates, so the choice is the second.
  if (isChosen) expect(asked[1]).toMatchObject({params: {shippingRateHandle: 'post', checkoutId: 'c'}});
});

test('a failure leaves the choice to the shopper', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  configure({auto_select_shipping_method: true});
  expect(await autoSelectShippingMethod({id: 'c'}, {runDataSource: () => Promise.reject(new Error('no network'))})).toBe(false);
});

const line = (id: string, variant: number, quantity: number) =>
  ({node: {id, quantity, variant: {id: `gid://shopify/ProductVariant/${variant}`}}}) as LegacyCartLineItem;
const lines = [line('a', 111, 2), line('b', 222, 1)];

test('the cart as a link, also before the shop has told its domain', () => {
  // The steps build on each other: no address gives no link, then the data source's baseUrl
  // serves, then the shop's own domain takes its place.
  expect(generateCartPermalink({lines})).toBeUndefined();
  dataSourceConfig.registerDataSource('shopify', {config: {baseUrl: 'https://store.example'}});
  expect(generateCartPermalink({lines})).toBe('https://store.example/cart/111:2,222:1?storefront=true');
  shopConfig.set({shop: {primaryDomain: {url: 'https://velmora.example'}}});
  expect(generateCartPermalink({lines})).toBe('https://velmora.example/cart/111:2,222:1?storefront=true');
  expect(generateCartPermalink({lines: []})).toBeUndefined();
});

// The product in question is line a. Quantity 3 keeps both lines and adds variant 333; 0 drops
// line a, whose variant is 111, and adds nothing; the text '0' becomes a number first.
test.each([
  [3, ['111', '222', '333']],
  [0, ['222']],
  ['0', ['222']],
])('a checkout is rebuilt for quantity %j', async (quantity, variants) => {
  const {asked, runDataSource} = answering({checkoutCreate: {checkout: {id: 'new'}}});
  const rebuilt = await manageCart({
    cartProducts: {lines: {edges: lines}},
    dataSource: {source: 'shopify'},
    params: {quantity, product: {id: 'a'}},
    runDataSource,
    selectedVariant: {id: 'gid://shopify/ProductVariant/333'},
  });
  expect(rebuilt).toEqual({id: 'new'});
  const [{params}] = asked as {params: {lineItems: {variantId: string}[]}}[] as [{params: {lineItems: {variantId: string}[]}}];
  expect(params.lineItems.map(({variantId}) => variantId.slice(-3))).toEqual(variants);
});
