/** A press on "Place Order". */
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {trackBeginCheckout} from '../events';
import {PAY_ON_DELIVERY} from '../methods';
import {isAmountDue} from './amount-due';
import {areFeesKnown, isPageUpToDate} from './checks';
import {areEarlierPaymentsClear, askQuietly, holdsUp, openedBefore} from './doubtful';
import {askToOrderAgain, takenPayments} from './order-again';
import type {OrderWish} from './order-wish';
import {payOnDelivery} from './pay-on-delivery';
import {payOnline} from './pay-online';
import {pendingOrder} from './pending';
import {cutLines, soldOutLines} from './sold-out-lines';
import {runAlone, showStatus} from './state';
import {verify} from './verify';

/**
 * Inside an attempt. While a payment is pending, a press asks about that one: a new attempt would make the shopper pay twice.
 * True when the press may go on to order what the cart holds.
 */
async function isFree(): Promise<boolean> {
  const pending = pendingOrder();
  if (!pending) return true;
  if (!pending.order && !holdsUp(pending)) askQuietly(pending);
  else if (await verify(pending)) return false;
  showStatus('hidden');
  return !pendingOrder();
}

/** For a press that has to ask something before it can order. */
export async function settlePending(): Promise<boolean> {
  let isSettled = false;
  await runAlone(async () => {
    isSettled = await isFree();
  });
  return isSettled;
}

async function startOrder(wish: OrderWish): Promise<unknown> {
  const {cart, amount, method} = wish;
  if (!Number.isFinite(amount)) return tell(handleAction, SOMETHING_WENT_WRONG);
  const isOnDelivery = method.methodName === PAY_ON_DELIVERY;
  const taken = takenPayments(wish);
  if (!(await areEarlierPaymentsClear(isOnDelivery ? undefined : openedBefore(wish)))) return;
  // Its cart can have been ordered since.
  if (taken.length > 0) return (await isAmountDue(wish)) && askToOrderAgain(wish, taken, placeOrder);
  if (!(await isPageUpToDate(wish)) || !(await areFeesKnown(wish))) return;
  trackBeginCheckout(cart, method.methodName);
  const soldOut = await soldOutLines(cart);
  // The cart could be changed while the stock was checked.
  if (!(await isPageUpToDate(wish))) return;
  if (soldOut) return cutLines(soldOut, wish);
  return isOnDelivery ? payOnDelivery(wish) : payOnline(wish);
}

/** Settles when the attempt has ended; never rejects. */
export function placeOrder(pressed: OrderWish): Promise<void> {
  const wish = {...pressed, customerId: getUser()?.id};
  return runAlone(async () => (await isFree()) && startOrder(wish));
}
