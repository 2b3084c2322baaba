/// <reference types="vite/types/importMeta.d.ts" />
import {expect, test, vi} from 'vitest';
import {readDocument} from '#/../local-shop/storefront/schema';
import {checkoutMethods} from './checkout-api/methods';
import {ShopifyDataSource} from './data-source/shopify-data-source';
import type {StorefrontResponse} from './types';

/** What the store's published schema objects to. New documents and methods are found by themselves. */
function objections(text: string): string[] {
  const document = readDocument(text);
  return Array.isArray(document) ? document.map(({message}) => message) : [];
}

const modules = import.meta.glob<Record<string, unknown>>(
  ['./**/documents/*.ts', './**/*documents.ts', './storefront/operations/*.ts', '!./**/*.test.ts'],
  {eager: true},
);
const documents = Object.values(modules).flatMap((names) =>
  Object.entries(names).filter((entry): entry is [string, string] => /Document$/.test(entry[0]) && typeof entry[1] === 'string'),
);

test.each(documents)('the store accepts %s', (name, text) => {
  expect(objections(text)).toEqual([]);
  const [, operation] = /(?:query|mutation) (\w+)/.exec(text) ?? [];
  expect(`${operation}Document`.toLowerCase()).toBe(name.toLowerCase());
});

test('the store accepts what the methods of the data source ask', async () => {
  // The older checkout is refused on purpose, and "order" reads it.
  const methods = Object.keys(ShopifyDataSource.prototype).filter((name) => !(name in checkoutMethods) && name !== 'order');
  const params = {id: 'a', ids: ['a'], handle: 'a', query: 'a', accessToken: 'a', address: {id: 'a'}};
  const asked: Record<string, string[]> = {};
  vi.stubGlobal('fetch', () => Promise.reject(new Error('Nothing is sent here')));
  for (const name of methods) {
    const source = new ShopifyDataSource({baseUrl: 'http://shop.test', accessToken: 'a'});
    source.gqlQuery = async ({query}): Promise<StorefrontResponse> => {
      asked[name] = objections(query);
      return {data: {data: {}}};
    };
    // Some ask another service or want to know more, and fail here without a query.
    const call = async () => (source[name as 'products'] as (params: object, context: object) => unknown)(params, {});
    await call().catch(() => {});
  }
  vi.unstubAllGlobals();
  expect(Object.entries(asked).filter(([, refused]) => refused.length > 0)).toEqual([]);
  expect(Object.keys(asked)).toEqual(expect.arrayContaining(['products', 'cartLinesAdd', 'customerAddressUpdate', 'orders']));
});
