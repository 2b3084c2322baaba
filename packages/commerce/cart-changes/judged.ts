/**
 * Which cart the functions of plugins and theme have judged last, by what a gift or a limit can depend on. The cart's page asks
 * them about any other: a gift that is sold out would be refused at each look at the cart.
 */
import {getUser} from '#/corvana-core/state/user';
import type {ShopifyCart} from '../types';

let judged: string | undefined;

function textOf({lines, discountCodes, estimatedCost}: ShopifyCart): string {
  const {id, tags} = getUser() ?? {};
  const held = lines.nodes.map(({merchandise, quantity, attributes}) => [merchandise.id, quantity, attributes]);
  return JSON.stringify([held, discountCodes, estimatedCost?.totalAmount, id, tags]);
}

export function noteJudged(cart: ShopifyCart): void {
  judged = textOf(cart);
}

export const isJudged = (cart: ShopifyCart): boolean => judged === textOf(cart);
