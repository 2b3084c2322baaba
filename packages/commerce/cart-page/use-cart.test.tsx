/*
 * The cart page's figures and actions are tested here through the rendered hook, and the coupon
 * and savings helpers by plain calls. A cart built by line and cartOf goes into the page state as
 * block data; useCart reads it from there, and the tests look at what it returns. Plugin settings,
 * shop configuration and a filter are shared by the whole module, so they are put back before each
 * test, and a test that needs others sets them before it renders.
 */
import {act, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {beforeEach, expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {createPageStateStore, PageStateProvider, usePageStateApi} from '#/corvana-core/state/page-state';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {shopConfig} from '../shop/shop-config';
import type {LegacyCartLineItem} from '../types';
import {calculateUpdatedCartSubTotal, getMinimumPurchaseRequirementAmount, getSavingsValue} from './coupon-amounts';
import {calculateCartSavings} from './savings';
import {useCart} from './use-cart';

const wrapper = ({children}: {children: ReactNode}) => (
  <PageStateProvider createStore={createPageStateStore({pageId: 'cart'})}>{children}</PageStateProvider>
);
const money = (amount: string) => ({amount, currencyCode: 'INR'});
const off = (amount: string) => [{discountedAmount: money(amount)}];
/**
 * Without an earlier price or a discount the line gets null and an empty list. Ids repeat when
 * quantity and price do, as in the first test; the sums run over the list and do not go by id.
 */
const line = (quantity: number, price: string, earlier?: string, discount?: string) => ({
  id: `${quantity}×${price}`,
  quantity,
  attributes: [],
  merchandise: {id: 'v', product: {id: 'p'}},
  estimatedCost: {amount: money(price), compareAtAmount: earlier ? money(earlier) : null},
  discountAllocations: discount ? off(discount) : [],
});
/**
 * totalQuantity counts lines here, not pieces. What stands in more is spread last, so a test can
 * replace it, as the shipping test does.
 */
const cartOf = (total: string, lines: object[] = [], more: AnyRecord = {}) => ({
  id: 'c',
  totalQuantity: lines.length,
  lines: {nodes: lines},
  estimatedCost: {totalAmount: money(total)},
  ...more,
});

/**
 * Both hooks run in one render, so they share one page state: what is set through page is what
 * cart reads. Read result.current anew after each act, since it is replaced with each render.
 */
function openPage(cart: object = {}, onAction?: OnAction) {
  const {result} = renderHook(() => ({cart: useCart({onAction}), page: usePageStateApi()}), {wrapper});
  act(() => result.current.page.getState().setBlockData(cart));
  return result;
}

const setUp = (settings: AnyRecord) => appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings}});

/**
 * The filter is added once and reads this variable at each call, so a test switches it without
 * adding a second filter.
 */
let countsEarlier = true;
addFilter('shopify-cart-include-compare-price-for-savings', 'test', () => countsEarlier);

beforeEach(() => {
  countsEarlier = true;
  setUp({});
  shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
});

test('savings come from earlier prices, from discounts of the lines and from those of the cart', () => {
  // Earlier prices save (500 - 400) × 2 = 200; the last line's price has risen from 200 to 300 and
  // saves nothing. Discounts are 50 + 25 = 75, so 275 in all, and 925 + 275 = 1200 before savings.
  const lines = [line(2, '400.0', '500.0', '50.0'), line(1, '300.0'), line(1, '300.0', '200.0')];
  const cart = cartOf('925.0', lines, {discountAllocations: off('25.0')});
  const shown = openPage(cart);
  expect(shown.current.cart).toMatchObject({
    cartTotalSavings: 275,
    cartTotalSavingWithoutDiscount: 200,
    cartDiscountSavings: '75',
    cartTotalPrice: 1200,
    cartTotalPricelwithCurrency: '₹1200',
    firstProductId: 'p',
  });
  expect(calculateCartSavings(lines as never, {includeDiscountAllocations: false})).toBe(200);

  // The filter's answer is not part of the page state, so a fresh cart object is set to have the
  // figures reckoned again.
  countsEarlier = false;
  act(() => shown.current.page.getState().setBlockData({...cart}));
  expect(shown.current.cart).toMatchObject({cartTotalSavings: 75, cartTotalSavingWithoutDiscount: 0});
});

test('a shop that shows decimals keeps them', () => {
  setUp({display_decimals_in_cart_page: true});
  const cart = cartOf('87.1', [line(1, '99.6', undefined, '12.5')]);
  // With decimals the helper gives text with two places, without them a number, as in the test
  // above.
  expect(calculateCartSavings(cart.lines.nodes as never)).toBe('12.50');
  expect(openPage(cart).current.cart).toMatchObject({
    cartSubTotalAmount: 87.1,
    cartTotalSavings: 12.5,
    cartDiscountSavings: '13',
    cartTotalPrice: 99.6,
  });
});

// The minimum is held against the rounded total: 698.6 becomes 699 and ships free, while 698 pays
// 698 + 50 = 748. cartTotalPayable still shows the unrounded 698.60. An empty cart pays no fee,
// though 0 is below the minimum.
test.each([
  ['698.0', 1, '₹698', '₹748', false],
  ['698.6', 1, '₹698.60', '₹699', true],
  ['0.0', 0, '₹0', '₹0', true],
])('a cart of %s with %i pieces', (total, totalQuantity, cartTotalPayable, cartTotalPayableWithCurrency, isFreeShipping) => {
  setUp({free_shipping_settings: {minimum_order_amount: '699', shipping_fee: '50'}});
  expect(openPage(cartOf(total, [], {totalQuantity})).current.cart).toMatchObject({
    cartTotalPayable,
    cartTotalPayableWithCurrency,
    isFreeShipping,
    shippingFeeWithCurrency: '₹50',
  });
});

test('the figures follow the money format, which can arrive late at a first start', () => {
  shopConfig.set({});
  const shown = openPage(cartOf('698.0'));
  expect(shown.current.cart.cartTotalPayable).toBe('INR 698');
  act(() => shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}}));
  expect(shown.current.cart.cartTotalPayable).toBe('₹698');
});

test('a page without a cart has no lines and costs nothing', () => {
  const {cart} = openPage().current;
  expect([cart.lines, cart.lineItems, cart.totalQuantity, cart.firstProductId]).toEqual(Array(4).fill(undefined));
  expect(cart).toMatchObject({cartTotalSavings: 0, cartTotalPrice: 0, isFreeShipping: true, cartTotalPayable: '₹0'});
});

test('the checkout button is free again when the checkout did not start', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  let refuse = () => {};
  const onAction = vi.fn(() => new Promise((_, reject) => (refuse = () => reject(new Error('offline')))));
  const shown = openPage(cartOf('1.0'), onAction);
  // void keeps the pending promise from act, which would otherwise wait for a checkout that ends
  // only with refuse.
  act(() => void shown.current.cart.openCheckout({from: 'bar'}));
  expect(shown.current.cart.checkoutLoading).toBe(true);
  await act(async () => refuse());
  expect(shown.current.cart.checkoutLoading).toBe(false);
  expect(onAction.mock.calls).toEqual([[{action: 'START_CHECKOUT', params: {from: 'bar'}}]]);
});

test('a coupon for certain tags counts their lines alone', () => {
  const edge = (quantity: number, amount: string, tags: string[]) =>
    ({node: {quantity, variant: {price: money(amount), product: {id: 'p', tags}}}}) as LegacyCartLineItem;
  // Only the first line counts, 2 × 100 = 200: 'Dog' differs from 'dog' by its case, and the last
  // line has no tags.
  const lineItems = [edge(2, '100.0', ['dog', 'new']), edge(1, '50.0', ['Dog']), edge(1, '7.0', [])];
  const coupon = {calculation_based_on_tags: true, product_tags: [{value: 'dog'}]};
  expect(calculateUpdatedCartSubTotal({lineItems, coupon})).toBe(200);
  expect(calculateUpdatedCartSubTotal({lineItems, coupon: {...coupon, calculation_based_on_tags: false}})).toBeNull();
});

// Ten percent of 1234 is 123.4, given as 123. A maximum of '0' sets no limit, a fixed value comes
// back as it was passed and ignores the maximum, and an unknown type saves 0.
test.each([
  ['percentage', 10, '100', 100],
  ['percentage', 10, '0', 123],
  ['percentage', '10', undefined, 123],
  ['fixed', '50.5', '20', '50.5'],
  ['gift', 10, undefined, 0],
])('a %s discount of %j, at most %j', (discountType, discountValue, maxDiscountValue, savings) => {
  expect(getSavingsValue({discountType, discountValue, subtotal: 1234, maxDiscountValue})).toBe(savings);
});

test('how far a cart is from a coupon', () => {
  const missing = (requirementType: string) =>
    getMinimumPurchaseRequirementAmount({requirementType, requirementValue: '500', subtotal: 450, cartQuantity: 3});
  // The value is held against the subtotal, 500 - 450 = 50, or against the pieces, 500 - 3 = 497.
  // An unknown type asks for nothing.
  expect(['cart_value', 'num_items', 'cart_quantity', 'none'].map(missing)).toEqual([50, 497, 497, 0]);
});
