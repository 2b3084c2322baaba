import type {ProductVariationsModel} from '#/commerce/product/options/use-product-variations';
import {variantEdges} from '#/commerce/product/product';
import type {ProductNode, VariantNode} from '#/commerce/types';

export type TileOptions = ProductVariationsModel['options'];

/** The values of the first option stand in the order of the variants, each once. */
export function inVariantOrder([first, ...others]: TileOptions, product: ProductNode): TileOptions {
  if (!first) return [];
  const labels = new Set(variantEdges(product).map(({node}) => node.selectedOptions?.[0]?.value));
  const values = [...labels].flatMap((label) => first.values.find((value) => value.label === label) ?? []);
  return [{...first, values}, ...others];
}

/**
 * "1 kg" and "(3 sizes available)"; nothing for a product that is sold out. The size is that of the variant which the tile
 * prices and adds: that need not be the product's first.
 */
export function sizesOnSale(product: ProductNode, priced?: VariantNode): {size: string; count: string} | undefined {
  const count = variantEdges(product).filter(({node}) => node.availableForSale).length;
  if (count === 0) return undefined;
  const {name, values: [first = ''] = []} = product.options?.[0] ?? {};
  const isDefault = name === 'Title' && first === 'Default Title';
  return {
    size: isDefault ? '' : (priced?.selectedOptions?.[0]?.value ?? first),
    count: `(${count} ${count === 1 ? 'size' : 'sizes'} available)`,
  };
}
