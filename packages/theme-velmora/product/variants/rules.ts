/** Which of a product's variants stand out, and in which order they are offered. */
import {stockLeft} from '#/commerce/product/purchase/stock';
import type {VariantNode} from '#/commerce/types';
import {
  getCompareAtPrice,
  getIsLess,
  getMinQtyTitle,
  getPrice,
  getQtyTextLeft,
  getQuantityAvailable,
  getVariantTitle,
} from '../../recommendations/variant-cards';

export type Variants = {edges?: {node: VariantNode}[]} | null | undefined;

export const nodesOf = (variants: Variants): VariantNode[] => variants?.edges?.map(({node}) => node) ?? [];

const stockOf = (variant: VariantNode) => getQuantityAvailable(variant) ?? 0;
const savingOf = (variant: VariantNode) => getCompareAtPrice(variant) - getPrice(variant);
const inStock = (variants: Variants) => nodesOf(variants).filter((variant) => stockOf(variant) > 0);

/** Of equals, the earlier one. */
const highest = (variants: VariantNode[], measure: (variant: VariantNode) => number) =>
  variants.reduce<VariantNode | undefined>((best, one) => (best && measure(best) >= measure(one) ? best : one), undefined);

export const lowestStockVariant = (variants: Variants) => highest(inStock(variants), (variant) => -stockOf(variant));

/** The one for sale that saves the most rupees. */
export const bestOfferVariant = (variants: Variants) =>
  highest(
    nodesOf(variants).filter((variant) => stockLeft(variant) !== 0 && savingOf(variant) > 0),
    savingOf,
  );

/** What can be bought, the best offer first. A product that is sold out still shows its first variant. */
export function shownVariants(variants: Variants, best: VariantNode | undefined): VariantNode[] {
  const all = nodesOf(variants);
  const forSale = all.filter(({availableForSale}) => availableForSale);
  if (forSale.length === 0) return all.slice(0, 1);
  return [...forSale.filter(({id}) => id === best?.id), ...forSale.filter(({id}) => id !== best?.id)];
}

/** "3 units left", for the scarcest variant only. */
export function unitsLeftText(variant: VariantNode, scarcest: VariantNode | undefined): string | undefined {
  const left = getQuantityAvailable(scarcest);
  return getQtyTextLeft(getIsLess(getVariantTitle(variant), getMinQtyTitle(scarcest), left), left);
}
