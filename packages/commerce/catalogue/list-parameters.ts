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

/** Lists by tag or brand are the store's even under a search provider. Of that provider's orders it knows those by price and age. */
function providerSort(chosen: unknown): SortInput | undefined {
  const {field, order} = (chosen ?? {}) as {field?: unknown; order?: unknown};
  const sortKey = field === 'price' ? 'PRICE' : field === 'created_at' ? 'CREATED' : undefined;
  return sortKey ? {sortKey, reverse: order === 'desc'} : undefined;
}

/** What a filter looks at: tags, brands, one option of the variants. */
function kindOf(input: unknown): string {
  const [[member, wanted] = []] = Object.entries(input as Record<string, {name?: string; key?: string} | null>);
  return [member, wanted?.name, wanted?.key].join();
}

/** The shopper chooses within what the page shows. Of one kind the store would add up both, so there the choice alone counts. */
export function narrowedBy(
  chosen: SelectedFilters | null | undefined,
  {filters, appliedFilters}: Pick<ProductListParams, 'filters' | 'appliedFilters'>,
): unknown[] | undefined {
  const applied = appliedFilters
    ? applyFilters<AnyRecord>('shopify-collection-filter-params', appliedFilters, {filters: Object.values(appliedFilters)})
    : undefined;
  const ofShopper = filterInputs(chosen);
  const ofPage = filterInputs(filters, applied as SelectedFilters | undefined);
  if (!ofShopper || !ofPage) return ofShopper ?? ofPage;
  const kinds = ofShopper.map(kindOf);
  return [...ofShopper, ...ofPage.filter((input) => !kinds.includes(kindOf(input)))];
}

/** How the list is narrowed, and how the shopper, or else the page, wants it sorted. */
export function choicesOf(params: ProductListParams, {filterParams}: ListContext): SortInput & {filters?: unknown[]} {
  const sort = filterParams?.sort;
  return {
    filters: narrowedBy(filterParams?.filter, params),
    ...(providerSort(sort) ?? sortInput(typeof sort === 'string' ? sort : params.sort?.value)),
  };
}
