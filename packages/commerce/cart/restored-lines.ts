/** Lines of a cart that the store has forgotten, on their way into the next one. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {ShopifyCart} from '../types';
import {type LineChanges, lineKey, lineOf} from './line-quantities';

export interface NewLine {
  input: Storefront.CartLineInput;
  /** The line's id in the forgotten cart. */
  formerId?: string;
  /** The shopper asked for it just now: what becomes of it is told. */
  isAskedFor: boolean;
}

/** The lines as the change wants them: it was made for the forgotten cart and names its lines by their old ids. */
export function restoredLines(cart: ShopifyCart, {lineIdsToRemove, linesToUpdate}: LineChanges): NewLine[] {
  return cart.lines.nodes.flatMap((line) => {
    const {id, variantId, quantity, attributes} = {...lineOf(line), id: line.id};
    const update = linesToUpdate.find((one) => one.id === id);
    const input = {
      merchandiseId: update?.merchandiseId ?? variantId,
      quantity: update?.quantity ?? quantity,
      attributes: update?.attributes ?? attributes?.map(({key, value}) => ({key, value})),
    };
    const isWanted = !lineIdsToRemove.includes(id) && input.quantity > 0;
    return isWanted ? [{input, formerId: id, isAskedFor: Boolean(update)}] : [];
  });
}

/** Old line id → the id in the cart that took its place. */
const successors = new Map<string, string>();

export function followRestoredLines(lines: NewLine[], cart: ShopifyCart): void {
  const ids = new Map(cart.lines.nodes.map((line) => [lineKey(lineOf(line)), line.id]));
  for (const {formerId, input} of lines) {
    const id = ids.get(lineKey({variantId: input.merchandiseId, attributes: input.attributes}));
    if (!formerId || !id) continue;
    for (const [older, successor] of successors) if (successor === formerId) successors.set(older, id);
    successors.set(formerId, id);
  }
}

/** The line's id in this cart: a second tap can come before the screen knows that the cart is a new one. */
export function presentLineId(id: string, cart: ShopifyCart): string {
  return cart.lines.nodes.some((line) => line.id === id) ? id : (successors.get(id) ?? id);
}
