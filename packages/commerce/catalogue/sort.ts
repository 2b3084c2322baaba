/*
 * Offers the choices by which a product list can be sorted. An option's value is text in the form
 * of GraphQL arguments, naming direction and sort key.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {ShopifySource} from '../data-source/frame';

export interface SortOption {
  label: string;
  /** " " keeps the store's order. */
  value: string;
}

/** A search can be sorted by fewer things than a collection. */
const ofSearch: SortOption[] = [
  {label: 'Featured', value: 'reverse: false, sortKey: RELEVANCE'},
  {label: 'Price low to high', value: 'reverse: false, sortKey: PRICE'},
  {label: 'Price high to low', value: 'reverse: true, sortKey: PRICE'},
];

/**
 * Built from the search options, so a change to those shows up here too, between the default and
 * the collection's own entries.
 */
const ofCollection: SortOption[] = [
  {label: 'Default', value: ' '},
  ...ofSearch,
  {label: 'Best Selling', value: 'reverse: false, sortKey: BEST_SELLING'},
  {label: 'Date, Old To New', value: 'reverse: false, sortKey: CREATED'},
  {label: 'Date, New To Old', value: 'reverse: true, sortKey: CREATED'},
];

export const sortMethods = {
  async productSort(this: ShopifySource, {search, context}: {search?: unknown; context?: unknown} = {}): Promise<SortOption[]> {
    const options = search ? ofSearch : ofCollection;
    // The array is copied so that a filter can add or remove options without changing the shared
    // list for later calls.
    return applyFilters('shopify-custom-sort-options', [...options], context);
  },
};
