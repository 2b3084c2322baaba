/** What the shopper, or the page, has chosen for a list, as providers are told it. */
import {isEmpty} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {SearchProviderFilterParam, SearchProviderSortOption} from './shapes';

export type Sort = SearchProviderSortOption['value'];

type SelectedValue = {type?: string; from?: number; to?: number; input?: unknown} | null | undefined;
export type Selection = Record<string, Record<string, SelectedValue> | undefined>;

const sortOption = (label: string, field: string, order: string): SearchProviderSortOption => ({
  label,
  value: {id: `${field}_${order}`, field, order},
});

export const customSorts = (): SearchProviderSortOption[] => [
  sortOption('Popularity', 'default', 'default'),
  sortOption('Price: Low To High', 'price', 'asc'),
  sortOption('Price: High To Low', 'price', 'desc'),
  sortOption("What's New", 'created_at', 'desc'),
  sortOption('Discount: High To Low', 'discount', 'desc'),
];

/** A page can be opened with one of the store's sorts, a text, which means nothing to a provider. */
export const chosenSorts = (sort: unknown): Sort[] => ((sort as Partial<Sort> | null | undefined)?.field ? [sort as Sort] : []);

export const isOwnOrder = ({field, order}: Sort) => field === 'default' || order === 'default';

export function convertPostFilters(selected: Selection | null | undefined): SearchProviderFilterParam[] {
  return Object.entries(selected ?? {}).map(([name, chosen = {}]) => ({
    name,
    type: Object.values(chosen).find((value) => value?.type)?.type ?? 'text',
    values: Object.entries(chosen).map(([id, value]) =>
      value?.type === 'range' ? {...(value.from ? {from: value.from} : {}), ...(value.to ? {to: value.to} : {})} : {value: id},
    ),
  }));
}

/** Each provider has names of its own for brands, prices and sizes: a list that its page narrows by them is the store's. */
export const isForStore = ({filters, appliedFilters}: {filters?: Selection; appliedFilters?: unknown}) =>
  !isEmpty(appliedFilters) || Object.keys(filters ?? {}).some((kind) => /^filter\.(?!p\.tag$)/.test(kind));

/** Of the filters that a page is opened with, providers know only the tags. */
export function convertShopifyFilters(filters: Selection | null | undefined): SearchProviderFilterParam[] {
  const tags = filters?.['filter.p.tag'];
  if (!tags) return [];
  try {
    const inputs = asList<SelectedValue>(tags).flatMap((tag) => (typeof tag?.input === 'string' ? [tag.input] : []));
    return [{name: 'custom_fields.tags', type: 'text', values: inputs.map((input) => ({value: JSON.parse(input).tag}))}];
  } catch (error) {
    console.warn('The tags of a list could not be read:', error);
    return [];
  }
}
