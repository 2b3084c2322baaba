/*
 * Runs the limits on small carts from `cartOf`, calling the checkout handler, the checks and the
 * line limiters directly. Most cases share one cart: three pills at 0.1 and a free gift, both in
 * `pharmacy`. Its value is 0.3, its group quantity is 3 and its full quantity is above 3, so
 * limits set just around these numbers show which lines were counted. The builders below each make
 * the settings of one limit, and the cases combine them by spreading.
 */
import {expect, test} from 'vitest';
import type {Action} from '#/corvana-core/types';
import {linesOf} from '../cart-rules/lines';
import {cartOf, type TestLine} from '../cart-rules/testing';
import {limitCartValueAndQty} from './at-checkout';
import {calculateTotalCartValue, checkCartLimit, checkCollectionLimitForLineItem} from './checks';
import {limitProductQty, validateLimitsAfterCartUpdate} from './line-limits';
import type {CartLimitSettings, CollectionLimitRule} from './settings';

const pills: TestLine = {variant: 'Pills', price: 0.1, quantity: 3, collections: ['pharmacy']};
/**
 * Shares the collection of the pills, so the group's quantity stays at 3 only if gifts are left
 * out.
 */
const gift: TestLine = {variant: 'Gift', price: 0, collections: ['pharmacy'], attributes: {corvana_free_gift: ''}};
const currentCart = cartOf([pills, gift]);

/**
 * The rule is spread last, so a case can replace the collections.
 */
const group = (rule: CollectionLimitRule): CollectionLimitRule => ({collections: [{collection_id: 'pharmacy'}], ...rule});
const groupQuantity = (quantity_value_limit: string) => group({enable_quantity_limit: true, quantity_value_limit});
const groupValue = group({
  enable_collection_cart_value_limit: true,
  collection_cart_value_limit: '0.2',
  collection_cart_value_limit_error: '{{totalDifference}} too much',
});
const perLine = (item_quantity_value_limit: string) => ({enable_item_quantity_limit: true, item_quantity_value_limit});

// The third column is the message when the shop refuses the checkout. `warns` marks the cases
// where a shop that lets the cart through still shows it, which holds for limits of the whole cart
// only.
test.each<[string, CartLimitSettings, string | undefined, 'warns'?]>([
  ['a value that is met exactly', {total_value_limit: '0.3'}, undefined],
  ['a value', {total_value_limit: '0.29'}, 'Please remove 0.01 worth of items from your cart to proceed with checkout', 'warns'],
  ['a value that is switched off', {total_value_limit: '0.29', enable_limit_cart_total_value: false}, undefined],
  ['a limit that is no number', {total_value_limit: 'little', ...perLine('few')}, undefined],
  [
    'a quantity, gifts included',
    {enable_quantity_limit: true, quantity_value_limit: '3'},
    'You have reached the maximum quantity allowed (3). Please remove items to continue your checkout.',
    'warns',
  ],
  [
    'a line',
    perLine('2'),
    'You have reached the maximum quantity allowed (2) for "Pills". Please remove items to continue your checkout.',
  ],
  ['a group, gifts left out', {collection_based_limits: [groupQuantity('3')]}, undefined],
  ['two groups', {collection_based_limits: [groupValue, groupQuantity('2')]}, '0.1 too much'],
])('at the checkout, %s', (_, settings, message, warns) => {
  // Each case runs with and without refusal. The result lists `canCheckout` first and then the
  // texts told, so a second message would fail the comparison.
  const attempt = (disable_checkout: boolean) => {
    const told: unknown[] = [];
    // `told` is read right after the call with nothing awaited, so this relies on `tell` calling
    // the handler at once, with the text in `params.title`.
    const handleAction = async (action?: Action | null) => told.push(action?.params?.title);
    const {canCheckout} = limitCartValueAndQty({
      settings: {...settings, disable_checkout},
      input: {currentCart},
      dependencies: {handleAction},
    });
    return [canCheckout, ...told];
  };
  expect(attempt(true)).toEqual(message ? [false, message] : [undefined]);
  expect(attempt(false)).toEqual(warns ? [undefined, message] : [undefined]);
});

test('the cart page hears of every limit that is passed, and a line of those that it has reached', () => {
  // The three pills pass the group's quantity of 2 and its value of 0.2, but only reach its line
  // limit of 3.
  const collection_based_limits = [{...groupValue, ...groupQuantity('2'), ...perLine('3')}];
  // None of the switches for the whole cart is set: `checkCartLimit` goes by the limits alone, and
  // 0, 1 and 2 are all passed.
  const settings = {total_value_limit: '0', quantity_value_limit: '1', item_quantity_value_limit: '2', collection_based_limits};
  expect(checkCartLimit({currentCart, settings}).map(({messageId}) => messageId)).toEqual([
    'collection_quantity_exceeded',
    'collection_cart_value_exceeded',
    'cart_item_quantity_limit_exceeded',
    'cart_quantity_limit_exceeded',
    'cart_value_limit_exceeded',
  ]);
  const ofLines = linesOf(currentCart).map((lineItem) => checkCollectionLimitForLineItem({lineItem, currentCart, settings}));
  // `toEqual` ignores undefined properties, so the message matches although its `errorMessage` is
  // undefined. The empty list belongs to the gift.
  expect(ofLines).toEqual([[{messageId: 'item_quantity_limit_reached', lineItemId: 'Pills'}], []]);
});

// Line X is worth 100 and the gift 100. With each discount taken off, 70 and 0 remain, and `ALL`
// gives the same. With code discounts only, X counts 80; the gift adds 100 when gifts are included
// and 0 when not.
test.each<[string[], boolean, number]>([
  [[], true, 70],
  [['ALL'], true, 70],
  [['DiscountCodeApplication'], true, 180],
  [['DiscountCodeApplication'], false, 80],
])('the value less the discounts %j, gifts included: %s', (types, includesGifts, value) => {
  const cart = cartOf([
    {variant: 'X', discounts: {DiscountCode: 20, AutomaticDiscount: 10}},
    {...gift, price: 100, discounts: {ScriptDiscount: 100}},
  ]);
  expect(
    calculateTotalCartValue(
      cart,
      types.map((type) => ({value: type})),
      includesGifts,
    ),
  ).toBe(value);
});

test('an add is cut to what the fullest line of its variant has room for', async () => {
  // With a limit of 3, the fuller Tag line holds 2 and leaves room for 1. Pills has no room and is
  // dropped, and New, which the cart doesn't hold, is cut from 5 to 3.
  const cart = cartOf([{variant: 'Tag', quantity: 1}, {variant: 'Tag', quantity: 2}, pills]);
  const lineItemsToAdd = ['Tag', 'Pills', 'New'].map((variantId) => ({variantId, quantity: 5}));
  const change = await limitProductQty(perLine('3'))({currentCart: cart, lineItemsToAdd});
  expect(change.lineItemsToAdd).toEqual([
    {variantId: 'Tag', quantity: 1},
    {variantId: 'New', quantity: 3},
  ]);
});

test('a line in two groups is set back once, to the stricter limit', async () => {
  // The three pills pass the limits 1 and 2 but not 3. Both passed groups write to the same line
  // id, where the lower limit stays, so a single update to 1 comes out.
  const settings = {collection_based_limits: ['1', '2', '3'].map((limit) => group(perLine(limit)))};
  const change = await validateLimitsAfterCartUpdate({settings, input: {currentCart}});
  expect(change.lineItemsToUpdate).toEqual([{id: 'Pills', variantId: 'Pills', quantity: 1}]);
});
