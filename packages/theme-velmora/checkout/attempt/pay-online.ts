/** Payment through the gateway: an order at the gateway, its checkout, then the shop's order. */
import {forgetCheckout} from '#/commerce/cart/in-checkout';
import {getOption} from '#/corvana-core/settings/build-config';
import {serviceKey} from '#/corvana-core/settings/keys';
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {isRoomForPayment, openPayment, type PaymentOptions, type PaymentSuccess, saysPaid} from '#/platform/payment';
import {allWritten} from '#/platform/storage/pending-writes';
import {letTabsKnow} from '#/platform/tabs';
import {pause} from '#/platform/time';
import {ask, reportCaught, reportError, VERSION} from '../backend';
import type {PaymentMethod} from '../methods';
import {isAmountDue} from './amount-due';
import {isPageUpToDate} from './checks';
import {openedBefore, openingKey} from './doubtful';
import type {OrderWish} from './order-wish';
import {hasProof, isOwn, keepDoubtful, keepPending, newPendingOrder, type PendingOrder} from './pending';
import {showStatus, untilNoAttempt} from './state';
import {awaitOrder} from './verify';

/** Nothing is lost by giving up before the gateway has opened. */
const PATIENCE = 30_000;
/** A success without a payment id: the backend needs so long to hear of the payment from the gateway itself. */
const UNTIL_BACKEND_KNOWS = 30_000;

interface GatewayOrder {
  id: string;
  amount: number | string;
}

/** The body holds the customer's token: never log it. */
async function createGatewayOrder({cart, amount, addressList, defaultAddressId}: OrderWish): Promise<GatewayOrder> {
  const body = {
    amount: `₹${amount}`,
    version: VERSION,
    checkoutUrl: cart.webUrl,
    id: String(cart.id),
    cart: JSON.stringify(cart),
    addressList: JSON.stringify(addressList),
    defaultAddressId,
    user: JSON.stringify(getUser()),
  };
  const asked = ask<Partial<GatewayOrder>>('/app/create-Razorpay-Order', {body});
  const order = await Promise.race([asked, pause(PATIENCE).then(() => undefined)]);
  if (!order?.id || order.amount === undefined) throw new Error('The shop has made no gateway order');
  return {id: String(order.id), amount: order.amount};
}

function cardsOnly({issuer = [], types = ['debit', 'credit']}: PaymentMethod) {
  const icic = {name: `Pay using ${issuer[0]} Bank Card`, instruments: [{method: 'card', issuers: issuer, types}]};
  return {display: {blocks: {icic}, sequence: ['block.icic'], preferences: {show_default_blocks: false}}};
}

function checkoutOptions({id, amount}: GatewayOrder, method: PaymentMethod): PaymentOptions {
  const {displayName, email, phone} = getUser() ?? {};
  return {
    key: serviceKey('paymentGatewayKeyId'),
    amount: String(amount),
    currency: 'INR',
    name: 'Velmora',
    description: 'I Love Pets',
    image: getOption('shop_logo_url') || undefined,
    order_id: id,
    prefill: {name: displayName, email, contact: phone, method: method.code, issuer: method.issuer ?? []},
    theme: {color: '#BCD85F', hide_topbar: true},
    ...(method.issuer?.length && {config: cardsOnly(method)}),
  };
}

/** Undefined when the shopper has to look at the cart first: the backend refuses an amount that is no longer due. */
async function gatewayOrderFor(wish: OrderWish): Promise<GatewayOrder | undefined> {
  const earlier = openedBefore(wish);
  const made = earlier
    ? {id: earlier.gatewayOrderId!, amount: earlier.opening!.amount}
    : await createGatewayOrder(wish).catch((failure: unknown) => ({failure}));
  if (!(await isAmountDue(wish))) return undefined;
  if ('failure' in made) throw made.failure;
  return made;
}

/** The pending order with the gateway's success. */
async function takePayment(wish: OrderWish): Promise<PendingOrder | undefined> {
  const started = {...newPendingOrder(wish.cart), refunded: wish.refunded};
  let pending: PendingOrder | undefined;
  try {
    const order = await gatewayOrderFor(wish);
    // On a slow network the shopper has had time to change the cart, or to sign out.
    const isWanted = async () => isOwn(started) && (await isPageUpToDate(wish));
    if (!order || !(await isWanted())) return undefined;
    // So has whoever reads a sheet that has come up since the press.
    while (!(await isRoomForPayment())) {
      if (!(await isAmountDue(wish)) || !(await isWanted())) return undefined;
    }
    const opening = {wish: openingKey(wish), amount: String(order.amount)};
    // Of a payment that is made already, the gateway tells the proof only once.
    const reply = openedBefore(wish)?.reply;
    pending = keepPending({...started, gatewayOrderId: order.id, opening, reply});
    // Tabs that are opened meanwhile ask nothing about it.
    letTabsKnow(order.id, untilNoAttempt);
    // The record says which lines are bought. After an earlier try on delivery the whole cart would count as that.
    forgetCheckout();
    // In the bank's app the phone may end this one.
    await allWritten();
    const success: PaymentSuccess = await openPayment(checkoutOptions(order, wish.method));
    return keepPending({...pending, startedAt: Date.now(), reply: success});
  } catch (failure) {
    // The bank has taken the money since an earlier opening was closed.
    if (pending && saysPaid(failure)) keepDoubtful({...pending, reply: pending.reply ?? {}});
    else if (pending) keepDoubtful(pending);
    if (failure instanceof Error) {
      reportCaught(failure, wish.cart, 'overall catch');
      await tell(handleAction, SOMETHING_WENT_WRONG);
    } else {
      // The gateway's own word, which it has shown to the shopper.
      reportError({error: failure});
    }
    return undefined;
  }
}

export async function payOnline(wish: OrderWish): Promise<void> {
  const paid = await takePayment(wish);
  // Of a payment in vain the shopper hears as soon as this attempt has ended.
  if (!paid || paid.isInVain) return;
  if (isOwn(paid)) showStatus('placing');
  if (!hasProof(paid)) await pause(UNTIL_BACKEND_KNOWS);
  await awaitOrder(paid, 'for the page');
}
