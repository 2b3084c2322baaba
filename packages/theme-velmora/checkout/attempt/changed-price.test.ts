/** Prices, coupons and fees that change while the cart is open. */
import {expect, test, vi} from 'vitest';
import {withFees} from '#/../local-shop/content/delivery';
import {getCart} from '#/commerce/cart/stored-cart';
import {variantId} from '#/commerce/cart/testing';
import {heard, openScreen, send} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {pause} from '#/platform/time';
import {TOO_FEW_LEFT} from '../../cart/notices/sold-out';
import {PAY_ON_DELIVERY} from '../methods';
import {
  add,
  DELIVERY_ORDER,
  FOOD,
  finished,
  GATEWAY_ORDER,
  gatewayOpenings,
  network,
  newOrders,
  openShopWithFood,
  press,
  wishFor,
} from '../testing';
import {pendingOrder} from './pending';
import {placeOrder} from './place-order';

vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

const shop = await openShopWithFood();
const CHANGED = expect.stringContaining('Your cart has changed');

/**
 * Two empty lists mean that the press cost nothing: no gateway was opened and no order was made.
 */
const money = () => [gatewayOpenings(), newOrders(shop)];

// The wish is built before the price moves, so it still carries the old amount when placeOrder
// gets it. A press after that builds its wish from the cart as it now is.
test.each(['UPI', PAY_ON_DELIVERY])('%s: a price that has risen is shown, and paid at the next press alone', async (method) => {
  const screen = openScreen();
  const {coreDispatch} = screen;
  const wish = {...(await wishFor(method)), coreDispatch};
  shop.setPrice(FOOD, 899);
  await finished(placeOrder(wish));
  expect([money(), heard.messages]).toEqual([[[], []], [CHANGED]]);
  // Identity, not equality: the page has to hold the very object that is stored, or the next press
  // would compare two carts again.
  expect(screen.pageState.blockData).toBe(getCart());

  shop.payment.next('pay');
  await press(method);
  // An order on delivery costs 19 more than the same cart paid by UPI.
  expect(newOrders(shop)).toMatchObject([{total: withFees(899) + (method === 'UPI' ? 0 : 19)}]);
});

test.each(['UPI', PAY_ON_DELIVERY])('%s: a coupon that has ended is not paid without', async (method) => {
  await finished(send('APPLY_COUPON', {coupon: 'FLAT50'}));
  const wish = await wishFor(method);
  shop.endCoupon('FLAT50');
  await finished(placeOrder(wish));
  expect([money(), heard.messages]).toEqual([[[], []], [CHANGED]]);
});

test.each([
  ['UPI', 0],
  ['UPI', 1],
  [PAY_ON_DELIVERY, 0],
  [PAY_ON_DELIVERY, 1],
])(
  '%s: of food that is bought up meanwhile, the cart keeps the %d bags that are left, and the next press orders them',
  async (method, left) => {
    // One more bag than the cart began with, so that a stock of one is already too few.
    await add(shop, FOOD);
    await add(shop, 'cedar-bed/L');
    const screen = openScreen();
    const wish = {...(await wishFor(method)), coreDispatch: screen.coreDispatch};
    shop.setStock(FOOD, left);
    await finished(placeOrder(wish));
    expect([money(), heard.messages, screen.pageState.blockData]).toEqual([[[], []], [TOO_FEW_LEFT], getCart()]);

    shop.payment.next('pay');
    await press(method);
    const [order] = newOrders(shop);
    // With no bag left the food's line is gone and the bed's stays, which gives [1]. With one left
    // there are two lines of one each.
    expect(order?.lines.map(({quantity}) => quantity)).toEqual(left ? [1, left] : [1]);
  },
);

test('of a product in two lines, whose stock lies below their sum, the cart keeps what is left', async () => {
  // The attribute keeps these two bags in a line of their own, beside the line of one. Against a
  // stock of 2 each line passes by itself, and it takes the sum, 3, to show that there are too
  // few.
  const gift = {variantId: variantId(shop, FOOD), quantity: 2, customAttributes: [{key: 'ATCSource', value: 'link'}]};
  await finished(send('MANAGE_CART', {lineItemsToAdd: [gift]}));
  const wish = await wishFor();
  shop.setStock(FOOD, 2);
  await finished(placeOrder(wish));
  expect([money(), heard.messages]).toEqual([[[], []], [TOO_FEW_LEFT]]);
  shop.payment.next('pay');
  await press();
  expect(newOrders(shop)[0]?.lines.map(({quantity}) => quantity)).toEqual([2]);
});

test('a price that rises while the gateway order is made does not open the gateway', async () => {
  network.carry = async (url, sendOn) => {
    const response = await sendOn();
    // The price moves after the backend has answered, so the checks before the gateway order still
    // saw the old one. It takes another look, between that answer and the opening, to notice.
    if (url.includes('create-Razorpay')) shop.setPrice(FOOD, 899);
    return response;
  };
  await press();
  expect([shop.requests(GATEWAY_ORDER).length, money(), heard.messages]).toEqual([1, [[], []], [CHANGED]]);
  // No payment can come of a gateway that was not opened, so nothing may stay behind to be asked
  // about.
  expect(pendingOrder()).toBeUndefined();
});

test.each(['UPI', PAY_ON_DELIVERY])('%s: a fee that has risen is shown first', async (method) => {
  const wish = await wishFor(method);
  shop.answer('POST /svc/backend/order/fees', {body: {response: {PLATFORM_FEE: {fee: 29}}}}, 9);
  await finished(placeOrder(wish));
  expect([money(), heard.messages]).toEqual([[[], []], [CHANGED]]);
  expect((await wishFor(method)).amount).toBe(828);
});

test.each([
  ['fails', () => Promise.reject(new TypeError('offline'))],
  ['takes six seconds', (sendOn: () => Promise<Response>) => pause(6000).then(sendOn)],
])('a look at the store that %s stops no order', async (_, fate) => {
  const wish = await wishFor(PAY_ON_DELIVERY);
  // The requests that read the store and the fees fail or lag, while the one that places the order
  // goes through untouched.
  network.carry = (url, sendOn) => (/graphql|order\/fees/.test(url) ? fate(sendOn) : sendOn());
  await finished(placeOrder(wish));
  expect([shop.requests(DELIVERY_ORDER).length, newOrders(shop).length]).toEqual([1, 1]);
});

test('after a payment that does not match, the page reads the cart anew', async () => {
  const {refetchCart} = appStorageApi().getState();
  shop.payment.next('wrong-amount');
  await press();
  // A new value of refetchCart is the sign to the page, so the test compares it with the one from
  // before the press.
  expect(appStorageApi().getState().refetchCart).not.toBe(refetchCart);
});
