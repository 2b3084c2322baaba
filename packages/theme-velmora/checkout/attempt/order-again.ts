/**
 * The gateway has taken the money, and no order comes of it: the shop's staff give the money back by hand, and the app never
 * hears of that. Only the shopper can say that the same is to be paid once more.
 */
import {showAlert} from '#/platform/overlays';
import type {OrderWish} from './order-wish';
import {isOwn, ordersOnRecord, type PendingOrder} from './pending';
import {isPaidAlready} from './unbought';

const TAKEN_WITHOUT_ORDER =
  'Your earlier payment was taken, but no order is known for it. Order again only if you have the money back.';

/** Those of which the shopper has not said that the money is back. */
export const takenPayments = ({refunded = []}: OrderWish): PendingOrder[] =>
  ordersOnRecord().filter((order) => isPaidAlready(order) && !refunded.includes(order.gatewayOrderId));

/**
 * The press ends with the question, and "Order again" is a new one: whatever has changed meanwhile, the order of that payment
 * among it, is found as at any press. A phone can also take the question away, or never show it, without a word.
 */
export function askToOrderAgain(wish: OrderWish, taken: PendingOrder[], press: (wish: OrderWish) => unknown): void {
  // On a slow network the shopper has had time to sign out.
  if (!taken.every(isOwn)) return;
  const refunded = [...(wish.refunded ?? []), ...taken.map(({gatewayOrderId}) => gatewayOrderId)];
  showAlert(TAKEN_WITHOUT_ORDER, undefined, [
    {text: 'Cancel', style: 'cancel'},
    // Otherwise the shopper has read of its order, or somebody else is here.
    {text: 'Order again', onPress: () => void (takenPayments(wish).length >= taken.length && press({...wish, refunded}))},
  ]);
}
