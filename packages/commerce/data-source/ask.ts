import {runDataSource} from '#/corvana-core/data-sources/run';
import type {StorefrontResponse} from '../types';

/** The whole response of a method of the data source "shopify", for callers that read its errors; nothing when it asked nobody. */
export async function shopResponse<Data>(methodName: string, params: unknown): Promise<StorefrontResponse<Data> | undefined> {
  const [answer] = await runDataSource({dataSource: {source: 'shopify', attributes: {}}}, {methodName, params});
  return answer as StorefrontResponse<Data> | undefined;
}

/** What a method of the data source "shopify" answers, by the names of its query's fields; nothing when it asked nobody. */
export async function askShop<Data>(methodName: string, params: unknown): Promise<Data | null | undefined> {
  return (await shopResponse<Data>(methodName, params))?.data.data;
}
