/*
 * Plays the app's checkout over HTTP against a running shop, and then looks into the shop's world
 * for the orders that came of it. One shop serves all tests and is reset before each, so every
 * test begins with the seeded orders alone. Tests put a cart straight into the shop's state, send
 * it to the backend as the app would, and change prices, stock or the clock between the steps.
 */
import {afterAll, beforeEach, expect, test} from 'vitest';
import {withFees} from '../content/delivery';
import {type Shop, startShop} from '../shop';
import {openCart} from '../storefront/cart-state';
import {findCart, type ShopCart} from '../storefront/carts';
import {feesOfCart} from './fees';

let shop: Shop;
beforeEach(async () => {
  // Starts the shop for the first test only; later ones reuse it after a reset.
  shop ??= await startShop();
  shop.reset();
});
afterAll(() => shop.close());

const FOOD = 'brisko-chicken/3 kg';
/** With its coupon and the fees. */
const DUE = withFees(799) - 50;

async function send(path: string, body: object) {
  const answer = await fetch(`${shop.address}/svc/${path}`, {method: 'POST', body: JSON.stringify(body)});
  // The HTTP status and the fields of the body land in one object, so a single match can check
  // both.
  return {status: answer.status, ...(await answer.json())};
}

/** One bag for ₹799. */
function cartWithFood(): ShopCart {
  // The raw cart is filled first and read through findCart last, since only that reading has the
  // totals which the tests compare.
  const context = shop.context();
  const cart = openCart(context, 'IN');
  const variantId = context.world.products[0]!.variants.find(({title}) => title === '3 kg')!.id;
  cart.lines.push({id: 1, variantId, quantity: 1, attributes: []});
  cart.discountCodes.push('FLAT50');
  return findCart(context, cart.token)!;
}

/**
 * The total goes without the fees, as the cash on delivery route expects it. It is a copy of the
 * cart at that moment, so an old cart sends an old total.
 */
const sent = ({id, total}: ShopCart) => ({
  id,
  totalPrice: {amount: String(total)},
  shippingAddress: {address1: '12 Lake Road', zip: '560001', provinceCode: 'KA'},
});

/**
 * Here the amount includes the fees, and the cart travels as a JSON string inside the JSON body.
 */
const setOut = (cart: ShopCart, rupees: number, wish = sent(cart)) =>
  send('backend/app/create-Razorpay-Order', {id: cart.id, amount: `₹${rupees}`, cart: JSON.stringify(wish)});
const payOnDelivery = (wish: object) => send('backend/order/v3/create-cod-order', wish);
/**
 * Seeded orders end at 1014, so the first order of a test is #1015.
 */
const newOrders = () => shop.context().world.orders.filter(({number}) => number > 1014);

test.each([
  ['a price has risen', () => shop.setPrice(FOOD, 899)],
  ['a coupon has ended', () => shop.endCoupon('FLAT50')],
])('after %s nobody pays or orders for the old amount', async (_, change) => {
  const cart = cartWithFood();
  expect(await setOut(cart, DUE)).toMatchObject({status: 200, response: {amount: DUE * 100}});
  change();
  // The same cart object is sent again, now with an outdated sum. Both ways to pay must refuse it.
  expect(await setOut(cart, DUE)).toMatchObject({status: 409});
  expect(await payOnDelivery(sent(cart))).toMatchObject({response: {isPaymentMismatch: true}});
  expect(newOrders()).toEqual([]);

  // Read anew under the same id, the cart has the new total, and both ways accept it. Opening a
  // gateway order makes no shop order, so cash on delivery still gets #1015.
  const now = findCart(shop.context(), cart.id)!;
  expect(await setOut(now, now.total + feesOfCart(now).total)).toMatchObject({status: 200});
  expect(await payOnDelivery(sent(now))).toMatchObject({response: {order: {name: '#1015'}}});
});

test('an address without a postal code is refused before money moves', async () => {
  const cart = cartWithFood();
  const wish = sent(cart);
  wish.shippingAddress.zip = '';
  const message = 'The shop cannot deliver to this address';
  expect(await setOut(cart, DUE, wish)).toMatchObject({status: 409, message});
  expect(await payOnDelivery(wish)).toMatchObject({response: {message}});
});

const pay = (id: string, outcome = 'pay') => send(`gateway/orders/${id}/pay`, {outcome});

const openGatewayOrder = async (cart: ShopCart): Promise<string> =>
  (await setOut(cart, cart.total + feesOfCart(cart).total)).response.id;

test('a gateway order takes one payment', async () => {
  const id = await openGatewayOrder(cartWithFood());
  // A failed attempt leaves the gateway order open, so the next one can succeed; after that it is
  // closed to paying and to reading.
  expect(await pay(id, 'fail')).toMatchObject({status: 400});
  expect(await pay(id)).toMatchObject({status: 200, razorpay_order_id: id});
  expect(await pay(id)).toMatchObject({status: 400, description: expect.stringContaining('already')});
  expect((await fetch(`${shop.address}/svc/gateway/orders/${id}`)).status).toBe(400);
});

test('the backend hears of a payment later, and then makes the order by itself', async () => {
  const cart = cartWithFood();
  const id = await openGatewayOrder(cart);
  // The app does not learn the payment's id here, so its request proves nothing until the gateway
  // has reported the payment itself.
  await pay(id, 'pay-without-id');
  const payment = {razorpay_payment_id: 'unknown', razorpay_order_id: id};
  const ask = () => send('backend/order/create-paid-order', {cart: sent(cart), payment});
  expect((await ask()).response.order).toBeUndefined();
  expect(newOrders()).toEqual([]);
  // Ten seconds on the shop's clock bring the gateway's report, and the order appears without a
  // request. Asking again then finds that order and makes no second one.
  shop.clock.advance(10_000);
  expect(newOrders()).toMatchObject([{total: DUE, address: {address1: '12 Lake Road'}}]);
  expect((await ask()).response.order.name).toBe('#1015');
});

test("an order that was made is told to whoever asks, also without the payment's own id", async () => {
  const cart = cartWithFood();
  const payment = await pay(await openGatewayOrder(cart));
  const ask = (proof: object) => send('backend/order/create-paid-order', {cart: sent(cart), payment: proof});
  const {order} = (await ask(payment)).response;
  // The order exists by now, so the gateway order's id is enough to be told of it.
  expect((await ask({...payment, razorpay_payment_id: 'unknown'})).response.order).toEqual(order);
});

test('what is sold out is not ordered, and its payment goes back', async () => {
  const cart = cartWithFood();
  const id = await openGatewayOrder(cart);
  // Stock runs out between setting out and paying, so the check at setting out cannot catch it and
  // the one after payment has to.
  shop.setStock(FOOD, 0);
  expect(await setOut(cart, DUE)).toMatchObject({status: 409});
  expect((await payOnDelivery(sent(cart))).response.order).toBeUndefined();
  const payment = await pay(id);
  const ask = () => send('backend/order/create-paid-order', {cart: sent(cart), payment});
  expect(await ask()).toMatchObject({response: {isPaymentMismatch: true}});
  shop.setStock(FOOD, 5);
  // New stock does not revive the order: once a payment is marked for refund it stays so, or the
  // shopper would get both goods and money.
  expect(await ask()).toMatchObject({response: {isPaymentMismatch: true}});
  expect(newOrders()).toEqual([]);
});
