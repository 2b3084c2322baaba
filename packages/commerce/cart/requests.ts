import {wholeDays} from '#/platform/time';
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

/** When the store has last told a cart, in this run of the app. */
let lastTold: {id: string; at: number} | undefined;

export const wasToldToday = (id: string): boolean => lastTold?.id === id && wholeDays(lastTold.at, new Date()) === 0;

/** Always a fresh read. Null for a cart that the store has forgotten. Pages wait while one runs under the usual key. */
export async function readCart(
  id: string,
  limits = cartRequestLimits,
  key: readonly unknown[] = useCurrentCartQuery.getKey({id}),
): Promise<ShopifyCart | null | undefined> {
  const variables = {id, ...collectionsWanted()};
  const data = await sendCartChange<CurrentCartData | undefined>(CurrentCartDocument, variables, key, limits);
  if (data?.cart) lastTold = {id, at: Date.now()};
  return data?.cart;
}
