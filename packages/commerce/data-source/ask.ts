import {runDataSource} from '#/corvana-core/data-sources/run';
import type {StorefrontResponse} from '../types';

/** What a method of the data source "shopify" answers, by the names of its query's fields; nothing when it asked nobody. */
export async function askShop<Data>(methodName: string, params: unknown): Promise<Data | null | undefined> {
  const [answer] = await runDataSource({dataSource: {source: 'shopify', attributes: {}}}, {methodName, params});
  return (answer as StorefrontResponse<Data> | undefined)?.data.data;
}
