import {act, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {orderCancel} from '../../backend/orders';
import {setSettings} from '../../settings/settings';
import {tap} from '../../tile/testing';
import {drawPage, openOrderShop, orderIdOf, pageText, postOrder, pullToRefresh} from '../testing';

const shop = await openOrderShop();

async function drawOrder(number: number) {
  drawPage('order-details-v2', {orderId: orderIdOf(number)});
  await screen.findByText('Items');
}

const amountOf = (label: string) => Number(screen.getByText(label).nextSibling?.textContent?.replace(/[^\d.]/g, ''));

test('the bill of a cash order adds up to what is to be paid', async () => {
  await drawOrder(1014);
  const {total} = shop.context().world.orders.find(({number}) => number === 1014)!;
  const fees = amountOf('COD Fee') + amountOf('Delivery Fee') + amountOf('Platform Fee');
  expect([amountOf('Total MRP') - amountOf('Discount On MRP') + fees, amountOf('Total amount')]).toEqual([total, total]);
  expect([amountOf('COD Fee'), pageText()]).toEqual([19, expect.stringContaining('via COD')]);
  expect(pageText()).not.toContain('Default Title');
});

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
  await drawOrder(1014);
  prepare();
  await act(() => orderCancel({orderId: orderIdOf(1014), reason: 'Others', comments: ''}).catch(() => undefined));
  await waitFor(() => expect(pageText()).toMatch(/Items|Something went wrong/));
  expect(pageText()).not.toContain('Want to cancel your order?');
});

test('cancelling goes on to the reasons once, with all lines', async () => {
  await drawOrder(1014);
  tap('Cancel order');
  await screen.findByText('Yes, cancel');
  expect(pageText()).not.toContain('If you proceed');
  tap('Yes, cancel');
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
  await waitFor(() => expect([pageText(), heard.messages.length]).toEqual([shown, 1]));
  // The order stays as it is until the shopper wants it anew.
  const asked = shop.requests(postOrder('details')).length;
  await act(async () => void document.dispatchEvent(new Event('visibilitychange')));
  expect([pageText(), shop.requests(postOrder('details')).length]).toEqual([shown, asked]);

  tap('Contact us');
  expect(heard.opened[0]?.params?.url).toBe(`${shop.address}/pages/contact-us?isMobileApp=true&customerId=3001`);
});
