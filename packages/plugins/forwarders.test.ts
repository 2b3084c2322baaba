/** What the three analytics services are told in a shop whose theme changes nothing. */
import {beforeEach, expect, test, vi} from 'vitest';
import {trackCustomer} from '#/commerce/sign-in/reports';
import {analytics} from '#/corvana-core/analytics/analytics';
import {CoreEvents, emitEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {afterInteractions} from '#/platform/app';
import * as permissions from '#/platform/permissions';
import {resetSdks, sdkCalls} from '#/platform/sdk';
import {startPlugins} from './testing';

/**
 * Has to be set before startPlugins, because the question about tracking is asked during the start
 * and a later spy would miss it.
 */
const asked = vi.spyOn(permissions, 'requestPermissions');
// The plugins start once and are shared by all tests below. The purchase test depends on
// disable_charged_events, and the test of the stored customer on the other two CleverTap settings.
await startPlugins({
  clevertap: {disable_charged_events: true, set_user_on_clevertap_every_app_open: true, MSG_whatsapp: true},
  appsflyer: {},
  'firebase-analytics': {},
});
// Clears the user and the recorded calls, but leaves the plugins running and the permission spy
// untouched.
beforeEach(() => {
  appStorageApi().setState({user: null});
  resetSdks();
});

const told = (port: string) => sdkCalls(port).map(({args}) => args);

/**
 * Waits until interactions are over and then for one more timer, so that promise callbacks already
 * queued have run before a test reads the calls.
 */
async function track(...event: Parameters<typeof analytics.track>) {
  analytics.track(...event);
  await new Promise<void>((resolve) => afterInteractions(() => void setTimeout(resolve)));
}

test('an iPhone is asked about tracking once AppsFlyer starts: its first report waits for the answer', () => {
  // The outer list holds the calls and the next one the arguments: exactly one call, whose single
  // argument is ['tracking'].
  expect(asked.mock.calls).toEqual([[['tracking']]]);
});

// Each row holds a title, the prices in the event and the price expected. A value counts before
// the price of 299 even when it is 0; without a value the text '499.5' counts as 499.5; and NaN
// falls back to 299.
test.each<[string, AnyRecord, number]>([
  ['its variant', {value: 499.5, price: 299}, 499.5],
  ['a gift', {value: 0, price: 299}, 0],
  ['a variant that is priced apart', {variant_price: '499.5', price: 299}, 499.5],
  ['the product, when its variant has no price', {value: Number.NaN, price: 299}, 299],
])('an add has the price of %s', async (_, prices, price) => {
  await track('product_added_to_cart', {item_id: '7', quantity: 1, collectionId: '2002', ...prices});
  expect(told('firebase')).toMatchObject([
    ['add_to_cart', {value: price, collection_id: '2002', items: [{item_id: '7', price}]}],
  ]);
  // CleverTap gets the price without its fraction, so 499.5 arrives as 499, while the other two
  // services get it whole.
  expect(told('clevertap')).toMatchObject([['Add To Cart', {'Product ID': '7', 'Product Price': Math.trunc(price)}]]);
  expect(told('appsflyer')).toMatchObject([['af_add_to_cart', {af_content_id: '7', af_price: price}]]);
});

test('a purchase counts as revenue though its total is a text, and is not charged where that is switched off', async () => {
  const cart = {lineItems: {edges: [{node: {title: 'Rope', quantity: 2, variant: {product: {id: 'gid://shopify/Product/7'}}}}]}};
  await track('checkout_completed', {currency: 'INR', total_amount: '940.5', order_name: '77'}, {cart});
  // The text '940.5' has to become a number, the order name serves as the transaction id, and the
  // product's long id is shortened to '7'.
  expect(told('firebase')).toMatchObject([['purchase', {value: 940.5, transaction_id: '77', items: [{item_id: '7'}]}]]);
  expect(told('appsflyer')).toMatchObject([['af_purchase', {af_order_id: '77', af_quantity: 2, af_content_list: ['7']}]]);
  // A list has to match in length too, so a charged event beside this one would fail the test.
  expect(told('clevertap')).toMatchObject([['Checkout Complete', {order_name: '77'}]]);
});

test('Firebase learns no personal data at a sign-in, the marketing service the whole profile', async () => {
  const customer = {
    id: 'gid://shopify/Customer/3001',
    email: 'asha@velmora.example',
    displayName: 'Asha Rao',
    phone: '+919123456789',
  };
  // Nothing waits for this call itself; the wait inside the next `track` covers both events.
  trackCustomer('user_login', customer, {method: 'otp'});
  await track('user_logout', {id: '3001', email: customer.email});
  // toEqual is needed here: toMatchObject would let an email or a phone among the parameters pass
  // unnoticed.
  expect(told('firebase')).toEqual([
    ['user_login', {method: 'otp', id: '3001'}],
    ['user_logout', {id: '3001'}],
  ]);
  // Looks for one call among several, since CleverTap is told of the events as well as of the
  // profile.
  expect(told('clevertap')).toContainEqual([expect.objectContaining({Name: 'Asha Rao', Email: customer.email})]);
});

test('CleverTap learns the stored customer at the start, and nothing of a guest', () => {
  // The first start has no user and must leave no call behind, so the single call expected below
  // comes from the second.
  emitEvent(CoreEvents.APP_LOADED);
  appStorageApi().setState({user: {id: 'gid://shopify/Customer/3001', displayName: 'Asha Rao', accessToken: 'secret'}});
  emitEvent(CoreEvents.APP_LOADED);
  // The Identity is the last part of the customer's long id. As toEqual allows no further members,
  // the access token must not be among them.
  expect(told('clevertap')).toEqual([[{Name: 'Asha Rao', Identity: '3001', 'MSG-whatsapp': true}]]);
});

test('a filter that fails keeps its event from its own service only', async () => {
  // Keeps the expected failure out of the test output and lets the last line check that it was
  // reported.
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Rejects for the search event alone and passes others on, as nothing here removes the filter
  // afterwards.
  addFilter('appsflyerEventData', 'test', (event: AnyRecord) =>
    event.eventName === 'af_search_string' ? Promise.reject(new Error('broken')) : event,
  );
  await track('product_search', {query: 'kib'});
  expect([told('appsflyer'), told('clevertap')]).toEqual([[], [['Searched', {Keyword: 'kib'}]]]);
  expect(logged).toHaveBeenCalledWith('appsflyer recordEvent Error ', 'af_search_string', expect.any(Error));
});
