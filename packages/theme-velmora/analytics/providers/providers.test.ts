/** From a tracked event, through the three forwarders and the theme, to what each SDK is given. */
import {beforeEach, expect, test, vi} from 'vitest';
import {localSettings} from '#/../settings/local';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {letTimeBeSkipped, openTestShop, quietMoment, send} from '#/commerce/cart-changes/testing';
import {askShop} from '#/commerce/data-source/ask';
import type {ProductNode} from '#/commerce/types';
import {analytics} from '#/corvana-core/analytics/analytics';
import {activateDeveloperMode, deActivateDeveloperMode, getLogs} from '#/corvana-core/developer-log/log';
import {emitEvent} from '#/corvana-core/hooks/events';
import {activateTheme} from '#/corvana-core/plugins/themes';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {connectFirebase} from '#/platform/firebase';
import {connectCleverTap} from '#/platform/marketing';
import {resetSdks, sdkCalls} from '#/platform/sdk';
import {registerInstalledPackages} from '#/plugins/registry';
import {startPlugins} from '#/plugins/testing';
import {localKeys} from '../../../../settings/keys';
import {registerVelmoraTheme} from '../../theme';
import {fireAppLaunchedEvent} from './appsflyer';

/**
 * This setup runs once and is shared by all the tests. The order counts: the build settings need
 * the shop's address, and packages and theme are registered before plugins start and the theme is
 * activated.
 */
const shop = await openTestShop();
adoptBuildConfig(localSettings(shop.address));
adoptKeys(localKeys);
registerInstalledPackages();
registerVelmoraTheme();
await startPlugins({clevertap: {}, appsflyer: {}, 'firebase-analytics': {}});
// The purchase test expects this key back in the search provider's request.
await activateTheme('theme-velmora', {unboxdSiteKey: 'site-key'});
// The plugins stay active from test to test, so what the SDKs recorded has to be emptied each
// time.
beforeEach(() => resetSdks());

const storage = appStorageApi();
/**
 * Her 12 orders make her a returning customer, which the purchase and sign-in tests expect as
 * 'false'. Services that take the numeric id get 3001.
 */
const asha = {id: 'gid://shopify/Customer/3001', displayName: 'Asha Rao', email: 'asha@velmora.example', numberOfOrders: '12'};

/** Name → parameters, in the order in which they came. The launch comes by a timer of its own. */
const eventsOf = (port: string) =>
  sdkCalls(port)
    .filter(({method, args}) => ['logEvent', 'recordEvent', 'track'].includes(method) && args[0] !== 'af_app_launched')
    .map(({args}) => args as [string, AnyRecord]);
/**
 * One entry per event of that name, so an empty list means it was not sent and a length of two
 * that it was sent twice.
 */
const sent = (port: string, name: string) => eventsOf(port).flatMap(([given, params]) => (given === name ? [params] : []));

/**
 * Enrichment is partly asynchronous, so the checks wait until things have settled.
 */
async function track(...event: Parameters<typeof analytics.track>) {
  analytics.track(...event);
  await quietMoment();
}

/**
 * Adds the second variant on purpose: its price and sku tell the chosen variant apart from the
 * first one. Returns the bare nodes, without their edges.
 */
async function addKibble() {
  const {node} = (await askShop<{node: ProductNode}>('product', {productHandle: 'brisko-chicken'}))!;
  const variant = node.variants!.edges[1]!;
  await send('ADD_TO_CART_V2', {product: {node}, variant, quantity: 1});
  await quietMoment();
  return {product: node, variant: variant.node};
}

test('an add reaches each service once, with where it came from; the next one no longer has that', async () => {
  // Stands for the notes a tap would have left before the add.
  storage.setState({source: 'Post ATC recommendations', widget: 'You might also need', index: 0, appliedCategoryFilter: 'Dry'});
  // A screen's own report without a product. It must neither be sent nor use up the notes, which
  // the real add below still needs.
  await track('add_to_cart', {});
  const {product, variant} = await addKibble();
  const origin = {source: 'Post ATC recommendations', widget: 'You might also need', index: 0};
  const price = Number(variant.price?.amount);

  // Firebase gets the price of the variant that was added. The list has one entry, so the screen's
  // report did not count as a second add.
  expect(sent('firebase', 'add_to_cart')).toMatchObject([
    {
      ...origin,
      value: price,
      collection_name: expect.stringMatching(/\w/),
      items: [{item_brand: 'Brisko', item_category: 'Dog', item_sku: variant.sku, price}],
    },
  ]);
  // CleverTap keeps the filter's name as the collection and is given the first variant's price,
  // unlike Firebase above.
  expect(sent('clevertap', 'Product Added')).toMatchObject([
    {
      ...origin,
      collection_name: 'Dry',
      product_name: product.title,
      product_category1: 'Dog',
      price: Number(product.variants?.edges[0]?.node.price?.amount),
    },
  ]);
  // Nobody is signed in yet, so the customer is sent as empty text.
  expect(sent('appsflyer', 'af_add_to_cart')).toMatchObject([{item_category: 'Dog', user_id: ''}]);
  // An add has no value of its own among its parameters, and the mirror fills the gap with empty
  // text.
  expect(sent('engagement', 'add_to_cart')).toMatchObject([{brand: 'Brisko', product_sku: variant.sku, value: ''}]);

  await addKibble();
  // Comparing the exact keys proves that no origin is left, not even as an undefined field.
  expect(Object.keys(sent('firebase', 'add_to_cart')[1]!)).toEqual(['currency', 'value', 'items']);
});

test('an add that knows only ids is reported with the size that was added', async () => {
  // Both carry an id and nothing else. The second is the product's 3 kg size, not its first
  // variant.
  const [product, variant] = ['Product/1001', 'ProductVariant/100102'].map((id) => ({node: {id: `gid://shopify/${id}`}}));
  await send('ADD_TO_CART_V2', {product, variant, quantity: 1});
  // Price and size are not in what was sent and have to be looked up first, hence the waiting.
  await vi.waitFor(() =>
    expect(sent('firebase', 'add_to_cart')).toMatchObject([{value: 799, items: [{item_variant: '3 kg', price: 799}]}]),
  );
  expect(sent('clevertap', 'Product Added')).toMatchObject([{variant_name: '3 kg', product_sku: 'VEL-1001-2'}]);
});

test("a tile's removal names the product, although its variant does not know it", async () => {
  const {product, variant} = await addKibble();
  // With the variant's product blanked, the name must come from the product in the event's
  // context.
  await track('remove_from_cart', {}, {product, variant: {node: {...variant, product: undefined}}});
  // The mrp holds the selling price here, because a removal swaps the two price fields.
  expect(sent('engagement', 'product_removed')).toMatchObject([
    {product_name: product.title, mrp: Number(variant.price?.amount), product_category2: expect.stringMatching(/\w/)},
  ]);
});

/**
 * Puts one item in the cart and reports it as ordered, then returns that cart for comparison.
 */
async function buy(email: string) {
  await addKibble();
  // The address and the cart's key are there so that a test can look for them where they must not
  // appear.
  const cart = {...shopifyCartToLegacyCart(), orderName: '#1015', email, shippingAddress: {address1: 'Lotus Court'}};
  storage.setState({selectedPaymentMethod: 'COD'});
  await track('checkout_completed', {currency: 'INR', total_amount: 1299}, {cart});
  // AppsFlyer's event waits for the backend's answer about first orders, so it is the last to
  // arrive. The pattern accepts both af_purchase and af_first_purchase.
  await vi.waitFor(() => expect(eventsOf('appsflyer').at(-1)?.[0]).toMatch(/purchase/));
  return cart;
}

test('a purchase is told once to each service, judged by who is signed in now, and no log holds address or key', async () => {
  storage.setState({user: asha});
  // Developer mode is on around the purchase, so that the local log has entries to search
  // afterwards.
  activateDeveloperMode();
  const cart = await buy(asha.email);
  deActivateDeveloperMode();

  // One entry means one report. The flag is 'false' because of the 12 orders, and the item's index
  // counts from 1.
  expect(sent('firebase', 'purchase')).toMatchObject([
    {
      transaction_id: '#1015',
      value: 1299,
      payment_method: 'COD',
      is_first_purchase: 'false',
      items: [{index: 1, item_category: 'Dog'}],
    },
  ]);
  // AppsFlyer's quantity is text, so it is '1' and not 1.
  expect(sent('appsflyer', 'af_purchase')).toMatchObject([{af_order_id: '#1015', af_revenue: 1299, items: [{quantity: '1'}]}]);
  // A charge has two arguments, the order and its lines; completeCharge has filled in the payment
  // method and the brands.
  expect(sdkCalls('clevertap').filter(({method}) => method === 'recordCharge')).toMatchObject([
    {args: [{transaction_id: '#1015', total_value: 1299, payment_method: 'COD'}, [{brand: 'Brisko', product_category1: 'Dog'}]]},
  ]);
  expect(sent('engagement', 'charged')).toMatchObject([{transaction_id: '#1015', brand_list: 'Brisko'}]);

  const sink = 'POST /svc/log/inputs/local-log-token/tag/velmoraapp/';
  // The theme awaits neither request, so the test polls until exactly one of each has come.
  await vi.waitFor(() => expect([shop.requests(sink).length, shop.requests('GET /svc/search/v2/1p.jpg').length]).toEqual([1, 1]));
  // The pattern is matched against the decoded query and fixes the unescaped list between quotes.
  expect(shop.requests('GET /svc/search/v2/1p.jpg')[0]?.query).toMatchObject({
    action: 'order',
    UnbxdKey: 'site-key',
    data: expect.stringMatching(
      /^{"products":"\[{"pid":"\d+","qty":"1","price":"[\d.]+"}\]","url":"site-key","visit_type":"first_time"}$/,
    ),
  });
  const logs = JSON.stringify([shop.requests(sink), getLogs()]);
  // Shows that the order did reach the logs; without it the search for secrets below could pass on
  // empty ones.
  expect(logs).toContain('#1015');
  // The text after key= in the cart's id is what opens the cart, so that part is searched for.
  for (const secret of ['Lotus Court', asha.email, cart.id!.split('key=')[1]!]) expect(logs).not.toContain(secret);
  expect(shop.refusals()).toEqual([]);
});

test.each([
  ['answers', undefined, 'af_first_purchase'],
  ['fails', {status: 500}, 'af_purchase'],
])('a first order while the backend %s', async (_, answer, name) => {
  // With no answer given, the test shop replies in its own way, and this address counts as a first
  // order.
  if (answer) shop.answer('/svc/backend/order/isFirstOrderByEmail', answer);
  await buy('new@velmora.example');
  // A failing backend is taken as a no, so the purchase keeps its ordinary name.
  expect(eventsOf('appsflyer').at(-1)?.[0]).toBe(name);
});

// The columns are the tracked event and its parameters, then name and parameters in Firebase, then
// the same in CleverTap. An undefined name means that the service must get nothing. The name
// constructor is one that plain objects inherit, so it would expose a row lookup that reaches into
// the prototype; its text of 101 characters also has to arrive in Firebase cut to 100.
test.each<[string, AnyRecord, string | undefined, AnyRecord, string | undefined, AnyRecord]>([
  [
    'corvana_bottom_tab_click',
    {tabLabel: 'All my pets'},
    'bottom_navigation',
    {bottom_elements: 'All-my pets'},
    'corvana_bottom_tab_click',
    {},
  ],
  ['cart.applycoupon', {couponCode: 'SAVE10'}, 'coupon_applied', {coupon: 'SAVE10'}, undefined, {}],
  ['cart.invalidcoupon', {couponCode: 'X'}, 'coupon_failed', {coupon_code: 'X'}, 'cart.invalidcoupon', {}],
  ['collection_view', {title: 'Toys'}, undefined, {}, 'Collection Viewed', {collection_name: 'Toys'}],
  ['view_item_list', {}, undefined, {}, 'view_item_list', {}],
  ['product_search', {query: 'kib'}, 'product_search', {}, 'Product Searched', {Keyword: 'kib'}],
  ['ipa_view_item', {a: 1}, 'view_item', {a: 1}, 'View Item', {a: 1}],
  ['cancel_screen_view', {}, undefined, {}, undefined, {}],
  ['constructor', {list: [{text: 'x'.repeat(101)}]}, 'constructor', {list: [{text: 'x'.repeat(100)}]}, 'constructor', {}],
])('%s %j', async (name, params, inFirebase, firebaseParams, inCleverTap, cleverTapParams) => {
  await track(name, params);
  // The whole list is compared and not a search for one name, so an unexpected extra event fails
  // too.
  expect(eventsOf('firebase')).toMatchObject(inFirebase ? [[inFirebase, firebaseParams]] : []);
  expect(eventsOf('clevertap')).toMatchObject(inCleverTap ? [[inCleverTap, cleverTapParams]] : []);
});

test('a list names its collection to Firebase, and AppsFlyer hears of the collection that was opened', async () => {
  // The two spaces in the title check that a run of them becomes a single hyphen.
  const extraParams = {collectionId: 'gid://shopify/Collection/2002', title: 'Dog  food', surface: 'IPA List'};
  await track('view_item_list', {}, {extraParams, data: {collection: {handle: 'dog-food'}}});
  // A different collection from the one above, so the check can tell which of them AppsFlyer was
  // told about.
  await track('collection_view', {title: 'Toys'}, {collectionIdTransformed: '2005'});
  expect(sent('firebase', 'view_item_list')).toMatchObject([
    {collection_id: '2002', item_list_handle: 'Dog-food', collection_handle: 'Dog-food', source: 'IPA'},
  ]);
  // One entry with 2005: the list view of 2002 makes no list event of its own for AppsFlyer.
  expect(sent('appsflyer', 'af_list_view')).toMatchObject([{collection_id: '2005', af_content_type: 'Toys'}]);
});

test('no service is given the key of a cart', async () => {
  // The key is in the context's id alone, which is where the cart view reads its number from.
  await track('view_cart', {id: 'gid://shopify/Cart/a1'}, {id: 'gid://shopify/Cart/a1?key=opens'});
  expect(sent('firebase', 'view_cart')).toMatchObject([{cart_id: 'a1'}]);
  // Searches the calls to all the SDKs, not just Firebase's.
  expect(JSON.stringify(sdkCalls())).not.toContain('opens');
});

test('a sign-in logs the profile in; a cancelled order and a lead go their own ways', async () => {
  storage.setState({user: asha});
  await track('user_login', {}, {customer: asha});
  await track('lead_gen_submit', {form: 'vet'});
  emitEvent('cancelOrder', {orderId: '8001'});
  // Being first matters: the login has to come before other CleverTap calls. The WhatsApp flag
  // shows that the theme's profile filter ran.
  expect(sdkCalls('clevertap')[0]).toMatchObject({
    method: 'login',
    args: [{Name: 'Asha Rao', Identity: '3001', 'MSG-whatsapp': true}],
  });
  // The lead carries the numeric customer id, although it was tracked without one.
  expect(eventsOf('appsflyer')).toMatchObject([
    ['af_login', {is_new_user: 'false'}],
    ['lead_gen_submit', {form: 'vet', user_id: '3001'}],
  ]);
  // Here the customer is the full Shopify id, unlike the numeric one that AppsFlyer gets.
  expect(sent('firebase', 'CancelOrder')).toMatchObject([{orderId: '8001', eventCategory: 'Order Screen', user_id: asha.id}]);
});

test('the launch names who was signed in at the start', async () => {
  // Has to come before the launch is fired, so that its timer is one the test can advance.
  letTimeBeSkipped();
  storage.setState({user: asha});
  fireAppLaunchedEvent();
  // Signing out while the timer runs shows that the customer was read when the call was made.
  storage.setState({user: null});
  await vi.advanceTimersByTimeAsync(5000);
  // Looks for the event among all calls, since others may have been recorded as well.
  expect(sdkCalls('appsflyer').map(({args}) => args)).toContainEqual(['af_app_launched', {user_id: '3001'}]);
});

test('SDKs that throw keep neither the shopper nor the other services from anything', async () => {
  const fail = () => {
    throw new Error('broken');
  };
  // Two of the services now throw on each event; AppsFlyer is left working for comparison.
  connectCleverTap({recordEvent: fail});
  connectFirebase({analytics: {logEvent: fail}});
  await addKibble();
  // The item is in the cart, so the failures did not stop the add itself.
  expect(shopifyCartToLegacyCart().lineItems?.edges).toHaveLength(1);
  expect(sent('appsflyer', 'af_add_to_cart')).toHaveLength(1);
});

test("a shop that leaves the search provider's key empty has the one of this build", async () => {
  await activateTheme('theme-velmora', {unboxdSiteKey: ''});
  await addKibble();
  await track('checkout_completed', {currency: 'INR', total_amount: 1299}, {cart: shopifyCartToLegacyCart()});
  const pixel = 'GET /svc/search/v2/1p.jpg';
  // The shop is shared with the earlier purchases, whose requests it still holds, so the latest
  // one is examined.
  await vi.waitFor(() => expect(shop.requests(pixel).at(-1)?.query).toMatchObject({UnbxdKey: 'development-search-site'}));
});
