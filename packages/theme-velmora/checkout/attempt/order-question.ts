import {ask, messageOf, type OrderCreationReply, Unanswered, VERSION} from '../backend';
import {hasProof, type PendingOrder} from './pending';

export type Verdict =
  | {outcome: 'order'; ordered: PendingOrder}
  | {outcome: 'mismatch' | 'no order'}
  /** Unheard: perhaps the phone has no network. */
  | {outcome: 'no answer'; reason: string; isUnheard?: boolean};

const paymentOf = (pending: PendingOrder) =>
  hasProof(pending)
    ? pending.reply
    : {razorpay_payment_id: 'unknown', razorpay_payment_status: 'unknown', razorpay_order_id: pending.gatewayOrderId};

/** Asks the backend for the order of a payment. It makes one when it knows of the payment. `plain` sends the cart as it is. */
export async function askForOrder(pending: PendingOrder, {plain = false, tries = 3} = {}): Promise<Verdict> {
  const body = {cart: plain ? pending.cart : {...pending.cart, version: VERSION}, payment: paymentOf(pending)};
  try {
    const {order, isPaymentMismatch} = (await ask<OrderCreationReply>('/order/create-paid-order', {body}, tries)) ?? {};
    if (isPaymentMismatch) return {outcome: 'mismatch'};
    return order ? {outcome: 'order', ordered: {...pending, order}} : {outcome: 'no order'};
  } catch (error) {
    console.warn('The order of a payment is still unknown:', error);
    return {outcome: 'no answer', reason: messageOf(error), isUnheard: error instanceof Unanswered};
  }
}
