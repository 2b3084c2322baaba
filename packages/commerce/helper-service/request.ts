/*
 * Posts a query to the helper service with the language, project and app token in the headers,
 * then lets the caller and after it the plugins change the answer.
 */
import {getProjectId} from '#/corvana-core/configuration/addresses';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appSettings} from '#/corvana-core/settings/build-config';
import {currentLanguage} from '#/corvana-core/state/language';
import {request} from '#/platform/http';
import type {QueryOptions, ShopifySource, StorefrontQuery} from '../data-source/frame';
import type {StorefrontResponse} from '../types';

/** The helper service holds what the store does not offer itself: reviews, and a customer's tags and notes. */
export async function askHelperService(
  {config}: ShopifySource,
  query: StorefrontQuery,
  {transformFn, method, params}: QueryOptions = {},
): Promise<StorefrontResponse> {
  const headers: Record<string, string> = {'Accept-Language': currentLanguage(), 'x-corvana-project-id': getProjectId()};
  // Without a token the header is left out, not sent empty.
  if (config.accessToken) headers['x-shopify-storefront-access-token'] = config.accessToken;
  const url = `${appSettings.getOption('helperServiceBaseUrl', '')}/v1`;
  let response: StorefrontResponse = await request('POST', url, {headers, body: query});
  // Runs before the filter, so plugins get the transformed answer, along with the caller's method
  // and params. Either step may be asynchronous.
  if (transformFn) response = await transformFn(response);
  return applyFilters<StorefrontResponse | Promise<StorefrontResponse>>('shopify-microservice-response-data', response, {
    method,
    params,
  });
}
