/**
 * The one queue of everything that stores a cart. Its steps run one after another, each on the cart that the one before
 * has stored. Code that runs inside a step never waits for another step: that one could not start.
 */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {inTurns} from '#/platform/state/turns';
import type {CartMutationPayload, ManageCartInput} from '../types';
import {changeCart, presentCart} from './change';
import {collectionsWanted} from './collections-limit';
import {forgottenCart, restoreCart} from './forgotten-cart';
import {hasSameLines} from './line-quantities';
import {getCart} from './stored-cart';

const inTurn = inTurns();

/** Runs when all earlier steps have settled. A step that fails does not hold up the later ones. */
export function runCartStep<Result>(step: () => Promise<Result>): Promise<Result> {
  return inTurn(async () => {
    // Before the device has given the stored cart, a step would take the shopper for one without.
    await appStorageApi().loaded;
    return step();
  });
}

/** Settles when all that has been asked of the cart until now has come about, or failed. */
export const earlierCartSteps = (): Promise<void> => runCartStep(async () => {});

/**
 * Waits like `earlierCartSteps`, and finds out what has become of the cart that the shopper sees: a change can have had no
 * answer, and lines can wait for a cart that could not be made.
 */
export function settleCart(): Promise<'as shown' | 'changed' | 'unreadable'> {
  return runCartStep(async () => {
    const shown = getCart();
    try {
      const waiting = shown ? undefined : forgottenCart();
      const present = waiting ? await restoreCart(waiting, {collectionsFirst: 0, ...collectionsWanted()}) : await presentCart();
      if (waiting && !present) return 'unreadable';
      return present === shown || (present && shown && hasSameLines(present, shown)) ? 'as shown' : 'changed';
    } catch (error) {
      console.error('[Shopify] Error settling the cart - ', error);
      return 'unreadable';
    }
  });
}

/**
 * Changes the cart's lines, attributes, code and note, and stores the new cart. Nothing back means that the change has
 * failed; so do `userErrors`, although other parts of it may then have come about. Never rejects.
 */
export async function manageShopifyCartMutation(change: ManageCartInput): Promise<CartMutationPayload | undefined> {
  try {
    const collections = {collectionsFirst: 0, ...collectionsWanted()};
    return await runCartStep(() => changeCart(change, collections));
  } catch (error) {
    console.error('[Shopify] Error managing cart mutation - ', error);
    return undefined;
  }
}
