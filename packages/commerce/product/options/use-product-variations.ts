/** A choice of variant that belongs to one block, such as a tile with chips or a quick-add sheet. */
import {useMemo, useState} from 'react';
import {moneyText} from '../../money/money-text';
import {useMoneyFormat} from '../../money/price';
import type {ProductNode} from '../../types';
import {variantSale} from '../prices/sale';
import {
  listedVariant,
  matchingVariant,
  type OptionMap,
  openingVariant,
  optionMapOf,
  type ProductEdge,
  type VariantEdge,
  variantById,
  variantEdges,
} from '../product';
import {variationConvertor} from './variation-options';

/** The variant is kept by its id, so that its price and stock are always those of the newest record. */
interface Choice {
  productId?: string;
  variantId?: string;
  selectedOptions: OptionMap;
}

type Product = ProductNode | undefined;

function firstChoice(product: Product): Choice {
  const selectedOptions = optionMapOf(listedVariant(product)?.node.selectedOptions);
  return {productId: product?.id, variantId: openingVariant(product)?.node.id, selectedOptions};
}

const carriesAny = ({node}: VariantEdge, picks: OptionMap) =>
  Boolean(node.selectedOptions?.some(({name, value}) => value && picks[name] === value));

/** Where no variant has the combination, the newest pick wins, and the other options become those of its variant. */
function afterPicking(product: Product, choice: Choice, picks: OptionMap): Choice {
  const merged = {...choice.selectedOptions, ...picks};
  const exact = matchingVariant(product, merged);
  const nearest = exact ? undefined : variantEdges(product).find((variant) => carriesAny(variant, picks));
  const selectedOptions = nearest ? optionMapOf(nearest.node.selectedOptions) : merged;
  return {...choice, variantId: (exact ?? nearest)?.node.id, selectedOptions};
}

function optionsOf(product: Product) {
  return (product?.options ?? [])
    .filter(({name, values}) => !(name === 'Title' && values[0] === 'Default Title'))
    .map(({name, values}) => ({id: name, label: name, values: values.map((id) => ({id, label: id, isAvailable: true}))}));
}

export function useProductVariations({blockData}: {blockData?: unknown}) {
  const edge = blockData as ProductEdge | undefined;
  const product = edge?.node;
  const opening = useMemo(() => firstChoice(product), [product]);
  const [picked, pick] = useState<Choice>();
  // Lists hand a tile on to another product. When its own is read again, the picked variant can be gone or renamed, or the first one
  // sold out.
  function stillThere(choice = opening): Choice {
    const variant = variantById(product, choice.variantId);
    if (choice.productId !== product?.id || (choice.variantId && !variant)) return opening;
    const isNamed = choice === opening || !variant || matchingVariant(product, choice.selectedOptions) === variant;
    return isNamed ? choice : {...choice, selectedOptions: optionMapOf(variant.node.selectedOptions)};
  }
  const choice = stillThere(picked);
  const setChoice = (change: (now: Choice) => Choice) => pick((now) => change(stillThere(now)));
  useMoneyFormat();

  function setVariant({variantId}: {variantId?: string}): void {
    const wanted = variantById(product, variantId)?.node;
    if (!wanted) return;
    setChoice((now) => ({...now, variantId, selectedOptions: {...now.selectedOptions, ...optionMapOf(wanted.selectedOptions)}}));
  }

  const variant = variantById(product, choice.variantId);
  const [first, second] = product?.options ?? [];
  const isMultiOptions = Boolean(second) || (first?.values.length ?? 0) > 1;
  const [saleText = '', regularText = ''] = [moneyText(variant?.node.price), moneyText(variant?.node.compareAtPrice)];
  return {
    options: useMemo(() => optionsOf(product), [product]),
    selectedOptions: choice.selectedOptions,
    selectedVariant: variant,
    variant,
    isMultiOptions,
    isSingleVariation: !isMultiOptions,
    setOptions: (picks: OptionMap) => setChoice((now) => afterPicking(product, now, picks)),
    setVariant,
    /** Any one of the given picks is enough. */
    isOptionAvailable: (picks: OptionMap) =>
      variantEdges(product).some((each) => each.node.availableForSale && carriesAny(each, picks)),
    isVariantAvailable: variant?.node.availableForSale,
    ...variantSale(variant?.node),
    salePriceWithCurrency: saleText,
    regularPriceWithCurrency: regularText === saleText ? '' : regularText,
    imageUrl: variant?.node.image?.url ?? variant?.node.image?.src,
    productOptionsV2: useMemo(() => variationConvertor(edge), [edge]),
  };
}

export type ProductVariationsModel = ReturnType<typeof useProductVariations>;
