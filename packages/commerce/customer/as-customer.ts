import type {ShopifySource} from '../data-source/frame';
import {liveToken} from '../sign-in/renewal';
import type {StorefrontResponse} from '../types';
import {userErrorsOf} from './user-errors';

/** No customer was found, or a change was not made: either may be sent again without harm. */
function isRefused(response: StorefrontResponse): boolean {
  const [field = '', payload] = Object.entries(response.data?.data ?? {})[0] ?? [];
  return !payload || userErrorsOf(response, field).length > 0;
}

/**
 * Sends a request in the customer's name. A renewal ends the old token, and may come after a page has taken the token
 * or even overtake the request; the request then goes out with the new one.
 */
export async function askAsCustomer(
  source: ShopifySource,
  query: string,
  variables: {customerAccessToken: string | undefined; [name: string]: unknown},
): Promise<StorefrontResponse> {
  const customerAccessToken = await liveToken(variables.customerAccessToken);
  const response = await source.gqlQuery({query, variables: {...variables, customerAccessToken}});
  const wasOvertaken = isRefused(response) && (await liveToken(customerAccessToken)) !== customerAccessToken;
  return wasOvertaken ? askAsCustomer(source, query, variables) : response;
}
