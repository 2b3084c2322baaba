/** The older free-gift service: it offers gifts for the page's cart, and says which must leave it. */
import {useEffect, useState} from 'react';
import {getCart} from '#/commerce/cart/stored-cart';
import {useCart} from '#/commerce/cart-page/use-cart';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useIsRetry, useRetries} from '#/platform/query/use-retries';
import {askBackend, type Wrapped} from '../../backend/client';
import {isStillAsJudged} from '../../gifts/instructions';
import {linesOf, priceOf, sumOf} from '../figures';
import {clearCartAndReopen, type LineToRemove, removeAction} from './gift-actions';
import {isStillUnpaid} from './unpaid-cart';

export interface LegacyFreeGiftProduct {
  productId: number;
  variants: {id: number; title?: string; price?: number | string; compare_at_price?: number | string | null};
  title?: string;
  images?: {src?: string}[];
  couponBodyText?: string;
  /** The cart value that unlocks it. */
  aov: number;
  /**
   * Decides whether the card offers to claim or to remove.
   */
  isclaimed?: boolean;
  lineItemId?: string;
}

export interface LegacyFreeGiftReply extends Partial<Record<`HeaderText${11 | 12 | 13 | 21 | 22}`, string>> {
  ClearCart?: boolean;
  removeTheseFromCart?: LineToRemove[];
  /** Per cent. */
  progressValue?: number;
  NoOfGiftsUnlocked?: number;
  freeGiftsInCart?: number;
  products?: LegacyFreeGiftProduct[];
}

/**
 * These come on top of the first request, so the service is asked at most four times.
 */
const RETRIES = 3;
/** The checkout is held no longer than this. */
const GUARD = 5000;

async function fetchFreeGifts(body: object, retries = RETRIES): Promise<LegacyFreeGiftReply | undefined> {
  const {status, data} = await askBackend<Wrapped<LegacyFreeGiftReply> | string | null>('POST', '/app/free-gift', {
    body,
    anyStatus: true,
  });
  // Only a 500 is tried again, and without a pause in between.
  if (status === 500 && retries > 0) return fetchFreeGifts(body, retries - 1);
  // Text in place of an object is an answer that was not JSON, and another try is not made for it.
  if (status === 500 || typeof data === 'string') throw new Error(`The answer with the status ${status} cannot be used`);
  return data?.response;
}

const warn = (error: unknown) => console.warn('The free gifts were not settled:', error);

async function carryOut(
  {ClearCart, removeTheseFromCart}: LegacyFreeGiftReply,
  cartId: string | undefined,
  onAction: OnAction,
  isInFront: () => boolean,
): Promise<void> {
  // Clearing takes the place of the single removals. It is not waited for, so the checkout is not
  // held until the page has opened anew.
  if (ClearCart) return void clearCartAndReopen(onAction, isInFront).catch(warn);
  const lines = removeTheseFromCart ?? [];
  // Each line waits for a running payment anew. Only the last removal asks for the page's cart to
  // be updated: with three lines the flags are false, false and true.
  for (const line of lines) if (await isStillUnpaid(cartId)) await onAction(removeAction(line, line === lines.at(-1)));
}

/**
 * Asks again when the lines, the total or the retry count change, and keeps the checkout on hold
 * meanwhile through the page's freeGiftLoading.
 */
export function useOlderGifts(onAction: OnAction) {
  const page = usePageStateApi();
  const isInFront = usePageInFront();
  const {cart, lineItems, cartTotalPrice} = useCart();
  const [reply, setReply] = useState<LegacyFreeGiftReply>();
  const [isLoading, setIsLoading] = useState(true);
  const [retries, watch] = useRetries();
  const isRetry = useIsRetry(retries);
  // Rounded up once, after adding: two pieces at 99.3 make 198.6, which counts as 199.
  const cartValue = Math.ceil(sumOf(linesOf(cart), (line) => priceOf(line) * line.quantity));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the gifts depend on the lines and their worth alone
  useEffect(() => {
    // Belongs to this run of the effect. The cleanup clears it, and the code after each wait looks
    // at it before it touches state or cart.
    let isNewest = true;
    const holdCheckout = (isHeld: boolean) => page.getState().setPageStateVar('freeGiftLoading', isHeld);
    // A repeat after a failure leaves the checkout free, as the shopper has already waited for
    // this cart once.
    holdCheckout(!isRetry());
    const guard = setTimeout(holdCheckout, GUARD, false);

    async function check() {
      const answer = await watch(fetchFreeGifts({aov: cartValue, lineItems, pincode: page.getState().cartAddressZip}));
      // An answer about a cart that has been replaced, or that a newer question has overtaken, is
      // dropped before it is shown.
      if (!isNewest || getCart()?.id !== cart.id) return;
      setReply(answer);
      const changesCart = answer?.ClearCart || answer?.removeTheseFromCart?.length;
      // isNewest is read a second time because the check before it can take a while.
      if (changesCart && (await isStillAsJudged(cart)) && isNewest) await carryOut(answer, cart.id, onAction, isInFront);
    }

    void check()
      .catch(warn)
      .then(() => {
        // Reached after success and after failure alike. An overtaken run leaves spinner and
        // checkout to the one that followed it.
        if (!isNewest) return;
        clearTimeout(guard);
        setIsLoading(false);
        holdCheckout(false);
      });
    return () => {
      isNewest = false;
      clearTimeout(guard);
      // Runs before the next question takes hold again, and also when the page closes, so that no
      // hold is left behind.
      holdCheckout(false);
    };
  }, [lineItems, cartTotalPrice, retries]);

  return {reply, isLoading, cartValue};
}
