/**
 * What the device knows of an order from the moment that money can move until the bought lines have left the cart. With it
 * the order comes about as it was asked for, whatever has become of the app, the cart or the sign-in. It holds an address
 * and the key of a cart: never log it.
 *
 * A gateway order is **pending** while its checkout is open and after the gateway's success: the app asks about it aloud,
 * and a press waits for the answer. It is **doubtful** once the checkout was closed or has failed, the backend knows of no
 * payment yet, or has not answered about it for a while. None of that proves that no money moved, so the app goes on asking
 * quietly, and a press waits for a quarter of an hour at most (`doubtful.ts`). As soon as its order can be shown it is pending
 * again, for the app's own last steps.
 */

import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import type {PaymentSuccess} from '#/platform/payment';
import type {CreatedOrder} from '../backend';
import {type CategoryTotals, categoryTotals} from '../events';
import type {OrderWish} from './order-wish';

export interface PendingOrder {
  /** None for payment on delivery. */
  gatewayOrderId?: string;
  cart: LegacyCart;
  totals: CategoryTotals;
  customerId?: string;
  /** From the gateway's success on, when that came. */
  startedAt: number;
  /** What the gateway's checkout was opened with. An equal press opens the same gateway order again (`doubtful.ts`). */
  opening?: {wish: string; amount: string};
  /** Since when it is doubtful; of one that was pending with its money taken, since when it is taken. */
  doubtfulSince?: number;
  /** Its cart was ordered another way: money that is taken for it now goes back. */
  isInVain?: boolean;
  /** The gateway has said that the money is taken. */
  reply?: PaymentSuccess;
  /** Since then the backend has said once that there is no order. */
  wasDenied?: boolean;
  /** The shop has heard that the app gives it up. */
  isReported?: boolean;
  /** Of an order that is made once more: the payments whose money is back, by the shopper's own word. */
  refunded?: OrderWish['refunded'];
  /** Such an order was made, and this one is done with. */
  isOrderedAgain?: boolean;
  /** It exists; only the app's own steps are left. */
  order?: CreatedOrder;
}

const NO_TOTALS: CategoryTotals = {briskoValue: 0, pharmacyValue: 0, nonFoodValue: 0};

export const newPendingOrder = (cart: LegacyCart, gatewayOrderId?: string): PendingOrder => ({
  gatewayOrderId,
  cart,
  totals: categoryTotals(cart),
  customerId: getUser()?.id,
  startedAt: Date.now(),
});

const NOTHING_PENDING = {pendingOrder: null, currentRazorpayOrderId: null, ...NO_TOTALS};

export const doubtfulOrders = (): PendingOrder[] => (appStorageApi().getState().doubtfulOrders ?? []) as PendingOrder[];

/** A cart is ordered on delivery only once. */
export const keyOf = ({gatewayOrderId, cart}: PendingOrder) => gatewayOrderId ?? cart.id;

const doubtfulWithout = (order: PendingOrder) => doubtfulOrders().filter((other) => keyOf(other) !== keyOf(order));

/** Another tab of the browser can have heard the gateway's success meanwhile, or have ordered the cart another way. */
function withNews(order: PendingOrder): PendingOrder {
  // Each change first takes over what other tabs have written, of which a busy one hears late.
  appStorageApi().setState({});
  const known = ordersOnRecord().filter((other) => keyOf(other) === keyOf(order));
  const paid = known.find(({reply}) => reply);
  const isInVain = order.isInVain || known.some((other) => other.isInVain);
  return {...order, isInVain, ...(!order.reply && paid && {reply: paid.reply, startedAt: paid.startedAt})};
}

export function keepPending({doubtfulSince: _, ...asked}: PendingOrder): PendingOrder {
  const order = withNews(asked);
  // Its money goes back: the shopper has only that still to hear.
  if (order.isInVain) {
    keepDoubtful(order);
    return order;
  }
  // Another tab of the browser can have begun a payment of its own.
  const other = pendingOrder();
  if (other && keyOf(other) !== keyOf(order)) keepDoubtful(other);
  // The phone's clock can have been set back: the order would be waited for until then.
  const pending = {...order, startedAt: Math.min(order.startedAt, Date.now())};
  const isOpen = !pending.order;
  appStorageApi().setState({
    pendingOrder: pending,
    currentRazorpayOrderId: isOpen ? pending.gatewayOrderId : null,
    ...(isOpen ? pending.totals : NO_TOTALS),
    doubtfulOrders: doubtfulWithout(pending),
  });
  return pending;
}

/** Another tab of the browser can have a payment of its own there. */
function isPending(order: PendingOrder): boolean {
  const pending = pendingOrder();
  return pending !== undefined && keyOf(pending) === keyOf(order);
}

/** Each press asks about all of them, and sends their carts. */
const MOST_DOUBTFUL = 10;

/** From now on it is asked about quietly. */
export function keepDoubtful(asked: PendingOrder, since?: number): void {
  const order = withNews(asked);
  const doubtfulSince = since ?? (isPending(order) && order.reply ? order.startedAt : Date.now());
  const doubtful = [...doubtfulWithout(order), {...order, doubtfulSince}];
  // Of those that are taken the shopper is still to be asked.
  const leastNeeded = doubtful.find(({reply}) => !reply) ?? doubtful[0];
  if (doubtful.length > MOST_DOUBTFUL) doubtful.splice(doubtful.indexOf(leastNeeded!), 1);
  appStorageApi().setState({...(isPending(order) && NOTHING_PENDING), doubtfulOrders: doubtful});
}

export const dropPending = (): void => appStorageApi().setState(NOTHING_PENDING);

export const dropDoubtful = (order: PendingOrder): void => appStorageApi().setState({doubtfulOrders: doubtfulWithout(order)});

/** Of a cart that is ordered, no further order can come. Its owner is still to hear of a refund. */
export function dropOrdersOf(ordered: PendingOrder): void {
  const {cart, refunded} = ordered;
  const left = doubtfulWithout(ordered).map((known) => {
    const order = refunded?.includes(known.gatewayOrderId) ? {...known, isOrderedAgain: true} : known;
    return order.cart.id === cart.id ? {...order, isInVain: true, doubtfulSince: Date.now()} : order;
  });
  appStorageApi().setState({...(isPending(ordered) && NOTHING_PENDING), doubtfulOrders: left});
}

export function pendingOrder(): PendingOrder | undefined {
  const stored = appStorageApi().getState();
  const record = stored.pendingOrder as PendingOrder | null | undefined;
  const id = stored.currentRazorpayOrderId as string | null | undefined;
  if (record?.order || (id && record?.gatewayOrderId === id)) return record;
  if (!id) return undefined;
  // Only the id was kept: the stored cart is all there is to go by.
  const total = (name: keyof CategoryTotals) => Number(stored[name]) || 0;
  const totals = {briskoValue: total('briskoValue'), pharmacyValue: total('pharmacyValue'), nonFoodValue: total('nonFoodValue')};
  return {...newPendingOrder(shopifyCartToLegacyCart(getCart()), id), totals};
}

/** Another tab of the browser can have written the pending one at any moment. */
export const ordersOnRecord = (): PendingOrder[] => [...doubtfulOrders(), pendingOrder()].filter((order) => order !== undefined);

/** Without it the backend has to hear of the payment from the gateway itself, which can take minutes. */
export const hasProof = ({reply}: PendingOrder): boolean => Boolean(reply?.razorpay_payment_id);

/** Somebody else's order is settled in silence: whoever holds the phone now learns nothing of it. */
export const isOwn = ({customerId}: {customerId?: string}): boolean => customerId === getUser()?.id;
