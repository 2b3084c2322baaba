/*
 * Posts GraphQL operations to a shop held in memory and checks the HTTP side of the answers: the
 * token, the version header, the status codes, refusals and absolute addresses. One shop and one
 * `send` serve all tests. `send` turns objects into JSON but passes a string on as it is, which is
 * how a broken body can be sent. Its default headers and version are those of a good request, so
 * each test names only what differs.
 */
import {expect, test} from 'vitest';
import {openStorefront} from './testing';

const {send, shop} = openStorefront();

test('asks for the token and names outdated versions', async () => {
  const query = {query: '{shop{name}}'};
  // The given headers are spread after the defaults, so the empty token replaces `test` and the
  // route sees it as missing.
  const refused = await send(query, '2025-01', {'x-shopify-storefront-access-token': ''});
  expect(refused.status).toBe(401);
  expect(await refused.json()).toHaveProperty('errors');

  const current = await send(query);
  expect(current.headers.get('x-shopify-api-deprecated-reason')).toBeNull();
  // An old version still gets its data; only the extra header tells it apart from the current one.
  const old = await send(query, '2023-07');
  expect(old.headers.get('x-shopify-api-deprecated-reason')).toBeTruthy();
  expect(await old.json()).toEqual({data: {shop: {name: 'Velmora'}}});
});

test.each([
  ['a body without a query', {variables: {}}, 400],
  ['a broken body', '{"query":', 400],
  ['variables without names', {query: '{shop{name}}', variables: 'first'}, 400],
  ['a field that the schema lacks', {query: '{blog(handle:"pet-care"){articles(first:1){nodes{url}}}}'}, 200],
  ['the old checkout', {query: 'mutation{checkoutCreate(input:{}){checkout{id}}}'}, 200],
  ['an unknown sort key', {query: '{products(first:1,sortKey:CREATED){nodes{id}}}'}, 200],
  ['a variable of the wrong kind', {query: 'query($n:Int){products(first:$n){nodes{id}}}', variables: {n: 'two'}}, 200],
  ['a list without a length', {query: '{products{nodes{id}}}'}, 200],
  ['a list that is too long', {query: '{products(first:251){nodes{id}}}'}, 200],
  [
    'too many ids',
    {query: 'query($ids:[ID!]!){nodes(ids:$ids){id}}', variables: {ids: Array(251).fill('gid://shopify/Product/1001')}},
    200,
  ],
])('refuses %s', async (_name, body, status) => {
  // The third column is the HTTP status. 400 means that the body could not be read as an
  // operation; errors in the GraphQL itself come with 200.
  const response = await send(body);
  const {data, errors} = (await response.json()) as {data?: unknown; errors: {message: string}[]};
  expect(response.status).toBe(status);
  expect(errors[0]?.message).toBeTruthy();
  // `data` is missing when the operation never ran, and null when an error in a non-null field
  // rose to the root. Both count as no data.
  expect(data ?? null).toBeNull();
});

test('pictures and pages have the address that was asked', async () => {
  const query = '{product(handle:"brisko-chicken"){onlineStoreUrl featuredImage{url(transform:{maxWidth:200})}}}';
  const response = await send({query});
  expect(await response.json()).toEqual({
    data: {
      product: {
        onlineStoreUrl: 'http://shop.test:4010/products/brisko-chicken',
        featuredImage: {url: `http://shop.test:4010/cdn/shop/files/${shop.world.products[0]?.pictures[0]?.file}?v=1&width=200`},
      },
    },
  });
});
