/** What the shopper selected to narrow or sort a list, in the form that the store reads. */
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord} from '#/corvana-core/types';
import type {PriceRangeSelection, ProductFilterValue, SelectedFilters} from '../types';

type Selected = Partial<ProductFilterValue & Omit<PriceRangeSelection, 'type'> & {type: string}>;

function inputOf(value: Selected): unknown {
  if (value.type === 'PRICE_RANGE') return {price: {min: value.min, max: value.max}};
  try {
    return JSON.parse(value.input ?? '');
  } catch {
    return value;
  }
}

export function converToShopifyParams(selection: SelectedFilters): unknown[] {
  const values = Object.values(selection).flatMap((group) => asList<Selected | null>(group));
  return values.flatMap((value) => (value && Object.keys(value).length > 0 ? [inputOf(value)] : []));
}

/** As the text of a query writes its values: JSON whose names have no quotes. */
export function cleanIt(value: unknown): string {
  return JSON.stringify(value, null, 2).replace(/^( *)"((?:[^"\\]|\\.)*)":/gm, '$1$2:');
}

const isSelected = (selection: SelectedFilters | null | undefined): selection is SelectedFilters =>
  Boolean(selection && Object.keys(selection).length > 0);

export function getFilterString(selection?: SelectedFilters | null): string {
  return isSelected(selection) ? cleanIt(converToShopifyParams(selection)) : '';
}

export function getFilterObject(texts: Record<string, string>): AnyRecord {
  return Object.assign({}, ...Object.values(texts).map((text) => JSON.parse(text)));
}

/** Of the first selection that holds anything; nothing leaves the list as it is. */
export function filterInputs(...selections: (SelectedFilters | null | undefined)[]): unknown[] | undefined {
  const selection = selections.find(isSelected);
  return selection && converToShopifyParams(selection);
}

export interface SortInput {
  reverse?: boolean;
  sortKey?: string;
}

/** Reads a sort option such as "reverse: true, sortKey: PRICE"; a blank one keeps the store's order. */
export function sortInput(text: unknown): SortInput {
  const input: SortInput = {};
  if (typeof text !== 'string') return input;
  for (const piece of text.split(',')) {
    const [name, value] = piece.split(':').map((part) => part.trim());
    if (name === 'reverse') input.reverse = value === 'true';
    if (name === 'sortKey' && value) input.sortKey = value;
  }
  return input;
}

/**
 * A shopper can search in a collection that is sorted already. The store refuses a search by a key that it sorts only
 * collections by, so such a search comes in its own order.
 */
export function sortOfSearch(sort: SortInput): SortInput {
  return !sort.sortKey || ['PRICE', 'RELEVANCE'].includes(sort.sortKey) ? sort : {};
}
