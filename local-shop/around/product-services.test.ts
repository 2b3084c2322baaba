// @vitest-environment node
import {afterAll, expect, test} from 'vitest';
import {startShop} from '../shop';

/**
 * One shop serves all tests here, so what one test changes in it, such as the clock, is still
 * there for the next.
 */
const shop = await startShop();
afterAll(() => shop.close());

const asAdmin = {'x-shopify-access-token': 'any'};
const ask = (path: string, init?: RequestInit) => fetch(`${shop.address}${path}`, init);
/**
 * An unknown handle gives undefined, which would stand in the path as the word `undefined`.
 */
const skuOf = (handle: string) => shop.context().world.products.find((one) => one.handle === handle)?.variants[0]?.sku;

test('a cart with a bed from the far warehouse comes in two deliveries', async () => {
  // This moment is already 01:30 on 14 January in India, the day on which the first delivery is
  // expected below.
  shop.clock.set(new Date('2026-01-13T20:00:00Z'));
  const answer = await ask(
    `/svc/promise/cartedd?cpin=110001&skuid=${skuOf('tug-rope')},${skuOf('cedar-bed')}&qty=1,1&showAll=velmora`,
  );
  // Only the listed fields are compared, but the number of deliveries must be exactly two.
  expect(await answer.json()).toMatchObject([
    {EDD: '2026-01-14', is2HourDelivery: true, deliveryCountText: 'Your order will arrive in 2 deliveries'},
    {EDD: '2026-01-16', is2HourDelivery: false, appMessage: 'Fri, 16 Jan'},
  ]);
});

test.each([
  ['/svc/backend/product/metafields?id=1001', '{"key":"pet_type","value":"Dog"}'],
  ['/svc/backend/product/variant-metafields?id=100102', '"key":"variant_info"'],
  ['/admin/api/2024-01/products/1001.json', '"tags":"dog, dry-food'],
  ['/admin/api/2024-01/products/1001/metafields.json', '"key":"returnable","type":"boolean","value":false'],
])('%s answers only to the Admin token', async (path, part) => {
  // The same path is asked twice, first without the token and then with it, so that the refusal
  // can only come from the missing header.
  expect((await ask(path)).status).toBe(401);
  expect(await (await ask(path, {headers: asAdmin})).text()).toContain(part);
});

test("under the shop's own domain nothing that is posted reaches the Admin API", async () => {
  const body = JSON.stringify({query: '{product(id: "gid://shopify/Product/1001") {id}}'});
  // Header and body are the same for both stores; the origin is all that differs between the two
  // answers.
  const post = (store: string) => fetch(`${store}/admin/api/2024-07/graphql.json`, {method: 'POST', headers: asAdmin, body});
  expect((await post(shop.address)).status).toBe(404);
  // Taking the origin drops the path of the setting, since `post` adds its own.
  const answer = await post(new URL(shop.settings.shopifyAdminGraphqlUrl).origin);
  expect(await answer.json()).toEqual({data: {product: {id: 'gid://shopify/Product/1001'}}});
});

// The second column is the expected `response`: false for somebody who has ordered before, true
// for an address without orders.
test.each([
  ['ASHA@velmora.example', false],
  ['new@velmora.example', true],
])('the next order of %s is the first: %s', async (email, response) => {
  expect(await (await ask(`/svc/backend/order/isFirstOrderByEmail?email=${email}`)).json()).toEqual({response});
});
