/** What a list of products can be asked for. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import type {SelectedFilters} from '../types';
import {filterInputs, type SortInput, sortInput} from './filter-inputs';

export interface ProductListParams {
  search?: unknown;
  /** Asks search services for an answer without a search text too. */
  isSearch?: boolean;
  /** The list shows what was found, which analytics is told when a search service answers. */
  searchResult?: boolean;
  /** Reports nothing to analytics. */
  headless?: boolean;
  ids?: string[] | Record<string, string>;
  collectionId?: string;
  collectionHandle?: string;
  productsLimit?: number | string;
  /** Where the first page begins. */
  endCursor?: string;
  filters?: SelectedFilters;
  /** Simple descriptions of filters, by any key. */
  appliedFilters?: AnyRecord;
  sort?: {label?: string; value?: string};
  surface?: string;
  showHiddenProducts?: boolean;
  [member: string]: unknown;
}

export interface ListContext extends DataSourceContext {
  filterParams?: {filter?: SelectedFilters; sort?: unknown; searchQuery?: unknown};
  blockItem?: {sub_collection?: {id?: string}};
}

/** The context as callers of older pages complete it, from among the parameters. */
export function withLegacyDependencies<Context extends DataSourceContext>(
  context: Context | undefined,
  params: {legacyDependencies?: AnyRecord} | null | undefined,
): Context {
  return {...context, ...params?.legacyDependencies} as Context;
}

/** Lists by tag or brand are the store's even under a search provider. Of that provider's orders it knows those by price. */
function providerSort(chosen: unknown): SortInput | undefined {
  const {field, order} = (chosen ?? {}) as {field?: unknown; order?: unknown};
  return field === 'price' ? {sortKey: 'PRICE', reverse: order === 'desc'} : undefined;
}

/** How the shopper, or else the page, wants the list narrowed and sorted. */
export function choicesOf(
  {filters, appliedFilters, sort}: ProductListParams,
  {filterParams}: ListContext,
): SortInput & {filters?: unknown[]} {
  const applied = appliedFilters
    ? applyFilters<AnyRecord>('shopify-collection-filter-params', appliedFilters, {filters: Object.values(appliedFilters)})
    : undefined;
  return {
    filters: filterInputs(filterParams?.filter, filters, applied as SelectedFilters | undefined),
    ...(providerSort(filterParams?.sort) ?? sortInput(typeof filterParams?.sort === 'string' ? filterParams.sort : sort?.value)),
  };
}
