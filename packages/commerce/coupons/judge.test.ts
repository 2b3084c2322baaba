/*
 * Checks the savings and verdicts that checkCouponValidity adds to coupons, the order from
 * sortDiscountCode, and which discount of a cart counts as applied. The two filters are registered
 * once and pass their calls on to `verdictOn` and `sort`. Tests replace these variables, and
 * beforeEach sets them back to handing on what they receive.
 */
import {beforeEach, expect, test} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {CouponListItem, LegacyCartLineItem} from '../types';
import {getAutomaticDiscountApplication, getDiscountCodeApplication} from './applied';
import {checkCouponValidity, sortDiscountCode} from './judge';

/**
 * What the tests read of the filter's second argument. The subtotal is the amount the coupon
 * counts, which can be less than the cart's.
 */
interface Facts {
  coupon: CouponListItem;
  cartSubTotalAmount: number;
}
let verdictOn: (verdict: object, facts: Facts) => unknown;
let sort: (list: CouponListItem[]) => unknown;
addFilter('app-coupon-is-valid', 'test', (verdict, facts) => verdictOn(verdict, facts));
addFilter('coupon-list-sort', 'test', (list) => sort(list));
beforeEach(() => {
  verdictOn = (verdict) => verdict;
  sort = (list) => list;
});

/**
 * Holds just the fields these calculations need, hence the cast. The amount is the price of one
 * piece, as a string.
 */
const line = (tag: string, amount: string, quantity: number) =>
  ({node: {quantity, variant: {price: {amount}, product: {tags: [tag]}}}}) as unknown as LegacyCartLineItem;
/**
 * 2 × 100 for food and 1 × 1035 for the toy make 1235, with 3 pieces in all.
 */
const cart = {cartSubTotalAmount: 1235, cartTotalQuantity: 3, lineItems: [line('food', '100.0', 2), line('toy', '1035', 1)]};
const percentage = {value_type: 'percentage', value: '10'} as const;
const forTag = (value: string) => ({...percentage, calculation_based_on_tags: true, product_tags: [{value}]});

// Ten percent of 1235 is 123.5, rounded to 124. The food lines are worth 200 and give 20, while
// 'Food' with a capital matches no line, so the whole cart counts again. A fixed value stays the
// string it was, even above the cart's worth.
test.each<[string, CouponListItem, string | number]>([
  ['a percentage, halves rounded up', percentage, 124],
  ['at most its limit', {...percentage, max_discount_value: '100'}, 100],
  ['no limit of 0', {...percentage, max_discount_value: '0'}, 124],
  ['a fixed value as it stands', {value_type: 'fixed', value: '6000'}, '6000'],
  ['nothing where the kind is unknown', {value: '5'}, 0],
  ['a part of the lines with its tag', forTag('food'), 20],
  ['a part of the whole cart without such lines', forTag('Food'), 124],
])('a coupon gives %s', (_, coupon, calculatedSavingsValue) => {
  expect(checkCouponValidity({data: [coupon], ...cart})).toMatchObject([{calculatedSavingsValue, isValid: true}]);
});

test('plugins judge each coupon by what it counts, on a copy, and say why it does not hold', () => {
  // FOOD counts only 200 and lacks 800, ALL counts 1235 and passes, and an undefined verdict
  // leaves both fields undefined. Writing to the description must not reach `data`, which is
  // checked below.
  verdictOn = (verdict, {coupon, cartSubTotalAmount}) => {
    coupon.description = 'changed';
    if (coupon.coupon === 'NOBODY') return undefined;
    return cartSubTotalAmount < 1000 ? {valid: false, message: `Add ${1000 - cartSubTotalAmount}`} : verdict;
  };
  const data = [{coupon: 'FOOD', ...forTag('food')}, {coupon: 'ALL'}, {coupon: 'NOBODY'}];
  expect(checkCouponValidity({data, ...cart})).toMatchObject([
    {isValid: false, validMessage: 'Add 800'},
    {isValid: true, validMessage: false},
    {isValid: undefined, validMessage: undefined},
  ]);
  expect(data[1]).toEqual({coupon: 'ALL'});
  expect(checkCouponValidity({data: null, ...cart})).toBeUndefined();
});

test('a plugin orders the list; one that hands back none leaves it as it is', () => {
  const judged = [{coupon: 'A'}, {coupon: 'B'}];
  // reverse works in place, so the untouched `judged` shows that the plugin was given a copy.
  sort = (list) => list.reverse();
  expect([sortDiscountCode(judged).map(({coupon}) => coupon), judged[0]?.coupon]).toEqual([['B', 'A'], 'A']);
  sort = () => false;
  expect(sortDiscountCode(judged)).toEqual(judged);
});

test('only a code that gives something is applied; automatic discounts may stand at a line', () => {
  const code = (name: string, applicable: boolean) => ({node: {__typename: 'DiscountCodeApplication', code: name, applicable}});
  const automatic = {__typename: 'AutomaticDiscountApplication', title: 'Two toys'};
  // The code that does not apply stands first, so taking the first code found would give OLD.
  const withCodes = {discountApplications: {edges: [code('OLD', false), code('NEW', true), {node: automatic}]}};
  expect(getDiscountCodeApplication(withCodes)?.code).toBe('NEW');
  expect(getAutomaticDiscountApplication(withCodes)).toBe(automatic);

  // Without a discount on the cart itself, the allocation at the second line is what must be
  // found.
  const allocation = {discountApplication: automatic, ...automatic};
  const lines = [line('food', '1', 1), {node: {...line('toy', '1', 1).node, discountAllocations: [allocation]}}];
  expect([getDiscountCodeApplication({}), getAutomaticDiscountApplication({}, lines)]).toEqual([undefined, allocation]);
});
