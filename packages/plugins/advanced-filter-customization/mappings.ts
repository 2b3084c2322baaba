/** What the shop makes of the filters that the store offers. A list may pass here twice, with the same result. */
import type {ProductFilter, ProductFilterValue} from '#/commerce/types';
import {asList} from '#/corvana-core/templates/values';

interface OptionMapping {
  /** The id of the value. */
  key?: string;
  type?: 'IMAGE' | 'COLOR_CODE' | 'HIDDEN' | 'TEXT';
  image_url?: string;
  color_code?: string;
  label?: string;
}

export interface FilterMapping {
  /** The id of the filter. */
  key?: string;
  label?: string;
  type?: string;
  options?: OptionMapping[];
  /** A hidden filter narrows the list to this value without asking. */
  apply_hidden_filter?: unknown;
  hidden_filter_value?: string;
}

function mappedValue(value: ProductFilterValue, option: OptionMapping | undefined): ProductFilterValue[] {
  if (!option) return [value];
  const {type, image_url, color_code, label} = option;
  if (type === 'HIDDEN') return [];
  const look = {
    ...(type === 'IMAGE' && {image: image_url}),
    ...(type === 'COLOR_CODE' && {color_code}),
    ...(type === 'TEXT' && label && {label}),
  };
  return [{...value, ...{displayType: type}, ...look}];
}

/** A copy: the filter itself may belong to the query cache. */
export function mappedFilter(filter: ProductFilter, mappings: FilterMapping[]): ProductFilter & {defaultValue?: string} {
  const mapping = mappings.find(({key}) => key === filter.id);
  if (!mapping) return filter;
  const {type, label, apply_hidden_filter, hidden_filter_value} = mapping;
  if (type === 'HIDDEN')
    return {...filter, type, ...(apply_hidden_filter && hidden_filter_value ? {defaultValue: hidden_filter_value} : {})};
  const options = asList<OptionMapping>(mapping.options);
  const values = filter.values.flatMap((value) =>
    mappedValue(
      value,
      options.find(({key}) => key === value.id),
    ),
  );
  return {...filter, type: type || filter.type, label: label || filter.label, values};
}
