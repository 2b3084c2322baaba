/*
 * Sends returns to a running shop over HTTP and checks the refunds, the refusals and what the
 * parcel and the status pages show afterwards. The shop is reset before each test, so orders are
 * looked up anew by number instead of being kept between tests.
 */
import {afterAll, beforeEach, expect, test} from 'vitest';
import {startShop} from '../../shop';

const shop = await startShop();
afterAll(() => shop.close());
beforeEach(() => shop.reset());

const backend = `${shop.address}/svc/backend`;
const read = async (path: string) => (await fetch(`${backend}/${path}`)).json();
const orderOf = (wanted: number) => shop.context().world.orders.find(({number}) => number === wanted)!;

/** Returns so many units of an order's last line. */
async function send(number: number, quantity: number, photo = 'a.png', more: object = {}) {
  const variantId = orderOf(number).lines.at(-1)!.variantId;
  // The price of 1 is there to be ignored: the refund must follow the order.
  const items = [{variantId, quantity, price: 1, returnReason: 'Too loud', imageUrls: [photo]}];
  // Order 1009 has the id 8009, and its first parcel the waybill VELX10091.
  const body = JSON.stringify({orderId: String(7000 + number), trackingId: `VELX${number}1`, items, ...more});
  const answer = await fetch(`${backend}/self-serve/initiate/v2`, {method: 'POST', body});
  return answer.ok ? answer.json() : answer.status;
}

test('units go back once, at the price of the order; a repeat gets the first answer', async () => {
  const refund = {refundAmount: orderOf(1009).lines[1]!.price};
  // The second call equals the first and is a repeat. Another photo makes a new request, and 2
  // units are more than the parcel has left.
  expect([await send(1009, 1), await send(1009, 1), await send(1009, 2, 'b.png')]).toEqual([refund, refund, 422]);
  expect(orderOf(1009).shipments[0]).toMatchObject({
    status: 'Return Requested',
    returns: [{}],
    lines: [{}, {returnedQuantity: 1}],
  });
  // One unit was left, so one more return works and the next does not.
  expect([await send(1009, 1, 'b.png'), await send(1009, 1, 'c.png')]).toEqual([refund, 422]);
});

test.each([
  ['no unit', 1009, 0, {}, 422],
  ['half a unit', 1009, 0.5, {}, 422],
  ["another order's waybill", 1009, 1, {trackingId: 'VELX9991'}, 404],
  ['a parcel that is on its way', 1011, 1, {}, 409],
  ['a rejected return without its id', 1006, 1, {}, 409],
])('%s is refused', async (_, number, quantity, more, status) => {
  expect(await send(number, quantity, 'a.png', more)).toBe(status);
});

test('a rejected return is tried again after the window has closed, and begins a history of its own', async () => {
  // The same order is refused above when the rejected return's id is missing.
  expect(await send(1006, 1, 'a.png', {return_request_id: 10061})).toHaveProperty('refundAmount');
  const id = orderOf(1006).shipments[0]!.returnRequestId!;
  shop.decideReturn(id, 'return_approved');

  // Variant 1 has no return in this order and gives an empty entry in its place.
  const {data} = await read(`self-serve/status?orderId=8006&variantId=1,${orderOf(1006).lines[0]!.variantId}`);
  // Arrays must match in length, so the steps of the rejected return may not show up here.
  const request_activity = [{action: 'return_requested'}, {action: 'return_approved'}];
  expect(data).toMatchObject([{}, {freshdeskTicketId: id, returnReason: 'Too loud', request_activity}]);
  expect((await read('order/web-order-page-data/8006')).response).toMatchObject({
    fulfilled: [{shipmentStatus: 'Delivered'}],
    returnProducts: [{returnStatus: 'return_approved', quantity: 1}],
  });
});
