/*
 * Checks useCartProduct through renderHook: the amounts and titles it derives from a cart line,
 * its rules for free lines and gifts, and how it changes quantities. Lines come from lineOf, and
 * onAction is a mock whose calls and answers stand for the cart. Settings, quantity limit and
 * mocks are shared by the module, so beforeEach sets them back before each test.
 */
import {act, renderHook} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {AnyRecord} from '#/corvana-core/types';
import {shopConfig} from '../shop/shop-config';
import {useCartProduct} from './use-cart-product';

const money = (amount: string) => ({amount, currencyCode: 'INR'});

/**
 * totalAmount follows from price and quantity, so '100.0' and 2 give '200'. Fields in more come
 * last and replace the defaults.
 */
function lineOf({price = '100.0', earlier = '', quantity = 1, ...more}: AnyRecord & {price?: string; earlier?: string} = {}) {
  const totalAmount = money(String(Number(price) * Number(quantity)));
  return {
    id: 'line',
    quantity,
    attributes: [],
    merchandise: {id: 'v', title: 'Default Title', price: money(price), product: {id: 'p', title: 'Rope'}},
    estimatedCost: {amount: money(price), compareAtAmount: earlier ? money(earlier) : null, totalAmount},
    discountAllocations: [],
    ...more,
  };
}

const onAction = vi.fn<(action?: unknown) => Promise<unknown>>(async () => undefined);
/**
 * Returns the live result: current is the latest render, whereas a value taken out of it keeps the
 * callbacks of its own render.
 */
const draw = (line: AnyRecord = {}) => renderHook(() => useCartProduct({blockData: lineOf(line), onAction})).result;
const setUp = (settings: AnyRecord) => appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings}});

let maxQuantity = 1000;
// Registered once for the module, but reads the variable on each call, so a test changes the limit
// by assigning it.
addFilter('max-quantity-cart', 'test', () => maxQuantity);
const removed = vi.fn();
onEvent('removeFromCart', removed);

beforeEach(() => {
  maxQuantity = 1000;
  onAction.mockReset().mockResolvedValue(undefined);
  removed.mockClear();
  setUp({});
  shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
});

test('a line without an earlier price has no regular price to strike through', () => {
  expect(draw({quantity: 2}).current).toMatchObject({
    ...{variationText: '', onSale: false, regularPrice: '', unitRegularPrice: '', salePrice: '₹200'},
    ...{lineItemRegularPriceWithCurrency: '₹200', hasSavings: false, hasDiscount: false, discountTitle: null},
  });
});

// Two at 100 cost 200, and the discounts take off 10 + 5.4 + 1 = 16.4, leaving 183.6, shown as
// 184. The earlier price adds 2 × 20 = 40 to the savings: 56.4, shown as 56. The discount with a
// code is listed apart from the titles.
test('savings, titles and codes of a line', () => {
  const off = (amount: string, more: object) => ({discountedAmount: money(amount), ...more});
  const discountAllocations = [off('10.0', {title: 'Summer'}), off('5.4', {title: 'Members'}), off('1.0', {code: 'SAVE'})];
  expect(draw({quantity: 2, earlier: '120.0', discountAllocations}).current).toMatchObject({
    ...{onSale: true, regularPrice: '₹240', lineItemTotalPrice: '184', itemSavingsAmount: '56', hasSavings: true},
    ...{hasDiscount: true, discountTitle: 'Summer\nMembers', lineItemDiscountCodes: ['SAVE']},
  });
});

// Whole numbers are the default. A fixed value of 2 gives two decimals; 200, more than toFixed
// accepts, gives the same text as no setting.
test.each<[AnyRecord, string]>([
  [{}, '123'],
  [{free_gift_price_to_fixed_value: '2'}, '123.40'],
  [{free_gift_price_to_fixed_value: '200'}, '123'],
  [{display_decimals_in_cart_page: true}, '123.40'],
])('with %j a line of 123.4 costs %s', (settings, total) => {
  setUp(settings);
  expect(draw({price: '123.4'}).current.lineItemTotalPrice).toBe(total);
});

const mark = {key: '_corvana_free_gift', value: 'Free Gift'};
// The limit of 5 is exclusive: a marked line at 4.9 is a gift, one at 5.0 is neither gift nor
// free. At zero, a line without attributes counts as a gift, but one with only another attribute
// is just free.
test.each([
  ['0.0', [], true, true],
  ['0.0', [{key: '_corvana', value: 'true'}], true, false],
  ['0.0', [mark], true, true],
  ['4.9', [mark], true, true],
  ['5.0', [mark], false, false],
])('a line of %s with the attributes %j: free %j, gift %j', (price, attributes, isLineItemFree, isFreeGift) => {
  setUp({max_price_for_free_gift: '5'});
  expect(draw({price, attributes}).current).toMatchObject({isLineItemFree, isFreeGift});
});

const limitReached = {
  action: 'SHOW_MESSAGE',
  params: {title: 'The maximum quantity for this product has been reached'},
};

// Going from 999 to 1000 reaches the limit exactly and is still sent.
test('more than the most is refused in words', async () => {
  const almost = draw({quantity: 999}).current;
  await act(() => almost.increaseQuantity());
  expect(onAction).toHaveBeenLastCalledWith({
    action: 'UPDATE_CART_V2',
    params: expect.objectContaining({lineItemId: 'line', quantity: 1000, updateCartPageStateRequired: true}),
  });
  maxQuantity = 5;
  // With 7 in the cart and a limit of 5, the flag is false, yet a tap brings the message instead
  // of an update.
  const above = draw({quantity: 7}).current;
  await act(() => above.increaseQuantity());
  expect([above.isMaxQuantityReached, onAction.mock.lastCall]).toEqual([false, [limitReached]]);
});

test('while one change runs, further taps send nothing', async () => {
  let answer = () => {};
  // Keeps the first change pending until the test calls answer.
  onAction.mockImplementationOnce(() => new Promise((resolve) => (answer = () => resolve(undefined))));
  const shown = draw({quantity: 2});
  // The three taps come before a new render and share its callbacks, so a guard that read only the
  // rendered loading state would let them all through.
  act(() => {
    shown.current.increaseQuantity();
    shown.current.increaseQuantity();
    shown.current.decreaseQuantity();
  });
  expect([shown.current.quantityLoading, onAction.mock.calls.length]).toEqual([true, 1]);
  await act(async () => answer());
  expect(shown.current.quantityLoading).toBe(false);
});

test('a change that fails is told, and leaves the buttons free', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  // Only the first call fails, so the message that follows goes through the same onAction and
  // succeeds.
  onAction.mockRejectedValueOnce(new Error('offline'));
  const shown = draw();
  await act(() => shown.current.onRemoveItem());
  expect(onAction).toHaveBeenLastCalledWith({
    action: 'SHOW_MESSAGE',
    params: {title: 'Something went wrong, please try again'},
  });
  expect(shown.current.removeLoading).toBe(false);
  // The event carries the price as '100', without the decimal of the line's '100.0'.
  expect(removed.mock.calls).toMatchObject([[{id: 'p', title: 'Rope', price: '100', currency: 'INR'}]]);
});
