import {forgetCheckout, rememberOrderRequest} from '#/commerce/cart/in-checkout';
import {ORDER_UNCONFIRMED} from '#/commerce/cart/order-placed';
import {rereadCart} from '#/commerce/cart/reread';
import {getCart} from '#/commerce/cart/stored-cart';
import {READING_PATIENCE} from '#/commerce/checkout/cart-as-shown';
import type {LegacyCart} from '#/commerce/types';
import {showAlert} from '#/platform/overlays';
import {allWritten} from '#/platform/storage/pending-writes';
import {ask, type OrderCreationReply, reportCaught, Unanswered, VERSION} from '../backend';
import {isAmountDue} from './amount-due';
import {isPageUpToDate} from './checks';
import {completeOrder} from './complete-order';
import type {OrderWish} from './order-wish';
import {keepPending, newPendingOrder} from './pending';
import {showStatus} from './state';

const CALL = 'Sorry for the inconvenience! You will receive a call from our customer care to confirm your order';

/** So long the screen waits for an answer. The request goes on: a late order still counts. */
const PATIENCE = 30_000;

type Reply = OrderCreationReply | 'refused' | 'unanswered';

async function sendOrder(cart: LegacyCart): Promise<Reply> {
  try {
    return (await ask<OrderCreationReply>('/order/v3/create-cod-order', {body: {...cart, version: VERSION}})) ?? 'refused';
  } catch (failure) {
    reportCaught(failure, cart, 'cod catch', 3);
    return failure instanceof Unanswered ? 'unanswered' : 'refused';
  }
}

/** Without an answer the order may well exist. The shopper is told so, and the app never sends it again by itself. */
export async function payOnDelivery(wish: OrderWish): Promise<unknown> {
  if (!(await isAmountDue(wish)) || !(await isPageUpToDate(wish))) return;
  const {cart} = wish;
  const started = {...newPendingOrder(cart), refunded: wish.refunded};
  showStatus('placing fast');
  rememberOrderRequest(getCart());
  await allWritten();
  let isTold = false;
  const limit = setTimeout(() => {
    isTold = true;
    showStatus('hidden');
    showAlert(ORDER_UNCONFIRMED);
  }, PATIENCE);
  const reply = await sendOrder(cart);
  clearTimeout(limit);
  if (typeof reply === 'object' && reply.order) {
    const ordered = keepPending({...started, order: reply.order});
    // From now on the record says which lines are bought.
    forgetCheckout();
    return completeOrder(ordered, 'delivery');
  }
  if (isTold) return;
  showStatus('hidden');
  if (reply === 'unanswered') showAlert(ORDER_UNCONFIRMED);
  // Customer care may still order the cart.
  else if (await isAmountDue(wish)) showAlert(CALL);
  // The backend has refused an amount that is no longer due. A cart that is gone was ordered all the same.
  else if (getCart()?.id === cart.id && (await rereadCart(READING_PATIENCE))) forgetCheckout();
}
