/**
 * Payments of which nobody has said that they were made, nor that they were not: a bank can take the money after the
 * gateway's checkout was closed. The backend is asked about them quietly. The shopper hears only of an order or a refund.
 */
import {quantities} from '#/commerce/cart/line-quantities';
import {readCartAgain} from '#/commerce/cart-page/read-again';
import type {LegacyCart} from '#/commerce/types';
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {showAlert} from '#/platform/overlays';
import type {PaymentSuccess} from '#/platform/payment';
import {pause} from '#/platform/time';
import {linesIn} from './bought-lines';
import {completeOrder, type Road} from './complete-order';
import {askForOrder, type Verdict} from './order-question';
import type {OrderWish} from './order-wish';
import {isTooOld, reportPayment} from './paid-order';
import {doubtfulOrders, dropDoubtful, isOwn, keepDoubtful, keepPending, type PendingOrder, pendingOrder} from './pending';
import {runAlone, showOutcome} from './state';
import {returnWithheld} from './unbought';

const MINUTE = 60_000;
/** So long it is asked about: as soon as the backend can know, then each minute, and once more at a later start or press. */
const FOLLOWED_FOR = 15 * MINUTE;
/** A press waits no longer for an answer, and after a closed checkout the shopper is still there for so long. */
const PATIENCE = 15_000;
/** Within so long the gateway tells the backend of a payment that was made before its checkout closed. */
const UNTIL_BACKEND_KNOWS = 10_000;
const PAID_IN_VAIN =
  'A payment that you had closed has gone through after all. Your order was placed already, so a full refund will be credited to the source account within 3-5 days.';
const NOT_CHECKED = 'Your earlier payment could not be checked. Please try again in a moment.';

const codesOf = ({discountApplications}: LegacyCart) => discountApplications?.edges.map(({node}) => node.code).sort();

/** Equal for presses that ask the same payment for the same order. */
export function openingKey({cart, amount}: OrderWish): string {
  const lines = [...quantities(linesIn(cart))].sort();
  return JSON.stringify([getUser()?.id, cart.id, lines, codesOf(cart), cart.shippingAddress, amount]);
}

/** The gateway takes no second payment for an order, so opening the same one again can never cost the shopper twice. */
export const openedBefore = (wish: OrderWish): PendingOrder | undefined =>
  doubtfulOrders().find(({opening}) => opening?.wish === openingKey(wish));

const isStillDoubtful = ({gatewayOrderId, doubtfulSince}: PendingOrder) =>
  doubtfulOrders().some((order) => order.gatewayOrderId === gatewayOrderId && order.doubtfulSince === doubtfulSince);

/** Whoever asks meanwhile gets the same answer. */
const underWay = new Map<string | undefined, Promise<Verdict>>();

async function look(order: PendingOrder): Promise<Verdict> {
  const id = order.gatewayOrderId;
  const askedAt = Date.now();
  const answer = underWay.get(id) ?? askForOrder(order, {tries: 1}).finally(() => underWay.delete(id));
  underWay.set(id, answer);
  const verdict = await answer;
  if (!isStillDoubtful(order)) return verdict;
  const isSettled = verdict.outcome === 'no order' && Date.now() - order.doubtfulSince! > FOLLOWED_FOR + MINUTE;
  if (isSettled || (verdict.outcome === 'no answer' && isTooOld(order))) {
    dropDoubtful(order);
    if (order.reply || !isSettled) reportPayment(order, 'A payment was given up');
  }
  if (verdict.outcome === 'no order' && !order.reply && isOwn(order)) await returnWithheld(order, askedAt);
  return verdict;
}

/** Milliseconds. Until then "no payment" says little. */
function untilBackendKnows({doubtfulSince}: PendingOrder): number {
  const age = Date.now() - doubtfulSince!;
  // Below zero: the phone's clock has been set back.
  return age < 0 ? 0 : Math.max(0, UNTIL_BACKEND_KNOWS - age);
}

/** Inside an attempt. False when there was nothing to show. */
async function showFinding(order: PendingOrder, verdict: Verdict, road: Road = 'gateway'): Promise<boolean> {
  const isPaid = verdict.outcome === 'order' || verdict.outcome === 'mismatch';
  if (order.isInVain && isPaid) {
    dropDoubtful(order);
    showAlert(PAID_IN_VAIN);
    return true;
  }
  if (verdict.outcome === 'order') return completeOrder(keepPending(verdict.ordered), road);
  if (verdict.outcome !== 'mismatch') return false;
  dropDoubtful(order);
  readCartAgain();
  await showOutcome('mismatch');
  return true;
}

async function lookQuietly(order: PendingOrder): Promise<void> {
  const verdict = await look(order);
  if (!isStillDoubtful(order) || (verdict.outcome !== 'order' && verdict.outcome !== 'mismatch')) return;
  if (!isOwn(order)) return dropDoubtful(order);
  // Something else is going on: the next look tells.
  if (pendingOrder()) return;
  const isJustClosed = Date.now() - order.doubtfulSince! < PATIENCE;
  await runAlone(() => showFinding(order, verdict, isJustClosed ? 'gateway' : 'in passing'));
}

/** Since when each is followed, in this life of the app. */
const followed = new Map<string | undefined, number | undefined>();

/** As the end of the app does. */
export function forgetLooks(): void {
  followed.clear();
  underWay.clear();
}

async function follow(order: PendingOrder): Promise<void> {
  followed.set(order.gatewayOrderId, order.doubtfulSince);
  const lastPause = order.doubtfulSince! + FOLLOWED_FOR - MINUTE / 2;
  while (isStillDoubtful(order)) {
    await lookQuietly(order);
    if (Date.now() > lastPause) return;
    // A phone that sleeps meanwhile makes it longer: then the last look is still to come.
    await pause(untilBackendKnows(order) || MINUTE);
  }
}

/** After each attempt, and when the app has started. */
export function followDoubtful(): void {
  for (const order of doubtfulOrders()) {
    if (followed.get(order.gatewayOrderId) === order.doubtfulSince) continue;
    follow(order).catch((error) => console.error('A payment is no longer followed:', error));
  }
}

/** The checkout had ended without an answer, and now tells a success after all. */
export function hearLateSuccess(reply: PaymentSuccess): void {
  const order = doubtfulOrders().find(({gatewayOrderId}) => gatewayOrderId === reply.razorpay_order_id);
  if (!order) return;
  keepDoubtful({...order, reply});
  followDoubtful();
}

/** The store has given up a cart, which can only mean that it was ordered. */
export function lookForOrderOf(cartId: string): void {
  for (const order of doubtfulOrders().filter(({cart}) => cart.id === cartId)) {
    lookQuietly(order).catch((error) => console.error('The order of a cart that is gone was not found:', error));
  }
}

/** Inside an attempt. False when the shopper has learnt something that answers the press: nothing may then be ordered. */
export async function areEarlierPaymentsClear(except?: PendingOrder): Promise<boolean> {
  const earlier = doubtfulOrders().filter(
    (order) => isOwn(order) && !order.isInVain && order.gatewayOrderId !== except?.gatewayOrderId,
  );
  if (earlier.length === 0) return true;
  await pause(Math.max(...earlier.map(untilBackendKnows)));
  const silence = pause(PATIENCE).then((): Verdict => ({outcome: 'no answer', reason: 'too late'}));
  const verdicts = await Promise.all(earlier.map((order) => Promise.race([look(order), silence])));
  for (const [place, order] of earlier.entries()) {
    if (isStillDoubtful(order) && (await showFinding(order, verdicts[place]!))) return false;
  }
  if (!verdicts.some(({outcome}) => outcome === 'no answer')) return true;
  await tell(handleAction, NOT_CHECKED);
  return false;
}
