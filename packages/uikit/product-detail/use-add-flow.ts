/*
 * Runs an adding action for the buy or the add button and reports how it ended. The hook guards
 * the run with a busy flag and remembers which button started it; the helper waits for the answer,
 * shows its message and, for a purchase, goes on to the cart.
 */
import {useState} from 'react';
import type {CartActionResult} from '#/commerce/types';
import type {Action, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {t} from '#/corvana-screens/texts/translations';
import {useBusy} from '#/corvana-ui/buttons/use-busy';

export type Purpose = 'buy' | 'add';

async function addAndTell(purpose: Purpose, adding: Action, onAction: OnAction): Promise<void> {
  // Taken before the wait, so that it stands for the page where the tap was made. It is asked
  // again after the answer: a shopper who has moved on is not pulled into the cart.
  const isInFront = pageInFront();
  try {
    const result = (await onAction(adding)) as CartActionResult | undefined;
    // Only "add" offers the cart as a button in the message; "buy" opens it by itself below.
    const button = purpose === 'add' ? {buttonTitle: t('View Cart'), buttonAction: {action: 'OPEN_CART'}} : undefined;
    // An action that answers without a message has shown its own.
    if (result?.message) tell(onAction, t(result.message), button);
    if (purpose === 'buy' && result?.status === 'success' && isInFront()) onAction({action: 'OPEN_CART'});
  } catch (error) {
    console.error('The product was not added:', error);
    // Anything can be thrown, even null, hence the fallback to an empty object. The error's own
    // message comes first, then the one in its `data`, then the general text.
    const {message, data} = (error ?? {}) as {message?: string; data?: {message?: string}};
    tell(onAction, t(message || data?.message || SOMETHING_WENT_WRONG));
  }
}

/** Adds to the cart for one of a bar's two buttons at a time, and tells which is at work. */
export function useAddFlow(adding: Action, onAction: OnAction | undefined) {
  const [isBusy, run] = useBusy();
  const [last, setLast] = useState<Purpose>();
  const add = (purpose: Purpose) =>
    run(() => {
      // Set inside `run`, so the remembered button changes only when `run` really starts the work.
      setLast(purpose);
      return onAction && addAndTell(purpose, adding, onAction);
    });
  return {running: isBusy ? last : undefined, add};
}
