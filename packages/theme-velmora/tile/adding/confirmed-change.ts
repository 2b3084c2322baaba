import type {CartActionResult} from '#/commerce/types';
import type {Action, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';

/** Runs a change of the cart, and confirms only what the store has done. `isDone` tells that where the action answers nothing. */
export async function changeAndConfirm(
  onAction: OnAction,
  change: Action,
  confirm: () => Promise<void>,
  isDone = () => true,
): Promise<void> {
  try {
    const answer = (await onAction(change)) as CartActionResult | undefined;
    if (answer?.status !== 'fail') await (isDone() ? confirm() : tell(onAction, SOMETHING_WENT_WRONG));
    // A refusal without a message has shown its own.
    else if (answer.message) await tell(onAction, answer.message);
  } catch (error) {
    console.error('Failed to update cart:', error);
    await tell(onAction, SOMETHING_WENT_WRONG);
  }
}
