/** The store gives up a paid cart once it is ordered. Where the backend does not answer, the cart would go without a word. */
import {ORDER_UNCONFIRMED} from '#/commerce/cart/order-placed';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isUnseen, untilSeen} from '#/platform/app/in-front';
import {showAlert} from '#/platform/overlays';
import {lookInTime} from './doubtful';
import {isOwn} from './pending';
import {untilNoAttempt, useAttempt} from './state';
import {paymentsFor, withheldCart} from './unbought';

/** On the device, so that the shopper reads it once for each cart, however often the app starts. */
const isExplained = (cartId: string): boolean => appStorageApi().getState().explained_cart === cartId;
export const noteExplained = (cartId: string): void => appStorageApi().setState({explained_cart: cartId});

async function isUnanswered(cartId: string): Promise<boolean> {
  const payments = paymentsFor({id: cartId}).filter(isOwn);
  const verdicts = await Promise.all(payments.map(lookInTime));
  // The customer can have signed out meanwhile.
  return payments.every(isOwn) && verdicts.some(({outcome}) => outcome === 'no answer');
}

/** If the backend does not answer, the shopper reads that: never over an open checkout, nor where nobody sees it. */
export async function explainPaidCart(cartId: string): Promise<void> {
  do {
    await untilSeen();
    await untilNoAttempt();
    if (isExplained(cartId) || !(await isUnanswered(cartId))) return;
  } while (isUnseen() || useAttempt.getState().isRunning);
  // Asked for twice, or in another tab.
  if (isExplained(cartId)) return;
  noteExplained(cartId);
  showAlert(ORDER_UNCONFIRMED);
}

/** The app can have ended before the shopper has read of a cart that is gone. */
export function explainWithheldCart(): void {
  const cartId = withheldCart();
  if (cartId) void explainPaidCart(cartId);
}
