import {useEffect, useRef} from 'react';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart, isLineStored} from '#/commerce/cart/stored-cart';
import {usePageCart} from '#/commerce/cart-page/page-cart';
import {stockLeft} from '#/commerce/product/purchase/stock';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {useIsFocused} from '#/platform/navigation';
import {type CartLine, linesOf} from '../figures';
import {removeAction} from '../gifts/gift-actions';

export const TOO_FEW_LEFT = 'Sorry, we had to remove some items and reduce the quantity item(s) due to low availability';

const isUnavailable = ({variant}: CartLine): boolean => stockLeft(variant) === 0;

export async function removeLine({id, variant}: CartLine, onAction: OnAction, showsCart = true): Promise<void> {
  await onAction(removeAction({pId: variant.product?.id, vId: variant.id, lineItemId: id}, showsCart)).catch((error) =>
    console.warn('A sold-out line was not removed:', error),
  );
}

const NONE: CartLine[] = [];
const toldOf = ({soldOutLines}: AnyRecord) => (soldOutLines as CartLine[] | undefined) ?? NONE;

/**
 * Takes what can no longer be bought out of the cart, each time its page has read it: a tab is opened once, and what sells
 * out later must leave too. Gives the lines that are really gone. The page keeps them: without its last line it draws other
 * blocks, and these tell the reason too.
 */
export function useSoldOutLines(onAction: OnAction): [removed: CartLine[], setRemoved: (lines: CartLine[]) => void] {
  const page = usePageStateApi();
  const shown = usePageCart();
  const isFocused = useIsFocused();
  const hasLooked = useRef(false);
  const removed = usePageState(toldOf);
  const setRemoved = (lines: CartLine[]) => page.getState().setPageStateVar('soldOutLines', lines);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another cart is a reason to look
  useEffect(() => {
    // What a change has answered is the stored cart. It brings no news, and a removal that was refused would go on for ever.
    if (!isFocused || (hasLooked.current && shown === getCart())) return;
    hasLooked.current = true;
    const lines = linesOf(shopifyCartToLegacyCart(shown)).filter((line) => isUnavailable(line) && isLineStored(line.id));
    const last = lines.at(-1);
    if (!last) return;
    void Promise.all(lines.map((line) => removeLine(line, onAction, line === last))).then(() => {
      const gone = lines.filter(({id}) => !isLineStored(id));
      // Only the last removal shows the cart, and a refused one does not.
      if (gone.length > 0 && !gone.includes(last)) page.getState().setBlockData(getCart());
      // A page that reads its cart again meanwhile has the same line removed twice.
      const told = toldOf(page.getState());
      const news = gone.filter((line) => !told.some(({id}) => id === line.id));
      if (news.length > 0) setRemoved([...told, ...news]);
    });
  }, [shown]);

  return [removed, setRemoved];
}
