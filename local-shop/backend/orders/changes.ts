/** What shoppers change about an order: they cancel it, or decide about a parcel that could not be delivered. */
import {Hono} from 'hono';
import {findVariant} from '../../storefront/shelf';
import type {Order, Shipment, ShopContext} from '../../types';
import {DAY, findOrder, findParcel, isCancellable, moveParcel} from './warehouse';

/**
 * The id is text here and goes out as text in the ndr-status answer, but `decide` compares against
 * its number. A decision must therefore send 17, not '17'.
 */
const COURIER = {cp_id: '17', account_code: 'VEL'};
const NOBODY_ANSWERED_THE_PHONE = 5;

/**
 * The list is sent whole, the inactive entry with it, so whoever reads it has to look at `status`.
 * `/cancel` takes any reason that is not empty, whether it stands here or not.
 */
const reasons = [
  {id: 1, reason: 'I ordered by mistake', status: 'active'},
  {id: 2, reason: 'I want to change the address', status: 'active'},
  {id: 3, reason: 'I want to add or change items', status: 'active'},
  {id: 4, reason: 'The delivery takes too long', status: 'active'},
  {id: 5, reason: 'I found a better price elsewhere', status: 'active'},
  {id: 6, reason: 'My coupon did not work', status: 'inactive'},
];

/**
 * The caller must first make sure that the order is cancellable and not yet cancelled: a second
 * run would add the same quantities to the stock again.
 */
function cancel({world, now}: ShopContext, order: Order) {
  order.cancelledAt = now();
  order.financialStatus = order.financialStatus === 'PAID' ? 'REFUNDED' : 'VOIDED';
  for (const shipment of order.shipments) moveParcel(order, shipment, 'Cancelled', now());
  for (const {variantId, quantity} of order.lines) {
    // Quantities come from the lines of the order, so its split into parcels does not matter. A
    // variant without a stock count stays uncounted.
    const variant = findVariant(world, variantId)?.variant;
    if (variant?.stock !== undefined) variant.stock += quantity;
  }
}

type Decision = Partial<Record<'action' | 'waybill' | 'account_code' | 'address' | 'landmark' | 'preferred_date', string>> & {
  cp_id?: unknown;
};

/** Answers why the courier refuses, if it does. */
function decide(shipment: Shipment | undefined, decision: Decision, now: Date): string | undefined {
  const {action, cp_id, account_code, address, landmark, preferred_date} = decision;
  if (shipment?.status !== 'Delivery failed') return 'No delivery of this waybill has failed';
  if (cp_id !== Number(COURIER.cp_id) || account_code !== COURIER.account_code) return 'Unknown courier account';
  if (action === 'INITIATE_RTO') {
    // The status stays 'Delivery failed', so this mark alone is what makes a later REATTEMPT
    // refused.
    shipment.failedDeliveryStatus = 'RTO';
    return undefined;
  }
  if (action !== 'REATTEMPT') return 'Unknown action';
  if (shipment.failedDeliveryStatus === 'RTO') return 'The parcel is on its way back';
  // The day starts at midnight in India, wherever the server runs. A missing or malformed date
  // gives an invalid Date, whose time is NaN.
  const day = new Date(`${preferred_date}T00:00:00+05:30`);
  // The day counts until its end, so at 15:00 on 5 March the 5th is still accepted and the 4th is
  // not. The comparison is negated because NaN fails it, which refuses an invalid date too; a
  // plain `<=` would let it pass.
  if (!(day.getTime() + DAY > now.getTime())) return 'preferred_date must be a day that is still to come';
  shipment.failedDeliveryStatus = 'RESCHEDULED';
  shipment.rescheduled = {day, address: [address, landmark].filter(Boolean).join(', ')};
  return undefined;
}

export function orderChangeRoutes(shop: ShopContext) {
  const routes = new Hono();

  routes.get('/post-order/cancellation-reasons', (context) => context.json({response: reasons}));

  routes.post('/cancel', async (context) => {
    const {orderId, reason} = await context.req.json<{orderId?: unknown; reason?: string}>();
    if (!orderId || !reason) return context.json({message: 'orderId and reason are needed'}, 400);
    const order = findOrder(shop.world, orderId);
    if (!order) return context.json({message: 'No such order'}, 404);
    // This must come before the check below. The parcels of a cancelled order are no longer 'Order
    // placed', so a repeated request would get a 409 instead of the same empty success.
    if (order.cancelledAt) return context.json({});
    if (!isCancellable(order)) return context.json({message: 'The order has been packed'}, 409);
    // Nothing is awaited between finding the order and this call, so two requests at once cannot
    // both get past the checks.
    cancel(shop, order);
    return context.json({});
  });

  routes.get('/post-order/ndr-status', (context) => {
    const shipment = findParcel(shop.world, context.req.query('awb'))?.shipment;
    if (shipment?.status !== 'Delivery failed') return context.json({message: 'No delivery of this waybill has failed'}, 404);
    return context.json({response: {ndr_status_code: shipment.ndrCode ?? NOBODY_ANSWERED_THE_PHONE, ...COURIER}});
  });

  // The courier's own answer is passed on, so a refusal too comes with status 200.
  routes.post('/post-order/reschedule-delivery', async (context) => {
    const decision = await context.req.json<Decision>();
    const message = decide(findParcel(shop.world, decision.waybill)?.shipment, decision, shop.now());
    return context.json({response: {meta: message ? {status: 400, message} : {status: 200}}});
  });
  return routes;
}
