/*
 * Builds small carts from a few helpers and compares the figures reckoned from them, one row of
 * the table for each rule of discounts, rounding and missing prices.
 */
import {expect, test} from 'vitest';
import type {LegacyCart} from '#/commerce/types';
import {cartFigures} from './figures';

const money = (amount?: number) => (amount === undefined ? null : {amount: String(amount)});
/**
 * The first discount is taken as the line's own; those after it count towards the cart's discount.
 */
const line = (price: number, quantity: number, mrp?: number, ...discounts: number[]) => ({
  node: {
    quantity,
    variant: {price: money(price), compareAtPrice: money(mrp)},
    discountAllocations: discounts.map((amount) => ({allocatedAmount: money(amount)})),
  },
});
const codes = (...values: object[]) => ({
  discountApplications: {edges: values.map((value) => ({node: {__typename: 'DiscountCodeApplication', value}}))},
});
const share = (percentage?: number) => ({__typename: 'PricingPercentageValue', percentage});
const fixed = (amount: number) => ({__typename: 'MoneyV2', ...money(amount)});
const allocated = (amount: number, targetType = 'LINE_ITEM') => ({discountedAmount: money(amount), targetType});

// In the first row 998 less 10 percent, 99.8 rounded to 100, leaves 898; against an MRP of 1198
// that saves 300. In the row with the store's allocations the line costs 200 - 10 = 190, the
// cart's discount is 50 + 19 = 69 and 121 remains; the code of 90 percent and the 49 for delivery
// are ignored. In the paise row 1.1 * 100 is slightly above 110 in binary, and rounding up alone
// would give 111.
test.each([
  ['a share', [line(499, 2, 599)], codes(share(10)), {cartDiscount: 100, payable: 898, mrp: 1198, saved: 300}],
  ['a half goes up', [line(25, 1)], codes(share(10)), {cartDiscount: 3}],
  ['fixed codes add up', [line(100, 1)], codes(fixed(50.5), fixed(20)), {cartDiscount: 71}],
  ['the last share alone counts', [line(100, 1)], codes(share(10), share(20), fixed(5)), {cartDiscount: 20}],
  ['a share without a number', [line(100, 1)], codes(share(), fixed(5)), {cartDiscount: 0}],
  ['codes that the lines carry', [line(100, 1, 100, 10)], codes(share(10)), {cartDiscount: 0, payable: 90}],
  [
    "the store's allocations, without that of the delivery",
    [line(100, 2, 120, 10, 19)],
    {...codes(share(90)), discountAllocations: [allocated(50), allocated(49, 'SHIPPING_LINE')]},
    {cartDiscount: 69, payable: 121, discountOnMrp: 40},
  ],
  ['no MRP, or one below the price', [line(100, 1), line(100, 1, 50)], {}, {mrp: 200, discountOnMrp: 0, saved: Number.NaN}],
  ['an MRP below the price takes nothing from what the others save', [line(100, 1, 50), line(100, 1, 120)], {}, {saved: 20}],
  ['paise that make a whole rupee', [line(1.1, 100, 1.1)], {}, {payable: 110, mrp: 110}],
  ['an empty cart', [], {}, {payable: 0, saved: 0}],
])('%s', (_, edges, members, figures) => {
  // Only the figures named in a row are compared, and NaN matches NaN here.
  expect(cartFigures({lineItems: {edges}, ...members} as unknown as LegacyCart)).toMatchObject(figures);
});
