import {getCart} from '#/commerce/cart/stored-cart';
import {untilSeen} from '#/platform/app/in-front';
import {holdsUp} from '../../checkout/attempt/doubtful';
import {doubtfulOrders, pendingOrder} from '../../checkout/attempt/pending';
import {untilNoAttempt} from '../../checkout/attempt/state';

/** Taken, or perhaps taken, and its order may still be made of the cart. */
export function isPaymentAwaited(): boolean {
  const payments = [pendingOrder(), ...doubtfulOrders().filter(({reply}) => reply)];
  return payments.some((payment) => payment && holdsUp(payment));
}

/**
 * Gift services may answer while the shopper pays, and a payment is for the cart as it was. So each change that they ask for
 * waits here until no attempt to order runs, and until somebody looks: another tab of the browser can be making the same one.
 * False when it is not to be made: the cart is another one by then, or paid.
 */
export async function isStillUnpaid(cartId: string | undefined): Promise<boolean> {
  await untilNoAttempt();
  await untilSeen();
  return getCart()?.id === cartId && !isPaymentAwaited();
}
