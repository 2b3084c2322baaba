/*
 * Checks the tag rule against a cart of two lines: the tags may be spread over the lines, must
 * match letter for letter, and ask nothing of an empty cart.
 */
import {expect, test} from 'vitest';
import type {LegacyCartLineItem} from '#/commerce/types';
import {checkCouponTagRequirement} from './rules';

/**
 * Holds just the path that the rule reads, hence the cast.
 */
const lineWith = (...tags: string[]) => ({node: {variant: {product: {tags}}}}) as unknown as LegacyCartLineItem;
const cart = [lineWith('food', 'dog'), lineWith('toy')];
const holds = {valid: true, message: ''};
const refused = {valid: false, message: 'Current cart items does not qualify for this discount'};

test.each([
  ['tags of two lines', ['food', 'toy'], cart, holds],
  ['no tags', [], cart, holds],
  ['a tag that no line has', ['food', 'cat'], cart, refused],
  ['a tag in other letters', ['Food'], cart, refused],
  ['a tag, while the cart is empty', ['cat'], [], holds],
])('a coupon that asks for %s', (_, tags, lineItems, verdict) => {
  const coupon = {product_tags: tags.map((value) => ({value}))};
  expect(checkCouponTagRequirement({valid: true}, {coupon, lineItems, cartSubTotalAmount: 100})).toEqual(verdict);
});

test("a coupon's own words say what is missing, unless another rule has refused it before", () => {
  const judged = {
    coupon: {product_tags: [{value: 'cat'}], inactive_message: 'For cats only'},
    lineItems: cart,
    cartSubTotalAmount: 100,
  };
  const earlier = {valid: false, message: 'Add ₹100'};
  // With no earlier verdict a coupon counts as valid and is refused in its own words; the earlier
  // refusal comes back with its message intact, though the tag is missing there too.
  expect([undefined, earlier].map((verdict) => checkCouponTagRequirement(verdict, judged))).toEqual([
    {valid: false, message: 'For cats only'},
    earlier,
  ]);
});
