/**
 * How the app's carts become orders. The shop's own cart counts, as it is now; of the one that is sent, only its id and its
 * address do, and its total must be the shop's. A request may come any number of times, and is answered with the first order.
 * A paid order needs no request at all: the backend also makes it when it hears of the payment from the gateway.
 */
import {Hono} from 'hono';
import {type GatewayPayment, gatewayOf, type PaymentProof} from '../around/gateway';
import {findCart, orderedGoods, type ShopCart} from '../storefront/carts';
import {readGlobalId} from '../storefront/ids';
import {provinceCodeOf, provinceName} from '../storefront/places';
import type {Address, Order, ShopContext} from '../types';
import {feesOfCart} from './fees';
import {mayPayOnDelivery, ON_DELIVERY} from './payment-methods';

/**
 * Comes straight from a request, so any field may be missing or null.
 */
interface SentCart {
  id?: string;
  shippingAddress?: {[Field in keyof Address]?: Address[Field] | null} | null;
  totalPrice?: {amount?: string | number} | null;
}

/** The app rounds the lines up and the discount to the nearest rupee. */
const ROUNDING = 1.5;

/**
 * What a paid order costs; cart.total alone is without the fees.
 */
const amountDue = (cart: ShopCart) => cart.total + feesOfCart(cart).total;

/**
 * The limit itself is too far: 800 matches 801 but not 801.5. A sum that is not a number never
 * matches, so a request without a total is refused.
 */
const isSameAmount = (one: number, other: number) => Math.abs(one - other) < ROUNDING;

/**
 * Gives nothing without a street line and a postal code, and callers must then refuse the order.
 * The country is set to India whatever was sent.
 */
function addressOf(shop: ShopContext, {shippingAddress: sent}: SentCart): Address | undefined {
  if (!sent?.address1 || !sent.zip) return undefined;
  const {firstName, lastName, address1, address2, city, zip, phone, latitude, longitude} = sent;
  const given = Object.entries({firstName, lastName, address1, address2, city, zip, phone, latitude, longitude});
  // The code wins over the name when both are sent.
  const provinceCode = provinceCodeOf('IN', sent.provinceCode || sent.province || '');
  // Empty and null fields are left out instead of being stored.
  return {
    ...Object.fromEntries(given.filter(([, value]) => value)),
    id: shop.nextId('address'),
    country: 'India',
    countryCode: 'IN',
    provinceCode,
    province: provinceCode && provinceName('IN', provinceCode),
  };
}

/**
 * Both ways to pay end here, with the checks already done by the caller. The total is taken as
 * given, so it must match the goods and fees that are listed beside it.
 */
function place(shop: ShopContext, cart: ShopCart, address: Address, paymentMode: Order['paymentMode'], total: number) {
  // An order keeps its delivery fee in a field of its own, so it is taken out of the others lest
  // it be listed twice.
  const {DELIVERY_FEE, ...others} = feesOfCart(cart).fees;
  // Keeps just the sum of each fee: {A: {fee: 10}} becomes {A: 10}.
  const fees = Object.fromEntries(Object.entries(others).map(([name, {fee}]) => [name, fee]));
  const isPaid = paymentMode !== 'COD';
  const {customer, email} = cart.buyer;
  return shop.placeOrder(
    {
      ...orderedGoods(cart),
      customerId: (customer ?? shop.world.customers.find((one) => one.email === email))?.id,
      email,
      address,
      delivery: DELIVERY_FEE?.fee ?? 0,
      fees: isPaid ? fees : {...fees, COD_FEE: ON_DELIVERY.fee},
      total,
      paymentMode,
    },
    isPaid,
  );
}

const created = ({id, number, key, customerId}: Order) => ({
  response: {order: {id, name: `#${number}`, token: key, customer: {id: customerId ?? 'guest'}}, isPaymentMismatch: false},
});

const ORDERED_ALREADY = 'This cart is ordered already';
const ANOTHER_AMOUNT = 'Another amount is due';
const SOLD_OUT = 'Something in this cart is sold out';
const NO_DELIVERY = 'The shop cannot deliver to this address';

/**
 * Units are summed over all lines of a variant: with 3 in stock, two lines of 2 want 4 and are
 * sold out, though each alone would fit. Variants on back order or without a stock count are never
 * sold out.
 */
const isSoldOut = ({lines}: ShopCart) =>
  lines.some(({variant}) => {
    const wanted = lines.reduce((count, line) => (line.variant === variant ? count + line.quantity : count), 0);
    return !variant.backOrder && variant.stock !== undefined && variant.stock < wanted;
  });

/**
 * Sent with HTTP status 200, so the app has to look for a missing order. The flag is set when the
 * sum is wrong or a payment goes back.
 */
const refused = (message: string, isPaymentMismatch = false) => ({response: {message, isPaymentMismatch}});

/** As it was when the shopper set out to pay. */
interface Checkout {
  cart: ShopCart;
  address: Address;
  /**
   * Set once the order is made; repeats are answered from it.
   */
  order?: Order;
}

export function placeOrderRoutes(shop: ShopContext) {
  const routes = new Hono();
  /** By gateway order. */
  const checkouts = new Map<string, Checkout>();

  // Finds an order made from this cart by either way to pay, so one cart cannot be ordered twice.
  const orderOfCart = (id = '') => {
    const token = readGlobalId(id).id;
    return shop.world.orders.find(({cartToken}) => cartToken === token);
  };

  // Reached from the gateway's report and from the app's request, in either order and repeatedly.
  // It runs without awaiting anything, so the two cannot both get past the first check and place
  // an order.
  function placePaid(checkout: Checkout, payment: GatewayPayment) {
    const {cart, address} = checkout;
    if (checkout.order) return created(checkout.order);
    const earlier = orderOfCart(cart.id);
    // The cart was ordered by another way in the meantime. This payment goes back, yet the shopper
    // is told of the order that exists.
    if (earlier) payment.refund ??= ORDERED_ALREADY;
    if (earlier) return created(earlier);
    // The gateway counts in paise: 84900 is ₹849.
    const paid = payment.amount / 100;
    // The first reason for a refund is kept, and later calls stop at it even when price or stock
    // would fit again.
    if (!isSameAmount(paid, amountDue(cart))) payment.refund ??= ANOTHER_AMOUNT;
    if (isSoldOut(cart)) payment.refund ??= SOLD_OUT;
    if (payment.refund) return refused(payment.refund, true);
    checkout.order = place(shop, cart, address, payment.method === 'card' ? 'CARD' : 'UPI', paid);
    return created(checkout.order);
  }

  routes.post('/app/create-Razorpay-Order', async (context) => {
    const body = await context.req.json<{id?: string; amount?: unknown; cart?: string}>();
    const {id = '', amount} = body;
    // ₹1249 and ₹1249.50 are read; a comma or a missing sign gives NaN, which the negated test
    // below refuses together with zero.
    const rupees = Number(/^₹(\d+(?:\.\d+)?)$/.exec(String(amount))?.[1]);
    if (!(rupees > 0)) return context.json({message: 'amount must be a sum like ₹1249'}, 400);
    if (orderOfCart(id)) return context.json({message: ORDERED_ALREADY}, 409);
    const cart = findCart(shop, id);
    if (!cart?.lines.length) return context.json({message: 'There is no such cart'}, 404);
    if (!isSameAmount(rupees, amountDue(cart))) return context.json({message: ANOTHER_AMOUNT}, 409);
    // All refusals come before the gateway order is opened, so that nobody can pay for a cart the
    // shop would turn down.
    if (isSoldOut(cart)) return context.json({message: SOLD_OUT}, 409);
    // Only the address is used from the sent cart. Without a cart there is none, and the request
    // is refused.
    const address = addressOf(shop, JSON.parse(body.cart ?? '{}'));
    if (!address) return context.json({message: NO_DELIVERY}, 409);
    const checkout: Checkout = {cart, address};
    // The callback and the map share one checkout object, so an order made by the gateway's report
    // is also seen by the request that asks for it.
    const order = gatewayOf(shop).open(rupees, (payment) => placePaid(checkout, payment));
    checkouts.set(order.id, checkout);
    return context.json({response: order});
  });

  routes.post('/order/create-paid-order', async (context) => {
    const {payment: proof = {}} = await context.req.json<{payment?: PaymentProof}>();
    const checkout = checkouts.get(proof.razorpay_order_id ?? '');
    const payment = gatewayOf(shop).paymentOf(proof);
    // The app may be told of the payment if its order exists, if the gateway has reported it, or
    // if the app names the payment's own id. Otherwise the answer is that nothing was paid.
    const isKnown = payment && (checkout?.order || payment.isReported || proof.razorpay_payment_id === payment.id);
    if (!checkout || !isKnown) return context.json(refused('Nothing was paid'));
    return context.json(placePaid(checkout, payment));
  });

  routes.post('/order/v3/create-cod-order', async (context) => {
    const sent = await context.req.json<SentCart>();
    // Comes before the other checks, as the cart of a repeat may be gone or changed.
    const earlier = orderOfCart(sent.id);
    if (earlier) return context.json(created(earlier));
    const cart = findCart(shop, sent.id ?? '');
    if (!cart?.lines.length) return context.json(refused('There is no such cart'));
    // Compared without the fees, unlike the amount of a gateway order.
    if (!isSameAmount(Number(sent.totalPrice?.amount), cart.total)) return context.json(refused(ANOTHER_AMOUNT, true));
    if (isSoldOut(cart)) return context.json(refused(SOLD_OUT));
    // Cash comes in whole rupees.
    const payable = Math.ceil(cart.subtotal) - Math.round(cart.subtotal - cart.total);
    const tags = cart.lines.flatMap(({product}) => product.tags);
    if (!mayPayOnDelivery(payable, tags)) return context.json(refused('This cart cannot be paid on delivery'));
    const address = addressOf(shop, sent);
    if (!address) return context.json(refused(NO_DELIVERY));
    // A subtotal of 799.4 and a total of 749.4 make 800 - 50 = 750 payable. The fees and the
    // charge for cash come on top, and place lists that same charge among the order's fees.
    return context.json(created(place(shop, cart, address, 'COD', payable + feesOfCart(cart).total + ON_DELIVERY.fee)));
  });
  return routes;
}
