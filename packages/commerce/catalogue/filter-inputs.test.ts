/*
 * Pins down how a shopper's selection becomes the inputs, query text and sort order that the store
 * reads. The cases call plain functions with literal values, so no store or shared state is
 * involved. The last table goes the whole way: simple filter descriptions become a selection,
 * which is then turned back into inputs.
 */
import {expect, test} from 'vitest';
import type {SelectedFilters} from '../types';
import {convertFilterParams, type FilterItem} from './applied-filters';
import {cleanIt, converToShopifyParams, filterInputs, getFilterObject, getFilterString, sortInput} from './filter-inputs';

/**
 * Has the shape of one selected value: the input is JSON text, which the conversion has to parse.
 */
const tag = (name: string) => ({id: name, input: JSON.stringify({tag: name})});

test.each<[string, SelectedFilters, unknown[]]>([
  ['a price range', {'filter.v.price': {range: {type: 'PRICE_RANGE', min: 100, max: 500}}}, [{price: {min: 100, max: 500}}]],
  ['several, in order', {b: {y: tag('y'), x: tag('x')}, a: {z: tag('z')}}, [{tag: 'y'}, {tag: 'x'}, {tag: 'z'}]],
  ['what is no JSON', {a: {z: {id: 'z', input: '{'}}}, [{id: 'z', input: '{'}]],
  ['an empty one', {a: {z: {} as never}, b: {}}, []],
])('%s', (_, selection, inputs) => {
  expect(converToShopifyParams(selection)).toEqual(inputs);
});

test('the first selection that holds anything counts', () => {
  // Undefined and {} are passed over, the third argument is taken, and the fourth adds nothing, so
  // selections are not merged.
  expect(filterInputs(undefined, {}, {a: {x: tag('x')}}, {a: {y: tag('y')}})).toEqual([{tag: 'x'}]);
  // A group without values still counts as a selection, hence an empty list here but undefined
  // below.
  expect(filterInputs({a: {}})).toEqual([]);
  expect(filterInputs({}, null)).toBeUndefined();
});

test('values as the text of a query', () => {
  expect(getFilterString({})).toBe('');
  expect(getFilterString({a: {x: tag('x')}})).toBe('[\n  {\n    tag: "x"\n  }\n]');
  // Only names at the start of a line lose their quotes; the quoted word before a colon inside the
  // note has to survive.
  expect(cleanIt({price: {min: 1}, note: 'say "hi": now'})).toBe(
    '{\n  price: {\n    min: 1\n  },\n  note: "say \\"hi\\": now"\n}',
  );
  // Texts are merged in order, so the 2 from y replaces the 1 from x for b.
  expect(getFilterObject({x: '{"a":1,"b":1}', y: '{"b":2}'})).toEqual({a: 1, b: 2});
});

test.each([
  [' ', {}],
  [undefined, {}],
  ['reverse: true, sortKey: PRICE', {reverse: true, sortKey: 'PRICE'}],
  ['sortKey:TITLE,colour:red', {sortKey: 'TITLE'}],
])('sorts by %j', (text, input) => {
  expect(sortInput(text)).toEqual(input);
});

test.each<[FilterItem, string, string, object]>([
  [{type: 'tag', value: 'Puppy'}, 'filter.p.tag', 'filter.p.tag.puppy', {tag: 'Puppy'}],
  [
    {type: 'productVendor', value: 'Acme Pet Foods'},
    'filter.p.product_vendor',
    'filter.p.product_vendor.acme_pet foods',
    {productVendor: 'Acme Pet Foods'},
  ],
  [
    {type: 'variantOption', name: 'Size', value: 'L'},
    'filter.v.variant_option',
    'filter.v.variant_option.Size.L',
    {variantOption: {name: 'Size', value: 'L'}},
  ],
  [{type: 'price', min: '5', max: ''}, 'filter.v.price', 'filter.v.price', {price: {min: 5}}],
])('%j is a selection', (item, group, id, input) => {
  // The item of unknown type is added to every row and must leave no group behind.
  const selection = convertFilterParams([item, {type: 'unknown'}]);
  // Inputs are compared as JSON text, so the order of their members matters too.
  expect(selection).toEqual({[group]: {[id]: {id, input: JSON.stringify(input)}}});
  expect(converToShopifyParams(selection)).toEqual([input]);
});
