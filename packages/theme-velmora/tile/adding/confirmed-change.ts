import {message, WENT_WRONG} from '#/commerce/product/purchase/messages';
import type {CartActionResult} from '#/commerce/types';
import type {Action, OnAction} from '#/corvana-core/types';

/** Runs a change of the cart, and confirms only what the store has done. `isDone` tells that where the action answers nothing. */
export async function changeAndConfirm(
  onAction: OnAction,
  change: Action,
  confirmation: Action,
  isDone = () => true,
): Promise<void> {
  try {
    const answer = (await onAction(change)) as CartActionResult | undefined;
    if (answer?.status !== 'fail') await onAction(isDone() ? confirmation : message(WENT_WRONG));
    // A refusal without a message has shown its own.
    else if (answer.message) await onAction(message(answer.message));
  } catch (error) {
    console.error('Failed to update cart:', error);
    await onAction(message(WENT_WRONG));
  }
}
