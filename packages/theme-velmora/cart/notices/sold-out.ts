import {useEffect} from 'react';
import {getCart, isLineStored} from '#/commerce/cart/stored-cart';
import {useCart} from '#/commerce/cart-page/use-cart';
import {stockLeft} from '#/commerce/product/purchase/stock';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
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

/**
 * Takes what can no longer be bought out of the cart, once when the page opens. Gives the lines that are really gone. The
 * page keeps them: without its last line it draws other blocks, and these tell the reason too.
 */
export function useSoldOutLines(onAction: OnAction): [removed: CartLine[], setRemoved: (lines: CartLine[]) => void] {
  const page = usePageStateApi();
  const {cart} = useCart();
  const removed = usePageState((state) => (state.soldOutLines as CartLine[] | undefined) ?? NONE);
  const setRemoved = (lines: CartLine[]) => page.getState().setPageStateVar('soldOutLines', lines);

  // biome-ignore lint/correctness/useExhaustiveDependencies: later changes of the cart do not repeat the check
  useEffect(() => {
    const lines = linesOf(cart).filter(isUnavailable);
    const last = lines.at(-1);
    if (!last) return;
    void Promise.all(lines.map((line) => removeLine(line, onAction, line === last))).then(() => {
      const gone = lines.filter(({id}) => !isLineStored(id));
      // Only the last removal shows the cart, and a refused one does not.
      if (gone.length > 0 && !gone.includes(last)) page.getState().setBlockData(getCart());
      setRemoved(gone);
    });
  }, []);

  return [removed, setRemoved];
}
