/*
 * Checks the helpers for selections, price bounds and offered filters as plain functions, without
 * a store or rendering. Inputs are built small and results compared whole, so a filter left behind
 * by an edit fails the test.
 */
import {expect, test} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {removeZeroCountItems} from './offered';
import {priceBoundsOf} from './price-bounds';
import {converToShopifyParams, onlyHidden, withoutValue, withSelected} from './selection';

/**
 * The input is JSON text, which converToShopifyParams is expected to give back parsed.
 */
const value = (id: string, more = {}) => ({id, input: JSON.stringify({tag: id}), ...more});
const range = (max: number) => ({type: 'PRICE_RANGE' as const, min: 0, max});

test('a price range replaces any other, and a filter goes with its last value', () => {
  // The old range lies under its filter's own key, the place where withSelected looks for one; so
  // old goes and tag stays.
  const selection = withSelected({old: {old: range(5)}, tag: {a: value('a')}}, 'price', 'price', range(9));
  expect(converToShopifyParams(selection)).toEqual([{tag: 'a'}, {price: {min: 0, max: 9}}]);
  expect(withoutValue(selection, 'tag', 'a')).toEqual({price: {price: range(9)}});
});

test('clearing keeps what the shop has selected', () => {
  const hidden = value('b', {hidden: true});
  expect(onlyHidden({tag: {a: value('a'), b: hidden}, price: {price: range(9)}})).toEqual({tag: {b: hidden}});
});

// The last two cases both end in the catch of pricesOf: one has no price to take apart, the other
// does not parse.
test.each([
  ['{"price":{"min":10,"max":99.5}}', {min: 10, max: 99.5}],
  ['{}', {min: 0, max: 10000}],
  ['no JSON', {min: 0, max: 10000}],
])('the bounds of %s', (input, bounds) => {
  expect(priceBoundsOf({values: [{id: 'price', input}]})).toEqual(bounds);
});

test('values of a list without products are marked, or hidden where the shop wishes', () => {
  const filter = (id: string, type: string, ...counts: number[]) => ({
    ...{id, label: id, type},
    values: counts.map((count) => value(`${id}${count}`, {count})),
  });
  // One list keeps a value, one loses its only value, and the BOOLEAN filter passes unchanged both
  // ways.
  const filters = [filter('some', 'LIST', 0, 2), filter('none', 'LIST', 0), filter('stock', 'BOOLEAN', 0)];
  const shown = () => removeZeroCountItems(filters).map(({id, empty, values}) => [id, empty, values.map((one) => one.empty)]);
  expect(shown()).toEqual([
    ['some', undefined, [true, undefined]],
    ['none', true, [true]],
    ['stock', undefined, [undefined]],
  ]);
  // The hook stays registered from here on, so the marking has to be checked before it.
  addFilter('shopify-hide-empty-filters', 'test', () => true);
  expect(shown()).toEqual([
    ['some', undefined, [undefined]],
    ['stock', undefined, [undefined]],
  ]);
});
