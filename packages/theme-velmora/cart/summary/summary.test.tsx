/*
 * Checks the price table against a local shop: that its rows add up, that it agrees with what the
 * shop will ask, and how fees are fetched, shared, retried and refused. Most tests fill a cart,
 * draw the table and wait for the fees before they compare. Answers that are to differ from the
 * shop's own are set before the request they are meant for. The fee total is read in two places, a
 * store and a getter, and several tests demand that both agree with the table.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {feesOfCart} from '#/../local-shop/backend/fees';
import {withFees} from '#/../local-shop/content/delivery';
import {findCart} from '#/../local-shop/storefront/carts';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {cartProgressBarPlugin} from '#/extensions/cart-progress-bar/plugin';
import {setSettings as setBarSettings} from '#/extensions/cart-progress-bar/settings';
import {activateFilter} from '../../activation/filters';
import {FREE_DELIVERY_FROM} from '../../settings/promises';
import {totalUpdatedPrice, useAddressStateStore} from '../../stores/stores';
import {_g_getTotalFeesValue, feesNow, fetchFees, useOrderFees} from '../fees';
import {backend, drawCart, fillCart, openCartShop, settle} from '../testing';

const shop = await openCartShop();
const FEES = backend('/order/fees');

/**
 * What a row shows besides its title. An empty string means a row without a value yet, undefined
 * means no such row.
 */
const row = (title: string) => screen.queryByTestId(`price-details-${title}`)?.textContent?.replace(title, '');
const settled = () => waitFor(() => expect(totalUpdatedPrice.getState().isVariousFeesLoading).toBe(false), {timeout: 5000});
const feeTotals = () => [totalUpdatedPrice.getState().totalVariousFees, _g_getTotalFeesValue()];

test.each([
  ['two toys with their own discount and a fixed code', {'tug-rope': 2}, 'FLAT50'],
  ['a share that is capped', {'brisko-chicken/3 kg': 4}, 'SAVE10'],
  ['a code for some lines, and a prescription', {'renal-diet': 1, 'brisko-chicken': 1, 'tug-rope': 1}, 'FOOD15'],
  ['a code worth more than the cart', {'sample-kibble': 1}, 'FLAT50'],
  ['a share that leaves paise', {'brisko-chicken/10 kg': 1, 'brisko-lamb/10 kg': 3}, 'FOOD15'],
])('the rows add up to the total, and that is what the shop will ask: %s', async (_, lines, code) => {
  // The code is applied while the cart is filled, so the first drawing already has the discount.
  await fillCart(shop, lines, code);
  drawCart('corvana/summary-table');
  await settled();
  const cart = findCart(shop.context(), getCart()!.id)!;
  // Strips "₹" or "- ₹", so "- ₹50" counts as 50. A row that is not drawn counts as 0, as the
  // discount on MRP does when there is none.
  const rupees = (title: string) => Number(row(title)?.replace(/^(- )?₹/, '') ?? 0);
  const shown = rupees('Total amount');
  const {totalVariousFees} = totalUpdatedPrice.getState();
  expect(rupees('Total MRP') - rupees('Discount on MRP') - rupees('Coupon discount') + totalVariousFees).toBe(shown);
  expect(cart.discountCodes).toEqual([{code, applicable: true}]);
  // The shop counts paise, so the two sums may differ, but by less than a rupee.
  expect(Math.abs(shown - cart.total - feesOfCart(cart).total)).toBeLessThan(1);
  expect(totalUpdatedPrice.getState().totalPriceUpdated + _g_getTotalFeesValue()).toBe(shown);
});

test('fees explain themselves, and the charge for paying on delivery stays out of the total', async () => {
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('corvana/summary-table');
  // Read before the fees have arrived: the row already says free, with the usual fee struck out.
  expect(screen.getByTestId('free-delivery-strike-text').textContent).toBe('₹49');
  await settled();
  // 349 less 50 is 299, the amount that the fees are then added to. "₹19 9" is the struck earlier
  // fee followed by the present one.
  expect(['Total MRP', 'Discount on MRP', 'Platform fee', 'Total amount'].map(row)).toEqual([
    '₹349',
    '- ₹50',
    '₹19 9',
    `₹${withFees(299)}`,
  ]);
  fireEvent.click(screen.getByText('Delivery Fee'));
  screen.getByText(/Delivery is free for orders/);
  // A plain row has no press handler of its own, so the press reaches the table, which closes the
  // explanation.
  fireEvent.click(screen.getByText('Total MRP'));
  expect(screen.queryByText(/Delivery is free for orders/)).toBeNull();

  // Another way to pay makes the table ask for the fees again, hence two requests below. The 19
  // gets its own row, while the total stays as it was.
  act(() => appStorageApi().setState({selectedPaymentMethod: 'Pay On Delivery'}));
  await settled();
  expect([row('COD Charges'), row('Total amount'), shop.requests(FEES).length]).toEqual(['₹19', `₹${withFees(299)}`, 2]);
});

test('a fee with paise is added to the paisa', async () => {
  await fillCart(shop, {'brisko-chicken': 1});
  // Set before the table is drawn, as drawing it sends the request. 299 and 32.09 make 331.09, so
  // rounding to whole rupees anywhere would show.
  shop.answer(FEES, {body: {response: {PLATFORM_FEE: {fee: 32.09}}}});
  drawCart('corvana/summary-table');
  await settled();
  expect(row('Total amount')).toBe('₹331.09');
});

test('the fees that a cart will have keep their rows free until they are told', async () => {
  await fillCart(shop, {'renal-diet': 1});
  drawCart('corvana/summary-table');
  const rows = () => ['Platform fee', 'Sample fee', 'Prescription verification fee'].map(row);
  expect(rows()).toEqual(['', undefined, '']);
  await settled();
  expect(rows()).toEqual(['₹19 9', undefined, '₹29']);
});

test('with a coupon the bar of rewards speaks of free delivery as the fee does', async () => {
  activateFilter({});
  registerBlockTypes(cartProgressBarPlugin.blocks!);
  syncBlockStore();
  const mtitleMessege = 'Add ₹{{addValue}} more for free delivery';
  const coupons = [{mcartConditionAmount: String(FREE_DELIVERY_FROM.settings), mtitleMessege}];
  setBarSettings({enableMultipleCondition: true, coupons, finalSuccessTitleMessege: 'Delivery is free'});
  // Before the coupon the cart is 20 above the limit for free delivery. The fee row and the bar
  // must reach the same verdict about it.
  shop.setPrice('tug-rope', FREE_DELIVERY_FROM.settings + 20);
  await fillCart(shop, {'tug-rope': 1}, 'FLAT50');
  drawCart('corvana/cart-progress-bar', 'corvana/summary-table');
  await settled();
  await screen.findByText('FREE');
  await waitFor(() => expect(screen.getByTestId('cart-progress-bar').textContent).toMatch(/^Delivery is free/));
});

test("a late answer about an earlier cart does not replace the new cart's fees", async () => {
  await fillCart(shop, {'brisko-chicken': 2});
  shop.answer(FEES, {delay: 1500});
  drawCart('shopify/cart-line-items', 'corvana/summary-table');
  // The first request has to be out before the quantity changes, or there would be no earlier
  // answer to come late.
  await waitFor(() => expect(shop.requests(FEES)).toHaveLength(1));
  fireEvent.click(screen.getByTestId('cart-item-add-button'));
  await waitFor(() => expect(row('Total amount')).toBe(`₹${withFees(897)}`));
  // Longer than the delay of 1500, so the late answer has come in before the totals are compared
  // again. Three pieces at 299 make the 897.
  await settle(1800);
  expect([row('Total amount'), ...feeTotals()]).toEqual([`₹${withFees(897)}`, withFees(897) - 897, withFees(897) - 897]);
});

test.each([
  [4, withFees(299) - 299, false],
  [5, 0, true],
])('after %i failed fee requests all totals hold ₹%i', async (failures, fees, hasFailed) => {
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('corvana/summary-table');
  await settled();
  // The failures begin only after the first drawing has its fees. Then the change of payment
  // method starts the request that fails.
  shop.answer(FEES, {status: 503}, failures);
  act(() => appStorageApi().setState({selectedPaymentMethod: 'UPI'}));
  await settled();
  // Six requests either way: one for the first drawing and five tries after the change. With four
  // failures the fifth try brings the fees; with five there are none left, so the total is the
  // bare 299.
  expect([shop.requests(FEES).length, row('Total amount'), ...feeTotals()]).toEqual([6, `₹${299 + fees}`, fees, fees]);
  expect(useOrderFees.getState().hasFailed).toBe(hasFailed);
});

test('a summary that is drawn after the checkout bar has asked shares its request', async () => {
  await fillCart(shop, {'brisko-chicken': 1});
  // Not awaited on purpose: the request must still be under way when the table is drawn.
  void fetchFees(shopifyCartToLegacyCart());
  drawCart('corvana/summary-table');
  await settled();
  expect([shop.requests(FEES).length, row('Total amount')]).toEqual([1, `₹${withFees(299)}`]);
});

// The number is the count of requests at the end: 1 if the earlier answer was used again, 2 if the
// change made the table ask anew. The copied cart has the same contents but is another object, and
// that alone is enough for a new request.
test.each<[string, () => unknown, number]>([
  ['nothing', () => {}, 1],
  ['the cart, to one of the same worth', () => appStorageApi().setState({shopifyCart: {...getCart()!}}), 2],
  ['the address', () => useAddressStateStore.getState().setAddressDetails({zip: '560002'}), 2],
  ['the customer', () => appStorageApi().setState({user: {id: 'another'}}), 2],
  ['the time', () => vi.setSystemTime(Date.now() + 3000), 2],
])(
  'what the checkout bar was told serves a summary that is drawn a moment later, unless this has changed: %s',
  async (_, change, count) => {
    await fillCart(shop, {'brisko-chicken': 1});
    await fetchFees(shopifyCartToLegacyCart());
    await change();
    drawCart('corvana/summary-table');
    await settled();
    expect([shop.requests(FEES).length, row('Total amount')]).toEqual([count, `₹${withFees(299)}`]);
    // Gives back the real clock, which one of the cases has moved ahead.
    vi.useRealTimers();
  },
);

test('before money moves the fees are asked for anew, whatever an older request is about to tell', async () => {
  await fillCart(shop, {'tug-rope': 1});
  const cart = shopifyCartToLegacyCart(getCart());
  shop.answer(FEES, {body: {response: {PLATFORM_FEE: {fee: 9}}}, delay: 300});
  const older = fetchFees(cart);
  // Once the older request is out, the next answer can be set without reaching it. The older one
  // tells 9 after 300 milliseconds, the newer one 29, and feesNow must give the 29.
  await waitFor(() => expect(shop.requests(FEES)).toHaveLength(1));
  shop.answer(FEES, {body: {response: {PLATFORM_FEE: {fee: 29}}}});
  expect(await feesNow(cart)).toBe(29);
  // Awaited so that the older request ends within this test and does not run into the next.
  await older;
});

test.each([
  ['no fees', {response: {}}, false, 0],
  ['a fee as text, and none for delivery', {response: {PLATFORM_FEE: {fee: '9.50'}, DELIVERY_FEE: null}}, false, 9.5],
  ['nothing', {}, true, 0],
  ['an error in place of the fees', {response: 'try again later'}, true, 0],
  ['a fee without its amount', {response: {PLATFORM_FEE: {fee: 9}, DELIVERY_FEE: {fee: null}}}, true, 0],
])('an answer that tells %s', async (_, body, hasFailed, total) => {
  await fillCart(shop, {'tug-rope': 1});
  // Answered five times, since a refused answer is asked for again up to that many tries. With
  // fewer, a later try would get the shop's own fees and hide the failure.
  shop.answer(FEES, {body}, 5);
  expect(await fetchFees(shopifyCartToLegacyCart(getCart()))).toBe(!hasFailed);
  // A fee as text is added as the number 9.5, and null for delivery is accepted. An entry whose
  // amount is null spoils the whole answer, so the total is 0 there and not 9.
  expect([useOrderFees.getState().hasFailed, ...feeTotals()]).toEqual([hasFailed, total, total]);
});
