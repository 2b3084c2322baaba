import type {AnyRecord} from '#/corvana-core/types';
import type {ShopifySource} from '../data-source/frame';
import {currentToken, liveToken} from '../sign-in/renewal';
import type {StorefrontResponse} from '../types';
import {forThisCustomer, type Outdated} from './same-customer';
import type {UserError} from './user-errors';

const isDenied = ({message, extensions}: AnyRecord) =>
  /access denied/i.test(String(message)) || (extensions as AnyRecord | undefined)?.code === 'ACCESS_DENIED';

/**
 * Whether a request may be sent again without harm: nothing was read, or the store has refused a change in words. An answer
 * that only lacks the outcome, such as an internal error, says nothing about whether the change was made.
 */
function isRefused(response: StorefrontResponse, query: string): boolean {
  const {data, errors} = response.data ?? {};
  const [payload] = Object.values(data ?? {}) as (Record<string, UserError[] | undefined> | null | undefined)[];
  if (!/^\s*mutation\b/.test(query)) return !payload;
  return payload ? Boolean((payload.customerUserErrors ?? payload.userErrors)?.length) : Boolean(errors?.some(isDenied));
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
  const wasOvertaken = isRefused(response, query) && (await liveToken(customerAccessToken)) !== customerAccessToken;
  return wasOvertaken ? askAsCustomer(source, query, variables) : response;
}

/** The same for what a screen sends: with the token of now, and never with that of somebody who has signed in meanwhile. */
export async function askInTheirName<Answer>(ask: (token: string | undefined) => Promise<Answer>): Promise<Answer | Outdated> {
  const now = await forThisCustomer(async () => ({token: await currentToken()}));
  return now === 'outdated' ? now : forThisCustomer(() => ask(now.token));
}
