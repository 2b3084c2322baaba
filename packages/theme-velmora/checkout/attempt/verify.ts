/** Finds out what became of a pending payment, and shows it. */

import {tellOrderPlaced} from '#/commerce/cart/order-placed';
import {readCartAgain} from '#/commerce/cart-page/read-again';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {completeOrder} from './complete-order';
import {followDoubtful} from './doubtful';
import type {Verdict} from './order-question';
import {createPaidOrder} from './paid-order';
import {isOwn, type PendingOrder, pendingOrder} from './pending';
import {goHome, runAlone, showOutcome, showStatus, useAttempt} from './state';
import {resumeUnbought, unboughtCart} from './unbought';

const WATCHDOG = {error: 10_000, home: 15_000};
const BETWEEN_RESUMES = 60_000;

/** False when nothing was shown. */
export async function showVerdict(pending: PendingOrder, verdict: Verdict): Promise<boolean> {
  if (verdict.outcome === 'order') return completeOrder(verdict.ordered, 'gateway');
  if (!isOwn(pending)) return false;
  if (verdict.outcome === 'mismatch') readCartAgain();
  await showOutcome(verdict.outcome === 'mismatch' ? 'mismatch' : 'error');
  return true;
}

/** Lets the shopper go when the backend is silent. The request goes on: its answer still counts. */
function startWatchdog() {
  let hasLeft = false;
  const timers = [
    setTimeout(showStatus, WATCHDOG.error, 'error'),
    setTimeout(() => {
      hasLeft = true;
      showStatus('hidden');
      goHome().catch((error) => console.error('The cart could not be left:', error));
    }, WATCHDOG.home),
  ];
  return function stop() {
    timers.forEach(clearTimeout);
    return hasLeft;
  };
}

/** Inside an attempt. False when what became of the order does not concern the present cart, or its customer. */
export async function verify(pending: PendingOrder, {watchdog = false} = {}): Promise<boolean> {
  if (pending.order) return completeOrder(pending, pending.gatewayOrderId ? 'gateway' : 'delivery');
  if (isOwn(pending)) showStatus('verifying');
  const stopWatchdog = watchdog && isOwn(pending) ? startWatchdog() : undefined;
  const verdict = await createPaidOrder(pending);
  const isToldAlready = stopWatchdog?.() && (verdict.outcome === 'no answer' || verdict.outcome === 'no order');
  return isToldAlready || showVerdict(pending, verdict);
}

const resume = (pending: PendingOrder) =>
  runAlone(async () => {
    const wasWatched = isOwn(pending) && !pending.order;
    if (!(await verify(pending, {watchdog: true})) && wasWatched && isOwn(pending)) tellOrderPlaced();
  });

/** Takes up what the app was doing when it ended. A payment is asked about at most once a minute. */
export async function checkPaymentStatus({opensCart = true} = {}): Promise<void> {
  await appStorageApi().loaded;
  if (useAttempt.getState().isRunning) return;
  followDoubtful();
  const pending = pendingOrder();
  if (!pending) return unboughtCart() ? runAlone(resumeUnbought) : undefined;
  if (pending.order) return resume(pending);

  const sinceLast = Date.now() - (Number(appStorageApi().getState().lastRazorpayCheckTime) || 0);
  // Below zero: the phone's clock has been set back.
  if (sinceLast >= 0 && sinceLast <= BETWEEN_RESUMES) return;
  appStorageApi().setState({lastRazorpayCheckTime: Date.now()});
  const resuming = resume(pending);
  if (opensCart && isOwn(pending)) {
    handleAction({action: 'OPEN_CART', params: {isPendingOrderCreation: true}}).catch((error) =>
      console.error('The cart did not open for the pending payment:', error),
    );
  }
  await resuming;
}
