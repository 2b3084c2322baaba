/*
 * Tests what an address of the shop turns into, from the raw text to the action. Tables of
 * addresses run through getActionFromURL against a test shop that answers the queries for
 * redirects; further tests cover relative addresses, failing lookups, signed-in customers,
 * campaigns and plugins. The last two go through what registerShopLinks set up: the rules of web
 * views and the routes. Settings and cached queries are reset before each test, while the shop
 * configuration is set by the tests that need it.
 */
import {beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {handleRoute} from '#/corvana-core/routes/routes';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {webViewCanHandleCurrentUrl} from '#/corvana-screens/web-view/url-rules';
import {queryClient} from '#/platform/query';
import {heard, openTestShop} from '../cart-changes/testing';
import {shopConfig} from '../shop/shop-config';
import {registerShopLinks} from './register';
import {withShopAddresses} from './relative';
import {getActionFromURL} from './url-to-action';

const shop = await openTestShop();
const SITE = 'https://shop.example';
/**
 * With the site given as shopifyURL, its pages count as the shop's own, so their web views carry
 * no withoutBridge.
 */
const resolve = (path: string, isWebView = false) => getActionFromURL(`${SITE}${path}`, {shopifyURL: SITE, isWebView});

/**
 * Replaces the plugins' settings as a whole, so a switch set by one test is gone in the next.
 * Without activate_shopify_redirects the store would not be asked for redirects at all.
 */
const withSettings = (settings: AnyRecord = {}) =>
  appPluginStoreApi().setPlugins({
    shopify: {id: 'shopify', settings},
    'deep-linking': {id: 'deep-linking', settings: {activate_shopify_redirects: '1'}},
  });
const signIn = () => appStorageApi().setState({user: {id: 'gid://shopify/Customer/1', accessToken: 'a'}});

// Once is enough for the file: the web view rules and routes stay registered for the tests at its
// end.
beforeAll(registerShopLinks);
beforeEach(() => {
  withSettings();
  // Redirects are cached by path. An answer kept from an earlier case would hide a redirect that
  // is added later, or the failure that a test prepares.
  queryClient.clear();
});

const product = (productHandle: string, variant?: number) => ({
  action: 'OPEN_PRODUCT',
  params: {productHandle, ...(variant && {variantId: `gid://shopify/ProductVariant/${variant}`})},
});
const webView = (path: string) => ({action: 'OPEN_WEBVIEW', url: `${SITE}${path}`});
const collection = (collectionHandle: string, more = {}) => ({action: 'OPEN_COLLECTION', params: {collectionHandle, ...more}});
const reset = {action: 'OPEN_RESET_PASSWORD', params: {id: '7', token: 'a1-b2'}};
const variant = (id: number, quantity: number) => ({variantId: `gid://shopify/ProductVariant/${id}`, quantity});

// The order of the rules shows where one address holds another. In
// /discount/SAVE10?redirect=/products/tug-rope&utm_source=mail the product wins over the discount,
// and its handle ends at "&". In /pages/about?back=/account&from=/cart&a=b neither name counts,
// since "&" may follow /cart in a discount's link alone. /100% cannot be decoded and is read as it
// stands. In /r0?q=a%26b the query keeps its encoding through the redirect, because the address
// that is opened is built from the undecoded one.
test.each<[string, Action]>([
  ['', {action: 'NO_ACTION'}],
  ['/?utm_source=mail', {action: 'NO_ACTION'}],
  ['/collections/toys/products/tug-rope?variant=41#top', product('tug-rope', 41)],
  ['/products/tug-rope?utm_source=mail&variant=41', product('tug-rope', 41)],
  ['/products/tug-rope?variant=', product('tug-rope')],
  ['/discount/SAVE10?redirect=/products/tug-rope&utm_source=mail', product('tug-rope')],
  ['/discount/SAVE10?redirect=%2Fproducts%2Ftug-rope%3Fpage%3D2%26variant%3D41&utm_source=mail', product('tug-rope', 41)],
  ['/discount/SAVE10?redirect=/collections/toys/puppy&a=b', collection('toys', {filters: [{type: 'tag', value: 'puppy'}]})],
  ['/discount/SAVE10?redirect=/cart&a=b', {action: 'OPEN_CART', params: {}}],
  ['/discount/SAVE10?redirect=https://other.example/sale&a=b', {action: 'COPY_TO_CLIPBOARD', text: 'SAVE10'}],
  ['/account/login?next=/account/reset/7/a1-b2&a=b', reset],
  ['/pages/about?back=/account&from=/cart&a=b', webView('/pages/about?back=/account&from=/cart&a=b')],
  ['/products/?a=b', webView('/products/?a=b')],
  ['/collections/toys/puppy?page=2', collection('toys', {filters: [{type: 'tag', value: 'puppy'}]})],
  ['/collections/cartilage-chews', collection('cartilage-chews')],
  ['/cart/41:2,42', {action: 'OPEN_CART', params: {lineItemsToAdd: [variant(41, 2), variant(42, 1)]}}],
  ['/account/orders', {action: 'OPEN_LOGIN_PAGE'}],
  ['/pages/accounting', webView('/pages/accounting')],
  ['/account/reset/7/a1-b2?utm_source=mail', reset],
  ['/account/reset/7/a1-b2/', reset],
  ['/account/reset/7', {action: 'OPEN_LOGIN_PAGE'}],
  ['/account/activate/7/a1-b2?utm_source=mail', webView('/account/activate/7/a1-b2?utm_source=mail')],
  ['/discount/SAVE%2010?redirect=/x', {action: 'COPY_TO_CLIPBOARD', text: 'SAVE 10'}],
  ['/discount/', {action: 'GO_TO_HOME'}],
  ['/___corvana-developer___page', {action: 'OPEN_CORVANA_DEVELOPER_PAGE'}],
  ['/search?q=a%26b#results', webView('/search?q=a%26b#results')],
  ['/100%', webView('/100%')],
  ['/sale', collection('deals')],
  ['/welcome?utm_source=mail', {action: 'COPY_TO_CLIPBOARD', text: 'SAVE10'}],
  ['/r0?q=a%26b', webView('/r9?q=a%26b')],
  ['/loop-a', webView('/loop-a')],
  ['/products/tug-rope ', product('tug-rope')],
  ['/products/tug-rope%0A', product('tug-rope')],
  ['/products/tug-rope%20?utm_source=push', product('tug-rope')],
  ['/collections/toys \r\n', collection('toys')],
  ['/collections/toys/small%20dogs%C2%A0', collection('toys', {filters: [{type: 'tag', value: 'small dogs'}]})],
  ['/discount/SAVE10%20', {action: 'COPY_TO_CLIPBOARD', text: 'SAVE10'}],
  ['/pages/size-guide%C2%A0\n', webView('/pages/size-guide')],
])('"%s" leads to %j', async (path, action) => {
  // A partial match, as a product's action also carries loading flags, a surface and a referrer
  // that the table leaves out.
  expect(await resolve(path)).toMatchObject(action);
});

// The target's query goes first: /shop?a=1 becomes /pages/about?from=shop&a=1. A target with its
// own site replaces the shop's, and its web view then opens without the bridge. The last row makes
// the chain from /r0 one step too long: the tenth lookup still finds a target, the limit is
// reached, and the link is opened unredirected, though it ends at /r9 in the table above.
test.each([
  [{path: '/shop', target: '/pages/about?from=shop'}, '/shop?a=1', webView('/pages/about?from=shop&a=1')],
  [
    {path: '/vet', target: 'https://vet.example/book'},
    '/vet?a=1',
    {action: 'OPEN_WEBVIEW', url: 'https://vet.example/book?a=1', withoutBridge: true},
  ],
  [{path: '/r9', target: '/collections/toys'}, '/r0', webView('/r0')],
])('with the redirect %j, "%s" leads to %j', async (redirect, path, action) => {
  shop.context().world.redirects.push(redirect);
  expect(await resolve(path)).toEqual(action);
});

test.each([
  ['/pages/size-guide', {action: 'OPEN_WEBVIEW', url: 'https://velmora.example/pages/size-guide'}],
  [' /pages/size-guide', {action: 'OPEN_WEBVIEW', url: 'https://velmora.example/pages/size-guide'}],
  ['/collections/toys', collection('toys')],
  ['//shop.example/pages/a', {...webView('/pages/a')}],
])('in a text of the shop, "%s" leads to %j', async (address, action) => {
  // The slash at the end of the domain must not be doubled by the one that begins the path.
  shopConfig.set({shop: {primaryDomain: {url: 'https://velmora.example/'}}});
  expect(await getActionFromURL(address)).toMatchObject(action);
  shopConfig.set({});
});

test('a text that is a page of its own gets whole addresses; its own places stay', () => {
  shopConfig.set({shop: {primaryDomain: {url: 'https://velmora.example'}}});
  // Four kinds of address: one from the root gets the domain, one with two slashes only "https:",
  // while a fragment and a whole address stay. The "/a" between the tags is no attribute and stays
  // too.
  const text = `<a class="b" href="/pages/a">/a</a><a href='#top'></a><img src=//cdn.example/a.png><a href="https://a.example/b">`;
  expect(withShopAddresses(text)).toBe(
    `<a class="b" href="https://velmora.example/pages/a">/a</a><a href='#top'></a><img src=https://cdn.example/a.png><a href="https://a.example/b">`,
  );
  shopConfig.set({});
});

test('a link is followed as it is when the store cannot be asked for its redirects', async () => {
  // The table above has already asked for /sale, so this failure is met only because the cache was
  // cleared.
  shop.answer('RedirectUrls', {status: 500});
  expect(await resolve('/sale')).toEqual(webView('/sale'));
});

test('a customer needs no new password and no sign-in; a shop can leave account links to its site', async () => {
  signIn();
  expect(await resolve('/account/reset/7/a1-b2')).toMatchObject({action: 'NO_ACTION'});
  expect(await resolve('/account')).toMatchObject({action: 'OPEN_MY_ACCOUNT'});
  withSettings({disable_my_account_deeplink: '1'});
  // With the switch on, no rule answers /account: the app opens it as a web page, and a web view,
  // which gets nothing, goes on loading it.
  expect(await resolve('/account')).toEqual(webView('/account'));
  expect(await resolve('/account', true)).toBeUndefined();
});

test('the campaign of a link is reported, also of one that a plugin answers', async () => {
  const campaigns: unknown[] = [];
  onEvent('analytics-system-event', (name: string, params: unknown) => name === 'campaign_details' && campaigns.push(params));
  addFilter(
    'deeplink-url-custom-action',
    'test',
    async (_: unknown, {url}: {url: string}) => url.includes('own') && {action: 'OWN'},
  );
  expect(await resolve('/products/own?utm_source=mail&utm_term=&other=1')).toEqual({action: 'OWN'});
  // The report is not awaited by getActionFromURL, hence the wait. An empty utm_term is dropped,
  // and "other" is not among the campaign keys.
  await vi.waitFor(() => expect(campaigns).toEqual([{utm_source: 'mail'}]));
});

test.each<[string, Action | undefined]>([
  ['/collections/toys/products/tug-rope?variant=41#reviews', product('tug-rope', 41)],
  ['/collections/toys/puppy', {action: 'OPEN_COLLECTION', params: {collectionHandle: 'toys'}}],
  ['/account/login?return_url=a', {action: 'OPEN_LOGIN_PAGE'}],
  ['/pages/about', undefined],
])('a web view that is led to "%s" leaves it to %j', async (path, action) => {
  await shopConfig.loaded;
  shopConfig.set({shop: {primaryDomain: {url: SITE}}});
  const onAction = vi.fn(async (_action?: Action | null) => undefined);
  // True means that the app takes the address over, false that the web view keeps it.
  expect(webViewCanHandleCurrentUrl({url: `${SITE}${path}`}, onAction)).toBe(Boolean(action));
  // Arrays must agree in length here, so this also proves that the action is handed over once, or
  // not at all.
  expect(onAction.mock.calls.flat()).toMatchObject(action ? [action] : []);
});

test('a route hands the parts of its path to the page', async () => {
  await handleRoute('/shopify/account/reset/7/a1');
  await handleRoute('/shopify/products/tug-rope?a=b');
  // The routes call the parameter "handle", but the product page receives it as productHandle; the
  // query does not disturb the match.
  expect(heard.opened).toMatchObject([
    {pageId: 'ResetPassword', params: {id: '7', token: 'a1'}},
    {pageId: 'productDetail', params: {productHandle: 'tug-rope'}},
  ]);
});
