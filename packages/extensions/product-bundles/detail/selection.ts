/** What the shopper has picked of a bundle, and what that comes to. */
import {roundHalfUp} from '#/commerce/money/amounts';
import {amountOrZero} from '#/commerce/product/prices/sale';
import type {VariantEdge} from '#/commerce/product/product';
import type {CartLineChange, ProductNode} from '#/commerce/types';
import {nameOf, type ProductBundleMetaobject} from '../bundle';

export interface BundleItemSelection {
  product: ProductNode;
  selected: boolean;
  /** Absent while the chosen values name no variant. */
  selectedVariant: VariantEdge | undefined;
  quantity: number;
}

export function totalOf(ticked: BundleItemSelection[]): number {
  const total = ticked.reduce(
    (sum, {selectedVariant, quantity}) => sum + quantity * amountOrZero(selectedVariant?.node.price),
    0,
  );
  return roundHalfUp(total, 2);
}

export function linesOf(
  bundle: ProductBundleMetaobject,
  ticked: BundleItemSelection[],
): {lines: CartLineChange[]} | {refusal: string} {
  const wanted = ticked.filter(({quantity}) => quantity > 0);
  if (wanted.length === 0) return {refusal: 'Please select any product to continue'};
  if (wanted.some(({selectedVariant}) => !selectedVariant?.node.id))
    return {refusal: 'Please select all variant options to continue'};
  const lines = wanted.map(({product, selectedVariant, quantity}) => ({
    // Rules of the cart ask what kind of product it is.
    product: {node: product},
    variantId: selectedVariant?.node.id,
    quantity,
    customAttributes: [
      {key: '_bundle_id', value: bundle.id},
      {key: 'bundle_name', value: nameOf(bundle)},
    ],
  }));
  return {lines};
}
