import {finishedSource} from '#/corvana-core/templates/values';
import type {AnyRecord, DataSourceDescriptor} from '#/corvana-core/types';

/** A method of the shop as the data source of a list block. Its parameters are finished values, never templates. */
export function readForList(methodName: string, params: unknown, items: string, more: AnyRecord = {}): DataSourceDescriptor {
  return finishedSource({
    source: 'shopify',
    attributes: {methodName, params, mapping: {items}, ...more},
    repeatable: 'Yes',
    repeatItem: 'DataSource',
  });
}
