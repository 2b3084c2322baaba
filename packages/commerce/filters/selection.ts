/** Edits of what a shopper has selected. Each gives a new selection, in which no filter stands without a value. */
import {converToShopifyParams as storeInputs} from '../catalogue/filter-inputs';
import type {PriceRangeSelection, SelectedFilters} from '../types';

export type SelectedValue = SelectedFilters[string][string];
type Selection = SelectedFilters | null | undefined;

const isPriceRange = (value: SelectedValue | null | undefined): value is PriceRangeSelection =>
  (value as PriceRangeSelection | null | undefined)?.type === 'PRICE_RANGE';

function only(selection: Selection, stays: (value: SelectedValue, filterKey: string, valueId: string) => unknown) {
  const filters = Object.entries(selection ?? {}).flatMap(([filterKey, values]) => {
    const kept = Object.entries(values ?? {}).filter(([valueId, value]) => stays(value, filterKey, valueId));
    return kept.length ? [[filterKey, Object.fromEntries(kept)] as const] : [];
  });
  return Object.fromEntries(filters) as SelectedFilters;
}

export function withStored(selection: Selection, filterKey: string, valueId: string, value: SelectedValue): SelectedFilters {
  return {...selection, [filterKey]: {...selection?.[filterKey], [valueId]: value}};
}

/** A list has one price range at most. */
export function withSelected(selection: Selection, filterKey: string, valueId: string, value: SelectedValue): SelectedFilters {
  const others = isPriceRange(value) ? only(selection, (_, key) => !isPriceRange(selection?.[key]?.[key])) : selection;
  return withStored(others, filterKey, valueId, value);
}

export const withoutValue = (selection: Selection, filterKey: string, valueId: string) =>
  only(selection, (_, key, id) => key !== filterKey || id !== valueId);

/** What the shop has selected in the shopper's name outlasts "Clear All". */
export const onlyHidden = (selection: Selection) => only(selection, (value) => !isPriceRange(value) && value?.hidden === true);

/** For analytics: the store's own inputs, but a price range under the id of its filter. */
export function converToShopifyParams(selection: SelectedFilters): unknown[] {
  return Object.entries(selection).flatMap(([filterKey, values]) =>
    Object.values(values).flatMap((value) =>
      isPriceRange(value) ? [{[filterKey]: {min: value.min, max: value.max}}] : storeInputs({[filterKey]: {value}}),
    ),
  );
}
