/*
 * Checks how the interval is chosen, when the line with the quarter price shows and how the dates
 * run, with a test shop that answers the requests. A test can put its own configuration in place
 * of the shop's.
 */
import {render, screen} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {quietMoment} from '#/commerce/cart-changes/testing';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import {dueDates, readTerms} from './terms';
import {SezzleWidget} from './widget';

const shop = await openListShop();
const CONFIG = 'GET /svc/other/sezzle/v2/config/:merchant';
const widget = (totalPrice: string) => <SezzleWidget totalPrice={totalPrice} merchant_uuid="m" />;

// One row for each way to an interval: below the price limit, above it, no configuration at all,
// and an interval that the merchant has set.
test.each([
  [{isDynamicModal: true, priceLimit: 5000}, 4000, 14],
  [{isDynamicModal: true, priceLimit: 5000}, 6000, 30],
  [{}, 6000, 14],
  [{modalConfig: {installmentIntervalInDays: 21}}, 100, 21],
])('%j and a price of %i: a payment every %i days', async (configuration, price, days) => {
  shop.answer(CONFIG, {body: JSON.stringify(configuration)});
  expect((await readTerms('m', price)).interval).toBe(days);
});

// 999 / 4 is 249.75. The second price exceeds the highest one in the terms already read, so the
// line goes without another read.
test('the line follows the price, up to the highest that the terms allow', async () => {
  const {rerender, container} = render(widget('999'), testPage());
  await screen.findByText('₹249.75');
  rerender(widget('9000'));
  expect(container.textContent).toBe('');
});

test('without terms nothing is promised', async () => {
  shop.answer(CONFIG, {body: 'Down for maintenance'});
  const {container} = render(widget('999'), testPage());
  await expect.poll(() => shop.requests(CONFIG)).toHaveLength(1);
  // The widget is empty before the answer as well. Without waiting for the request and then for
  // quiet, the check would pass too early.
  await quietMoment();
  expect(container.textContent).toBe('');
});

test('the dates run into the next year', () => {
  // Months count from 0, so this is 20 December. Adding 14, 28 and 42 days gives 3, 17 and 31
  // January.
  vi.setSystemTime(new Date(2026, 11, 20, 12));
  onTestFinished(() => void vi.useRealTimers());
  expect(dueDates(14)).toEqual(['today', '3rd Jan', ' 17th Jan', ' 31st Jan']);
});
