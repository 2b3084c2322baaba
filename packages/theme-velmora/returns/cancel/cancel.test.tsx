/*
 * Tests cancelling an order from the choice of a reason to the page that confirms it. The shop's
 * answers can be replaced or held back, and the tests check what was sent, which pages opened and
 * which messages appeared.
 */
import {cleanup, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard, leavePage, quietMoment, trackedEvents} from '#/commerce/cart-changes/testing';
import {drawPage, orderIdOf, pageText, postOrder} from '../../orders/testing';
import {opened, openReturnShop, tap, type} from '../testing';

const {shop, orderOf, sent} = await openReturnShop();

const orderId = orderIdOf(1014);
const WHY = 'Why do you want to cancel?';
const MISTAKE = 'I ordered by mistake';

/**
 * One line of three units, which lets the success page show whether it counts lines or units.
 */
const drawReasons = () =>
  drawPage('cancel-order-reasons-v2', {
    orderId,
    orderName: '1014',
    orderLineItems: [{quantity: 3}],
    contentGroup: 'Order details',
  });

/**
 * getByRole throws when a button is missing, so 0 means that both are there and disabled.
 */
const enabledButtons = () =>
  ['Go back', 'Cancel Order'].filter((name) => screen.getByRole('button', {name}).ariaDisabled !== 'true').length;

// Spaces alone don't count as a comment, yet the spaces around a real one are sent along. Two more
// taps on "Others" must leave the field empty and the buttons disabled again.
test('"Others" needs a comment, which goes as it was typed; a double tap cancels and reports once', async () => {
  drawReasons();
  await tap('Others');
  type(WHY, '  ');
  expect(enabledButtons()).toBe(0);
  type(WHY, 'first');
  await tap('Others');
  await tap('Others');
  expect([screen.getByLabelText<HTMLTextAreaElement>(WHY).value, enabledButtons()]).toEqual(['', 0]);
  type(WHY, ' moved ');
  expect(enabledButtons()).toBe(2);

  // Two taps at once and a third after the page has opened must add up to one request. The quiet
  // moment gives a late second one time to show.
  await Promise.all([tap('Cancel Order'), tap('Cancel Order')]);
  const params = await opened('CancelOrderSuccessV2');
  await tap('Cancel Order');
  await quietMoment();
  expect(sent('order/cancel')).toEqual([{orderId, reason: 'Other', comments: ' moved '}]);
  expect([orderOf(1014).shipments[0]?.status, heard.opened.length, params?.replacePage]).toEqual(['Cancelled', 1, true]);

  // The success page gets the very params that the reasons page passed on, so the handover is
  // tested too. Two clicks to leave open the order list once; slice(1) skips the opening of the
  // success page itself.
  cleanup();
  drawPage('cancel-order-success-v2', params);
  await screen.findByText('1 Items cancelled');
  const leave = await screen.findByText('Continue Shopping');
  leave.click();
  leave.click();
  await quietMoment();
  expect(heard.opened.slice(1)).toMatchObject([{pageId: 'OrderList'}]);
  expect(trackedEvents()).toEqual(['cancel_screen_view', 'order_cancelled']);
});

// The refusal meets the first request only. It brings neither a page nor a message, and the second
// tap then succeeds with an empty comment, although one was typed under "Others".
test('a listed reason drops the comment, and a refusal leaves the page ready for another try', async () => {
  shop.answer('POST /svc/backend/order/cancel', {status: 500});
  drawReasons();
  await tap('Others');
  type(WHY, 'moved');
  await tap(MISTAKE);
  await tap('Cancel Order');
  await waitFor(() => expect(sent('order/cancel')).toHaveLength(1));
  await quietMoment();
  expect([heard.opened, heard.messages]).toEqual([[], []]);

  await tap('Cancel Order');
  await opened('CancelOrderSuccessV2');
  expect(sent('order/cancel')[1]).toEqual({orderId, reason: MISTAKE, comments: ''});
});

// Holding the answer back makes the order certain: the request is out, the shopper leaves, and
// only then does the cancellation succeed.
test('a shopper who has left the page is told of the cancellation, and stays where they are', async () => {
  const release = shop.hold('POST /svc/backend/order/cancel');
  drawReasons();
  await tap(MISTAKE);
  await tap('Cancel Order');
  leavePage();
  release();
  await waitFor(() => expect(heard.messages).toEqual(['Your order has been cancelled']));
  expect(heard.opened).toEqual([]);
});

// The wait is far longer than the usual second, to leave room for a pause before the second
// request.
test('reasons whose first answer fails are asked for again', async () => {
  shop.answer(postOrder('cancellation-reasons'), {status: 500});
  drawReasons();
  await waitFor(() => expect(pageText()).toContain(MISTAKE), {timeout: 10_000});
});

// The answer here succeeds but is empty, so it is no case for asking again.
test('without the reasons there is not even "Others"', async () => {
  shop.answer(postOrder('cancellation-reasons'), {body: {}});
  drawReasons();
  await waitFor(() => expect(shop.requests(postOrder('cancellation-reasons'))).toHaveLength(1));
  await quietMoment();
  expect([pageText().includes('Others'), enabledButtons()]).toEqual([false, 0]);
});
