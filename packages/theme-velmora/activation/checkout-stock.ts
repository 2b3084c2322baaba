/** A checkout is shown with what can be delivered of it, and with one of each gift. */
import {stockLeft} from '#/commerce/product/purchase/stock';
import type {Attribute} from '#/commerce/types';

interface Line {
  quantity: number;
  customAttributes?: Attribute[];
  variant?: {
    quantityAvailable?: number | null;
    availableForSale?: boolean;
    isQuantityReduced?: boolean;
    isQuantityCount?: number;
  } | null;
}

interface Checkout {
  lineItems?: {edges?: {node: Line}[]};
  outOfStockItems?: Line[];
}

/**
 * Looked for only in the key of a line's first attribute.
 */
const GIFT_MARKS = ['CartSupriseGift', 'freeGiftApp'];

/**
 * An unknown stock counts as endless, so such a line is neither reduced nor removed.
 */
const stockOf = ({variant}: Line) => stockLeft(variant) ?? Number.POSITIVE_INFINITY;
const isSoldOut = (line: Line) => line.quantity > stockOf(line) && stockOf(line) <= 0;

/**
 * With 5 ordered and 3 in stock, the quantity becomes 3 and `isQuantityCount` 2, the number taken
 * away. Lines with no stock are not reduced here. The gift rule comes last, so a gift ends at 1
 * whatever the stock allowed.
 */
function fitLine(line: Line): void {
  const stock = stockOf(line);
  if (line.variant && line.quantity > stock && stock > 0) {
    Object.assign(line.variant, {isQuantityReduced: true, isQuantityCount: line.quantity - stock});
    line.quantity = stock;
  }
  if (GIFT_MARKS.includes(line.customAttributes?.[0]?.key ?? '')) line.quantity = 1;
}

/** Edits the store's answer in place, and asks the store for no change. */
export function fitCheckoutToStock<Changes>(changes: Changes, {cart}: {cart?: Checkout | null}): Changes {
  if (!cart) return changes;
  try {
    const edges = cart.lineItems?.edges ?? [];
    const soldOut = edges.filter(({node}) => isSoldOut(node));
    for (const {node} of edges) fitLine(node);
    // Sold-out lines leave the checkout but are kept in `outOfStockItems`, which is an empty list
    // when nothing is missing.
    if (cart.lineItems) cart.lineItems.edges = edges.filter((edge) => !soldOut.includes(edge));
    cart.outOfStockItems = soldOut.map(({node}) => node);
  } catch (error) {
    console.error('The checkout could not be fitted to the stock:', error);
  }
  return changes;
}
