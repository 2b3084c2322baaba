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
import {untilSeen} from '#/platform/app/in-front';
import {showAlert} from '#/platform/overlays';
import {isRoomForPayment, type PaymentSuccess} from '#/platform/payment';
import {pause} from '#/platform/time';
import {linesIn} from './bought-lines';
import {completeOrder, type Road} from './complete-order';
import {askForOrder, type Verdict} from './order-question';
import type {OrderWish} from './order-wish';
import {isTooOld, reportPayment} from './paid-order';
import {doubtfulOrders, dropDoubtful, isOwn, keepDoubtful, keepPending, keyOf, type PendingOrder, pendingOrder} from './pending';
import {runAlone, showOutcome, useAttempt} from './state';
import {isPaidAlready, isStillInCart, returnWithheld} from './unbought';

const MINUTE = 60_000;
/**
 * So long it is asked about each minute, beginning when the backend can know, and can hold up a press. For a day, each start and
 * press asks again.
 */
const FOLLOWED_FOR = 15 * MINUTE;
/** By then the shop has given the money back. */
const MONTH = 30 * 24 * 60 * MINUTE;
/** A press waits no longer for an answer, and after a closed checkout the shopper is still there for so long. */
const PATIENCE = 15_000;
/** Within so long the gateway tells the backend of a payment that was made before its checkout closed. */
const UNTIL_BACKEND_KNOWS = 10_000;
const PAID_IN_VAIN =
  'A payment has gone through for an order that you have placed another way. If you do not have the money back already, a full refund will be credited to the source account within 3-5 days.';
export const NOT_CHECKED = 'Your earlier payment could not be checked. Please try again in a moment.';

const codesOf = ({discountApplications}: LegacyCart) => discountApplications?.edges.map(({node}) => node.code).sort();

/** Equal for presses that ask the same payment for the same order. */
export function openingKey({cart, amount}: OrderWish): string {
  const lines = [...quantities(linesIn(cart))].sort();
  return JSON.stringify([getUser()?.id, cart.id, lines, codesOf(cart), cart.shippingAddress, amount]);
}

/**
 * The gateway takes no second payment for an order, so opening the same one again can never cost the shopper twice. Nor can it
 * then be paid again when the money is back.
 */
export const openedBefore = (wish: OrderWish): PendingOrder | undefined =>
  doubtfulOrders().find(
    ({opening, gatewayOrderId}) => opening?.wish === openingKey(wish) && !wish.refunded?.includes(gatewayOrderId),
  );

/** As it is by now: another order can have been made of its cart. */
const stillDoubtful = (asked: PendingOrder) =>
  doubtfulOrders().find((order) => keyOf(order) === keyOf(asked) && order.doubtfulSince === asked.doubtfulSince);

const isFound = ({outcome}: Verdict) => outcome === 'order' || outcome === 'mismatch';

/** Whoever asks meanwhile gets the same answer. */
const underWay = new Map<string | undefined, Promise<Verdict>>();

/** A taken payment stays on record: the shopper is asked before they pay for the same once more. */
function giveUp(order: PendingOrder, isDenied: boolean): void {
  if (!isDenied && !order.isReported) reportPayment(order, 'A payment was given up');
  const isLongAgo = Date.now() - order.startedAt > MONTH && !isStillInCart(order.cart);
  // What a press has asked can still be answered.
  const isDone = order.isOrderedAgain && !underWay.has(keyOf(order));
  if (!order.reply || isDone || isLongAgo) dropDoubtful(order);
  else keepDoubtful({...order, isReported: true}, order.doubtfulSince);
}

async function look(order: PendingOrder): Promise<Verdict> {
  if (order.order) return {outcome: 'order', ordered: order};
  const id = keyOf(order);
  const askedAt = Date.now();
  const answer = underWay.get(id) ?? askForOrder(order, {tries: 1}).finally(() => underWay.delete(id));
  underWay.set(id, answer);
  const verdict = await answer;
  const kept = stillDoubtful(order);
  if (kept && verdict.outcome === 'order') {
    // The shopper may be ordering the same again, and hears of this one afterwards.
    const ordered = {...kept, order: verdict.ordered.order};
    keepDoubtful(ordered, kept.doubtfulSince);
    return {outcome: 'order', ordered};
  }
  if (!kept || isFound(verdict)) return verdict;
  const isDenied = verdict.outcome === 'no order' && !order.reply;
  const isGivenUp = isTooOld(order, verdict);
  if (isGivenUp) giveUp(kept, isDenied);
  if ((isGivenUp || isDenied) && isOwn(order)) await returnWithheld(order, askedAt);
  return verdict;
}

export const lookInTime = (order: PendingOrder): Promise<Verdict> =>
  Promise.race([look(order), pause(PATIENCE).then((): Verdict => ({outcome: 'no answer', reason: 'too late'}))]);

/** Milliseconds. Until then "no payment" says little. */
function untilBackendKnows({doubtfulSince}: PendingOrder): number {
  const age = Date.now() - doubtfulSince!;
  // Below zero: the phone's clock has been set back.
  return age < 0 ? 0 : Math.max(0, UNTIL_BACKEND_KNOWS - age);
}

/** Inside an attempt. False when there was nothing to show. */
async function showFinding(order: PendingOrder, verdict: Verdict, road: Road = 'gateway'): Promise<boolean> {
  if (order.isInVain && isFound(verdict)) {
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

async function lookQuietly(asked: PendingOrder): Promise<void> {
  const verdict = await look(asked);
  if (isFound(verdict)) {
    // The phone can end an app that nobody sees, and what it has told there is lost.
    await untilSeen();
    // On an iPhone no outcome comes up while a sheet or a picker stands, and the shopper would never hear of it.
    await isRoomForPayment();
  }
  const order = stillDoubtful(asked);
  if (!order || !isFound(verdict)) return;
  // Whoever has paid may sign in again, and would buy the same once more.
  if (!isOwn(order)) return isTooOld(order, verdict) ? dropDoubtful(order) : undefined;
  // Something else is going on. At its end this order is looked for again.
  if (pendingOrder() || useAttempt.getState().isRunning) return void followed.delete(keyOf(order));
  const isJustClosed = Date.now() - order.doubtfulSince! < PATIENCE;
  await runAlone(() => showFinding(order, verdict, isJustClosed ? 'gateway' : 'in passing'));
}

/** Since when each is followed, in this life of the app. */
const followed = new Map<string | undefined, number>();

/** As the end of the app does. */
export function forgetLooks(): void {
  followed.clear();
  underWay.clear();
}

async function followSince(order: PendingOrder, since: number): Promise<void> {
  const id = keyOf(order);
  if (followed.get(id) === since) return;
  followed.set(id, since);
  const isFollowed = () => followed.get(id) === since && stillDoubtful(order);
  // Counted, since the phone can sleep meanwhile.
  const minutes = Math.max(0, Math.ceil((since + FOLLOWED_FOR - Date.now()) / MINUTE));
  await lookQuietly(order);
  for (let left = minutes; left > 0 && isFollowed(); left--) {
    await pause(untilBackendKnows(order) || MINUTE);
    if (isFollowed()) await lookQuietly(order);
  }
}

function follow(order: PendingOrder, since = order.doubtfulSince!): void {
  followSince(order, since).catch((error) => console.error('A payment is no longer followed:', error));
}

/** After each attempt, and when the app has started. */
export function followDoubtful(): void {
  for (const order of doubtfulOrders()) {
    if (Math.max(order.startedAt, order.doubtfulSince!) <= Date.now()) continue;
    // The phone's clock has been set back: the record would outlive its day, and count as followed already.
    keepDoubtful({...order, startedAt: Date.now()});
    followed.delete(keyOf(order));
  }
  for (const order of doubtfulOrders()) {
    // The money may be back, and the backend would still make an order of it. Only a press asks.
    if (!order.order && (order.isReported || (order.isOrderedAgain && !order.isInVain))) giveUp(order, false);
    else {
      // Of a taken one, and of an order whose customer was signed out, each visit of the home page, too.
      const since = order.reply || order.order ? Math.max(order.doubtfulSince!, Date.now() - FOLLOWED_FOR) : order.doubtfulSince!;
      if ((followed.get(keyOf(order)) ?? 0) < since) follow(order, since);
    }
  }
}

/** The checkout had ended without an answer, and now tells a success after all. */
export function hearLateSuccess(reply: PaymentSuccess): void {
  const order = doubtfulOrders().find(({gatewayOrderId}) => gatewayOrderId === reply.razorpay_order_id);
  if (!order) return;
  keepDoubtful({...order, reply});
  followDoubtful();
}

/** The store has given up a cart, which can hardly mean anything but that it was ordered. */
export function lookForOrderOf(cartId: string): void {
  for (const order of doubtfulOrders()) if (order.cart.id === cartId) follow(order, Date.now());
}

const isRecent = (since: number) => Date.now() - since < FOLLOWED_FOR;

/** Whether a payment concerns the present customer; once it is taken, also what they have in the cart. */
export const isAwaited = (pending: PendingOrder): boolean => (pending.reply ? isPaidAlready(pending) : isOwn(pending));

/** Whether a press waits for it. */
export const holdsUp = (pending: PendingOrder): boolean => isAwaited(pending) && isRecent(pending.startedAt);

/** For a pending payment that holds up nobody, or no longer. */
export function askQuietly(pending: PendingOrder): void {
  keepDoubtful(pending, pending.startedAt);
  // A taken one is asked about at each visit of the home page.
  if (!pending.reply) follow({...pending, doubtfulSince: pending.startedAt}, Date.now());
}

/** Whether its order may still come. Later the bank hardly takes the money; of what is taken the backend can be late to hear. */
const isStillOpen = ({reply, doubtfulSince}: PendingOrder, {outcome}: Verdict): boolean =>
  isRecent(doubtfulSince!) && (Boolean(reply) || outcome === 'no answer');

/**
 * Inside an attempt. False when the shopper has learnt something that answers the press: nothing may then be ordered. The
 * payment that the press would open again needs no answer, unless its money is taken. One that is taken for other goods needs
 * none either.
 */
export async function areEarlierPaymentsClear(reopened?: PendingOrder): Promise<boolean> {
  const earlier = doubtfulOrders().filter((order) => isAwaited(order) && !order.isInVain && (order.reply || order !== reopened));
  if (earlier.length === 0) return true;
  await pause(Math.max(...earlier.map(untilBackendKnows)));
  const verdicts = await Promise.all(earlier.map(lookInTime));
  for (const [place, order] of earlier.entries()) {
    if (stillDoubtful(order) && (await showFinding(order, verdicts[place]!))) return false;
  }
  if (!earlier.some((order, place) => isStillOpen(order, verdicts[place]!))) return true;
  await tell(handleAction, NOT_CHECKED);
  return false;
}
