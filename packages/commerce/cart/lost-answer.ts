/**
 * A change whose answer is lost may stand at the store all the same. Since changes run one at a time, what is new in the
 * cart is this change: reading the cart tells whether it has happened.
 */
import {pause} from '#/platform/time';
import type {ShopifyCart} from '../types';
import {expectedQuantities, lineOf, quantitiesIn} from './line-quantities';
import {type SentChange, takeBackRepeats} from './repeated-change';
import {readCart} from './requests';

/** Milliseconds before each attempt: a connection that was lost is often back at once. */
const PAUSES = [0, 200, 800];
const READING = {timeout: 10_000};

let openOutcome: {cartId: string; change?: SentChange} | undefined;

/** Nobody knows what the last change has done to this cart. */
export const isOutcomeOpen = (cartId: string): boolean => openOutcome?.cartId === cartId;

/** The change that may or may not stand in this cart. */
export const openChange = (cartId: string): SentChange | undefined => (isOutcomeOpen(cartId) ? openOutcome?.change : undefined);

/**
 * The cart with the change in it at most once. Null when the store has forgotten it; undefined when the store cannot be
 * reached, and the next call then goes on with this change. `told` is the cart that the answer to a repeat has brought.
 */
export async function readAfterLostAnswer(
  cartId: string,
  change = openChange(cartId),
  told?: ShopifyCart,
): Promise<ShopifyCart | null | undefined> {
  openOutcome = {cartId, change};
  for (const wait of PAUSES) {
    if (wait) await pause(wait);
    try {
      const found = told && !wait ? told : await readCart(cartId, READING);
      const cart = found && change ? await takeBackRepeats(found, change, READING) : found;
      if (cart === undefined) continue;
      openOutcome = undefined;
      return cart;
    } catch (error) {
      console.error('[Shopify] Error reading the cart after a lost answer - ', error);
    }
  }
  return undefined;
}

const lastValues = (attributes: readonly {key: string; value: string}[]) =>
  JSON.stringify([...new Map(attributes.map(({key, value}) => [key, value ?? '']))].sort());

/** The store takes a code in any letter case. */
export function hasCodes(cart: ShopifyCart, codes: readonly string[]): boolean {
  const list = (texts: readonly string[]) => texts.map((code) => code.toLowerCase()).join('\n');
  return list(cart.discountCodes?.map(({code}) => code) ?? []) === list(codes);
}

/** Whether the cart shows every part of the change. Of an added product the store may have had fewer. */
export function hasHappened({before, variables: change}: SentChange, after: ShopifyCart): boolean {
  const [was, is] = [quantitiesIn(before), quantitiesIn(after)];
  const known = new Set(before.lines.nodes.map(({id}) => id));
  const linesStand = [...expectedQuantities(before.lines.nodes.map(lineOf), change)].every(([key, expected]) => {
    const quantity = is.get(key) ?? 0;
    return quantity === expected || (quantity < expected && quantity > (was.get(key) ?? 0));
  });
  return (
    linesStand &&
    [...change.linesToUpdate.map(({id}) => id), ...change.lineIdsToRemove].every((id) => known.has(id)) &&
    (!change.shouldUpdateDiscountCodes || hasCodes(after, change.discountCodes ?? [])) &&
    (!change.shouldUpdateCartAttributes || lastValues(after.attributes ?? []) === lastValues(change.attributes)) &&
    (!change.shouldUpdateCartNote || (after.note ?? '') === change.note)
  );
}
