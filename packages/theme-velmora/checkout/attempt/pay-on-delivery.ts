import {forgetCheckout, rememberCheckout} from '#/commerce/cart/in-checkout';
import {getCart} from '#/commerce/cart/stored-cart';
import {showAlert} from '#/platform/overlays';
import {allWritten} from '#/platform/storage/pending-writes';
import {ask, type OrderCreationReply, reportCaught, VERSION} from '../backend';
import {isAmountDue} from './amount-due';
import {isPageUpToDate} from './checks';
import {completeOrder} from './complete-order';
import type {OrderWish} from './order-wish';
import {keepPending, newPendingOrder} from './pending';
import {showStatus} from './state';

const NOT_CONFIRMED = 'Sorry for the inconvenience! You will receive a call from our customer care to confirm your order';

/** Without an answer the order may well exist. The shopper is told so, and the app never sends it again by itself. */
export async function payOnDelivery(wish: OrderWish): Promise<void> {
  if (!(await isAmountDue(wish)) || !(await isPageUpToDate(wish))) return;
  const {cart} = wish;
  const started = newPendingOrder(cart);
  showStatus('placing fast');
  rememberCheckout(getCart());
  await allWritten();
  let reply: OrderCreationReply | undefined;
  try {
    reply = await ask<OrderCreationReply>('/order/v3/create-cod-order', {body: {...cart, version: VERSION}});
  } catch (failure) {
    reportCaught(failure, cart, 'cod catch', 3);
  }
  if (reply?.order) {
    const ordered = keepPending({...started, order: reply.order});
    // From now on the record says which lines are bought.
    forgetCheckout();
    await completeOrder(ordered, 'delivery');
    return;
  }
  showStatus('hidden');
  showAlert(NOT_CONFIRMED);
}
