import type {VariantNode} from '../../types';

/**
 * How many of a variant can still be sold; nothing where the store does not count. A variant that is for sale with none
 * in stock is not counted either: its shop sells it on order.
 */
export function stockLeft(variant: Partial<VariantNode> | null | undefined): number | undefined {
  const {quantityAvailable: counted, availableForSale} = variant ?? {};
  if (typeof counted === 'number' && counted > 0) return counted;
  if (availableForSale) return undefined;
  return typeof counted === 'number' || availableForSale === false ? 0 : undefined;
}
