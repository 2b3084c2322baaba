import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {runCachedQuery} from '../storefront/request';

interface MetafieldName {
  namespace: string;
  key: string;
}

/** `metafields` has one entry for each that was asked for: null where the customer has none. */
type FetchedUser = AppUser & {metafields?: ((MetafieldName & {value: string}) | null)[]};

const userQuery = (withMetafields: boolean) => `
  query GetUser($accessToken: String!${withMetafields ? ', $identifiers: [HasMetafieldsIdentifier!]!' : ''}) {
    customer(customerAccessToken: $accessToken) {
      id displayName email firstName lastName phone tags numberOfOrders
      defaultAddress { address1 address2 city country phone province zip }
      ${withMetafields ? 'metafields(identifiers: $identifiers) { value key namespace }' : ''}
    }
  }`;

/** The signed-in customer as the store knows them. Nothing for a guest, an ended token or a failed request. */
export async function fetchUser({metafields}: {metafields?: MetafieldName[]} = {}): Promise<FetchedUser | undefined> {
  const user = getUser();
  if (!isSignedIn(user)) return undefined;
  const {accessToken} = user;
  const identifiers = metafields?.map(({namespace, key}) => ({namespace, key}));
  try {
    const answer = await runCachedQuery<{customer?: FetchedUser | null} | null>(
      userQuery(Boolean(identifiers)),
      {accessToken, ...(identifiers && {identifiers})},
      // Callers that ask at the same moment for other metafields must not share one answer.
      [`GetUser-${accessToken}`, ...(identifiers ? [identifiers] : [])],
    );
    return answer?.customer ? {...answer.customer} : undefined;
  } catch (error) {
    console.error('The customer could not be read:', (error as Error).message);
    return undefined;
  }
}
