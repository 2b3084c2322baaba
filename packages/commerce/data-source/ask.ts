import {runDataSource} from '#/corvana-core/data-sources/run';
import type {AnyRecord} from '#/corvana-core/types';
import type {StorefrontResponse} from '../types';

/** The whole response of a method of the data source "shopify", for callers that read its errors; nothing when it asked nobody. */
export async function shopResponse<Data>(
  methodName: string,
  params: unknown,
  filterParams?: AnyRecord,
): Promise<StorefrontResponse<Data> | undefined> {
  const [answer] = await runDataSource({dataSource: {source: 'shopify', attributes: {}}, filterParams}, {methodName, params});
  return answer as StorefrontResponse<Data> | undefined;
}

/**
 * What a method of the data source "shopify" answers, by the names of its query's fields; nothing when it asked nobody.
 * `filterParams` is what the shopper has narrowed a list by.
 */
export async function askShop<Data>(
  methodName: string,
  params: unknown,
  filterParams?: AnyRecord,
): Promise<Data | null | undefined> {
  return (await shopResponse<Data>(methodName, params, filterParams))?.data.data;
}
