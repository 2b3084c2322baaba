/**
 * The store answers a change with the cart after it, and cuts what it does not have without a word. So a change knows
 * how many of each product there must be, and compares.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {stockLeft} from '../product/purchase/stock';
import type {Attribute, CartUserError, ShopifyCart, ShopifyCartLine} from '../types';

export interface Line {
  id?: string;
  variantId: string;
  attributes?: readonly Attribute[] | null;
  quantity: number;
}

/** Lines with the same variant and the same attributes are one line. */
export function lineKey({variantId, attributes}: Pick<Line, 'variantId' | 'attributes'>): string {
  const values = new Map((attributes ?? []).map(({key, value}) => [key, value]));
  return JSON.stringify([variantId, [...values].sort(([one], [other]) => (one < other ? -1 : 1))]);
}

export const lineOf = ({id, merchandise, attributes, quantity}: ShopifyCartLine): Line => ({
  id,
  variantId: merchandise.id,
  attributes,
  quantity,
});

/** Line key → quantity. */
export function quantities(lines: Line[]): Map<string, number> {
  const counted = new Map<string, number>();
  for (const line of lines) counted.set(lineKey(line), (counted.get(lineKey(line)) ?? 0) + line.quantity);
  return counted;
}

export const quantitiesIn = (cart: ShopifyCart | null | undefined): Map<string, number> =>
  quantities((cart?.lines?.nodes ?? []).map(lineOf));

export interface LineChanges {
  linesToAdd: Storefront.CartLineInput[];
  lineIdsToRemove: string[];
  linesToUpdate: Storefront.CartLineUpdateInput[];
}

/** Line key → the quantity after the change, for the lines that it touches. The store adds, removes, then updates. */
export function expectedQuantities(
  before: Line[],
  {linesToAdd, lineIdsToRemove, linesToUpdate}: LineChanges,
): Map<string, number> {
  let lines = before.map((line) => ({...line, key: lineKey(line)}));
  const touched = new Set<string>();
  for (const {merchandiseId: variantId, quantity, attributes} of linesToAdd) {
    const key = lineKey({variantId, attributes});
    const equal = lines.find((line) => line.key === key);
    if (equal) equal.quantity += quantity ?? 1;
    else lines.push({key, variantId, attributes, quantity: quantity ?? 1});
    touched.add(key);
  }
  for (const id of lineIdsToRemove) {
    for (const line of lines) if (line.id === id) touched.add(line.key);
    lines = lines.filter((line) => line.id !== id);
  }
  for (const {id, merchandiseId, attributes, quantity} of linesToUpdate) {
    const line = lines.find((one) => one.id === id);
    if (!line) continue;
    touched.add(line.key);
    line.variantId = merchandiseId ?? line.variantId;
    line.attributes = attributes ?? line.attributes;
    line.quantity = quantity ?? line.quantity;
    line.key = lineKey(line);
    touched.add(line.key);
  }
  const after = quantities(lines);
  return new Map([...touched].map((key) => [key, after.get(key) ?? 0]));
}

/** What gives the cart's lines the expected quantities. The store keeps lines apart whose attributes differ in order. */
export function updatesToReach(expected: Map<string, number>, cart: ShopifyCart): Storefront.CartLineUpdateInput[] {
  const present = quantitiesIn(cart);
  const surplus = new Map([...expected].map(([key, wanted]) => [key, (present.get(key) ?? 0) - wanted]));
  return cart.lines.nodes.flatMap((line) => {
    const key = lineKey(lineOf(line));
    const left = surplus.get(key) ?? 0;
    const taken = Math.min(left, line.quantity);
    surplus.set(key, left - taken);
    return taken === 0 ? [] : [{id: line.id, quantity: line.quantity - taken}];
  });
}

export const NOT_AVAILABLE = 'This product is not available for purchase';

const shortage = (left: number): CartUserError => ({
  code: left > 0 ? 'MERCHANDISE_NOT_ENOUGH_STOCK' : 'MERCHANDISE_OUT_OF_STOCK',
  field: ['lines'],
  message: left > 0 ? `Not enough items available. Only ${left} left.` : NOT_AVAILABLE,
});

/** What the store has cut. Fewer than expected of a product that it still has were changed by somebody else. */
export function shortages(expected: Map<string, number>, cart: ShopifyCart): CartUserError[] {
  const present = quantitiesIn(cart);
  const lines = cart.lines?.nodes ?? [];
  return [...expected].flatMap(([key, wanted]) => {
    const quantity = present.get(key) ?? 0;
    if (quantity >= wanted) return [];
    if (quantity === 0) return [shortage(0)];
    const variant = lines.find((line) => lineKey(lineOf(line)) === key)!.merchandise;
    const inCart = lines.filter(({merchandise}) => merchandise.id === variant.id).reduce((sum, line) => sum + line.quantity, 0);
    const left = stockLeft(variant) ?? Number.POSITIVE_INFINITY;
    return inCart >= left ? [shortage(left)] : [];
  });
}

/** The same products in the same numbers. */
export const areSameQuantities = (one: Map<string, number>, other: Map<string, number>): boolean =>
  one.size === other.size && [...one].every(([key, quantity]) => other.get(key) === quantity);

export const hasSameLines = (one: ShopifyCart, other: ShopifyCart): boolean =>
  areSameQuantities(quantitiesIn(one), quantitiesIn(other));
