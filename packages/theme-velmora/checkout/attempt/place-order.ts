/** A press on "Place Order". */
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {trackBeginCheckout} from '../events';
import {PAY_ON_DELIVERY} from '../methods';
import {areFeesKnown, isPageUpToDate, isSoldOut} from './checks';
import type {OrderWish} from './order-wish';
import {payOnDelivery} from './pay-on-delivery';
import {payOnline} from './pay-online';
import {isOwn, pendingOrder} from './pending';
import {runAlone, tell} from './state';
import {verify} from './verify';

/** While a payment is pending, a press asks about that one: a new attempt would make the shopper pay twice. False without one. */
export function verifyInstead(): false | Promise<void> {
  const pending = pendingOrder();
  if (!pending) return false;
  return runAlone(async () => {
    await verify(pending);
    // Somebody else's payment shows nothing, yet this shopper must learn that the press came to nothing.
    if (!isOwn(pending) && pendingOrder()) await tell('Something went wrong');
  });
}

async function startOrder(wish: OrderWish): Promise<unknown> {
  const {cart, amount, method} = wish;
  if (!Number.isFinite(amount)) return tell('Something went wrong');
  if (!(await isPageUpToDate(wish)) || !(await areFeesKnown(wish))) return;
  trackBeginCheckout(cart, method.methodName);
  if (await isSoldOut(cart)) {
    return handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'cartPageCheckout', params: {title: 'Cart', replacePage: true}});
  }
  // The cart could be changed while the stock was checked.
  if (!(await isPageUpToDate(wish))) return;
  return method.methodName === PAY_ON_DELIVERY ? payOnDelivery(wish) : payOnline(wish);
}

/** Settles when the attempt has ended; never rejects. */
export const placeOrder = (wish: OrderWish): Promise<void> => verifyInstead() || runAlone(() => startOrder(wish));
