/** The option pickers of the product page. The picks are page state; the variation listener makes a variant of them. */
import {useEffect, useMemo} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {CoreDispatch} from '#/corvana-core/types';
import {type OptionMap, type ProductEdge, variantEdges} from '../product';
import {variationConvertor} from './variation-options';

/** A page on which nothing is picked yet starts with what can be bought. */
export function usePickedOptions(product: ProductEdge | undefined) {
  const {getState} = usePageStateApi();
  const variationOptions = useMemo(() => variationConvertor(product), [product]);
  useEffect(() => {
    const {filter, setPageState} = getState();
    if (filter || variationOptions.length === 0) return;
    setPageState({filter: Object.fromEntries(variationOptions.map(({key, defaultValue}) => [key, defaultValue]))});
  }, [variationOptions, getState]);
  return {variationOptions, selectedOptions: usePageState((state) => state.filter as OptionMap | undefined)};
}

/** Asked once, as soon as the block has its product. */
function useSizeChartUrl(product: ProductEdge | undefined): string {
  const ask = async () => applyFilters<Promise<string> | null>('custom-size-chart-url', null, {product});
  return useAnswer(Boolean(product?.node), ask, 'The size chart could not be found:').lastAnswer ?? '';
}

export function useProductOptions({blockData, pageDispatch}: {blockData?: unknown; pageDispatch?: CoreDispatch}) {
  const product = blockData as ProductEdge | undefined;
  const available = usePageState((state) => state.availableOptions as Record<string, string[] | undefined> | undefined);
  const isOptionAvailable = (name: string, value: string) => Boolean(available?.[name]?.includes(value));

  /** Only a variant's first option counts: it is the one that sets the price, such as the pack size. */
  function getOptionPrice(name: string, value: string) {
    const variant = variantEdges(product?.node).find(
      ({node: {selectedOptions: [first] = []}}) => first?.name === name && first.value === value,
    );
    const {compareAtPrice = null, price = null, availableForSale = null} = variant?.node ?? {};
    return {compareAtPrice, price, availableForSale};
  }

  return {
    ...usePickedOptions(product),
    setOption: (variationKey: string, variationValue: string) =>
      pageDispatch?.({type: 'set_filter', variationKey, variationValue}),
    isOptionAvailable,
    isOptionAvilableV2: isOptionAvailable,
    /** The oldest form, which answers the other way round: true means sold out. */
    isOptionAvilable: (name: string, value: string) => Boolean(available) && !isOptionAvailable(name, value),
    getAvailableOptions: (name: string) => available?.[name],
    getOptionPrice,
    sizeChartUrl: useSizeChartUrl(product),
    sizeChartVariationNames: applyFilters<{name?: string}[] | null>('custom-size-chart-variation', null, {}),
    scrollable: !applyFilters<unknown>('show-product-options-in-stacked-style', false, {}),
    variants: product?.node?.variants,
    options: product?.node?.options,
    product,
  };
}
