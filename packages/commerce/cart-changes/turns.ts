/**
 * Changes that functions have a say in take turns. A turn reaches from reading the stored cart to the end of the change
 * that follows it up, so that no function judges a cart which another change is about to alter. The turns stand above the
 * cart's queue: a turn waits for its steps, never a step for a turn.
 */
import {inTurns} from '#/platform/state/turns';
import {earlierCartSteps} from '../cart/queue';

const inTurn = inTurns();

/** Runs when all earlier turns have ended. A turn that fails does not hold up the later ones. */
export function takeTurn<Result>(work: () => Promise<Result>): Promise<Result> {
  return inTurn(async () => {
    // A cart that is being made again is not there meanwhile, and limits would take the shopper for one without.
    await earlierCartSteps();
    return work();
  });
}

/** Settles when all that has been asked of the cart until now has come about or failed, with what followed from it. */
export const earlierCartChanges = (): Promise<void> => takeTurn(async () => {});
