import {useCallback} from 'react';
import type {Action, ActionContext, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {getCart} from '../cart/stored-cart';
import type {CartActionResult} from '../types';

/** What the shopper asks of the shop for this order. The note is read at each draw, not followed. */
export function useOrderNote({onAction, fromCart = false}: {onAction: OnAction; fromCart?: boolean}) {
  const setOrderNote = useCallback(
    async (orderNote: string): Promise<void> => {
      await onAction({action: 'ADD_ORDER_NOTE', params: {orderNote, shouldUpdateBlockData: fromCart}});
    },
    [onAction, fromCart],
  );
  return {note: getCart()?.note ?? '', setOrderNote};
}

/** An empty text clears the note. */
export async function addOrderNote({params}: Action, context: ActionContext): Promise<void> {
  const {orderNote, shouldUpdateBlockData = true} = params ?? {};
  const change = {cartNoteToUpdate: orderNote || '', updateCartPageStateRequired: shouldUpdateBlockData};
  const answer = await context
    .handleAction({action: 'MANAGE_CART', params: change}, context)
    .catch((error) => console.error('The note did not reach the cart:', error));
  if ((answer as CartActionResult | undefined)?.status === 'success') return;
  await tell(context.handleAction, 'Error updating order notes');
}
