import {useEffect, useRef} from 'react';
import type {LegacyCart} from '#/commerce/types';
import type {OnAction} from '#/corvana-core/types';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useRetries} from '#/platform/query/use-retries';
import {oneRupeeStore} from '../backend/cart';
import {carryOut, isSameCart} from './instructions';

/** Takes one-rupee deals out of a cart that no longer earns them. */
export function useOneRupeeCheck(cart: LegacyCart, pincode: string | undefined, onAction: OnAction): void {
  const page = {onAction, isInFront: usePageInFront()};
  const latest = useRef(page);
  latest.current = page;
  const [retries, watch] = useRetries();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry asks about the same cart again
  useEffect(() => {
    let isCurrent = true;
    function wasLastAsked() {
      const asked = oneRupeeStore.lastRequest();
      return isSameCart(asked.cart as LegacyCart | null, cart) && asked.pincode === pincode;
    }
    async function getOneRupeeGifts() {
      while (isCurrent) {
        oneRupeeStore.getOneRupeeStoreIPA(cart, pincode);
        // The service is spared: for two seconds everybody gets the answer to the same question.
        if (!wasLastAsked()) await oneRupeeStore.lastRequest().windowEnd;
        if (!wasLastAsked()) continue;
        const reply = await oneRupeeStore.lastRequest().answer;
        if (isCurrent) carryOut(reply?.response ?? {}, cart, latest.current.onAction, latest.current.isInFront);
        return;
      }
    }
    watch(getOneRupeeGifts()).catch((error) => console.error('Error in getOneRupeeGifts: ', error));
    return () => {
      isCurrent = false;
    };
  }, [cart, pincode, retries]);
}
