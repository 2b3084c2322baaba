import {dropConnectionGaps} from '../data-source/answers';
import {type RequestLimits, runCachedMutation} from '../storefront/request';
import type {ShopifyCart} from '../types';
import {collectionsWanted} from './collections-limit';
import {type CurrentCartData, CurrentCartDocument, useCurrentCartQuery} from './documents/current';

/** Whoever changes the cart next waits for a request that hangs. */
export const cartRequestLimits: RequestLimits = {timeout: 30_000};

export async function sendCartChange<Data>(
  document: string,
  variables: object,
  key: readonly unknown[],
  limits = cartRequestLimits,
): Promise<Data> {
  return dropConnectionGaps(await runCachedMutation<Data>(document, {...variables}, key, limits));
}

/** Always a fresh read. Null for a cart that the store has forgotten. */
export async function readCart(id: string, limits = cartRequestLimits): Promise<ShopifyCart | null | undefined> {
  const variables = {id, ...collectionsWanted()};
  const data = await sendCartChange<CurrentCartData | undefined>(
    CurrentCartDocument,
    variables,
    useCurrentCartQuery.getKey({id}),
    limits,
  );
  return data?.cart;
}
