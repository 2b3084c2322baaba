/** Sends GraphQL operations to the shop's store, outside the data source "shopify". */
import {dataSourceHandler} from '#/corvana-core/data-sources/run';
import {currentLanguage} from '#/corvana-core/state/language';
import {request} from '#/platform/http';
import {queryClient, runMutation} from '#/platform/query';
import type {StorefrontSettings} from '../types';

export type Variables = Record<string, unknown>;

export interface RequestLimits {
  /** Milliseconds until the request is given up. */
  timeout?: number;
}

/** The store answered, and refused: nothing of the operation can be used. */
export class StorefrontError extends Error {
  override name = 'StorefrontError';
  /** False when the store has refused the request as a whole, before any step of it. */
  readonly hasRun: boolean;
  readonly code?: string;

  constructor({data, errors}: GraphqlAnswer<unknown>) {
    super(errors?.[0]?.message);
    this.hasRun = data !== undefined;
    this.code = errors?.[0]?.extensions?.code;
  }
}

interface GraphqlAnswer<Data> {
  data?: Data;
  errors?: {message: string; extensions?: {code?: string}}[];
}

/**
 * A function that sends the operation each time it is called. Address, token and language are those of the moment in
 * which it was made.
 */
export function shopifyGqlRequestFetcher<Data = Variables>(
  query: string,
  variables?: Variables,
  limits: RequestLimits = {},
): () => Promise<Data> {
  const settings = dataSourceHandler({sourceId: 'shopify'})?.config as StorefrontSettings | undefined;
  if (!settings) throw new Error('The data source "shopify" is not configured');
  const url = `${settings.baseUrl}/api/2025-01/graphql.json`;
  const headers: Record<string, string> = {'Accept-Language': currentLanguage()};
  if (settings.accessToken) headers['x-shopify-storefront-access-token'] = settings.accessToken;

  return async () => {
    const {data: answer} = await request<GraphqlAnswer<Data>>('POST', url, {headers, body: {query, variables}, ...limits});
    if (answer?.errors) throw new StorefrontError(answer);
    return answer?.data as Data;
  };
}

/** Reads through the app's query cache: views that follow the key see the answer. */
export async function runCachedQuery<Data = Variables>(
  document: string,
  variables: Variables | undefined,
  queryKey: readonly unknown[],
  limits?: RequestLimits,
): Promise<Data> {
  const ask = shopifyGqlRequestFetcher<Data | null>(document, variables, limits);
  // Without network it fails at once, where the cache would wait for it. The cache holds no undefined answers.
  return queryClient.fetchQuery({queryKey, queryFn: async () => (await ask()) ?? null, networkMode: 'always'}) as Promise<Data>;
}

/** Changes something, or reads past the cache. Every call is sent. */
export async function runCachedMutation<Data = Variables>(
  document: string,
  variables: Variables | undefined,
  mutationKey: readonly unknown[],
  limits?: RequestLimits,
): Promise<Data> {
  return runMutation(mutationKey, shopifyGqlRequestFetcher<Data>(document, variables, limits));
}
