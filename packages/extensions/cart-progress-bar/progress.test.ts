/*
 * Checks the arithmetic behind the bar with tables of settings, and then where the plugin places
 * its block on the cart page. The money format is set once, before the cases run, because the
 * expected texts contain written prices.
 */
import {expect, test, vi} from 'vitest';
import {shopConfig} from '#/commerce/shop/shop-config';
import {blocksWithIds, edited, idsOf} from '#/plugins/testing';
import {cartProgressBarPlugin} from './plugin';
import {stepProgress, targetProgress} from './progress';

shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});

/**
 * Total and subtotal lie on either side of 500, so a case shows which one was measured: 620 has
 * reached it, 480 is 96 percent of it.
 */
const cart = {cartTotalPrice: 620, cartSubTotalAmount: 480, totalQuantity: 1};

// An empty amount turns into the number 0, which this cart has reached. One item of four wanted
// gives 25 percent, and both placeholders receive the missing 3.
test.each([
  [{cartConditionAmount: 500}, {isReached: true, percent: 100, title: 'Target achieved!', target: '₹500'}],
  [{cartConditionAmount: 620}, {isReached: true, percent: 100, title: 'Target achieved!'}],
  [
    {cartConditionAmount: '500', useCartSubTotal: true},
    {isReached: false, percent: 96, title: 'Add ₹20 more to reach your target!'},
  ],
  [
    {cartProgressBarCondition: 'cartCount', cartConditionCount: '4', titleMessege: '{{addValue}}, {{addValue}}'},
    {percent: 25, title: '3, 3', target: '4'},
  ],
  [{cartConditionAmount: ''}, {isReached: true, percent: 100}],
  [{cartConditionAmount: 999, titleMessege: ''}, {title: 'Parsing failed for afterTitle'}],
])('one target: %j', (settings, progress) => {
  expect(targetProgress(settings, cart)).toMatchObject(progress);
});

test('without a target there is no bar', () => {
  expect(targetProgress({titleMessege: 'More'}, cart)).toBeUndefined();
});

const step = (mcartConditionAmount: string) => ({
  mcartConditionAmount,
  mtitleMessege: 'Add {{addValue}}',
  msuccessTitleMessege: 'At {{addValue}}',
});
const steps = {coupons: [step('500'), step('1000')], finalSuccessTitleMessege: 'Done'};
/**
 * With no step done, 250 is half of the maximum 500, and the first of two steps owns half the bar:
 * 0.5 * 100 / 2 + 10 = 35.
 */
const scaled = {...steps, mProgressBarCondition: {type: 'cartValue', attributes: {maxValue: '500'}}};

// At 700 one step of two is done. The scaled settings then show the plain share of 50, those
// without a scale 50 / 2 + 10 = 35.
test.each([
  [steps, 700.1, 35, 'Add 299.9'],
  [scaled, 700, 50, 'Add 300'],
  [scaled, 250, 35, 'Add 250'],
  [steps, 1000, 100, 'Done'],
])('steps %#', (settings, amount, completedPercentage, headerMessage) => {
  expect(stepProgress(settings, {amount, totalQuantity: 1})).toMatchObject({completedPercentage, headerMessage});
});

// The first step wants three items and the cart has one, so maxCompletedStep stays 0 even though
// 600 meets the second step's 500.
test('progress stops at the first step that is not met; a step with both thresholds is met by its amount and shows its count', () => {
  const coupons = [{mcartConditionCount: '3'}, {...step('500'), mcartConditionCount: '9'}, step('900')];
  expect(stepProgress({coupons}, {amount: 600, totalQuantity: 1})).toMatchObject({
    maxCompletedStep: 0,
    checkpoints: [{status: 'not-completed'}, {status: 'completed', title: 'At 9'}, {status: 'not-completed', title: 'At ₹900'}],
  });
});

test('the bar joins the cart page once, behind the block that the shop names', () => {
  // Activation logs its entry; the spy keeps that out of the test's output.
  vi.spyOn(console, 'log').mockImplementation(() => {});
  cartProgressBarPlugin.activate({id: 'cart-progress-bar', settings: {block_position: '1'}});
  expect(idsOf(edited('cartPageCheckout', {blocks: blocksWithIds('a', 'b', 'c')}))).toEqual(['a', 'b', 'cart-progress-bar', 'c']);
});
