/*
 * Follows selections from tree to text and checks the text in three ways: by comparing it, by
 * parsing it with `graphql`, and by holding it against the local shop's schema. Other tests cover
 * how packages widen trees, which fragments a query brings, and how a checkout is found in an
 * answer. Filters and fragments are added to registries that the whole file shares, so the order
 * of tests matters where one expects nothing to be there yet.
 */
import {type FieldNode, type OperationDefinitionNode, parse, valueFromASTUntyped} from 'graphql';
import {expect, test} from 'vitest';
import {readDocument} from '#/../local-shop/storefront/schema';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {FieldTree} from '../types';
import {getCartFields} from './field-trees/cart';
import {getCheckoutFields, getCheckoutFromResponse} from './field-trees/checkout';
import {baseCollectionFragment} from './field-trees/collection';
import {getOrdersField} from './field-trees/order';
import {type getSingleProductField, mediaSize} from './field-trees/product';
import {getFragmentsFor, productFields, registerFragment} from './fragments';
import {selectionText} from './selection';

/**
 * Line breaks and indentation shrink to single spaces, so the tests do not depend on the layout of
 * the text.
 */
const lines = (text: string) => text.replace(/\s+/g, ' ');

test.each<[string, FieldTree, string]>([
  ['fields and what they hold', {id: true, price: {amount: true}}, 'id price { amount }'],
  ['what has no value', {id: true, sku: undefined, title: null, handle: false}, 'id'],
  ['a name of its own', {src: {__aliasFor: 'url', __args: {transform: {}}}}, 'src: url(transform: {})'],
  [
    'types and fragments',
    {
      node: {
        id: true,
        __all_on: ['Extra'],
        __on: [
          {__typeName: 'Video', id: true},
          {__typeName: 'Image', __on: {__typeName: 'A', b: true}},
        ],
      },
    },
    'node { id ...Extra ... on Video { id } ... on Image { ... on A { b } } }',
  ],
  ['one type', {node: {__on: {__typeName: 'Video', id: true}}}, 'node { ... on Video { id } }'],
  ['a whole operation', {query: {shop: {name: true}}}, 'query { shop { name } }'],
])('writes %s', (_, tree, text) => {
  expect(lines(selectionText(tree))).toBe(text);
});

test('values from settings stay values, whatever signs they hold', () => {
  // The quote and bracket would end the argument early if written unescaped, and the control sign
  // may not stand in a string as it is. `rest` has no value and must drop out.
  const given = {key: 'a") {id} #\\"\n\u0007', first: 2, sizes: [1, {of: 'b'}], rest: undefined};
  const {definitions} = parse(`{${selectionText({metafield: {__args: given, value: true}})}}`);
  const [field] = (definitions[0] as OperationDefinitionNode).selectionSet.selections as FieldNode[];
  // Reading the arguments back with the library's own parser tests what they mean, not how they
  // were escaped.
  const read = field!.arguments!.map(({name, value}) => [name.value, valueFromASTUntyped(value)]);
  expect(Object.fromEntries(read)).toEqual({key: given.key, first: 2, sizes: [1, {of: 'b'}]});
});

test('a phone gets smaller pictures than a tablet', () => {
  // The second screen has a ratio of exactly 1.6, the edge that still counts as a tablet.
  expect([mediaSize({height: 2340, width: 1080}), mediaSize({height: 1600, width: 1000})]).toEqual([500, 800]);
});

test('packages widen what is read of products', () => {
  const sizes: unknown[] = [{width: 300}, undefined];
  // Each lookup takes one size from the list, so the two expectations below hold only if the size
  // is looked up once per call. Afterwards the list is empty and gives undefined.
  addFilter('corvana-image-sizes', 'test', () => sizes.shift());
  expect(lines(productFields())).toContain('url(transform: {maxWidth: 300})');
  expect(lines(productFields())).toContain('url(transform: {maxHeight: 511})');

  // In place, as plugins may: it must not reach what else is read of prices.
  addFilter('shopify-gql-product-extra-fields', 'test', (tree: ReturnType<typeof getSingleProductField>) => {
    (tree.priceRange as {minVariantPrice: FieldTree}).minVariantPrice.extra = true;
    return tree;
  });
  // Once, although the tree is built with the same price range in two places: the copy has parted
  // them before the filter runs.
  expect(productFields().match(/extra/g)).toHaveLength(1);
  // The cart uses the same `money`, which the change in place must not have reached.
  expect(getCartFields()).not.toContain('extra');
});

test('a fragment stands once in a query, in its newest form', () => {
  // Has to come before any fragment name is added through the filter.
  expect(getFragmentsFor('product')).toBe('');
  registerFragment('A', 'old');
  registerFragment('A', 'fragment A on Product {id}');
  registerFragment('B', 'fragment B on Product {id}');
  addFilter('shopify-gql-product-fragments', 'test', (names: string[]) => [...names, 'B', 'A', 'B']);
  // `B`, `A`, `B` gives `B` and then `A`: the first mention sets the place, and the second is
  // dropped. `A` comes with the text registered last.
  expect(getFragmentsFor('product')).toBe(' fragment B on Product {id} fragment A on Product {id}');
  addFilter('shopify-gql-product-fragments', 'test', (names: string[]) => [...names, 'C']);
  // A name without a definition fails here, before a query is sent.
  expect(() => getFragmentsFor('product')).toThrow('"C"');
});

test('the store knows all that is read of orders, carts and collections', () => {
  addFilter('shopify-gql-order-product-extra-fields', 'test', (tree: FieldTree) => ({...tree, handle: true}));
  const orders = getOrdersField();
  // One addition shows twice, once for the fulfilled items and once for the ordered ones.
  expect(orders.match(/\bhandle\b/g)).toHaveLength(2);
  for (const text of [
    `query($id: ID!) {node(id: $id) {... on Order {${orders}}}}`,
    `query($id: ID!) {cart(id: $id) {${getCartFields()}}}`,
    `{collection(handle: "toys") {...baseCollectionFragment}} ${baseCollectionFragment}`,
  ]) {
    // A document that the schema refuses would come back as an array.
    expect(readDocument(text)).not.toBeInstanceOf(Array);
  }
});

test('packages widen the variants of a checkout, whose other fields stay', () => {
  const before = getCheckoutFields();
  // Returns a new tree that holds nothing but the variant, as a filter may.
  addFilter('shopify-gql-checkout-varient-extra-fields', 'test', ({variant}: {variant: FieldTree}) => ({
    variant: {...variant, weight: true},
  }));
  const after = getCheckoutFields();
  // Taking the one new field out again must give the old text, so nothing else was lost or moved.
  expect(after.replace(/\s*weight/, '')).toBe(before);
  // The fields alone are no document, hence the braces. This checks the grammar only, not whether
  // the store knows the fields.
  expect(() => parse(`{${after}}`)).not.toThrow();
});

// In the second case the address update stands first in the answer, yet `b` is found, because
// creation comes first in the order of search.
test.each([
  ['the checkout asked for', {node: {id: 'a'}, checkoutCreate: {checkout: {id: 'b'}}}, 'a'],
  [
    'the created one',
    {node: null, checkoutShippingAddressUpdateV2: {checkout: {id: 'a'}}, checkoutCreate: {checkout: {id: 'b'}}},
    'b',
  ],
  ['the next that succeeded', {checkoutCreate: {checkout: null}, checkoutLineItemsAdd: {checkout: {id: 'c'}}}, 'c'],
  ['none', {node: null}, undefined],
  ['no answer', null, undefined],
])('finds %s', (_, data, id) => {
  expect(getCheckoutFromResponse({data: {data}})?.id).toBe(id);
});
