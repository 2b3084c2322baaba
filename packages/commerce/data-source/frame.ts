import {analytics} from '#/corvana-core/analytics/analytics';
import {getApiBaseUrl} from '#/corvana-core/configuration/addresses';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {currentLanguage} from '#/corvana-core/state/language';
import type {AnyRecord} from '#/corvana-core/types';
import {type Answer, type RequestOptions, request} from '#/platform/http';
import {getLocalAddress} from '../customer/local-address';
import {setShopifyConfig} from '../shop/domains';
import type {StorefrontResponse, StorefrontSettings} from '../types';
import {dropConnectionGaps, rootOf} from './answers';

/** A document and its values. Nothing that a caller supplies stands in the text of a document. */
export interface StorefrontQuery {
  query: string;
  variables?: AnyRecord | null;
}

export interface QueryOptions {
  /** Reshapes the answer before the packages see it. */
  transformFn?(response: StorefrontResponse): StorefrontResponse | Promise<StorefrontResponse>;
  /** Tell the packages which list this is and what was asked for. */
  method?: string;
  params?: unknown;
}

/** What the methods of the data source "shopify" stand on. Each call of a method has a source of its own. */
export class ShopifySource {
  readonly config: StorefrontSettings;
  readonly baseUrl: string;
  readonly apiVersion: string;
  readonly apiURL: string;
  /** The directive that lets an answer follow the shopper's country; empty until one is chosen. */
  readonly contextString: string;
  /** The values that the directive refers to. */
  readonly contextVariables: {country?: string};

  constructor(config: StorefrontSettings) {
    this.config = config;
    setShopifyConfig(config);
    this.baseUrl = config.baseUrl;
    this.apiVersion = applyFilters('corvana-shopify-api-version', '2025-01');
    const {country} = appStorageApi().getState();
    this.contextString = country ? '@inContext(country: $country)' : '';
    this.contextVariables = country ? {country} : {};
    this.apiURL = `${this.baseUrl}/api/${this.apiVersion}/graphql.json`;
  }

  static configSchema() {
    return {type: 'object', properties: {baseUrl: {type: 'string'}, accessToken: {type: 'string'}}};
  }

  static formSchema() {
    const methods = ['products', 'product', 'collections', 'productsByCollection'];
    return {type: 'object', properties: {methodName: {type: 'string', enum: methods}, params: {type: 'string'}}};
  }

  analyticsTrack(name: string, params?: AnyRecord, context?: AnyRecord): void {
    analytics.track(name, params, context);
  }

  /** Begins a query that follows the shopper's country; send `contextVariables` with it. */
  queryInContext(name: string, variables: string[] = []): string {
    const declared = this.contextString ? [...variables, '$country: CountryCode!'] : variables;
    return `query ${name}${declared.length ? `(${declared.join(', ')})` : ''} ${this.contextString}`;
  }

  /** To the store, with the app's token. */
  send<Data>(method: 'GET' | 'POST', url: string, {headers, ...options}: RequestOptions = {}): Promise<Answer<Data>> {
    const {accessToken} = this.config;
    const token: Record<string, string> = accessToken ? {'x-shopify-storefront-access-token': accessToken} : {};
    return request<Data>(method, url, {...options, headers: {...token, ...headers}});
  }

  async gqlQuery(query: StorefrontQuery, {transformFn, method, params}: QueryOptions = {}): Promise<StorefrontResponse> {
    const headers = {'Accept-Language': currentLanguage()};
    let response: StorefrontResponse = await this.send('POST', this.apiURL, {body: query, headers});
    dropConnectionGaps(response.data?.data);
    if (transformFn) response = await transformFn(response);
    if (response.headers?.['x-shopify-api-deprecated-reason']) {
      analytics.trackSystemEvents('shopify_api_deprecated');
      analytics.trackSystemEvents('shopify_api_deprecated_with_query', {query: {query: query.query}});
    }
    return applyFilters<StorefrontResponse | Promise<StorefrontResponse>>('shopify-response-data', response, {method, params});
  }

  getNavigationMenu(): Promise<Answer<unknown>> {
    const address = getApiBaseUrl().replace(/\/v2$/, '/v1');
    return request('GET', `${address}/menu`, {query: {language: currentLanguage()}});
  }

  /** The address of a shopper who has not signed in. */
  async getLocalAddress(): Promise<{node: unknown}> {
    return {node: await getLocalAddress()};
  }

  /** Products that were asked for by their ids, as the list that readers expect. */
  convertToNodes(response: StorefrontResponse): StorefrontResponse {
    const root = rootOf(response);
    const found = (root.nodes as (AnyRecord | null)[]).filter((entry) => entry !== null);
    const edges = found.map((entry) => ('node' in entry ? entry : {node: entry}));
    root.products = {edges, pageInfo: {hasNextPage: false, hasPreviousPage: false}};
    return response;
  }
}
