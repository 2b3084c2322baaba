/*
 * Checks the delivery date, the deal countdown and the payment and return notes as a shopper reads
 * them on a drawn page. Most tests open a product in the shared test shop and compare the text of
 * a block; the countdown test draws its block alone under a faked clock.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {savePincode, tap, tracked} from '../../tile/testing';
import {drawPage, openBuyingShop, openProduct, pageDataOf, textOf} from '../test-page';

const shop = await openBuyingShop();

const delivery = () => textOf('delivery-date-check');
const saved = () => appStorageApi().getState().localPinCode;

function check(pincode: string) {
  // Once a place is known the input is replaced by the city row, and "Change" has to bring it back
  // first.
  if (screen.queryByText('Change')) tap('Change');
  fireEvent.change(screen.getByPlaceholderText('Enter pincode'), {target: {value: pincode}});
  tap('Check');
}

// The label needs a short dayCount: 1 with two-hour delivery is "Superfast" and 0 is "Fast", while
// 3 gets no label even with two-hour delivery.
test.each([
  [{dayCount: 1, is2HourDelivery: true}, 'Superfast Delivery by Monday'],
  [{dayCount: 0}, 'Fast Delivery by Monday'],
  [{dayCount: 3, is2HourDelivery: true}, 'Delivery by Monday'],
  [{}, 'Delivery by Monday'],
])('a promise with %j reads "%s"', async (speed, words) => {
  const promise = {
    deliveryDate: '4',
    deliveryDay: 'Mon',
    cpin: 110001,
    city: 'NEW DELHI',
    appMessageAdverb: 'by',
    appMessage: 'Monday',
  };
  shop.answer('*/edd', {body: [{...promise, ...speed}]});
  savePincode('110001');
  await openProduct('tug-rope');
  // The text of neighbouring elements runs together without spaces, hence "Monday110001". The
  // anchor at the start makes the cases without a label fail if one is shown.
  await waitFor(() => expect(delivery()).toMatch(new RegExp(`^${words}110001, New DelhiChange`)));
});

test("one place's promise is never shown for another, and an unknown pincode is not saved", async () => {
  await openProduct('brisko-chicken');
  expect(delivery()).toMatch(/^Check delivery date/);
  check('110001');
  await waitFor(() => expect(delivery()).toMatch(/^(Superfast|Fast) Delivery/));

  // Keeps the second promise away, so the moment between the two places can be seen: the new
  // pincode is there and the old promise is gone.
  const release = shop.hold('*/edd');
  check('744101');
  await waitFor(() => expect(delivery()).toMatch(/^Check delivery date.*744101, /));
  release();
  await waitFor(() => expect(delivery()).toMatch(/^Delivery by 3 to 5 days\.744101, /));

  check('999999');
  await waitFor(() => expect(heard.messages).toEqual(['Please enter a valid pincode']));
  // Four digits are refused before any lookup. That makes a second message but no tracking event,
  // so the list below has three pincodes and not four.
  check('1100');
  await waitFor(() => expect(heard.messages).toHaveLength(2));
  await waitFor(() => expect(tracked('edd_checked').map(({pincode}) => pincode)).toEqual(['110001', '744101', '999999']));
  // Neither refused pincode has replaced the last one that was found.
  expect(saved()).toBe('744101');
});

test('the saved pincode, checked again, shows its promise again; one saved elsewhere takes it away', async () => {
  savePincode('110001');
  await openProduct('brisko-chicken');
  await waitFor(() => expect(delivery()).toMatch(/^(Superfast|Fast) Delivery/));
  check('110001');
  await waitFor(() => expect(delivery()).toMatch(/^(Superfast|Fast) Delivery.*Change/));
  // Saved past the block's own input, as another screen would do it.
  act(() => savePincode('744101'));
  await waitFor(() => expect(delivery()).toMatch(/^Delivery by 3 to 5 days\./));
  expect(delivery()).not.toContain('110001');
});

// At 23:59:57 there are 3 seconds left: 2000 ms later one remains, and after 3100 ms midnight has
// passed and the card is gone. At 11:59:00 no deal is running yet.
test.each([
  ['11:59:00', 0, undefined],
  ['13:30:05', 0, '10h29m55s'],
  ['23:59:57', 2000, '00h00m01s'],
  ['23:59:57', 3100, undefined],
])('a lightning deal opened at %s has, %i ms later, %s left', async (time, later, left) => {
  // Fetched before the clock is faked, so that loading does not depend on timers that stand still.
  const data = await pageDataOf('glow-ball');
  vi.useFakeTimers({toFake: ['Date', 'setTimeout', 'clearTimeout'], now: new Date(`2026-03-04T${time}`)});
  onTestFinished(() => void vi.useRealTimers());
  drawPage(['theme-velmora/variants-and-coupons-with-edd'], data);
  // Small steps, each in its own act, let React draw and set its next timer before time moves on.
  for (let passed = 0; passed < later; passed += 100) act(() => void vi.advanceTimersByTime(100));
  // Without a card the chain gives undefined, which is what the table expects for no deal.
  expect(screen.queryByTestId('lightning-deal-container')?.textContent?.replace('Lightning DealEnds in', '')).toBe(left);
});

test.each([
  ['tug-rope', 'COD available for orders between ₹700-₹5000', 'Easy return policy'],
  ['raw-bites', 'Currently, cash on delivery is not available on this product.', 'Return policy'],
])("without the backend's texts, %s has the built-in ones", async (handle, cash, returns) => {
  // With the texts' route failing, what is shown can only be the built-in wording.
  shop.answer('*/product/pdp_text', {status: 500});
  await openProduct(handle);
  expect(screen.getByText(cash)).toBeTruthy();
  tap(returns);
  await screen.findByRole('dialog');
  await waitFor(() => expect(tracked('view_return_policy')).toHaveLength(1));
});

test("the backend's wording follows the product's tags", async () => {
  await openProduct('raw-bites');
  await screen.findByText('Cash on delivery is not available for this product.');
});
