/*
 * Methods of the data source are called as pages call them, against a local shop that records what
 * it was asked. `run` writes the shop's address into the configuration, lets the app find and call
 * the method, and hands back its answer. The shop and the version are shared, so both are put back
 * before each test.
 */
import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {type Shop, startShop} from '#/../local-shop/shop';
import {analytics} from '#/corvana-core/analytics/analytics';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appSettings} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getShopifyConfig} from '../shop/domains';
import {registerShopifyDataSource} from './register';

/**
 * The filter reads this variable whenever a source is made, so a test can switch versions by
 * setting it before `run`.
 */
let version = '2025-01';
addFilter('corvana-shopify-api-version', 'test', () => version);

let shop: Shop;
beforeAll(async () => {
  registerShopifyDataSource();
  shop = await startShop();
});
beforeEach(() => {
  shop.reset();
  version = '2025-01';
});
afterAll(() => shop.close());

const query = 'query Name($handle: String) {product(handle: $handle) {title}}';
const variables = {handle: 'plush-duck'};

/** As pages ask: through the configuration of the shop. */
async function run(methodName: string, params?: unknown) {
  const config = {baseUrl: shop.address, accessToken: 'app-token'};
  appConfig.set({datasources: {shopify: {source: 'shopifyDataSource', config}}});
  const [answer] = await runDataSource({dataSource: {source: 'shopify', attributes: {}}}, {methodName, params});
  // The very same object is expected, not an equal one: making the source is what stores it.
  expect(getShopifyConfig()).toBe(config);
  // biome-ignore lint/suspicious/noExplicitAny: each test knows what it asked for
  return answer as any;
}

test("a page's own query is sent as it is, in the shopper's language, with the app's token", async () => {
  appStorageApi().setState({language: 'ar'});
  expect((await run('gqlQuery', {query, variables})).data).toEqual({data: {product: {title: expect.any(String)}}});
  const [request] = shop.requests('Name');
  expect(request).toMatchObject({
    body: {query, variables},
    headers: {'accept-language': 'ar', 'x-shopify-storefront-access-token': 'app-token'},
  });
  // The language lives in the app's storage, which `beforeEach` leaves alone; the menu test below
  // expects `en`.
  appStorageApi().setState({language: null});
});

test('errors of the query stand in the answer; a failed request rejects', async () => {
  // A mistake in the query still comes with a good status, so the promise resolves and the caller
  // has to look at `errors`.
  expect((await run('gqlQuery', {query: '{nothing}'})).data.errors).toHaveLength(1);
  shop.answer('Name', {status: 500});
  await expect(run('gqlQuery', {query, variables})).rejects.toMatchObject({status: 500});
});

test('packages see each answer, and hear of an outdated interface without the values that were sent', async () => {
  const report = vi.spyOn(analytics, 'trackSystemEvents').mockReturnValue();
  addFilter('shopify-response-data', 'test', async (response) => ({...response, seen: true}));
  // At this version the local shop's answer bears the header that marks an interface as outdated,
  // which sets off the reports.
  version = '2024-10';
  expect(await run('gqlQuery', {query, variables})).toMatchObject({status: 200, seen: true});
  expect(shop.requests('Name')[0]!.path).toBe('/api/2024-10/graphql.json');
  // Only the text of the query is reported. The handle `plush-duck` was sent as a variable, so it
  // must not appear here.
  expect(report.mock.calls).toEqual([['shopify_api_deprecated'], ['shopify_api_deprecated_with_query', {query: {query}}]]);
  report.mockRestore();
});

test('the menu comes from the project, the guest address from the device', async () => {
  // The menu does not come from the store's address, so the project's own has to point to the
  // local shop too.
  appSettings.setOption('projectApiBaseUrl', shop.settings.projectApiBaseUrl);
  expect((await run('getNavigationMenu')).data).toBeTruthy();
  expect(shop.requests('GET *').at(-1)).toMatchObject({path: expect.stringMatching(/\/v1\/menu$/), query: {language: 'en'}});
  expect(await run('getLocalAddress')).toEqual({node: undefined});
});
