/**
 * While the shopper pays, often in the app of a bank, the phone may end this one: nobody then tells it of the order, and
 * what is paid would stay in the cart. The next start asks the store, which gives up a young cart only for an order.
 */
import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {endOrderedCart} from '../cart/gone-cart';
import {isKeptUntilOrdered, isOrderedIfGone} from '../cart/in-checkout';
import {tellOrderPlaced} from '../cart/order-placed';
import {runCartStep} from '../cart/queue';
import {readCart} from '../cart/requests';
import {getCart} from '../cart/stored-cart';
import {buyNowInSheet, rememberSheet} from './ordered-cart';

/** Other changes of the cart wait for the answer. */
const READING = {timeout: 10_000};

async function lookForOrder(): Promise<void> {
  await appStorageApi().loaded;
  const cart = getCart();
  if (!cart || !isOrderedIfGone(cart)) return;
  await runCartStep(async () => {
    if ((await readCart(cart.id, READING)) === null) endOrderedCart(cart.id);
  });
}

/** Nothing else would tell the shopper, who might buy it again. */
async function lookForBuyNow(): Promise<void> {
  await appStorageApi().loaded;
  const cart = buyNowInSheet();
  if (!cart || !isKeptUntilOrdered(cart) || (await readCart(cart.id, READING)) !== null || buyNowInSheet() !== cart) return;
  rememberSheet(null);
  tellOrderPlaced();
}

export function lookForMissedOrder(): void {
  onEvent(CoreEvents.APP_LOAD, () => {
    for (const look of [lookForOrder, lookForBuyNow])
      look().catch((error) => console.error('The store was not asked whether the cart is ordered:', error));
  });
}
