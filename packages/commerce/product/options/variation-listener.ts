import {useEffect} from 'react';
import {usePageState} from '#/corvana-core/state/page-state';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {getAvailableOptions} from '../../catalogue/variant-options';
import type {ProductNode, VariantNode} from '../../types';
import {
  defaultVariant,
  matchingVariant,
  type OptionMap,
  optionMapOf,
  type ProductEdge,
  type VariantEdge,
  variantById,
} from '../product';
import {useRenewedProduct} from '../use-renewed-product';

const NOTHING_PICKED: OptionMap = {};

/** The variant that is opened, unless it is gone or sold out. */
function namedVariant(product: ProductNode | undefined, id: unknown): VariantEdge | undefined {
  const named = variantById(product, id);
  return named?.node.availableForSale ? named : defaultVariant(product);
}

/** What the link, the tile or the product itself wants picked when the page opens. */
export function openingPicks(product: ProductNode | undefined, opening: Action | undefined): OptionMap | undefined {
  const {selectedOptions, variantId} = opening?.params ?? {};
  if (selectedOptions) return selectedOptions as OptionMap;
  const preset = variantId ? namedVariant(product, variantId)?.node.selectedOptions : product?.defaultSelectedOptions;
  return preset ? optionMapOf(preset as VariantNode['selectedOptions']) : undefined;
}

/** Draws nothing: keeps the page's variant, and the values on offer, in step with the options that are picked. */
export function ShopifyVariationListner({blockData, coreDispatch, currentAction}: BlockViewProps) {
  const edge = blockData as ProductEdge | undefined;
  const product = edge?.node;
  const filter = usePageState((state) => state.filter as OptionMap | undefined) ?? NOTHING_PICKED;
  const variant = matchingVariant(product, filter) ?? defaultVariant(product);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the variant keeps the picks that first led to it
  useEffect(() => {
    if (variant) coreDispatch({type: 'SET_PAGE_VAR', name: 'variant', value: {...variant, variationSelected: filter}});
    else if (product) console.warn(`The product ${product.id} has no variant`);
  }, [variant, coreDispatch]);

  useEffect(() => {
    if (edge?.node)
      coreDispatch({type: 'SET_PAGE_VAR', name: 'availableOptions', value: getAvailableOptions({productData: edge})});
  }, [edge, coreDispatch]);

  const picks = openingPicks(product, currentAction);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a product that is only read again must not undo the shopper's picks
  useEffect(() => {
    if (picks) coreDispatch({type: 'set_all_filter', filter: picks});
  }, [Boolean(picks), product?.id, currentAction, coreDispatch]);
  useRenewedProduct(product, currentAction);

  return null;
}
