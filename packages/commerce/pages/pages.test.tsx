/*
 * Drives the built-in pages as a shopper would, against a local shop that can hold, fail or count
 * requests. The shop and all registrations are set up once; before each test the shop is reset,
 * and the shopper, the settings and the recorded events are cleared. Most tests go through
 * `follow`, which opens a neutral page and carries out an action from there, and then look at the
 * screen. The later ones call `completePage`, `parse` or a filter directly, without drawing a
 * page. Filters and plugin settings that a test adds are not taken away here, so they must not
 * disturb the tests after it.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {type Shop, startShop} from '#/../local-shop/shop';
import {giveResetToken} from '#/../local-shop/storefront/tokens';
import {analytics} from '#/corvana-core/analytics/analytics';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter, applyFilters} from '#/corvana-core/hooks/hooks';
import {inAppPageById} from '#/corvana-core/pages/lookup';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {dataSourceConfig} from '#/corvana-core/registry/data-sources';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {parse} from '#/corvana-core/templates/parse';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {registerCoreBlocks} from '#/corvana-screens/core-blocks/register';
import {setLayoutBlocksView} from '#/corvana-screens/layout/layout';
import {registerDataSources} from '#/corvana-screens/local-data/register';
import {openShop, registerPage, settle} from '#/corvana-screens/page/test-shop';
import {registerKitBlocks} from '#/uikit/register';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCart} from '../cart/stored-cart';
import {adding, forgetShopper, leadAppTo, variantId} from '../cart/testing';
import {setSettings} from '../checkout/testing';
import {registerCommerce} from '../register';
import {init, shopConfig} from '../shop/shop-config';
import {completePage} from './complete-page';
import {allPages} from './table';

let shop: Shop;
const notFound: unknown[] = [];

// The console is silenced but still recorded, and the test of the reset token reads those records.
// Its spies therefore have to last for the whole run.
beforeAll(async () => {
  shop = await startShop();
  leadAppTo(shop);
  dataSourceConfig.registerDataSource('savedProducts', {source: 'LocalStorage', config: {key: 'saved'}});
  registerDataSources();
  registerCoreBlocks();
  registerCommerce();
  registerKitBlocks();
  setLayoutBlocksView(BlocksView);
  syncBlockStore();
  registerPage('start', 'Start');
  onEvent('analytics-system-event', (name: string, params: unknown) => name === 'product_not_found' && notFound.push(params));
  for (const method of ['error', 'log'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await init();
});
afterAll(() => shop.close());
beforeEach(() => {
  shop.reset();
  forgetShopper();
  setSettings({});
  // Emptied in place, because the listener added in `beforeAll` keeps pushing into this same
  // array.
  notFound.length = 0;
});

/**
 * The start page is open first, so the action leads from one page to another as a tap would,
 * rather than opening the app on its target.
 */
async function follow(action: Action) {
  await openShop({pageId: 'start'});
  await act(() => handleAction(action));
  await settle();
}
const product = (productHandle: string, more = {}) => ({action: 'OPEN_PRODUCT', params: {productHandle, ...more}});

/** Every text that is ever on the screen from now on, also for a moment. */
function watchScreen() {
  let seen = '';
  // Only added nodes are seen. A text that changes inside a node already on the screen does not
  // count, since `characterData` is not observed.
  const watch = new MutationObserver((changes) => {
    for (const {addedNodes} of changes) for (const node of addedNodes) seen += node.textContent;
  });
  watch.observe(document.body, {childList: true, subtree: true});
  return () => {
    // Records not yet delivered are dropped on disconnecting, so call this after something has
    // been awaited.
    watch.disconnect();
    return seen;
  };
}

test.each([true, false])(
  'a product that is on its way is neither missing nor lost (skeleton: %s)',
  async (showLoadingTillData) => {
    // Held before the page opens, so that the page must pass through its waiting state. There
    // `blockData` has no `node` yet, which is just what the error variant looks for.
    const release = shop.hold('product');
    const seen = watchScreen();
    await follow(product('tug-rope', {showLoadingTillData}));
    release();
    expect(await screen.findByText('Quantity')).toBeTruthy();
    expect(seen()).not.toMatch(/Not Found|went wrong/);
    // One request in both cases: leaving the skeleton out must not make the page read the product
    // twice.
    expect(shop.requests('product')).toHaveLength(1);
  },
);

// The two cases differ in `node`: a failed request leaves it undefined and leads to the error
// variant, while an answer without the product makes it null and leads to `ProductNotFound`.
test('only the store says that there is no such product; a lost request is an error', async () => {
  shop.answer('product', {status: 500}, 2);
  await follow(product('tug-rope'));
  expect(await screen.findByText('Something went wrong')).toBeTruthy();
  expect(notFound).toEqual([]);
  // Takes the failing answers away, so that the retry can succeed.
  shop.reset();
  fireEvent.click(screen.getByText('RETRY'));
  expect(await screen.findByText('Quantity')).toBeTruthy();
  await act(() => handleAction(product('gone', {token: 'a1'})));
  expect(await screen.findByText('Product Not Found')).toBeTruthy();
  // The event carries the action that led to the page, and the token among its params must arrive
  // masked.
  await vi.waitFor(() => expect(notFound).toMatchObject([{pageId: 'productDetail', action: {params: {token: '***'}}}]));
});

test('an unknown collection says so, and a search asks for none', async () => {
  // The search text looks like a template. It has to reach the shop as typed and not as 2. With
  // neither handle nor id, `validCollectionParamsFn` returns false, so no collection may be
  // requested.
  await follow({action: 'LIST_PRODUCT', params: {search: '{{1+1}}'}});
  await vi.waitFor(() => expect(JSON.stringify(shop.requests().map(({variables}) => variables))).toContain('{{1+1}}'));
  expect([shop.requests('collection'), screen.queryByText('Collection Not Found')]).toEqual([[], null]);
  await act(() => handleAction({action: 'OPEN_COLLECTION', params: {handle: 'gone'}}));
  expect(await screen.findByText('Collection Not Found')).toBeTruthy();
});

test('with a coupon, the bar of the cart strikes the higher amount, and the notice tells the saving', async () => {
  await manageShopifyCartMutation({...adding(variantId(shop, 'tug-rope'), 3), applyDiscountCode: 'FLAT50'});
  const {subtotalAmount, totalAmount} = getCart()!.estimatedCost!;
  // Makes sure that the coupon took effect, as the bar strikes nothing when both amounts are
  // equal.
  expect(Number(subtotalAmount!.amount) - Number(totalAmount!.amount)).toBe(50);
  await follow({action: 'OPEN_CART'});
  const toPay = await screen.findByTestId('checkout-button-total-amount');
  // The two amounts stand side by side, the one to pay first and rounded to whole rupees. `Number`
  // drops closing zeros, so 100.0 is expected as 100.
  expect(toPay.parentElement!.textContent).toBe(`₹${Math.round(Number(totalAmount!.amount))}₹${Number(subtotalAmount!.amount)}`);
  expect(screen.getByText(/You saved/)).toBeTruthy();
});

test('a cart that is open as the shop tells how it writes prices shows them all so', async () => {
  await manageShopifyCartMutation({...adding(variantId(shop, 'tug-rope'), 3), applyDiscountCode: 'FLAT50'});
  const known = shopConfig.get();
  // Without the shop's configuration, amounts fall back to the currency code, as in "INR 100".
  shopConfig.set({});
  await follow({action: 'OPEN_CART'});
  const amounts = (await screen.findByTestId('checkout-button-total-amount')).parentElement!;
  expect(amounts.textContent).toMatch(/^INR [\d.]+INR [\d.]+$/);
  act(() => shopConfig.set(known));
  // `amounts` is still the element found before, so this shows that the open page redraws its
  // prices without being opened again.
  expect(amounts.textContent).toMatch(/^₹[\d.]+₹[\d.]+$/);
});

// Covers both directions: a cart that goes away under an open page, and a new one whose reading
// fails when the shopper comes back to that page.
test('an order empties the open page of its cart, and the next cart is never called empty', async () => {
  await manageShopifyCartMutation(adding(variantId(shop, 'tug-rope'), 1));
  await follow({action: 'OPEN_CART'});
  await screen.findByText('Tug Rope');
  await act(() => handleAction({action: 'SET_ORDER_COMPLETE'}));
  expect(await screen.findByText('Your Cart is Empty')).toBeTruthy();
  expect(screen.queryByText('Tug Rope')).toBeNull();

  await act(() => handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'start'}));
  await act(() => manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed'), 1)));
  // From here on the page cannot read the new cart. The stored cart has an id, and a cart with an
  // id counts as empty only if an answer lists no lines, so the notice must stay away.
  shop.answer('CurrentCart', {status: 500}, 5);
  await act(() => handleAction({action: 'GO_BACK'}));
  expect(await screen.findByText(/^Cedar/)).toBeTruthy();
  expect(screen.queryByText('Your Cart is Empty')).toBeNull();
});

// Each row gives the request to fail, an action to retry, an action for something that does not
// exist, and the words expected then. The order uses one id for both: its first reading fails, and
// the retry already learns that there is no such order.
test.each<[string, Action, Action, string]>([
  [
    'page',
    {action: 'OPEN_PAGE', params: {id: 'gid://shopify/Page/6001'}},
    {action: 'OPEN_PAGE', params: {id: 'gid://shopify/Page/1'}},
    'Page Not Found',
  ],
  [
    'orderById',
    {action: 'OPEN_ORDER_BY_ID', params: {orderId: 'gid://shopify/Order/1'}},
    {action: 'OPEN_ORDER_BY_ID', params: {orderId: 'gid://shopify/Order/1'}},
    'Order Not Found',
  ],
])(
  'a %s that could not be read is asked for again, and one that does not exist says so',
  async (operation, known, gone, words) => {
    shop.answer(operation, {status: 500}, 2);
    await follow(known);
    fireEvent.click(await screen.findByText('RETRY'));
    // Checks just that the error goes, because the retry ends in a text for the page and in "Order
    // Not Found" for the order.
    await vi.waitFor(() => expect(screen.queryByText('Something went wrong')).toBeNull());
    await act(() => handleAction(gone));
    // Several matches are allowed, since the order's words may already be on the screen from the
    // retry.
    expect((await screen.findAllByText(words)).length).toBeGreaterThan(0);
  },
);

test("a page of the store is shown as its owner wrote it; one without a text, from the shop's site", async () => {
  // A text in double braces would become 2 if the page's body were parsed as a template. The frame
  // must hold it unchanged.
  shop.context().world.pages[0]!.body = '<p>{{1+1}}</p>';
  await follow({action: 'OPEN_PAGE', params: {id: 'gid://shopify/Page/6001'}});
  await vi.waitFor(() => expect(document.querySelector('iframe')?.srcdoc).toContain('<p>{{1+1}}</p>'));

  const blockData = {data: {data: {page: {body: '', onlineStoreUrl: 'https://shop.example/pages/a'}}}};
  // Parses the templates of the page's blocks without drawing them. With an empty `body` the first
  // block shows the address on the shop's site, with a parameter added, and the second is hidden.
  const shown = allPages.pageDetail!.blocks!.map(({attributes}) => parse({template: attributes, data: {blockData}}));
  expect(shown).toMatchObject([
    {__display: true, source: {uri: 'https://shop.example/pages/a?from_mobile_app=1'}},
    {__display: false},
  ]);
});

test.each(['UserProfileUpdate', 'UserPasswordUpdate', 'Register'])(
  'the form of the page "%s" scrolls, and so out from behind a keyboard',
  async (pageId) => {
    await follow({action: 'OPEN_INAPP_PAGE', pageId});
    // Climbs from the field through its parents until one scrolls; running out of parents means
    // false.
    const scrolls = (element: Element | null): boolean =>
      Boolean(element && (getComputedStyle(element).overflowY === 'auto' || scrolls(element.parentElement)));
    // Waits for the form first, since the check below would pass on a page without fields.
    await vi.waitFor(() => expect(document.querySelectorAll('input').length).toBeGreaterThan(1));
    expect([...document.querySelectorAll('input')].filter((field) => !scrolls(field))).toEqual([]);
  },
);

// Follows the whole way from link to signed-in customer, and then searches everything that was
// reported or logged for the token.
test('the link of a mail leads to a new password and signs in, and its token is told to nobody', async () => {
  const customer = shop.context().world.customers[0]!;
  const token = giveResetToken(shop.context(), customer);
  // These spies only record; the real functions still run.
  const reports = (['track', 'trackSystemEvents', 'page'] as const).map((name) => vi.spyOn(analytics, name));
  await follow({
    action: 'HANDLE_DEEPLINK_URL',
    params: {url: `${shop.address}/account/reset/${customer.id}/${token}?utm_source=mail`},
  });
  const submit = await screen.findByText('Reset password');
  // Every field gets the same value, so that a password and its repetition agree.
  for (const field of document.querySelectorAll('input')) fireEvent.change(field, {target: {value: 'new-collar'}});
  await settle();
  fireEvent.click(submit);
  await vi.waitFor(() => expect(getUser()?.email).toBe(customer.email));
  const told = JSON.stringify([...reports, vi.mocked(console.log), vi.mocked(console.error)].map(({mock}) => mock.calls));
  // Proves that the link was reported at all. Without this, the next check would also pass if
  // nothing had been recorded.
  expect(told).toContain('utm_source');
  expect(told).not.toContain(token);
});

test('the return key leads through the fields of an address', async () => {
  await follow({action: 'OPEN_SHIPPING_ADDRESS_CREATE'});
  fireEvent.keyDown(await screen.findByLabelText('Last name'), {key: 'Enter'});
  expect(document.activeElement).toBe(screen.getByLabelText('Address'));
});

test('a tapped language is the chosen one', async () => {
  await follow({action: 'OPEN_LANGUAGES_PAGE'});
  fireEvent.click(await screen.findByText('English'));
  await vi.waitFor(() => expect(appStorageApi().getState().language).toBe('en'));
});

// 74.5 instead of 100 saves 25.5, and 25.5 percent is shown as 26. An earlier price that is lower
// than the present one, or absent, is no sale and leaves the texts about it empty.
test.each([
  [
    {price: '74.5', before: '100.0'},
    {salePercentage: '26 % Off', onSale: 'true', regularPrice: '₹100', saved_amount: '₹25.5'},
  ],
  [
    {price: '900.0', before: '80.0'},
    {salePercentage: '', onSale: 'false', regularPrice: '', regular_price_value: ''},
  ],
  [{price: '75.0'}, {salePercentage: '', onSale: 'false', salePrice: '₹75'}],
])('the quick-add page shows %j as %j', ({price, before}: {price: string; before?: string}, shown) => {
  const money = (amount: string) => ({amount, currencyCode: 'INR'});
  const pageState = {variant: {node: {price: money(price), compareAtPrice: before ? money(before) : null}}};
  const blockItem = {node: {priceRange: {maxVariantPrice: money(price)}}};
  // Reads the attributes of the page's second block directly, so the position of that block
  // matters here.
  expect(parse({template: allPages.QuickAddProductDetail!.blocks![1]!.attributes, data: {pageState, blockItem}})).toMatchObject(
    shown,
  );
});

// The list `[{}, {}]` checks the number of page types and not what they say.
test('a page gains the defaults that it lacks, as its own copy; a theme can refuse the data source', async () => {
  const own = {source: 'variables'};
  expect(completePage({dataSource: own}, {pageId: 'productDetail'})).toMatchObject({dataSource: own, pageTypes: [{}, {}]});
  // `cart` and `cartPageCheckout` share one defaults object. Emptying the list of one page in
  // place must not reach the other, which still gains two types.
  (await inAppPageById('cartPageCheckout'))!.pageTypes!.length = 0;
  expect(completePage({dataSource: {}}, {pageId: 'cart'})).toMatchObject({dataSource: {source: 'shopify'}, pageTypes: [{}, {}]});
  addFilter('corvana-default-page-datasource', 'test', (_: boolean, {pageId}: AnyRecord) => pageId !== 'thankYou');
  // The defaults of `thankYou` hold nothing but a data source, so a refusal leaves the page empty.
  expect(completePage({}, {pageId: 'thankYou'})).toEqual({});
});

// The top bar's handler is already among the blocks and is not added again. The header icon's
// setting is absent, so the tabs' handler is the only one in the footer.
test('the handlers of the bars are added once, and hide the tabs over a picture', () => {
  const settings = {enable_bottom_bar_handler: true, enable_top_bar_handler: true};
  appPluginStoreApi().setPlugins({'app-settings': {id: 'app-settings', settings}});
  const page = completePage({blocks: [{name: 'corvana/top-bar-handler'}]}, {pageId: 'ZoomableImage'});
  expect(page.stickyFooter?.blocks).toEqual([
    {name: 'corvana/bottom-tabs-handler', attributes: {source: 'default', isVisible: false}},
  ]);
});

test('option groups begin with what can be bought, and a single value is no choice', () => {
  const variant = (value: string, availableForSale: boolean) => ({
    node: {availableForSale, selectedOptions: [{name: 'Size', value}]},
  });
  const node = {options: [{name: 'Size', values: ['S', 'M']}], variants: {edges: [variant('S', false), variant('M', true)]}};
  // The filter's name is a key, spelt just so.
  const groups = (key: string, given: unknown) => applyFilters(`response-tranform-shopify-detail-${key}`, given);
  // The first form sees the options alone and takes the first value, S. The second also sees the
  // variants, where S is sold out, and so begins with M.
  expect(groups('variations', node.options)).toMatchObject([{key: 'Size', defaultValue: 'S'}]);
  expect(groups('variations-v2', {node})).toMatchObject([{defaultValue: 'M'}]);
  expect(groups('variations', [{name: 'Title', values: ['Default Title']}])).toEqual([]);
});
