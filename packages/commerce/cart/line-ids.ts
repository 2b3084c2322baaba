/** Lines get new ids when a forgotten cart is made again; screens and changes under way still name the old ones. */
import type {ShopifyCart} from '../types';
import {lineKey, lineOf} from './line-quantities';

/** Old line id → the id in the cart that took its place. */
const successors = new Map<string, string>();

export function followLines(former: ShopifyCart, cart: ShopifyCart): void {
  const ids = new Map(cart.lines.nodes.map((line) => [lineKey(lineOf(line)), line.id]));
  for (const line of former.lines.nodes) {
    const id = ids.get(lineKey(lineOf(line)));
    if (!id) continue;
    for (const [older, successor] of successors) if (successor === line.id) successors.set(older, id);
    successors.set(line.id, id);
  }
}

export function presentLineId(id: string, cart: ShopifyCart): string {
  return cart.lines.nodes.some((line) => line.id === id) ? id : (successors.get(id) ?? id);
}
