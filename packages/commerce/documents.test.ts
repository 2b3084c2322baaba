/// <reference types="vite/types/importMeta.d.ts" />
import {expect, test} from 'vitest';
import {readDocument} from '#/../local-shop/storefront/schema';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {plainRequestMethods} from './catalogue/plain-requests';
import {checkoutMethods} from './checkout-api/methods';
import {productTextMethods, registerFragment} from './data-source/fragments';
import {ShopifyDataSource} from './data-source/shopify-data-source';
import {helperServiceMethods} from './helper-service/methods';
import type {FieldTree, StorefrontResponse} from './types';

/** What the store's published schema objects to. New documents and methods are found by themselves. */
function objections(text: string): string[] {
  // An array from `readDocument` is a list of errors; any other result means that the text was
  // accepted.
  const document = readDocument(text);
  return Array.isArray(document) ? document.map(({message}) => message) : [];
}

/**
 * Eager, because `test.each` needs the whole list while the file is being collected, before a test
 * runs.
 */
const modules = import.meta.glob<Record<string, unknown>>(
  ['./**/documents/*.ts', './**/*documents.ts', './storefront/operations/*.ts', '!./**/*.test.ts'],
  {eager: true},
);
/**
 * An export counts when its name ends in `Document` and its value is a string, so other exports of
 * the same modules are passed over.
 */
const documents = Object.values(modules).flatMap((names) =>
  Object.entries(names).filter((entry): entry is [string, string] => /Document$/.test(entry[0]) && typeof entry[1] === 'string'),
);

test.each(documents)('the store accepts %s', (name, text) => {
  expect(objections(text)).toEqual([]);
  // The operation has to be named like its export, whatever the case: `query getCart` belongs to
  // `GetCartDocument`. A text without a named operation gives `undefinedDocument` and so fails.
  const [, operation] = /(?:query|mutation) (\w+)/.exec(text) ?? [];
  expect(`${operation}Document`.toLowerCase()).toBe(name.toLowerCase());
});

/** The older checkout is refused on purpose, and "order" reads it. "cartById" sends one of the documents above. */
const leftOut = [
  ...Object.keys({...checkoutMethods, ...helperServiceMethods, ...plainRequestMethods, ...productTextMethods}),
  ...['order', 'cartById', 'productSort', 'deleteUserAccount'],
];

/** For methods that choose among queries, or send none until they know more. */
const cases: Record<string, AnyRecord[]> = {
  products: [{}, {ids: ['a']}, {collectionHandle: 'a'}, {search: 'a'}],
  productsByHandles: [{handles: ['a', 'b']}],
  productFilters: [{}, {params: {search: 'a'}}],
  productFiltersNext: [{}, {searchQuery: 'a'}],
  collectionsWithProducts: [{collections: [{id: 'a'}, {id: 'b'}]}],
  metaObjects: [{type: 'a', itemQuery: 'id'}],
  customerAddressCreate: [{accessToken: 'a'}],
  customerAddressUpdate: [{accessToken: 'a', address: {}}],
};

/**
 * Runs one method on a source whose `gqlQuery` is replaced, and collects the query texts instead
 * of sending them. Each is answered with empty data, so a method has to get through an answer that
 * has none of its fields.
 */
async function queriesOf(method: string, params: AnyRecord): Promise<string[]> {
  const queries: string[] = [];
  const source = new ShopifyDataSource({baseUrl: 'http://shop.test', accessToken: 'a'});
  source.gqlQuery = async ({query}): Promise<StorefrontResponse> => {
    queries.push(query);
    return {data: {data: {}}};
  };
  // The cast only lends the call a signature; the name can be that of another method.
  await source[method as 'products'](params, {});
  return queries;
}

/** A query that spreads a fragment has to bring its definition, and one that spreads none must not. */
let hasFragment = false;
registerFragment('brand', 'fragment brand on Product {vendor}');
// Both filters look at `hasFragment` when they are called, so one registration serves both rounds
// of a test. This one has the definition added, the next one spreads it through `__all_on`.
addFilter('shopify-gql-product-fragments', 'test', (names: string[]) => (hasFragment ? ['brand'] : names));
addFilter('shopify-gql-product-extra-fields', 'test', (tree: FieldTree) => (hasFragment ? {...tree, __all_on: ['brand']} : tree));

/**
 * A method added to a group is picked up without being listed. If it sends nothing for empty
 * parameters, it needs an entry in `cases`.
 */
const methods = Object.keys(ShopifyDataSource.prototype).filter((name) => !leftOut.includes(name));
/**
 * One row for each set of parameters: `products` gives four, a method without an entry gives one
 * with `{}`.
 */
const calls = methods.flatMap((method) => (cases[method] ?? [{}]).map((params) => [method, params] as const));

test.each(calls)('the store accepts what %s asks for %j, also with a country and a fragment', async (method, params) => {
  for (const country of [null, 'AE']) {
    appStorageApi().setState({country});
    hasFragment = Boolean(country);
    const queries = await queriesOf(method, params);
    // Without this, a method that sends nothing would pass the next check with nothing looked at.
    expect(queries).not.toEqual([]);
    expect(queries.flatMap(objections)).toEqual([]);
  }
});
