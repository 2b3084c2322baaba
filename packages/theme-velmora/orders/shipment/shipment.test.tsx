/*
 * Draws the shipment page against a pretend shop and checks what a customer reads, what is stored
 * and which pages open. A table covers the statuses by their visible text; the later tests each
 * follow one course of events, such as a refresh, a reorder or a return. Tests change the shop's
 * world through moveShipment, setStock or an order's lines, and answer or hold steers single
 * requests. What the app did is read back from heard, tracked and the app storage.
 */
import {fireEvent, screen, waitFor, within} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {comeBackAfter} from '#/platform/query/testing';
import {postOrderRevamp, rescheduleDelivery} from '../../backend/orders';
import {storedLines} from '../../cart/testing';
import type {ReturnLineItem} from '../../returns/lines';
import {setSettings} from '../../settings/settings';
import {tap, tracked} from '../../tile/testing';
import {drawShipment, openOrderShop, orderIdOf, pageText, postOrder, pullToRefresh} from '../testing';

const shop = await openOrderShop();
const SHIPMENT = postOrder('shipment/v2');
/**
 * Gives the shop's own order and not a copy: tests write to its lines to change what the backend
 * answers.
 */
const orderOf = (wanted: number) => shop.context().world.orders.find(({number}) => number === wanted)!;
/**
 * Reads the step marked with aria-current, so it follows what a screen reader is told and not a
 * style.
 */
const currentStep = () => screen.getByTestId('timeline').querySelector('[aria-current]')?.textContent;

/**
 * Parcels are counted from 1, as on the page, hence the minus 1. The result is the comma-separated
 * list that the page takes in place of an awb.
 */
async function skusOf(number: number, parcel: number) {
  const {shipments} = (await postOrderRevamp.getOrderDetailsV2(orderIdOf(number))).data.response!;
  return shipments?.[parcel - 1]?.line_items?.map(({sku}) => sku).join(',');
}

/**
 * Opens a parcel that has no awb yet, the way the page finds it by its contents.
 */
const drawUnpacked = async (number: number, parcel = 1) =>
  drawShipment(number, parcel, {awb: '', skus: await skusOf(number, parcel)});

// Each row holds the order number, the parcel, a text that must show and, optionally, one that
// must not. The text of neighbouring elements runs together without a space, which is why
// "ARRIVING IN" is directly followed by "2 hours".
test.each<[number, number, RegExp, RegExp?]>([
  [1014, 1, /ARRIVING BY.*ON TIME.*Payment of ₹[\d,.]+ pending.*Want to cancel/],
  [1013, 2, /Order confirmed.*can’t be cancelled/, /pending/],
  [1012, 1, /RUNNING DELAYED.*Lotus Court.*View tracking updates/],
  [1011, 1, /ARRIVING IN2 hours.*Delivery partner/],
  [1010, 1, /Not delivered.*not able to deliver.*can’t be cancelled/, /ARRIVING|pending/],
  [1009, 1, /Yayy! Order delivered early.*Return itemsReorder/, /tracking updates|cancel/],
  [1008, 1, /just on time!.*Reorder/, /Return items|item summary/],
  [1008, 2, /Order cancelled.*View item summaryReorder/],
  [1007, 1, /RETURN REQUESTED ON.*Return requestedon \d.*Refundedby \d/, /ON TIME|tracking updates/],
  [1006, 1, /Request rejectedon \d+\w\w \w{3}Out for pickupRefundedReturn rejected/],
  [1005, 1, /Out for pickupon \d/, /Lotus Court/],
  [1005, 2, /Item\(s\) not picked up.*Lotus Court.*We will try again tomorrow/],
  [1004, 1, /Pick up completedon \d/],
  [1004, 2, /Your order has been refunded.*A refund of ₹[1-9][\d,.]* has been/],
  [1003, 2, /Return reprocessed/],
  [1002, 1, /Returned to Velmora.*View tracking updates/, /refund of/],
])('#%i, parcel %i', async (number, parcel, shown, notShown) => {
  await (orderOf(number).shipments[parcel - 1]?.awb ? drawShipment : drawUnpacked)(number, parcel);
  expect(pageText()).toMatch(shown);
  // Catches a missing value or an unreadable date that slipped into a sentence, in every row.
  expect(pageText()).not.toMatch(/NaN|null|undefined|Invalid/);
  if (notShown) expect(pageText()).not.toMatch(notShown);
});

test('a refresh shows each new step, keeps the last when it fails, and is no new visit', async () => {
  // Opened by its skus, the parcel must still be found after it has been shipped and has a
  // tracking number.
  await drawUnpacked(1014);
  for (const [status, step] of [
    ['Order shipped', 'Shipped'],
    ['Out for delivery', 'Out for delivery'],
  ] as const) {
    shop.moveShipment('VELX10141', status);
    await pullToRefresh();
    expect(currentStep()).toBe(step);
  }
  // The failed refresh must leave the last good step in place and add a single message.
  shop.answer(SHIPMENT, {status: 500});
  await pullToRefresh();
  const message = 'Something went wrong, please try again later';
  await waitFor(() => expect([currentStep(), heard.messages]).toEqual(['Out for delivery', [message]]));

  tap('View tracking updates');
  const scans = (await screen.findAllByTestId('scan')).map(({textContent}) => textContent);
  expect(scans).toHaveLength(5);
  // The newest scan comes first: time, day, what happened and where.
  expect(scans[0]).toMatch(/^\d\d:\d\d\w{3} \d\dYour items are out for delivery\(Bengaluru Hub\)$/);
  await waitFor(() => expect(tracked('shipment_details_viewed')).not.toEqual([]));
  // Gives a late second event time to arrive; without the wait the next check could pass too
  // early.
  await quietMoment();
  // The page was loaded four times: on opening, in two good refreshes and in a failed one. The
  // array must match in length, so a second event would fail here.
  expect(tracked('shipment_details_viewed')).toMatchObject([{transaction_id: orderIdOf(1014), edd: 'NDD'}]);
});

test('a picture opens the size that was ordered', async () => {
  await drawShipment(1009);
  // The default only satisfies the type for an order without lines; this order has them.
  const [{variantId} = {variantId: 0}] = orderOf(1009).lines;
  fireEvent.click(screen.getByRole('button', {name: /^Trail Harness/}));
  expect(heard.opened).toMatchObject([{params: {variantId: `gid://shopify/ProductVariant/${variantId}`}}]);
});

test('the cash to have ready is the total, whatever the refund says', async () => {
  // A refund of 0 is a number and not a missing value. If it were taken before the total, the page
  // would ask for ₹0 in place of ₹1,234.
  const shipment = {status: 'ORDER SHIPPED', paymentMode: 'COD', total: 1234, returnInfo: {refundedAmount: 0}};
  shop.answer(SHIPMENT, {body: JSON.stringify({response: {shipment}})});
  await drawShipment(1010);
  expect(pageText()).toContain('Payment of ₹1,234 pending');
});

test('a refund of some units is a partial one', async () => {
  // The table above expects the full refund text for this same parcel. One returned unit makes the
  // line count as partly returned, which switches the text.
  orderOf(1004).shipments[1]!.lines[0]!.returnedQuantity = 1;
  await drawShipment(1004, 2);
  expect(pageText()).toContain('Partial refund processed');
});

test('a new attempt shows its address, and its day once the parcel is out again', async () => {
  const wish = {action: 'REATTEMPT', waybill: 'VELX10101', cp_id: 17, account_code: 'VEL', address: '9, Park Lane'} as const;
  const ask = async (preferred_date: string) =>
    (await rescheduleDelivery.rescheduleDelivery({...wish, preferred_date})).response?.meta?.status;
  // The first wish names a day long past and is refused; the second names one far ahead and is
  // accepted, so only that one can appear on the page.
  expect([await ask('2020-01-01'), await ask('2099-03-05')]).toEqual([400, 200]);
  await drawShipment(1010);
  // The address is the one from the wish, and it stands directly before the note because both are
  // in the status card.
  expect(pageText()).toMatch(/9, Park LaneYour delivery has been rescheduled/);
  // Out for delivery brings back the header with a promise, which must now be read from the
  // reschedule message.
  shop.moveShipment('VELX10101', 'Out for delivery');
  await pullToRefresh();
  expect(pageText()).toContain('ARRIVING BYThu, 5 Mar');
});

test('a double tap on "Reorder" adds each line once; what is sold out is told, and the rest is added', async () => {
  await drawShipment(1009);
  const button = screen.getByLabelText('Reorder');
  // Nothing is awaited between the clicks, so the second one comes while the first is still at
  // work. If both counted, the cart would hold 2 and 4 in place of 1 and 2.
  button.click();
  button.click();
  await waitFor(() => expect(heard.opened).toEqual([{action: 'OPEN_CART'}]));
  expect([storedLines(), heard.messages]).toEqual([{'trail-harness': 1, 'glow-ball': 2}, []]);

  // The cart already holds the one harness in stock, so no more can be added. The glow balls still
  // go from 2 to 4, and one message tells of the harness.
  shop.setStock('trail-harness', 1);
  (await screen.findByText('Reorder')).click();
  await waitFor(() => expect(heard.opened).toHaveLength(2));
  expect([storedLines(), heard.messages.length]).toEqual([{'trail-harness': 1, 'glow-ball': 4}, 1]);
});

test('a return starts with the keys of its own parcel, whichever page wrote last', async () => {
  // Holding back the order's answer makes the time before its lines arrive visible: the keys are
  // stored without allItems first, and with two of them after the release.
  const release = shop.hold(postOrder('details/v2'));
  const delivered = within((await drawShipment(1009)).container);
  await waitFor(() => expect(appStorageApi().getState().allItems).toBeUndefined());
  release();
  await waitFor(() => expect(appStorageApi().getState().allItems).toHaveLength(2));

  // The second page is drawn beside the first and overwrites the stored keys with its own.
  await drawShipment(1006);
  await waitFor(() => expect(appStorageApi().getState()).toMatchObject({awbNumber: 'VELX10061', allItems: [{}], expiryDate: ''}));
  // The tap is on the first page, found within its own container. It must put that page's keys
  // back before the return opens.
  delivered.getByText('Return items').click();
  expect(appStorageApi().getState()).toMatchObject({
    orderId: '8009',
    orderName: '1009',
    awbNumber: 'VELX10091',
    refundedItems: [{quantity: 1}, {quantity: 2}],
    expired: false,
    expiryDate: expect.stringMatching(/^\w+day, \w+ \d+$/),
    userAddress: expect.stringContaining('Lotus Court'),
  });
  // The same the other way round: the rejected parcel's button stores its own keys over those just
  // written.
  tap('Try again');
  expect(appStorageApi().getState()).toMatchObject({orderId: '8006', awbNumber: 'VELX10061'});
  expect(heard.opened).toMatchObject([
    {pageId: 'ReturnOrderV2', params: {lineItems: [{}, {}], lineItem: [{}, {}]}},
    {pageId: 'ReturnOrderFlowV2', params: {selectedItems: [{quantity: 1}], return_request_id: '10061'}},
  ]);
});

test('after a rejected return only what was sent back can be returned again', async () => {
  // Only the second line now has something sent back, 1 of its 2 units, so the other line must
  // stay out of the new return.
  orderOf(1009).shipments[0]!.lines[1]!.returnedQuantity = 1;
  shop.moveShipment('VELX10091', 'Return rejected');
  await drawShipment(1009);
  tap('Try again');
  const {selectedItems, itemCount} = heard.opened[0]!.params as {selectedItems: ReturnLineItem[]; itemCount: object};
  expect(selectedItems).toMatchObject([{title: expect.stringContaining('Glow Ball'), quantity: 1}]);
  expect(Object.values(itemCount)).toEqual([1]);
  const [{originalTotalPrice, variant}] = selectedItems as [ReturnLineItem & {variant: {price: object}}];
  // For one unit the line's total is the unit price; the price of both ordered units would show
  // that the quantity was not cut down.
  expect(originalTotalPrice).toEqual(variant.price);
});

test("a return whose order's lines have not come asks for them again, and says so when they fail", async () => {
  // Two failures are set up: one for the read on opening, one for the read that the first tap
  // starts. The second tap therefore succeeds.
  shop.answer(postOrder('details/v2'), {status: 500}, 2);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  await drawShipment(1009);
  // A tap before the first answer would wait for that one.
  await waitFor(() => expect(warn).toHaveBeenCalledWith("The order's lines could not be read:", expect.anything()));
  tap('Return items');
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  // A failed read gives a message and opens nothing, so a return never starts without its lines.
  expect(heard.opened).toEqual([]);
  tap('Return items');
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'ReturnOrderV2', params: {lineItems: [{}, {}]}}]));
});

test('the older services get no return id, and their pictures mark what is returned', async () => {
  setSettings({showNewReturnsUI: '0'});
  // Both extra params are given on purpose: the return id must not reach the older service, and
  // the skus are dropped because there is an awb.
  await drawShipment(1007, 2, {returnRequestId: '10072', skus: 'unused'});
  expect(shop.requests(postOrder('shipment'))[0]?.query).toEqual({orderId: orderIdOf(1007), awb: 'VELX10072'});
  expect(pageText()).toContain('x1Request approved');
});

test('cancelling warns of the other shipments, and the reasons take the place of the page', async () => {
  // Two shipments in the order bring up the warning, and the drawer lists the order's lines as
  // they came in the params.
  await drawShipment(1014, 1, {awb: '', totalShipments: 2, orderLineItems: [{sku: 'A', title: 'Ball', quantity: 1, price: 5}]});
  tap('Cancel order');
  await screen.findByText('If you proceed, all items in your order will be cancelled');
  expect(pageText()).toContain('Ball₹5Yes, cancel');
  tap('Yes, cancel');
  expect(heard.opened).toMatchObject([{pageId: 'CancelOrderReasonsV2', params: {orderName: '1014', replacePage: true}}]);
});

test('a parcel that came while the app rested is shown as delivered; until it can be read, yesterday stays without a word', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await drawShipment(1012, 1);
  const yesterday = pageText();
  expect(yesterday).toContain('RUNNING DELAYED');
  shop.moveShipment('VELX10121', 'Delivered');
  // The read on coming back fails, so the old text has to stay exactly as it was, with no message
  // about it.
  shop.answer(SHIPMENT, {status: 500});
  await comeBackAfter(10);
  await quietMoment();
  expect([pageText(), heard.messages]).toEqual([yesterday, []]);
  // Coming back once more reads again, and this time the delivered status gets through.
  await comeBackAfter(0);
  await waitFor(() => expect(pageText()).toMatch(/delivered/i));
  expect(pageText()).not.toContain('RUNNING DELAYED');
});
