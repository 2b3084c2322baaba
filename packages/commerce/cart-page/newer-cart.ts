import {useEffect, useRef} from 'react';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {getCart} from '../cart/stored-cart';
import {usePageCart} from './page-cart';

/**
 * The cart's page reads its cart again when the shopper comes back to it. On a weak network that takes long: meanwhile
 * this shows what other pages have put into the cart, and the cart that has taken the place of a forgotten one.
 */
export function useNewerCart(): void {
  const page = usePageStateApi();
  const isReading = usePageState((state) => Boolean(state.blockDataSourceLoading));
  const shown = usePageCart();
  const storedThen = useRef(getCart());

  // biome-ignore lint/correctness/useExhaustiveDependencies: notes which cart was stored when the page got its present one
  useEffect(() => {
    storedThen.current = getCart();
  }, [shown]);

  useEffect(() => {
    const stored = getCart();
    if (!stored || !shown.id) return;
    if (stored.id !== shown.id || (isReading && stored !== storedThen.current)) page.getState().setBlockData(stored);
  }, [isReading, page, shown.id]);
}
