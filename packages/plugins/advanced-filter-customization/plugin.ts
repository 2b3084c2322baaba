/*
 * Connects a shop's settings to the filters and sort orders of its lists. Activation reads the
 * filter mappings once and hands them to mappedFilter for each filter of a list, while the
 * switches and sort orders are looked up in the settings at every call. Where the shop has set
 * nothing, the store's own filters, answers and orders stand.
 */
import type {ProductFilter} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {isSet} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {type FilterMapping, mappedFilter} from './mappings';

function sortOptions(settings: AnyRecord, builtIn: unknown[], isSearch: boolean): unknown[] {
  // In a search, the orders for lists count only when show_sort_in_search is set, and then they
  // win over search_sort_mappings; an empty list falls through to the next.
  const ofLists = !isSearch || isSet(settings.show_sort_in_search) ? asList(settings.sort_mappings) : [];
  const ofSearch = isSearch ? asList(settings.search_sort_mappings) : [];
  return [ofLists, ofSearch].find((options) => options.length > 0) ?? builtIn;
}

export function activateFilters(settings: AnyRecord = {}): void {
  const mappings = asList<FilterMapping>(settings.filter_mappings);
  addFilter('corvana-available-filters', 'corvana-color-swatches', (filters?: ProductFilter[] | null) =>
    filters?.length && mappings.length > 0 ? filters.map((filter) => mappedFilter(filter, mappings)) : filters,
  );

  /** Only a setting that is there answers, whatever its value. */
  const answer = (filter: string, namespace: string, key: string, read = (value: unknown) => value) =>
    addFilter(filter, namespace, (usual: unknown) => (key in settings ? read(settings[key]) : usual));
  answer('shopify-hide-empty-filters', 'advance-filter-hide', 'hide_empty_filters');
  // The setting says enable and the filter asks disable, so true becomes false and any other value
  // that is present becomes true.
  answer('shopify-disable-empty-filters', 'advance-filter-disable', 'enable_empty_filters', (value) => value !== true);
  answer('shopify-disable-live-filters', 'advance-filter-live', 'disable_live_filter');

  const sort = (options?: unknown[] | null, list?: {type?: string}) =>
    sortOptions(settings, options ?? [], list?.type === 'search');
  // Early, so that other packages build on these.
  addFilter('shopify-custom-sort-options', 'advance-filter-customization', sort, 9);
}

/** Renames, decorates and hides the filters of lists, and replaces their sort orders. */
export const filterCustomizationPlugin: PluginDefinition = {
  id: 'advanced-filter-customization',
  name: 'Advanced filter customization',
  activate: ({settings}) => activateFilters(settings),
};
