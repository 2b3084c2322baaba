/** Asks for the order of the pending payment, and decides what the answer means for it. */
import {withoutKey} from '#/commerce/shop/ids';
import {reportNoOrder} from '../backend';
import {askForOrder, type Verdict} from './order-question';
import {dropPending, hasProof, keepDoubtful, keepPending, type PendingOrder} from './pending';

const DAY = 24 * 60 * 60 * 1000;

/** A phone that was offline has learnt nothing of it. It is not asked about for ever, since each press waits for the answer. */
export function isTooOld({startedAt}: PendingOrder, verdict?: Verdict): boolean {
  const isUnheard = verdict?.outcome === 'no answer' && verdict.isUnheard;
  return Date.now() - startedAt > (isUnheard ? 7 * DAY : DAY);
}

export function reportPayment({gatewayOrderId, reply, cart}: PendingOrder, why: string): void {
  const ids = `gateway order ${gatewayOrderId}, payment ${reply?.razorpay_payment_id ?? 'unknown'}, cart ${withoutKey(cart.id)}`;
  reportNoOrder(`${why}: ${ids}`);
}

function settleWithoutOrder(pending: PendingOrder): void {
  // It may be the answer to a repeat that has overtaken the request which makes the order.
  if (hasProof(pending) && !pending.wasDenied) return void keepPending({...pending, wasDenied: true});
  if (pending.reply) reportPayment(pending, 'No order for a successful payment');
  keepDoubtful(pending);
}

/** Only an answer that has been read settles a payment: otherwise it stays pending. `plain` sends once, and the cart as it is. */
export async function createPaidOrder(pending: PendingOrder, {plain = false} = {}): Promise<Verdict> {
  const verdict = await askForOrder(pending, {plain, tries: plain ? 1 : 3});
  if (verdict.outcome === 'order') keepPending(verdict.ordered);
  else if (verdict.outcome === 'mismatch') dropPending();
  else if (verdict.outcome === 'no order') settleWithoutOrder(pending);
  else if (pending.reply || !isTooOld(pending, verdict)) keepPending(pending);
  else {
    dropPending();
    reportPayment(pending, 'No answer about a payment for 24 hours');
  }
  return verdict;
}
