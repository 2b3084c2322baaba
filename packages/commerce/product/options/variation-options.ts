import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getAvailableOptions} from '../../catalogue/variant-options';
import type {ProductNode} from '../../types';
import type {ProductEdge} from '../product';

export interface VariationValue {
  id: string;
  label: string;
  value: string;
  variationName: string;
  /** These four come only from a plugin's builder. */
  key?: string;
  type?: string;
  imageUrl?: string;
  colorCode?: string;
}

export interface VariationOption {
  name: string;
  key: string;
  options: VariationValue[];
  /** Absent when nothing of the product can be bought. */
  defaultValue?: string;
}

interface Offer {
  options: NonNullable<ProductNode['options']>;
  availableOptions?: Record<string, string[]>;
  product: ProductEdge;
}

function buildOptions({options, availableOptions}: Offer): VariationOption[] {
  return options.map(({name, values}) => ({
    name,
    key: name,
    options: values.map((value) => ({id: value, label: value, value, variationName: value})),
    defaultValue: availableOptions?.[name]?.[0],
  }));
}

/** What the shopper can pick from; nothing where there is no real choice. */
export function variationConvertor(product: ProductEdge | null | undefined): VariationOption[] {
  const options = product?.node?.options;
  if (!options?.length) return [];
  const build = applyFilters('shopify-product-variation', buildOptions);
  const list = build({options, availableOptions: getAvailableOptions({productData: product}), product: product!});
  return list.length === 1 && list[0]!.options.length === 1 ? [] : list;
}
