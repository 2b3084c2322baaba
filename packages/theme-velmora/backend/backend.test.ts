/*
 * Runs the backend modules against a shop server started in the same process, so real requests go
 * out and the assertions read what arrived. The server and build configuration are set up once,
 * before any test; recorded requests, keys and console spies are renewed for each. The one-rupee
 * state lives in its module and is not reset between tests.
 */
import {afterAll, beforeEach, expect, test, vi} from 'vitest';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {startShop} from '../../../local-shop/shop';
import {localKeys} from '../../../settings/keys';
import {localSettings} from '../../../settings/local';
import {shopBackendApi} from './shop-backend';

const shop = await startShop();
adoptBuildConfig(localSettings(shop.address));
afterAll(() => shop.close());
beforeEach(() => {
  shop.reset();
  // Needed before each test because the last one adopts an empty set of keys.
  adoptKeys(localKeys);
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
});

const {oneRupeeStore, nudge, loggly, metafields, ipData} = shopBackendApi;

test('of three quick questions to the one-rupee store the first is sent at once, and the last when the window ends', async () => {
  shop.answer('/svc/backend/app/one-ruppee-store', {body: {response: {}}}, 3);
  const answers = ['first', 'second', 'third'].map((cart) => oneRupeeStore.getOneRupeeStoreIPA(cart, '560001'));
  // The calls return the very same promise, so three calls leave a set of size 1.
  expect(new Set(answers).size).toBe(1);
  const carts = () => shop.requests().map(({body}) => (body as {cart: string}).cart);
  await vi.waitFor(() => expect(carts()).toEqual(['first', 'third']), 4000);
});

test('the webhook is tried again so many times, and then fails', async () => {
  // With 2 retries, attempts 1 and 2 wait and go round again, and attempt 3 throws: 3 requests. A
  // delay of 0 stays 0 however often it is multiplied.
  shop.answer('/svc/backend/webhook/nudge', {status: 500}, 9);
  await expect(nudge.fireNudgeWebhook({action: 'A', data: {}, type: 'ui'}, 2, 0)).rejects.toThrow();
  expect(shop.requests()).toHaveLength(3);
});

test('a failure of the log sink does not tell its token', async () => {
  shop.answer('/svc/log/*', {status: 500});
  const failure = await loggly.log({data: {level: 'X'}}).catch(String);
  expect([failure, shop.requests()[0]?.body]).toEqual(['Error: The log sink failed: 500', {message: '{"level":"X"}'}]);
});

test('a build without keys asks none of the services that need one', async () => {
  adoptKeys({});
  expect(await metafields.getAllVariantsMetafields('gid://shopify/Product/1001')).toEqual({});
  await loggly.log({});
  await expect(ipData.getIPData()).rejects.toThrow('no key');
  expect(shop.requests()).toEqual([]);
});
