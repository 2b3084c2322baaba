/** Filters as page definitions and plugins write them, in the form of what a shopper selects. */
import type {SelectedFilters} from '../types';

/**
 * Which members count depends on the type: name and value for variantOption, namespace, key and
 * value for productMetafield, min and max for price, and value alone for the others.
 */
export interface FilterItem {
  type: string;
  name?: string;
  value?: unknown;
  min?: number | string;
  max?: number | string;
  namespace?: string;
  key?: string;
}

interface Entry {
  group: string;
  id: string;
  input: object;
}

/** Pages may give it as a text; the store takes numbers only. */
const amountOf = (amount: number | string | undefined) => (amount === undefined || amount === '' ? undefined : Number(amount));

/**
 * The id is lowercased for some types while the input keeps the value as written: the tag Summer
 * gets the id filter.p.tag.summer and the input {tag: 'Summer'}. A type not listed here gives
 * undefined and is skipped by convertFilterParams.
 */
function entryOf({type, name, value, min, max, namespace, key}: FilterItem): Entry | undefined {
  const entry = (group: string, end: unknown, input: object) => ({group, id: `${group}.${end}`, input});
  const text = String(value);
  switch (type) {
    case 'variantOption':
      return entry('filter.v.variant_option', `${name}.${value}`, {variantOption: {name, value}});
    case 'productType':
      return entry('filter.p.product_type', text.toLowerCase(), {productType: value});
    case 'productVendor':
      return entry('filter.p.product_vendor', text.toLowerCase().replace(' ', '_'), {productVendor: value});
    case 'productMetafield':
      return entry('filter.p.product_metafield', `${namespace}.${key}.${value}`, {productMetafield: {namespace, key, value}});
    case 'tag':
      return entry('filter.p.tag', text.toLowerCase(), {tag: value});
    case 'available':
      return entry('filter.p.available', value, {available: value});
    case 'price':
      // The id is fixed, so a later price replaces an earlier one. An open end is dropped when the
      // input becomes JSON: min '' and max '20' give {"price":{"max":20}}.
      return {group: 'filter.v.price', id: 'filter.v.price', input: {price: {min: amountOf(min), max: amountOf(max)}}};
  }
}

export function convertFilterParams(items: FilterItem[]): SelectedFilters {
  const selection: SelectedFilters = {};
  for (const item of items) {
    const entry = entryOf(item);
    if (!entry) continue;
    const {group, id, input} = entry;
    // Different values of one group gather side by side; the same id given twice is kept once,
    // with the later input.
    selection[group] = {...selection[group], [id]: {id, input: JSON.stringify(input)}};
  }
  return selection;
}
