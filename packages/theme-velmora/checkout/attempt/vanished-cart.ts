/** The store gives up a paid cart once it is ordered. Where the backend does not answer, the cart would go without a word. */
import {ORDER_UNCONFIRMED} from '#/commerce/cart/order-placed';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {showAlert} from '#/platform/overlays';
import {lookForOrderOf, lookInTime} from './doubtful';
import {isOwn} from './pending';
import {untilNoAttempt} from './state';
import {paymentsFor, withheldCart} from './unbought';

/** On the device, so that the shopper reads it once for each cart, however often the app starts. */
const isExplained = (cartId: string): boolean => appStorageApi().getState().explained_cart === cartId;
const noteExplained = (cartId: string): void => appStorageApi().setState({explained_cart: cartId});

/** A press tells by itself what has become of it. */
export function leaveToPress(cartId: string): void {
  noteExplained(cartId);
  lookForOrderOf(cartId);
}

/** For all other ways to find it gone: if the backend does not answer, the shopper reads that. */
export async function explainPaidCart(cartId: string): Promise<void> {
  lookForOrderOf(cartId);
  await untilNoAttempt();
  const payments = paymentsFor({id: cartId});
  const verdicts = await Promise.all(payments.map(lookInTime));
  const isUnconfirmed = payments.some((order, place) => isOwn(order) && verdicts[place]!.outcome === 'no answer');
  if (!isUnconfirmed || isExplained(cartId)) return;
  noteExplained(cartId);
  showAlert(ORDER_UNCONFIRMED);
}

/** The app can have ended before the shopper has read of a cart that is gone. */
export function explainWithheldCart(): void {
  const cartId = withheldCart();
  if (cartId && !isExplained(cartId)) void explainPaidCart(cartId);
}
