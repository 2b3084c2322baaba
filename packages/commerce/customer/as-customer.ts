import type {AnyRecord} from '#/corvana-core/types';
import type {ShopifySource} from '../data-source/frame';
import {currentToken, liveToken, renewRefusedToken} from '../sign-in/renewal';
import type {StorefrontResponse} from '../types';
import {forThisCustomer, type Outdated} from './same-customer';
import type {UserError} from './user-errors';

const isDenied = ({message, extensions}: AnyRecord) =>
  /access denied/i.test(String(message)) || (extensions as AnyRecord | undefined)?.code === 'ACCESS_DENIED';

const isAboutToken = ({code, field}: UserError) => code === 'TOKEN_INVALID' || Boolean(field?.includes('customerAccessToken'));

/**
 * What the store has refused a request for. It may then be sent again without harm: nothing was read, or a change refused in
 * words. An answer that only lacks the outcome, such as an internal error, says nothing about whether the change was made.
 */
function refusalOf(response: StorefrontResponse, query: string): 'token' | 'other' | undefined {
  const {data, errors} = response.data ?? {};
  const [payload] = Object.values(data ?? {}) as (Record<string, UserError[] | undefined> | null | undefined)[];
  if (!payload && errors?.some(isDenied)) return 'token';
  if (/^\s*mutation\b/.test(query)) {
    const refused = payload?.customerUserErrors ?? payload?.userErrors ?? [];
    if (refused.some(isAboutToken)) return 'token';
    return refused.length > 0 ? 'other' : undefined;
  }
  if (payload) return undefined;
  // Without an error, the store knows no customer by the token.
  return payload === null && !errors?.length ? 'token' : 'other';
}

/** It came for one that was refused, and nothing has been accepted from it yet. */
let unproven: string | undefined;

/**
 * Sends a request in the customer's name. A renewal ends the old token, and may come after a page has taken the token
 * or even overtake the request; the request then goes out with the new one. A token that the store refuses without that is
 * renewed, once: where the store refuses this too, the sign-in ends. A store that refuses the new token as well has other reasons,
 * and each further one would only make the pages ask again.
 */
export async function askAsCustomer(
  source: Pick<ShopifySource, 'gqlQuery'>,
  query: string,
  variables: {customerAccessToken: string | undefined; [name: string]: unknown},
  mayRenew = true,
): Promise<StorefrontResponse> {
  const customerAccessToken = await liveToken(variables.customerAccessToken);
  const response = await source.gqlQuery({query, variables: {...variables, customerAccessToken}});
  const refusal = refusalOf(response, query);
  if (!refusal) {
    if (customerAccessToken === unproven) unproven = undefined;
    return response;
  }
  if (refusal === 'token' && mayRenew && customerAccessToken !== unproven) {
    await renewRefusedToken(customerAccessToken);
    unproven = await liveToken(customerAccessToken);
  }
  const isReplaced = (await liveToken(customerAccessToken)) !== customerAccessToken;
  return isReplaced ? askAsCustomer(source, query, variables, false) : response;
}

/** The same for what a screen sends: with the token of now, and never with that of somebody who has signed in meanwhile. */
export async function askInTheirName<Answer>(ask: (token: string | undefined) => Promise<Answer>): Promise<Answer | Outdated> {
  const now = await forThisCustomer(async () => ({token: await currentToken()}));
  return now === 'outdated' ? now : forThisCustomer(() => ask(now.token));
}
