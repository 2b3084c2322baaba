/*
 * Draws the order page against a test shop and checks what a shopper can read and press there: the
 * bill, the foot, the way to cancel and failed loads. A test changes the shop's orders or prepares
 * an answer, draws the page, and then reads its text or what was recorded in heard and in the
 * shop's requests. Since a prepared answer meets the next matching request, its place before or
 * after drawing decides which load fails.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {orderCancel} from '../../backend/orders';
import {setSettings} from '../../settings/settings';
import {tap} from '../../tile/testing';
import {drawPage, openOrderShop, orderIdOf, pageText, postOrder, pullToRefresh} from '../testing';

const shop = await openOrderShop();

/**
 * The title 'Items' is drawn only once the order is loaded, so after this wait the bill and the
 * foot can be read.
 */
async function drawOrder(number: number) {
  drawPage('order-details-v2', {orderId: orderIdOf(number)});
  await screen.findByText('Items');
}

/**
 * Reads the text beside a label and keeps digits and points: '- ₹1,250.50' becomes 1250.5. The
 * minus sign of the discount is lost too, so the caller has to subtract it. A text without digits,
 * such as 'FREE', gives 0.
 */
const amountOf = (label: string) => Number(screen.getByText(label).nextSibling?.textContent?.replace(/[^\d.]/g, ''));

const bill = ['Total MRP', 'Discount On MRP', 'COD Fee', 'Delivery Fee', 'Platform Fee'];
const rarerFees = ['Sample Fee', 'Prescription Verification Fee'];

test.each([
  ['a cash order', 1014, {}, []],
  ['an order with a coupon and a gift', 997, {}, []],
  ['an order of prescription food and a sample', 997, {SAMPLE_FEE: 5, PRESCRIPTION_VERIFICATION_FEE: 29}, rarerFees],
])('the bill of %s adds up to what is to be paid', async (_, number, fees, rarer) => {
  const order = shop.context().world.orders.find((one) => one.number === number)!;
  // The extra fees go into the total as well, here 5 + 29 = 34 more, so the bill still has to
  // balance.
  Object.assign(order, {
    fees: {...order.fees, ...fees},
    total: order.total + Object.values(fees).reduce((sum, fee) => sum + fee, 0),
  });
  await drawOrder(number);
  // Relies on the order of the labels in bill: the price comes first, the discount second, and
  // what follows is added.
  const [mrp = 0, discount = 0, ...added] = [...bill, ...rarer].map((label) => amountOf(label));
  const sum = added.reduce((total, fee) => total + fee, mrp - discount);
  expect([sum.toFixed(2), amountOf('Total amount')]).toEqual([order.total.toFixed(2), order.total]);
  expect(rarerFees.filter((label) => screen.queryByText(label))).toEqual(rarer);
});

test('a cash order tells its fee, and names no size that is none', async () => {
  await drawOrder(1014);
  expect([amountOf('COD Fee'), pageText()]).toEqual([19, expect.stringContaining('via COD')]);
  expect(pageText()).not.toContain('Default Title');
});

// Undefined words mean that neither sentence is on the page. Order 1013 stands here twice: once
// its parcel is delivered, the note goes too.
test.each<[number, string?, string?]>([
  [1014, 'Want to cancel your order?'],
  [1013, 'Your order can’t be cancelled'],
  [1013, undefined, 'VELX10131'],
  [1010, undefined],
  [1008, undefined],
  [1001, undefined],
])('the foot of #%i says %s, once the parcel %s has arrived', async (number, words, arrived) => {
  if (arrived) shop.moveShipment(arrived, 'Delivered');
  await drawOrder(number);
  expect(/Want to cancel your order\?|Your order can’t be cancelled/.exec(pageText())?.[0]).toBe(words);
});

test.each([
  ['', () => {}],
  [', also when it cannot be read again', () => shop.answer(postOrder('details/v2'), {status: 500})],
  [', also when the answer was lost', () => shop.answer('POST /svc/backend/order/cancel', {drop: 'answer'})],
])('an order that is cancelled on a page above no longer offers it%s', async (_, prepare) => {
  // Drawn before the failure is prepared, so that the failure meets the cancelling or the reading
  // after it and not this first load.
  await drawOrder(1014);
  prepare();
  await act(() => orderCancel({orderId: orderIdOf(1014), reason: 'Others', comments: ''}).catch(() => undefined));
  // Both ends are allowed, the order read again or the note of a failed load, as long as neither
  // offers to cancel.
  await waitFor(() => expect(pageText()).toMatch(/Items|Something went wrong/));
  expect(pageText()).not.toContain('Want to cancel your order?');
});

test('cancelling goes on to the reasons once, with all lines', async () => {
  await drawOrder(1014);
  tap('Cancel order');
  await screen.findByText('Yes, cancel');
  expect(pageText()).not.toContain('If you proceed');
  tap('Yes, cancel');
  // The second press must not open a second page. The match below would catch one, as
  // toMatchObject also compares the length of arrays.
  tap('Yes, cancel');
  const params = {
    orderId: orderIdOf(1014),
    orderName: '1014',
    contentGroup: 'Order details',
    orderLineItems: [{}, {title: 'Tug Rope'}],
  };
  expect(heard.opened).toMatchObject([{pageId: 'CancelOrderReasonsV2', params}]);
});

test('a failed load is told; it keeps what was shown, and offers a retry when that is nothing', async () => {
  // With this setting the page asks 'details' instead of 'details/v2', which is why the failures
  // are prepared for that path.
  setSettings({showNewReturnsUI: '0'});
  shop.answer(postOrder('details'), {status: 500});
  drawPage('order-details-v2', {orderId: orderIdOf(1009)});
  await screen.findByText('Something went wrong');
  tap('RETRY');
  await screen.findByText('Items');
  const shown = pageText();
  expect(shown).toMatch(/Order #1009.*Harness.*?MRP ₹\d/);
  shop.answer(postOrder('details'), {status: 500});
  await pullToRefresh();
  // A refresh that fails leaves the page's text as it was and tells the shopper with one message.
  await waitFor(() => expect([pageText(), heard.messages.length]).toEqual([shown, 1]));
  // The order stays as it is until the shopper wants it anew.
  const asked = shop.requests(postOrder('details')).length;
  await act(async () => void document.dispatchEvent(new Event('visibilitychange')));
  expect([pageText(), shop.requests(postOrder('details')).length]).toEqual([shown, asked]);

  tap('Contact us');
  expect(heard.opened[0]?.params?.url).toBe(`${shop.address}/pages/contact-us?isMobileApp=true&customerId=3001`);
});
