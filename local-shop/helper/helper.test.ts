// @vitest-environment node
import {afterAll, beforeAll, expect, test} from 'vitest';
import {type Shop, startShop} from '../shop';

/**
 * One shop serves all tests in this file, and what a test changes stays for those after it. The
 * account of the first customer is closed along the way, so the last test signs in as the second.
 */
let shop: Shop;
beforeAll(async () => {
  shop = await startShop();
});
afterAll(() => shop.close());

/**
 * Sends both headers that the helper routes ask for; without either they answer 401 before they
 * read the body. Those routes only look whether the headers are there, so "any" will do.
 */
async function ask(path: string, body: object) {
  const headers = {
    'content-type': 'application/json',
    'x-shopify-storefront-access-token': 'any',
    'x-corvana-project-id': '1001',
  };
  const answer = await fetch(`${shop.address}${path}`, {method: 'POST', headers, body: JSON.stringify(body)});
  // biome-ignore lint/suspicious/noExplicitAny: the test knows what it asked for.
  return {status: answer.status, body: (await answer.json()) as any};
}

const count = 'query ($id: ID!) { judgemeReviewCount(productId: $id) { total_reviews average_rating } }';
const add = 'mutation ($data: Json!) { judgemeReviews(data: $data) }';

test('a new review shows at once, a useless one is refused', async () => {
  const id = shop.context().world.products.find(({handle}) => handle === 'plain-bowl')!.id;
  const summary = async () => (await ask('/svc/helper/v1', {query: count, variables: {id}})).body.data.judgemeReviewCount;
  // Also covers the average of no ratings, which has to be "0.00" and not "NaN".
  expect(await summary()).toEqual({total_reviews: '0', average_rating: '0.00'});

  const review = {
    product_id: `gid://shopify/Product/${id}`,
    platform: 'web',
    name: 'Kabir',
    email: 'k@velmora.example',
    body: 'Round.',
  };
  const write = async (rating: number) =>
    (await ask('/svc/helper/v1', {query: add, variables: {data: {...review, rating}}})).body.data;
  // Six stars are out of the range from 1 to 5. The refusal is a plain null, not a GraphQL error,
  // and the total of one at the end shows that nothing was stored for it.
  expect((await write(6)).judgemeReviews).toBeNull();
  expect((await write(4)).judgemeReviews).toBeTruthy();
  expect(await summary()).toEqual({total_reviews: '1', average_rating: '4.00'});
});

test("what the app notes about a customer is told by the store's own record", async () => {
  const {customers, tokens} = shop.context().world;
  // Puts the token straight into the world instead of signing in. It ends 100 seconds after the
  // shop's own time, which need not be the machine's.
  tokens.push({token: 'news', customerId: customers[2]!.id, expiresAt: new Date(shop.now().getTime() + 100_000)});
  const customer = {tags: ['parrot'], metafields: [{namespace: 'custom', key: 'pet', value: 'Kiwi'}]};
  const update =
    'mutation ($token: String!, $customer: Json!) { customerUpdate(customerAccessToken: $token, customer: $customer) { id } }';
  await ask('/svc/helper/v1', {query: update, variables: {token: 'news', customer}});
  const query = '{ customer(customerAccessToken: "news") { tags metafield(namespace: "custom", key: "pet") { value } } }';
  // Written through the helper service but read through the storefront API, so this fails if the
  // two do not share one customer record.
  const {body} = await ask('/api/2025-01/graphql.json', {query});
  expect(body.data.customer).toEqual({tags: ['parrot'], metafield: {value: 'Kiwi'}});
});

test('only the owner can delete an account, and is signed out by it', async () => {
  const {customers, tokens} = shop.context().world;
  const expiresAt = new Date(shop.now().getTime() + 100_000);
  tokens.push({token: 'ashas', customerId: customers[0]!.id, expiresAt});
  const remove = (email: string) => ask('/svc/store/account-delete', {customerAccessToken: 'ashas', email});
  // Asha's token with another customer's e-mail: the token alone is not enough, the address has to
  // belong to it.
  expect((await remove(customers[1]!.email)).status).toBe(403);
  expect(await remove(customers[0]!.email)).toEqual({status: 200, body: {}});
  // Only the first `true` comes from this test; the fourth account was closed before.
  expect(customers.map(({disabled = false}) => disabled)).toEqual([true, false, false, true, false]);
  // The e-mail is right this time, so the 403 shows that the token no longer leads to the
  // customer.
  expect((await remove(customers[0]!.email)).status).toBe(403);
});

test('the way from the app to the web site signs in once and leads nowhere else', async () => {
  const {customers, tokens} = shop.context().world;
  const expiresAt = new Date(shop.now().getTime() + 100_000);
  tokens.push({token: 'ravis', customerId: customers[1]!.id, expiresAt});
  const lead = async (redirectPath: string) => {
    const {body} = await ask('/svc/helper/1001/shopify/multipass/redirect-login', {accessToken: 'ravis', redirectPath});
    // With `manual` the redirect is not followed, so its target and cookie can be read here. Only
    // the part before the first semicolon is kept, as a `cookie` header takes the name and value
    // without attributes.
    const first = await fetch(body.url, {redirect: 'manual'});
    return {url: body.url, to: first.headers.get('location'), cookie: first.headers.get('set-cookie')?.split(';')[0]};
  };
  const {url, to, cookie} = await lead('/account?from_mobile_app=1');
  expect(to).toBe(`${shop.address}/account?from_mobile_app=1`);
  expect(await (await fetch(to!, {headers: {cookie: cookie!}})).text()).toContain('Hello Ravi');
  // The same link a second time sets no cookie, since its token was used up by the first visit.
  expect((await fetch(url, {redirect: 'manual'})).headers.get('set-cookie')).toBeNull();
  // A path that begins with two slashes names another host to a browser, so the shop has to fall
  // back to its account page.
  expect((await lead('//elsewhere.test/')).to).toBe('/account');
});
