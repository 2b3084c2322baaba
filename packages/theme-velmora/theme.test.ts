/*
 * Activates the whole theme once against a local test shop and checks its effects from outside:
 * tests send values through `applyFilters` or emit an event, then look at the result, the shop's
 * requests or what was heard. Pages, page tracking, reorders, cart links, stock, fees and the
 * cart's address cards are covered this way, while the address rules and the store's product
 * answer are asked directly. The theme, the shop and the `settings` object are shared by all
 * tests.
 */
import {beforeEach, describe, expect, onTestFinished, test, vi} from 'vitest';
import {configuration} from '#/../local-shop/project/served';
import {localSettings} from '#/../settings/local';
import {faultsOf} from '#/commerce/addresses/rules.later';
import {heard, letTimeBeSkipped, openTestShop, quietMoment} from '#/commerce/cart-changes/testing';
import {askShop} from '#/commerce/data-source/ask';
import {registerPages} from '#/commerce/pages/register';
import {emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {activateTheme} from '#/corvana-core/plugins/themes';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord, InAppPageDefinition} from '#/corvana-core/types';
import {setBrowserOs} from '#/platform/device';
import {edited, idsOf} from '#/plugins/testing';
import {askForReorders} from './buy-again/use-reorder';
import {pageGroups, themePages} from './pages/table';
import {FREE_DELIVERY_FROM} from './settings/promises';
import {registerVelmoraTheme} from './theme';

const shop = await openTestShop();
adoptBuildConfig(localSettings(shop.address));
const settings: AnyRecord = {};
// The configured values are written into the same object, because the theme was handed this very
// one at its activation and a new object would not reach it. Keys that a test adds beyond the
// configured ones are not removed.
beforeEach(() => void Object.assign(settings, configuration.theme.settings));
// Pages and theme must be registered first, since the activation finds the theme by its name.
registerPages();
registerVelmoraTheme();
await activateTheme('theme-velmora', settings);

const names = ({blocks}: InAppPageDefinition) => blocks?.map(({name}) => name);

describe('pages', () => {
  test('no two groups hold a page of the same id', () => {
    // In one table, a second page of the same id would replace the first unnoticed. The count is
    // fixed, so adding or removing a page means changing the 48 as well.
    const ids = pageGroups.flatMap((group) => Object.keys(group()));
    expect([ids.length, new Set(ids).size]).toEqual([48, 48]);
  });

  test('the home page gets its footer and the pincode strip above its own blocks, once', () => {
    // The page brings a block and a footer of its own, to show that the theme puts its blocks
    // before them and drops neither.
    const home = edited('home', {blocks: [{name: 'own'}], stickyFooter: {blocks: [{name: 'own', clientId: 'own'}]}});
    expect(names(home)).toEqual(['theme-velmora/enter-pincode-block', 'own']);
    expect(idsOf(home.stickyFooter)).toEqual([
      'view-cart',
      'one-rupee-store',
      'reward-modal',
      'order-tile-component',
      'game-floating-button',
      'own',
    ]);
  });

  test('a product gets the way to the cart, a bare page of the vet the strip, and other pages nothing', () => {
    expect(names(edited('productDetail', themePages().productDetail!).stickyFooter!)).toEqual([
      'theme-velmora/view-cart',
      'theme-velmora/one-rupee-store',
      'corvana/shopify-product-pbp-buttons',
    ]);
    // A page without any blocks gets a list made for it here, whereas `help` must come back
    // unchanged.
    expect(names(edited('consultavet', {}))).toEqual(['theme-velmora/enter-pincode-block']);
    expect(edited('help', {})).toEqual({});
  });

  test('only the product list goes without the data source of the store', () => {
    expect(edited('productList', themePages().productList!).dataSource).toBeUndefined();
    expect(edited('productDetail', themePages().productDetail!).dataSource).toBeDefined();
  });

  test('every visit of a titled page is reported, and of pages in quick succession the last; one that is only read again is not', async () => {
    letTimeBeSkipped();
    // The pages of one visit follow each other with no time between them; only then do the 500 ms
    // pass after which the last one is reported.
    const visit = async (...pages: [string, InAppPageDefinition][]) => {
      for (const [pageId, page] of pages) applyFilters('inapp-page-data-response', page, {pageId});
      await vi.advanceTimersByTimeAsync(500);
      await quietMoment();
    };
    await visit(['help', {title: 'Help'}], ['Orders', {title: 'My Orders'}]);
    // The same page as before, but a new visit, so it is reported a second time.
    await visit(['Orders', {title: 'My Orders'}]);
    // The last page of this visit has no title, so the visit yields no report at all, although the
    // two before it have one.
    await visit(['home', {title: 'Home'}], ['all', {title: 'All Page'}], ['bare', {}]);
    // An empty title is treated differently from a missing one: it is reported as 'Unknown Page'.
    await visit(['blank', {title: ''}]);
    applyFilters('inapp-page-data-response', {title: 'Help'}, {pageId: 'help', isRenewal: true});
    // A visit without pages only lets time pass, so that a report wrongly caused by the renewal
    // would show up before the check.
    await visit();
    const orders = {title: 'My Orders', page_id: 'Orders'};
    expect(heard.tracked.map(({params}) => params)).toEqual([orders, orders, {title: 'Unknown Page', page_id: 'blank'}]);
  });
});

test('what a customer can buy again is asked for anew after each order', async () => {
  appStorageApi().setState({user: {id: 'gid://shopify/Customer/3002'}});
  const asked = () => shop.requests('GET /svc/backend/order/get-reorder-products-v2').length;
  // The second call must be served from the first one's answer, so one request is expected for two
  // calls.
  for (let times = 0; times < 2; times++) await askForReorders();
  expect(asked()).toBe(1);
  letTimeBeSkipped();
  emitEvent('orderComplete', {});
  // Lets whatever the finished order sets off run its course, so the count below covers both that
  // and the next call.
  await vi.advanceTimersByTimeAsync(3000);
  await askForReorders();
  expect(asked()).toBe(2);
});

test('a cart link is claimed once a minute, and another token at once', async () => {
  const claim = (url: string) =>
    applyFilters('deeplink-url-handle', 'as it was' as unknown, {url: `https://velmora.example/${url}`});
  const links = [
    'products/a',
    'cart?from=mail',
    'cart?token=a?b',
    'cart?token=a=1&from=mail',
    'cart?token=a=1',
    'cart?x&token=b',
  ];
  // The product link is left as it was. The cart links give false without a token, with a token
  // holding a question mark, and when `a=1` comes again within the minute. The token `a=1` keeps
  // its equals sign, and `b` is found behind another parameter.
  expect(links.map(claim)).toEqual(['as it was', false, false, true, false, true]);

  // Puts the claim of `b` 61 seconds into the past, just beyond the minute, so the same token may
  // be claimed again.
  appStorageApi().setState({checkoutTokenFetched: 'b', checkoutTokenListTime: new Date(Date.now() - 61_000).toISOString()});
  expect(claim('cart?token=b')).toBe(true);
  expect(appStorageApi().getState().checkoutTokenFetched).toBeNull();
  await quietMoment();
  // One loader page for each claim that gave true: `a=1`, `b`, and `b` once more after the minute.
  expect(heard.opened.map(({pageId, params}) => [pageId, params?.pageData])).toEqual(
    ['a=1', 'b', 'b'].map((checkoutToken) => ['CartLoader', {checkoutToken}]),
  );
});

test('a checkout is shown with what is in stock, and with one of each gift', () => {
  // A `quantityAvailable` of null stands for a stock that is not known, and the attribute key
  // `freeGiftApp` marks a gift.
  const line = (quantity: number, quantityAvailable: number | null, key = 'note') => ({
    node: {quantity, variant: {quantityAvailable}, customAttributes: [{key}]},
  });
  const cart = {lineItems: {edges: [line(3, 2), line(1, 0), line(4, null), line(2, 9, 'freeGiftApp')]}};
  const changes = {};
  // The filter hands back the very object it was given and makes its changes in the cart itself,
  // which is why the cart is checked next.
  expect(applyFilters('cart-response-validate', changes, {cart})).toBe(changes);
  // Of 3 wanted with 2 in stock, 2 stay and 1 is noted as missing. The line with no stock moves to
  // `outOfStockItems`, the 4 of unknown stock stay, and the gift falls from 2 to 1 although 9 are
  // there.
  expect(cart).toMatchObject({
    lineItems: {
      edges: [{quantity: 2, variant: {isQuantityReduced: true, isQuantityCount: 1}}, {quantity: 4}, {quantity: 1}].map(
        (node) => ({node}),
      ),
    },
    outOfStockItems: [line(1, 0).node],
  });
});

// A fee of '0' is a real setting and must not be taken for a missing one; only the empty and the
// unreadable text fall back to 50 and the default minimum.
test.each([
  ['49', '600', 49, 600],
  ['0', '599.5', 0, 599.5],
  ['', 'abc', 50, FREE_DELIVERY_FROM.withoutSetting],
])('a fee of "%s" below "%s" is %d below %d', (shipping_fee, min_order_amount, shippingFee, minOrderAmount) => {
  Object.assign(settings, {shipping_fee, min_order_amount});
  expect(applyFilters('cart-shipping-fee-config', {})).toEqual({shippingFee, minOrderAmount});
});

// The map card needs both the setting, as text or number, and the phone; on the web the form stays
// even with '1'. Exactly one of the two cards shows in each case.
test.each([
  ['1', 'android', [false, true]],
  ['0', 'android', [true, false]],
  ['1', 'web', [true, false]],
  [1, 'android', [false, true]],
  [undefined, 'android', [true, false]],
] as const)('with the new address flow at %s on %s, the cart shows [form, map] card: %j', (useNewAddressFlow, os, shown) => {
  Object.assign(settings, {useNewAddressFlow});
  setBrowserOs(os);
  // Runs even when the test fails, so later tests do not inherit the Android setting.
  onTestFinished(() => setBrowserOs('web'));
  const helpers = applyFilters<Record<string, () => boolean>>('parse-helper-functions', {});
  expect([helpers.shouldShowCartAddressSummary!(), helpers.shouldShowCartAddressSummaryV2!()]).toEqual(shown);
});

describe('an address', () => {
  // Has no phone on purpose: each test adds one, or expects the fault for its absence.
  const good = {
    email: 'a@b.in',
    address1: '1',
    city: 'c',
    country: 'IN',
    firstName: 'A',
    lastName: 'R',
    province: 'KA',
    zip: '560001',
  };
  const [wrongPhone, wrongPincode] = ['Please enter a valid Phone Number', 'Please enter a valid Pincode'];

  // Ten digits must remain once spaces, dashes and a leading +91, 91 or 0 are gone. 9123456789
  // passes because its 91 belongs to the ten digits, while 0987654321 has ten digits only with its
  // zero and fails.
  test.each([
    ['+91 98765-43210', true],
    ['919876543210', true],
    ['09876543210', true],
    ['9123456789', true],
    ['0987654321', false],
    ['+91987654321', false],
    ['987654321', false],
    [undefined, false],
  ])('with the phone %s passes: %s', (phone, passes) => {
    expect(faultsOf({...good, phone})).toEqual(passes ? [] : [wrongPhone]);
  });

  test.each(['56000', '5600011', undefined])('with the pincode %s and no phone has both faults', (zip) => {
    // Sorted, so the test does not depend on the order in which the rules find the faults.
    expect(faultsOf({...good, zip}).sort()).toEqual([wrongPhone, wrongPincode]);
  });
});

test('the store gives products with their classification and their weights', async () => {
  const answer = JSON.stringify(await askShop('product', {productHandle: 'brisko-chicken'}));
  // The `\w` after the opening quote demands a value that is not empty; the key alone would not
  // do.
  expect(answer).toMatch(/"custom_pet_type":{"value":"\w/);
  expect(answer).toMatch(/"global_country_of_origin":{"value":"\w/);
  expect(answer).toMatch(/"weight":\d.*"weightUnit":"\w/);
});
