/** Which of the store's filters and values a shopper is offered. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {workingCopy} from '#/corvana-core/pages/working-copy';
import type {ProductFilter} from '../types';

export function withValues(filters: unknown): ProductFilter[] {
  return Array.isArray(filters) ? filters.filter((filter: ProductFilter | null) => filter?.values?.length) : [];
}

/** With the shop's own names, types and swatches. Plugins edit the list in place, and it belongs to a cache. */
export function asConfigured(filters: ProductFilter[]): ProductFilter[] {
  const copy = workingCopy(filters);
  return applyFilters('corvana-available-filters', copy) || copy;
}

const withoutEmptyValues = (filter: ProductFilter): ProductFilter => ({
  ...filter,
  values: filter.values.filter(({count}) => count === undefined || count === null || count > 0),
});

function withEmptyMarks(filter: ProductFilter): ProductFilter {
  const values = filter.values.map((value) => (value.count === 0 ? {...value, empty: true} : value));
  return {...filter, values, ...(values.every(({empty}) => empty) && {empty: true})};
}

/** Values of a list that no product has are left out or marked, as the shop wishes. */
export function removeZeroCountItems(filters: ProductFilter[]): ProductFilter[] {
  const hides = applyFilters('shopify-hide-empty-filters', false);
  if (!hides && applyFilters<unknown>('shopify-disable-empty-filters', true) !== true) return filters;
  const change = hides ? withoutEmptyValues : withEmptyMarks;
  return withValues(filters.map((filter) => (filter.type === 'LIST' ? change(filter) : {...filter})));
}
