/*
 * Checks how ids, domains and the shop's details are read. Two tables work on plain values. The
 * other tests go through the registered data source and the shop's stored details, which are
 * shared by the whole module, so each test puts its own in place first.
 */
import {expect, test, vi} from 'vitest';
import {startShop} from '#/../local-shop/shop';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {dataSourceConfig} from '#/corvana-core/registry/data-sources';
import {toBase64} from '#/platform/values';
import {registerShopifyDataSource} from '../data-source/register';
import {extractDomainFromUrl, getMyShopifyDomainName} from './domains';
import {shopifyIdHelper} from './ids';
import {getStoreDomain, init, shopConfig, useStoreDetails} from './shop-config';

const variant = 'gid://shopify/ProductVariant/42';

// The key stays in the whole id and is cut from the short one. The token "a/b" holds a slash
// itself: whatever stands behind the last slash would be "b", not 7. "12345678" can be read as
// Base64 but yields no id, so it comes back unchanged.
test.each([
  [variant, variant, '42'],
  [toBase64(variant), variant, '42'],
  ['gid://shopify/Cart/ab12?key=cd34', 'gid://shopify/Cart/ab12?key=cd34', 'ab12'],
  ['gid://shopify/MailingAddress/7?token=a/b', 'gid://shopify/MailingAddress/7?token=a/b', '7'],
  [undefined, undefined, undefined],
  ['no id', 'no id', 'no id'],
  ['12345678', '12345678', '12345678'],
])('%s is %s, in short %s', (id, whole, short) => {
  expect(shopifyIdHelper(id)).toBe(whole);
  expect(shopifyIdHelper(id, true)).toBe(short);
});

test.each([
  ['https://velmora.example/pages/about?a=b//', 'velmora.example'],
  [' http://localhost:4010/ ', 'localhost:4010'],
  ['', ''],
  [undefined, undefined],
])('the domain of %j is %j', (url, domain) => {
  expect(extractDomainFromUrl(url)).toBe(domain);
});

test.each([
  ['https://velmora.myshopify.com', 'velmora', 'velmora.myshopify.com'],
  ['https://shop.velmora.example', null, 'shop.velmora.example'],
  ['http://velmora.myshopify.com', null, 'velmora.myshopify.com'],
])('a store at %s has the sub-domain %s', (baseUrl, shopDomain, domain) => {
  dataSourceConfig.registerDataSource('shopify', {config: {baseUrl}});
  shopConfig.set({shop: {id: 'gid://shopify/Shop/1', primaryDomain: {url: 'https://velmora.example'}}});
  // It can be called outside a view, as it reads the stored details directly and uses no hook of
  // React.
  expect(useStoreDetails()).toEqual({storeId: 'gid://shopify/Shop/1', storeUrl: 'https://velmora.example', shopDomain});
  expect([getMyShopifyDomainName(), getStoreDomain()]).toEqual([domain, 'https://velmora.example']);
});

test('an answer of only errors leaves what is known of the shop', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const shop = await startShop();
  appConfig.set({datasources: {shopify: {source: 'shopify', config: {baseUrl: shop.address, accessToken: 'app-token'}}}});
  registerShopifyDataSource();
  await init();
  // No shop in the answer means that nothing is stored, so the money format of the first load
  // stays.
  shop.answer('shopDetails', {body: {data: null, errors: [{message: 'Throttled'}]}});
  await init();
  // The second one asks once more.
  expect(shop.requests('shopDetails')).toHaveLength(3);
  expect(shopConfig.get()?.shop?.moneyFormat).toContain('amount');
  await shop.close();
});
