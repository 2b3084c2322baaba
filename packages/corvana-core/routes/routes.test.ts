/*
 * Checks which handler the route table picks and what request it receives. The registrations below
 * run once for all the tests, and their order decides the results.
 */
import {expect, test, vi} from 'vitest';
import {handleRoute, registerRoute} from './routes';

// Keeps the output quiet but still records the calls, which the last test reads.
vi.spyOn(console, 'log').mockImplementation(() => {});
registerRoute('/shopify/products/:handle', () => 'replaced below');
registerRoute('/shopify/:kind/:handle', ({params}) => params);
// The same pattern as the first one, so it takes over that place in the table and is tried before
// "/shopify/:kind/:handle", which would match these paths too.
registerRoute('/shopify/products/:handle', (request, extra) => ({...request, extra}));

// In the last row both sources name `size`: the target's own "L" wins over "M" from the address,
// while `x` is kept.
test.each([
  ['/shopify/products/tug-rope', {params: {handle: 'tug-rope'}, query: {}}],
  ['https://shop.example/shopify/products/tug-rope/?size=M', {params: {handle: 'tug-rope'}, query: {size: 'M'}}],
  [
    {path: '/shopify/products/tug-rope?size=M&x=1', query: {size: 'L'}},
    {params: {handle: 'tug-rope'}, query: {size: 'L', x: '1'}},
  ],
])('%j goes to the pattern that was registered first', async (target, request) => {
  await expect(handleRoute(target, 7)).resolves.toEqual({...request, extra: 7});
});

test('other paths', async () => {
  await expect(handleRoute('/shopify/collections/toys')).resolves.toEqual({kind: 'collections', handle: 'toys'});
  // Both patterns need one more segment after "products", so neither matches.
  await expect(handleRoute('/shopify/products')).resolves.toBeUndefined();
  expect(console.log).toHaveBeenLastCalledWith('No route found for /shopify/products', expect.any(Array));
});
