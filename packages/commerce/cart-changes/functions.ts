/** How the functions of plugins and theme are asked about a change of the cart. */
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import type {ActionContext} from '#/corvana-core/types';
import type {LegacyCart, ManageCartInput, ShopifyCart} from '../types';
import {cartHelpers} from './helpers';

export type CartChangeContext = Partial<ActionContext>;

/** What a function has to tell the shopper about lines that it has cut, left out or set back. */
export type Messages = {message: string}[];

export interface CartChange extends ManageCartInput {
  /** For the functions; none before the first add. */
  currentCart?: LegacyCart | ShopifyCart | null;
  messages?: Messages;
  /** A function could not tell, as without network: it is asked again when the cart is next read. */
  isUndecided?: boolean;
}

type Trigger = 'manage-cart-before-update' | 'manage-cart-after-response' | 'cart-after-response';

/** For all functions of a trigger together. One that waits for a cart action would otherwise wait for its own turn to end. */
const PATIENCE_MS = 10_000;

const copied = <Entry>(entry: Entry): Entry => (entry && typeof entry === 'object' ? {...entry} : entry);

/** Functions edit the change in place, and one that has been passed over goes on doing so. */
const copyOf = (change: CartChange): CartChange =>
  Object.fromEntries(Object.entries(change).map(([name, value]) => [name, Array.isArray(value) ? value.map(copied) : value]));

/** Functions that fail, hand back nothing or take too long leave the change as it is. */
export async function runFunctions(trigger: Trigger, change: CartChange, context?: CartChangeContext): Promise<CartChange> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No answer in time')), PATIENCE_MS);
  });
  try {
    const answer = corvanaFunctions.runCorvanaFunction(trigger, copyOf(change), {...context, cartHelpers});
    return (await Promise.race([answer, tooLate])) ?? change;
  } catch (error) {
    console.error(`A function on "${trigger}" failed:`, error);
    return {...change, isUndecided: true};
  } finally {
    clearTimeout(timer);
  }
}
