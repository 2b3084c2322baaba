import type {ProductNode} from '../../types';
import {amountOrZero} from '../prices/sale';
import {type VariantEdge, variantEdges} from '../product';

/** What a card shows of a product in which nothing is chosen yet: the cheapest size that is for sale, of all where nothing is left. */
export function cheapestSize(product: ProductNode): VariantEdge | undefined {
  const sizes = variantEdges(product);
  const forSale = sizes.filter(({node}) => node.availableForSale);
  const offered = forSale.length > 0 ? forSale : sizes;
  return [...offered].sort((one, other) => amountOrZero(one.node.price) - amountOrZero(other.node.price))[0];
}
