/** Asks the backend for the order of a payment, and decides what its answer means for the pending one. */
import {withoutKey} from '#/commerce/shop/ids';
import {ask, messageOf, type OrderCreationReply, reportNoOrder, VERSION} from '../backend';
import {dropPending, keepPending, type PendingOrder} from './pending';

export type Verdict =
  {outcome: 'order'; ordered: PendingOrder} | {outcome: 'mismatch' | 'no order'} | {outcome: 'no answer'; reason: string};

const GIVE_UP_AFTER = 24 * 60 * 60 * 1000;

const paymentOf = ({reply, gatewayOrderId}: PendingOrder) =>
  reply?.razorpay_payment_id
    ? reply
    : {razorpay_payment_id: 'unknown', razorpay_payment_status: 'unknown', razorpay_order_id: gatewayOrderId};

function giveUp({gatewayOrderId, reply, cart}: PendingOrder, why: string): void {
  dropPending();
  const ids = `gateway order ${gatewayOrderId}, payment ${reply?.razorpay_payment_id ?? 'unknown'}, cart ${withoutKey(cart.id)}`;
  reportNoOrder(`${why}: ${ids}`);
}

function settle(pending: PendingOrder, {order, isPaymentMismatch}: OrderCreationReply = {}): Verdict {
  if (isPaymentMismatch) {
    dropPending();
    return {outcome: 'mismatch'};
  }
  if (order) return {outcome: 'order', ordered: keepPending({...pending, order})};
  if (!pending.reply) dropPending();
  else if (pending.wasDenied) giveUp(pending, 'No order for a successful payment');
  // It may be the answer to a repeat that has overtaken the request which makes the order.
  else keepPending({...pending, wasDenied: true});
  return {outcome: 'no order'};
}

/** Only an answer that has been read settles a payment: otherwise it stays pending. `plain` sends once, and the cart as it is. */
export async function createPaidOrder(pending: PendingOrder, {plain = false} = {}): Promise<Verdict> {
  const body = {cart: plain ? pending.cart : {...pending.cart, version: VERSION}, payment: paymentOf(pending)};
  let reply: OrderCreationReply | undefined;
  try {
    reply = await ask<OrderCreationReply>('/order/create-paid-order', {body}, plain ? 1 : undefined);
  } catch (error) {
    console.warn('The order of a payment is still unknown:', error);
    if (Date.now() - pending.startedAt > GIVE_UP_AFTER) giveUp(pending, 'No answer about a payment for 24 hours');
    else keepPending(pending);
    return {outcome: 'no answer', reason: messageOf(error)};
  }
  return settle(pending, reply);
}
