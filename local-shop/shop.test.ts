// @vitest-environment node
import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest';
import {type Shop, startShop} from './shop';

/**
 * One shop serves the whole file. It is started once and reset before each test, so a test may
 * change stock or accounts without tidying up.
 */
let shop: Shop;
beforeAll(async () => {
  shop = await startShop();
});
beforeEach(() => shop.reset());
afterAll(() => shop.close());

const page = () => fetch(`${shop.address}/svc/project/v2/in-app-pages/home`);
/**
 * The default for `to` is evaluated at each call, after `beforeAll` has set `shop`. The name of
 * the operation in the query matters, because `answer`, `hold` and `requests` pick storefront
 * requests by it.
 */
const storefront = (query: string, to = shop) =>
  fetch(`${to.address}/api/2025-01/graphql.json`, {
    method: 'POST',
    headers: {'content-type': 'application/json', 'x-shopify-storefront-access-token': 'any'},
    body: JSON.stringify({query}),
  });
/**
 * The operation is called Stock on purpose, so that an answer planned for 'Stock' meets this query
 * as well.
 */
const stockOf = async (to = shop) => {
  const answer = await storefront('query Stock { product(handle: "tug-rope") { totalInventory } }', to);
  return ((await answer.json()) as {data: {product: {totalInventory: number}}}).data.product.totalInventory;
};

// With a count of 2 the route fails twice and then recovers. Without a count the plan holds for
// one request: the first Stock query uses up the broken JSON, read as text because it cannot be
// parsed, and the next one gets the real 30.
test('the next requests of a route are answered as told, then as usual', async () => {
  shop.answer('GET /svc/project/v2/in-app-pages/:id', {status: 500}, 2);
  shop.answer('Stock', {body: '{"data":'});
  expect([(await page()).status, (await page()).status, (await page()).status]).toEqual([500, 500, 200]);
  expect(await (await storefront('query Stock { shop { name } }')).text()).toBe('{"data":');
  expect(await stockOf()).toBe(30);
});

test('a dropped request was never carried out, the one of a dropped answer was', async () => {
  // This is the live record of the shop, not a copy, so the checks below see what the server did
  // to it.
  const [asha] = shop.context().world.customers;
  // The token lasts 100 seconds by the shop's own clock, not that of the machine.
  shop.context().world.tokens.push({token: 'ashas', customerId: asha!.id, expiresAt: new Date(shop.now().getTime() + 100_000)});
  const closeAccount = () =>
    fetch(`${shop.address}/svc/store/account-delete`, {
      method: 'POST',
      headers: {'x-shopify-storefront-access-token': 'any', 'x-corvana-project-id': '1001'},
      body: JSON.stringify({customerAccessToken: 'ashas', email: asha!.email}),
    });
  // The caller sees a failed fetch in both cases; just the account tells them apart. The same
  // token serves twice because the first request left the account as it was.
  shop.answer('/svc/store/*', {drop: 'request'});
  await expect(closeAccount()).rejects.toThrow();
  expect(asha!.disabled).toBeFalsy();
  shop.answer('/svc/store/*', {drop: 'answer'});
  await expect(closeAccount()).rejects.toThrow();
  expect(asha!.disabled).toBe(true);
});

test('held answers arrive in the order in which they are released', async () => {
  const arrived: string[] = [];
  const ask = (name: string) => storefront(`query ${name} { shop { name } }`).then(() => arrived.push(name));
  // Both holds are set before anything is asked, or the requests could be answered at once.
  const releaseFirst = shop.hold('First');
  const releaseSecond = shop.hold('Second');
  // The promises are kept without awaiting them, since neither can settle before its release.
  // Third is not held, and waiting for it first shows that the other two are still pending.
  const asked = [ask('First'), ask('Second')];
  await ask('Third');
  // Each release is followed by waiting for its answer, so the order in `arrived` does not hang on
  // timing.
  releaseSecond();
  await asked[1];
  releaseFirst();
  await asked[0];
  expect(arrived).toEqual(['Third', 'Second', 'First']);
  expect(shop.requests('Second')).toMatchObject([{method: 'POST', operation: 'Second'}]);
});

// Null means gone: the page answers 404 and the configuration an empty body. The second shop still
// has 30 ropes while the first has none.
test('two shops share nothing, and a reset brings the seeded one back', async () => {
  const other = await startShop();
  shop.setStock('tug-rope', 0);
  shop.page('home', null);
  shop.configuration(() => null);
  expect([await stockOf(), await stockOf(other)]).toEqual([0, 30]);
  expect((await page()).status).toBe(404);
  expect(await (await fetch(`${shop.address}/svc/project/v2/app-config`)).text()).toBe('');
  await other.close();
  // Noted before the reset, to show that the shop stays at the same address.
  const {address} = shop;
  shop.reset();
  expect([shop.address, await stockOf(), (await page()).status]).toEqual([address, 30, 200]);
});

// The same server is reached under a second host name, and the configuration has to carry that
// name in place of {shop}.
test('addresses in answers are those of the name that was asked', async () => {
  const there = shop.address.replace('localhost', '127.0.0.1');
  const text = await (await fetch(`${there}/svc/project/v2/app-config`)).text();
  expect(text).toContain(`"baseUrl":"${there}"`);
  expect(text).not.toContain('{shop}');
});

test('the control page acts by hand, but not for pages of other origins', async () => {
  // The body is the list of arguments as JSON; the first joins product and variant with a slash.
  const setStock = (headers: Record<string, string> = {}, given = '["brisko-chicken/3 kg", 5]') =>
    fetch(`${shop.address}/_shop/setStock`, {method: 'POST', headers, body: given});
  // The refused call must leave the stock at 35. The last call sends no origin and fails with 400,
  // not 403, so a request without that header gets past the check of origins and fails on the
  // unknown name.
  expect((await setStock({origin: 'http://elsewhere.test'})).status).toBe(403);
  expect(shop.context().world.products[0]!.variants[1]!.stock).toBe(35);
  expect((await setStock({origin: shop.address})).status).toBe(200);
  expect(shop.context().world.products[0]!.variants[1]!.stock).toBe(5);
  expect((await setStock({}, '["no-such-thing", 5]')).status).toBe(400);
});
