/*
 * Runs the order services end to end: requests go over HTTP to a started shop, while
 * `shop.context()` reaches into the same shop to prepare stock or place an order. The shop is
 * shared by all tests and reset before each, so a test may change orders freely but must fetch its
 * objects from the context itself. Expectations rest on the seeded orders, named by their ids.
 */
import {afterAll, beforeEach, expect, test} from 'vitest';
import {startShop} from '../../shop';

const shop = await startShop();
afterAll(() => shop.close());
beforeEach(() => shop.reset());

/**
 * Without a body the second argument of `fetch` is undefined, which makes it a GET; with one it is
 * a POST.
 */
const ask = (path: string, body?: object) =>
  fetch(`${shop.address}/svc/backend/order/${path}`, body && {method: 'POST', body: JSON.stringify(body)});
/**
 * A refusal carries `message` and no `response`, so it reads as undefined here.
 */
const read = async (path: string) => (await (await ask(path)).json()).response;

test('a cancellation puts the goods back once, and is refused for a packed order', async () => {
  const rope = shop.context().world.products.find(({handle}) => handle === 'tug-rope')!.variants[0]!;
  rope.stock = 5;
  const statuses: number[] = [];
  // The requests run one after another because the second has to meet an order already cancelled.
  // It names the same order by its global id, and its 200 must not raise the stock again: 5
  // becomes 6, not 7.
  for (const orderId of ['8014', 'gid://shopify/Order/8014', 8013, 1])
    statuses.push((await ask('cancel', {orderId, reason: 'Other'})).status);
  expect([statuses, rope.stock]).toEqual([[200, 200, 409, 404], 6]);
  expect(await read('post-order/details?orderId=8014')).toMatchObject({cancellable: false, shipments: [{status: 'Cancelled'}]});
});

test('a list needs its customer', async () => {
  expect((await ask('post-order/list/v2?pageSize=10')).status).toBe(400);
});

// `toMatchObject` compares only the named fields but wants arrays of equal length, so an empty
// object stands for one more entry of which nothing is asked.
test.each([
  [8014, {orderLabel: 'Yet To Be Shipped', codCharges: '₹19', fulfilled: [], unfulfilled: [{skus: {length: 2}}]}],
  [8013, {orderLabel: 'Partially Shipped', codCharges: '₹0', fulfilled: [{trackingNumber: 'VELX10131'}]}],
  [8009, {orderLabel: 'Delivered', isReturnWindowExpired: false, returnProducts: []}],
  [8008, {orderLabel: 'Delivered', isReturnWindowExpired: true}],
  [8007, {fulfilled: [{shipmentStatus: 'Delivered'}, {}], returnProducts: [{quantity: 1, returnStatus: 'return_requested'}, {}]}],
  [8001, {orderLabel: 'Consultation Confirmed'}],
])('the classic page of order %i', async (id, page) => {
  expect(await read(`web-order-page-data/${id}`)).toMatchObject(page);
});

test("a moved parcel takes the steps between, which the courier's page shows", async () => {
  // This parcel has no waybill yet and is found by the one it would get. The move also takes
  // 'Order shipped', which gives two scans, 4 and 5, and 'Reached nearest hub', which gives 1004.
  shop.moveShipment('VELX10132', 'out for delivery');
  const scans: {status_code: number}[] = await read('post-order/shipment/journey?orderId=8013&awb=VELX10132');
  expect(scans.map(({status_code}) => status_code)).toEqual([1, 4, 5, 1004, 6]);
  const {fulfilled} = await read('web-order-page-data/8013');
  expect(await (await fetch(fulfilled[1].tracking_url)).text()).toContain('Reached nearest hub');
  expect(() => shop.moveShipment('VELX10132', 'Lost')).toThrow('cannot be moved');
});

test('a new order stands first, with what was paid and each line at its own price', async () => {
  const {lines, address} = shop.context().world.orders[0]!;
  const line = {...lines[0]!, quantity: 2, price: 100};
  // Both lines hold the same variant, one of them free, so they can only be told apart by their
  // position. The discount of 20 covers two units and must come back as 10.
  const goods = [
    {...line, discount: 20},
    {...line, quantity: 1, price: 0},
  ];
  // The total is 2 × 100 − 20 for the goods, plus 49 for delivery.
  const paid = {customerId: 3001, lines: goods, address, discount: 0, delivery: 49, total: 229, paymentMode: 'UPI'} as const;
  shop.context().placeOrder(paid, true);
  const [{orderId, orderName}] = (await read('post-order/list/v2?pageSize=10&customerId=3001')).orderData;
  expect([orderName, (await read(`post-order/shipment/v2?orderId=${orderId}`)).shipment]).toMatchObject([
    '1015',
    {status: 'Order placed', total: 229, line_items: [{price: 100, discount: 10}, {price: 0}]},
  ]);
});
