// @vitest-environment node
import {afterAll, beforeAll, expect, test} from 'vitest';
import {type Shop, startShop} from '../shop';

/**
 * One shop serves all tests in this file, so orders and stock carry over from one test to the
 * next.
 */
let shop: Shop;
beforeAll(async () => {
  shop = await startShop();
});
afterAll(() => shop.close());

/**
 * Looked up again on each call, so the stock read after an order is the current one.
 */
const rope = () => shop.context().world.products.find(({handle}) => handle === 'tug-rope')!.variants[0]!;

/**
 * Makes a cart with two ropes through the storefront API and answers its checkout address, which
 * carries the cart's key.
 */
async function fillCart(): Promise<string> {
  const answer = await fetch(`${shop.address}/api/2025-01/graphql.json`, {
    method: 'POST',
    headers: {'content-type': 'application/json', 'x-shopify-storefront-access-token': 'any'},
    body: JSON.stringify({
      query: 'mutation ($lines: [CartLineInput!]) { cartCreate(input: {lines: $lines}) { cart { checkoutUrl } } }',
      variables: {lines: [{merchandiseId: `gid://shopify/ProductVariant/${rope().id}`, quantity: 2}]},
    }),
  });
  return ((await answer.json()) as {data: {cartCreate: {cart: {checkoutUrl: string}}}}).data.cartCreate.cart.checkoutUrl;
}

/**
 * The markup in the last name shows whether the page escapes what a shopper typed.
 */
const contact = {
  email: 'guest@velmora.example',
  firstName: 'Guest',
  lastName: '<b>Bold</b>',
  address1: '1 Park Road',
  city: 'Mumbai',
  zip: '400001',
  phone: '+919800000000',
};

/**
 * `form` is spread last, so a test can replace the default UPI payment.
 */
const pay = (checkout: string, form: Record<string, string>) =>
  fetch(checkout, {method: 'POST', body: new URLSearchParams({payment: 'UPI', ...form})});

test('a cart becomes one order, which takes the stock and is reported to the app', async () => {
  const before = rope().stock!;
  const opened = await fetch(await fillCart());
  // `fetch` has followed the redirect, so this is the address without the key, to which the form
  // is posted.
  expect(opened.url).toMatch(/\/checkouts\/cn\/\w+$/);

  // A lone space counts as empty, because the checkout trims each value.
  const refused = await pay(opened.url, {...contact, city: ' '});
  expect(refused.status).toBe(422);
  const text = await refused.text();
  expect(text).toContain('Please fill in: City');
  // The refused form comes back with the typed last name in it, which must not appear as a live
  // tag.
  expect(text).not.toContain('<b>Bold');

  const thanks = await pay(opened.url, contact);
  expect(thanks.url).toBe(`${opened.url}/thank-you`);
  // If the report is not found, the fallback "{}" makes the comparison below fail instead of the
  // parsing.
  const [, report = '{}'] = /id="report">(.*?)<\/script>/.exec(await thanks.text()) ?? [];
  // Relies on the newest order standing first in the list.
  const [order] = shop.context().world.orders;
  expect(JSON.parse(report).orderDetails).toMatchObject({
    id: `gid://shopify/Order/${order!.id}`,
    cart: {price: {total: {amount: order!.total, currencyCode: 'INR'}}},
  });

  await pay(opened.url, contact); // the second tap on "Pay now"
  expect(shop.context().world.orders.filter(({email}) => email === contact.email)).toHaveLength(1);
  // Two pieces once: the second payment must not take another two.
  expect(rope().stock).toBe(before - 2);
});

test('a checkout opens only with the key of its cart', async () => {
  const address = await fillCart();
  expect((await fetch(address.replace(/key=.*/, 'key=guessed'))).status).toBe(404);
});

test('who is signed in finds the own address filled in, and the order among the own ones', async () => {
  const {customers, tokens, orders} = shop.context().world;
  const ravi = customers.find(({firstName}) => firstName === 'Ravi')!;
  // Valid for 100 seconds by the shop's clock, not by that of the machine.
  tokens.push({token: 'ravis', customerId: ravi.id, expiresAt: new Date(shop.now().getTime() + 100_000)});
  const opened = await fetch(await fillCart(), {headers: {'x-shopify-customer-access-token': 'ravis'}});
  expect(await opened.text()).toContain('value="8, Marine View"');
  // No token is sent here; the shop has to remember who opened this checkout.
  await pay(opened.url, {...contact, payment: 'COD'});
  expect(orders[0]).toMatchObject({customerId: ravi.id, paymentMode: 'COD', financialStatus: 'PENDING'});
});
