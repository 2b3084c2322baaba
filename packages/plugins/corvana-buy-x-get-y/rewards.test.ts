/*
 * Checks which changes the reward rules make to a cart. Each case builds a cart from one-letter
 * variants, runs the rules over it with an optional pending change, and compares the resulting
 * additions and updates as short texts. A last test covers a change that arrives without its cart.
 */
import {expect, test} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {RuledChange} from '../cart-rules/lines';
import {cartOf} from '../cart-rules/testing';
import {type BuyXGetYRule, buyXGetY} from './rewards';

/**
 * Each letter is a variant of its own: 'XZ' gives two entries.
 */
const variants = (ids: string) => [...ids].map((variant_gid) => ({variant_gid}));
const rule = (required: string, more: Partial<BuyXGetYRule> = {}) => ({
  status: true,
  products_required: variants(required),
  products_to_add: variants('Y'),
  ...more,
});
const any = {products_required_condition: 'any'};

// The columns are the case, its rules, the variants in the cart, the expected changes and a change
// already pending. 'Y 1' adds the reward and 'Y 0' takes it out by setting its quantity to 0. An
// empty list means that the cart is left alone, as when one of two rules with the same reward
// still holds.
test.each<[string, BuyXGetYRule[], string, string[], RuledChange?]>([
  ['all that is required', [rule('XZ')], 'XZ', ['Y 1']],
  ['a part of it', [rule('XZ')], 'XY', ['Y 0']],
  ['one of several', [rule('XZ', any)], 'Z', ['Y 1']],
  ['the reward already', [rule('X')], 'XY', []],
  ['an unknown condition', [rule('X', {products_required_condition: 'most'})], 'XY', ['Y 0']],
  ['a rule that is off', [rule('X', {status: false})], 'Y', []],
  ['two rules with one reward', [rule('X'), rule('Z')], 'XZ', ['Y 1']],
  ['only one of those met', [rule('X'), rule('Z')], 'XY', []],
  ['the product on its way in', [rule('X')], '', ['X 1', 'Y 1'], {lineItemsToAdd: [{variantId: 'X', quantity: 1}]}],
  ['the product on its way out', [rule('X')], 'XY', ['X 0', 'Y 0'], {lineItemsToUpdate: [{variantId: 'X', quantity: 0}]}],
])('rewards for a cart with %s', async (_, rules, held, expected, pending) => {
  const currentCart = cartOf([...held].map((variant) => ({variant})));
  const {lineItemsToAdd = [], lineItemsToUpdate = []} = await buyXGetY(rules)({currentCart, ...pending});
  // Additions are listed before updates, and pending changes stay in the result, so X stands in
  // front of Y.
  expect([...lineItemsToAdd, ...lineItemsToUpdate].map(({variantId, quantity}) => `${variantId} ${quantity}`)).toEqual(expected);
});

test('a change that comes without its cart does not add the reward again', async () => {
  const line = (id: string) => ({id, quantity: 1, merchandise: {id, product: {variants: {edges: [{node: {id}}]}}}});
  // The reward is only in the stored cart, so the rules have to look there when the change names
  // no cart. Otherwise Y would be added a second time.
  appStorageApi().setState({shopifyCart: {id: 'cart', lines: {nodes: [line('Y')]}}});
  const lineItemsToAdd = [{variantId: 'X', quantity: 1}];
  expect((await buyXGetY([rule('X')])({lineItemsToAdd})).lineItemsToAdd).toEqual([{variantId: 'X', quantity: 1}]);
});
