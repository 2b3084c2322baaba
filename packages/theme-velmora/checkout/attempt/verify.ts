/** Finds out what became of a pending payment, and shows it. */

import {readCartAgain} from '#/commerce/cart-page/read-again';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {untilSeen} from '#/platform/app/in-front';
import {runsInSomeTab} from '#/platform/tabs';
import {completeOrder} from './complete-order';
import {askQuietly, followDoubtful, holdsUp, isAwaited} from './doubtful';
import type {Verdict} from './order-question';
import {createPaidOrder} from './paid-order';
import {hasProof, isOwn, type PendingOrder, pendingOrder} from './pending';
import {goHome, runAlone, showOutcome, showStatus, useAttempt} from './state';
import {resumeUnbought, unboughtCart} from './unbought';
import {explainWithheldCart} from './vanished-cart';

/** Where the shopper is let go to. */
type Leaving = 'for home' | 'for the page';

/** Milliseconds until the shopper is told, and until the screen is free. */
const WATCHDOG: Record<Leaving, {error: number; end: number}> = {
  'for home': {error: 10_000, end: 15_000},
  'for the page': {error: 30_000, end: 33_000},
};
const BETWEEN_RESUMES = 60_000;

/** False when nothing was shown. */
async function showVerdict(pending: PendingOrder, verdict: Verdict, leaves: Leaving): Promise<boolean> {
  if (verdict.outcome === 'order') return completeOrder(verdict.ordered, 'gateway');
  if (!isOwn(pending)) return false;
  // Paid a moment ago, before the app ended. "Please try again" would have the shopper order the same goods twice.
  if (leaves === 'for home' && verdict.outcome === 'no order' && pending.reply && !hasProof(pending)) return true;
  if (verdict.outcome === 'mismatch') readCartAgain();
  await showOutcome(verdict.outcome === 'mismatch' ? 'mismatch' : 'error');
  return true;
}

/** Lets the shopper go when the backend is silent. The request goes on: its answer still counts. */
function startWatchdog(leaves: Leaving) {
  let hasLeft = false;
  const {error, end} = WATCHDOG[leaves];
  const timers = [
    setTimeout(showStatus, error, 'error'),
    setTimeout(() => {
      hasLeft = true;
      showStatus('hidden');
      if (leaves === 'for home') goHome().catch((failure) => console.error('The cart could not be left:', failure));
    }, end),
  ];
  return function stop() {
    timers.forEach(clearTimeout);
    return hasLeft;
  };
}

/** False when what became of the payment does not concern the present customer. */
export async function awaitOrder(pending: PendingOrder, leaves: Leaving): Promise<boolean> {
  const stopWatchdog = isOwn(pending) ? startWatchdog(leaves) : undefined;
  const verdict = await createPaidOrder(pending);
  // As it is by now: another tab can have paid it, and one that is too old is given up.
  const kept = pendingOrder();
  if (verdict.outcome === 'no answer' && kept && !holdsUp(kept)) askQuietly(kept);
  const isToldAlready = stopWatchdog?.() && (verdict.outcome === 'no answer' || verdict.outcome === 'no order');
  return isToldAlready || showVerdict(pending, verdict, leaves);
}

/** Inside an attempt. Answers like `awaitOrder`. */
export async function verify(pending: PendingOrder, leaves: Leaving = 'for the page'): Promise<boolean> {
  if (pending.order) return completeOrder(pending, pending.gatewayOrderId ? 'gateway' : 'delivery');
  if (isOwn(pending)) showStatus('verifying');
  return awaitOrder(pending, leaves);
}

const resume = (pending: PendingOrder): Promise<void> => runAlone(() => verify(pending, 'for home'));

/**
 * Takes up what the app was doing when it ended, once somebody is there to hear of it. A payment is asked about at most once a
 * minute.
 */
export async function checkPaymentStatus({opensCart = true} = {}): Promise<void> {
  await Promise.all([appStorageApi().loaded, untilSeen()]);
  const isOpenElsewhere = await runsInSomeTab(pendingOrder()?.gatewayOrderId);
  if (useAttempt.getState().isRunning) return;
  followDoubtful();
  const pending = pendingOrder();
  if (!pending) return unboughtCart() ? runAlone(resumeUnbought) : explainWithheldCart();
  if (pending.order) return resume(pending);
  // Its checkout is open in another tab of the browser. Once that is closed, the next visit of the home page asks.
  if (isOpenElsewhere) return;
  if (!isAwaited(pending)) {
    // What the last customer has begun holds up nobody else, nor what was paid for other goods.
    askQuietly(pending);
    followDoubtful();
    return explainWithheldCart();
  }

  const sinceLast = Date.now() - (Number(appStorageApi().getState().lastRazorpayCheckTime) || 0);
  // Below zero: the phone's clock has been set back.
  if (sinceLast >= 0 && sinceLast <= BETWEEN_RESUMES) return;
  appStorageApi().setState({lastRazorpayCheckTime: Date.now()});
  const resuming = resume(pending);
  if (opensCart) {
    handleAction({action: 'OPEN_CART', params: {isPendingOrderCreation: true}}).catch((error) =>
      console.error('The cart did not open for the pending payment:', error),
    );
  }
  await resuming;
}
