/** Appointments with a vet. The web page asks for one, the app takes the payment and asks whether it stands. */
import {Hono} from 'hono';
import {gatewayOf, type PaymentProof} from '../around/gateway';
import type {Order, ShopContext} from '../types';

/**
 * In rupees, for the online consultation alone; a visit at home takes its price from the vet visit
 * product.
 */
export const CONSULTATION_PRICE = 299;
/** A visit at home is confirmed only when a vet has taken it: so often the answer is "pending". */
const PENDING_ANSWERS = 2;
const DAY = 24 * 60 * 60 * 1000;

interface Booking {
  id: number;
  customerId: number;
  price: number;
  title: string;
  date: string;
  /**
   * Counts status questions asked after payment; earlier ones leave it at 0.
   */
  timesAsked: number;
  /**
   * Stays undefined until the first confirm, which then fixes it for good.
   */
  order?: Order;
}

/**
 * The shop's data must hold a product with this handle: the result is used unchecked, so without
 * it both booking and confirming throw.
 */
export const vetVisit = ({world}: ShopContext) => world.products.find(({handle}) => handle === 'vet-visit')!;

export function bookingRoutes(shop: ShopContext) {
  const routes = new Hono();
  /** By gateway order. */
  const bookings = new Map<string, Booking>();

  // Turns a booking into a placed order and describes that order the way a Shopify checkout would.
  // The gateway's callback and both routes that answer about payment call it, so it has to bear
  // being repeated.
  function confirm(booking: Booking) {
    const {id, customerId, price, title} = booking;
    const product = vetVisit(shop);
    const lines = [
      {variantId: product.variants[0]!.id, productId: product.id, title, quantity: 1, price, discount: 0, attributes: []},
    ];
    // The right side of ??= runs only while there is no order, so however often a booking is
    // confirmed, one order is placed and its number stays the same.
    booking.order ??= shop.placeOrder({customerId, lines, discount: 0, delivery: 0, total: price, paymentMode: 'UPI'}, true);
    const money = {amount: String(price), currencyCode: 'INR'};
    return {
      order: {id: booking.order.id, name: `#${booking.order.number}`},
      shopifyCheckoutData: {
        id: `booking-${id}`,
        totalPrice: money,
        lineItems: {
          edges: [{node: {title, quantity: 1, variant: {price: money, product: {id: `gid://shopify/Product/${product.id}`}}}}],
        },
      },
    };
  }

  routes.post('/healthcare/bookings', async (context) => {
    const {userId, isAtHome} = await context.req.json<{userId?: string; isAtHome?: boolean}>();
    const customer = shop.world.customers.find(({id}) => String(id) === userId);
    if (!customer) return context.json({message: 'Please sign in to book'}, 404);
    const visit = vetVisit(shop);
    const [price, title] = isAtHome ? [visit.variants[0]!.price, visit.title] : [CONSULTATION_PRICE, 'Online Vet Consultation'];
    // The appointment is 24 hours ahead, written as a UTC date: asked at 20:00 UTC on 31 May, it
    // falls on 1 June.
    const date = new Date(shop.now().getTime() + DAY).toISOString().slice(0, 10);
    const booking: Booking = {id: shop.nextId('booking'), customerId: customer.id, price, title, date, timesAsked: 0};
    // The callback holds this very booking object, so an order placed through it is also seen by
    // the routes that find the booking in the map.
    const order = gatewayOf(shop).open(price, () => confirm(booking));
    bookings.set(order.id, booking);
    return context.json({response: {...order, consultationId: booking.id}});
  });

  routes.get('/healthcare/api/v1/caredial/appointment/payments/:order', (context) => {
    const razorpay_order_id = context.req.param('order');
    const booking = bookings.get(razorpay_order_id);
    if (!booking) return context.json({message: 'Booking not found'}, 404);
    // The payment test comes first, so an unpaid question does not raise the count. Once paid, the
    // counts 0 and 1 still answer "pending", and the third question finds 2 and gets "completed".
    if (!gatewayOf(shop).paymentOf({razorpay_order_id}) || booking.timesAsked++ < PENDING_ANSWERS) {
      return context.json({data: {status: 'pending'}});
    }
    const {order, shopifyCheckoutData} = confirm(booking);
    const appointment = {id: booking.id, appointmentDate: booking.date, appointmentStartTime: '11:00 AM', startTime: '11:00:00'};
    return context.json({data: {status: 'completed', appointment, shopifyOrder: {order}, shopifyCheckoutData}});
  });

  routes.post('/order/GetOrderStatusHealthCare', async (context) => {
    const {consultationId, ...proof} = await context.req.json<PaymentProof & {consultationId?: unknown}>();
    const booking = bookings.get(proof.razorpay_order_id ?? '');
    // The id may arrive as text or number; a missing one becomes NaN, which equals no booking. A
    // refusal still goes out with status 200, so the caller must look for the message.
    if (!booking || booking.id !== Number(consultationId) || !gatewayOf(shop).paymentOf(proof)) {
      return context.json({message: 'Nothing was paid'});
    }
    const {order, shopifyCheckoutData} = confirm(booking);
    const response = {appointment_id: booking.id, appointment_date: booking.date, to_time: '11:30 AM'};
    return context.json({response, shopifyOrderData: order, shopifyCheckoutData});
  });
  return routes;
}
