/**
 * The choice on a product page is one among whole variants: "S / Red", not a size and then a colour. A tap sets all options of
 * its variant in one step, so the card that looks chosen is always what the page sells.
 */
import {useProductOptions} from '#/commerce/product/options/use-product-options';
import {matchingVariant, optionMapOf} from '#/commerce/product/product';
import type {VariantNode} from '#/commerce/types';
import type {BlockViewProps} from '#/corvana-core/types';

export function useVariantChoice(props: Pick<BlockViewProps, 'blockData' | 'pageDispatch'>) {
  const {product, variants, variationOptions, selectedOptions} = useProductOptions(props);
  return {
    product,
    variants,
    /** A product with a single variant leaves nothing to choose. */
    hasChoice: variationOptions.length > 0,
    /** "Size", or "Size / Colour". */
    name: variationOptions.map(({name}) => name).join(' / '),
    chosen: selectedOptions && matchingVariant(product?.node, selectedOptions)?.node,
    choose: ({selectedOptions: options}: VariantNode) =>
      props.pageDispatch?.({type: 'set_all_filter', filter: optionMapOf(options)}),
  };
}
