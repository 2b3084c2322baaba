import {useEffect, useRef} from 'react';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {useRenewal} from '#/platform/query/use-renewal';
import {getCart} from '../cart/stored-cart';
import {earlierCartChanges} from '../cart-changes/turns';
import type {ShopifyCart} from '../types';
import {usePageCart} from './page-cart';
import {readCartAgain} from './read-again';

/** At once, and again when all that is under way has come about: the gift that a new cart has earned follows its first answer. */
async function showStoredCart(page: ReturnType<typeof usePageStateApi>): Promise<void> {
  const show = () => {
    const stored = getCart();
    if (stored) page.getState().setBlockData(stored);
  };
  show();
  await earlierCartChanges();
  show();
}

/**
 * An order or a sign-out ends the cart while its page lies behind others, and leaves nothing to read again. A cart that
 * the store has forgotten has not ended: it is being made anew.
 */
export function useEndOfCart(): void {
  const page = usePageStateApi();
  const hasEnded = useAppStorage(({shopifyCart, shopifyCartRestore}) => !shopifyCart && !shopifyCartRestore);
  const {id, lines} = usePageCart();
  const showsLines = Boolean(lines?.nodes?.length);
  const wasStored = useRef(false);

  useEffect(() => {
    if (!hasEnded) wasStored.current = true;
    else if (wasStored.current && showsLines) page.getState().setBlockData({id, lines: {nodes: []}});
  }, [hasEnded, showsLines, id, page]);
}

/**
 * The cart's page reads its cart again when the shopper comes back to it. On a weak network that takes long: meanwhile
 * this shows what other pages have put into the cart, and the cart that has taken the place of a forgotten one.
 */
export function useNewerCart(): void {
  const page = usePageStateApi();
  const isReading = usePageState((state) => Boolean(state.blockDataSourceLoading));
  const shown = usePageCart();
  const storedThen = useRef(getCart());
  // Another tab of the browser can have put one in its place: for the next customer, who is not to see the last one's address.
  const storedId = useAppStorage(({shopifyCart}) => shopifyCart?.id);

  // biome-ignore lint/correctness/useExhaustiveDependencies: notes which cart was stored when the page got its present one
  useEffect(() => {
    storedThen.current = getCart();
  }, [shown]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: looks again when another cart is stored
  useEffect(() => {
    const stored = getCart();
    if (!stored || !shown.id) return;
    if (stored.id !== shown.id || (isReading && stored !== storedThen.current)) void showStoredCart(page);
  }, [isReading, page, shown.id, storedId]);
}

/**
 * For cart pages without a checkout bar of their theme's own, which reads the cart at each return. A cart in the checkout's sheet is
 * read when that closes: what it costs decides which gifts are in it, and those stay while it is being paid.
 */
export function useCartRenewal(): void {
  useRenewal(async () => appStorageApi().getState().cart_in_sheet || readCartAgain());
}

/** An add can still be under way when the page opens, and be answered after it has found the cart empty. */
function useFilledCart(): void {
  const page = usePageStateApi();
  const {id, lines} = usePageCart();
  const stored = useAppStorage(({shopifyCart}) => shopifyCart as ShopifyCart | null | undefined);
  const storedThen = useRef(stored);
  const isFilled = stored?.lines?.nodes?.length && !lines?.nodes?.length;
  // What was stored when the page read an empty cart may be older than that answer.
  const isNews = !id || stored !== storedThen.current;

  useEffect(() => {
    if (isFilled && isNews) void showStoredCart(page);
  }, [isFilled, isNews, page]);
}

/** Draws nothing: beside the word that the cart is empty, it takes that back when other pages have filled the cart. */
export function NewerCartListener(): null {
  useNewerCart();
  useFilledCart();
  return null;
}
