import {finishedSource} from '#/corvana-core/templates/values';
import type {AnyRecord, DataSourceDescriptor} from '#/corvana-core/types';

/** For the one list of a page: it follows the shopper's filters, order and search, and lends its answer to their bar. */
export const FOLLOWS_CHOICES = {
  pageStateName: 'productList',
  allowFilters: true,
  filterVars: {pageState: ['filter', 'sort', 'searchQuery']},
};

/** A method of the shop as the data source of a list block. Its parameters are finished values, never templates. */
export function readForList(methodName: string, params: unknown, items: string, more: AnyRecord = {}): DataSourceDescriptor {
  return finishedSource({
    source: 'shopify',
    attributes: {methodName, params, mapping: {items}, ...more},
    readsParamsAlone: true,
    repeatable: 'Yes',
    repeatItem: 'DataSource',
  });
}
