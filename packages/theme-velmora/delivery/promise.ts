/** When a product would arrive at the shopper's pincode, as the delivery-promise service tells it. */

import {dropGaps} from '#/corvana-core/data-sources/gaps';
import {getOption} from '#/corvana-core/settings/build-config';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {request} from '#/platform/http';
import {queryClient, useQuery} from '#/platform/query';
import type {EddPromise} from './edd-promise';
import {askTogether} from './together';

export interface PincodeDetails {
  city?: string;
  stateFullName?: string;
}

/**
 * In milliseconds, so five minutes. Within that time a view that mounts reuses the cached answer
 * instead of asking again.
 */
const FRESH_FOR = 300_000;

/** Null for an answer without a body. */
async function askOrNull<Entry>(path: string, query: Record<string, unknown>): Promise<Entry[] | null> {
  const {data} = await request('GET', `${getOption('deliveryPromiseBaseUrl')}${path}`, {query: {...query, showAll: 'velmora'}});
  if (!data) return null;
  // A body that is not a list counts as an empty answer, not as a missing one.
  return Array.isArray(data) ? dropGaps(data) : [];
}

/**
 * Folds the null into an empty list, so that callers can take `[0]` or map without a check.
 */
const ask = async <Entry>(path: string, query: Record<string, unknown>) => (await askOrNull<Entry>(path, query)) ?? [];

export const getCityFromPinCode = async (pin: string): Promise<PincodeDetails | undefined> =>
  (await ask<PincodeDetails>('/GetPincodeDetails', {cpin: pin}))[0];

/**
 * Saving changes the pincode in the query keys of the hooks below, and that makes them ask for the
 * new place.
 */
const savePin = (pin: string) => appStorageApi().getState().setkeyValue('localPinCode', pin);

export function useEddPinCode(): [pinCode: string | undefined, savePin: (pin: string) => void] {
  return [useAppStorage((state) => state.localPinCode as string | undefined), savePin];
}

interface EddQuestion {
  sku?: string | null;
  quantity?: number;
  refetchInterval?: number;
  staleTime?: number;
}

/**
 * The quantity is a number here and a string in `cartQuery`. The keys have the same shape, so this
 * difference keeps the answers of the two endpoints apart in the cache.
 */
const eddQuery = ({sku, quantity = 1}: EddQuestion, pinCode: string | undefined) => ({
  queryKey: ['velmora', 'edd', {variandSKU: sku, pinCode, quantity}],
  // Only the first asker's callback runs for a whole group. The group must therefore name
  // everything the callback uses besides the SKUs: two tiles that ask for "110001 1" share one
  // request, while "110001 2" gets its own.
  queryFn: () =>
    askTogether(`${pinCode} ${quantity}`, sku ?? '', (skus) =>
      ask<EddPromise>('/edd', {cpin: pinCode, skuid: skus.join(','), qty: quantity}),
    ),
});

export function useEdd({refetchInterval, staleTime = FRESH_FOR, ...question}: EddQuestion) {
  const {sku, quantity = 1} = question;
  const [pinCode] = useEddPinCode();
  // Tells "cannot ask yet" from "asked, but no answer". The query stays disabled until the SKU and
  // the pincode are both strings.
  const isValid = typeof sku === 'string' && typeof pinCode === 'string' && typeof quantity === 'number';
  const {isLoading, error, data} = useQuery({...eddQuery(question, pinCode), enabled: isValid, staleTime, refetchInterval});
  return {isLoading, error, data: data?.[0], isValid};
}

/** Ahead of a view that will show it. */
export async function askForEdd(sku: string | null | undefined): Promise<void> {
  const pinCode = appStorageApi().getState().localPinCode as string | undefined;
  // Same key and freshness as `useEdd` for one piece, so the view finds this answer in the cache.
  // A failed prefetch does not reject.
  if (sku && pinCode) await queryClient.prefetchQuery({...eddQuery({sku}, pinCode), staleTime: FRESH_FOR});
}

/**
 * One shared object, so that a view without data gets the same reference on every render.
 */
const NONE: Record<string, EddPromise> = {};
/**
 * If a SKU comes twice, the later promise wins.
 */
const bySku = (promises: EddPromise[]): typeof NONE => Object.fromEntries(promises.map((promise) => [promise.skuId, promise]));

/**
 * Sends the whole list as one request of its own, without `askTogether`. The key keeps the order
 * of the SKUs, so the same ones in another order are asked for again.
 */
export function useEddWithMapping({skus, quantity = 1}: {skus: string[]; quantity?: number}) {
  const [pinCode] = useEddPinCode();
  const {data, isLoading, error, isError} = useQuery({
    queryKey: ['velmora', 'edd', pinCode, skus, quantity],
    queryFn: () => ask<EddPromise>('/edd', {cpin: pinCode, skuid: skus.join(','), qty: quantity}),
    enabled: skus.length > 0 && Boolean(pinCode),
    select: bySku,
  });
  return {skuToEddMap: data ?? NONE, isLoading, error, isError};
}

/** The SKUs and the quantities of all lines, each joined by ",". */
interface CartQuestion {
  sku?: string;
  quantity?: string;
}

const cartQuery = ({sku, quantity}: CartQuestion, pinCode: string | undefined) => ({
  queryKey: ['velmora', 'edd', {variandSKU: sku, pinCode, quantity}] as const,
  // Keeps the null, so that a caller of `getCartEdd` can tell a missing body from an empty list.
  queryFn: () => askOrNull<EddPromise>('/cartedd', {cpin: pinCode, skuid: sku, qty: quantity}),
});

/** Asks anew, for the saved pincode. A request that the cart's lines have under way serves both. */
export function getCartEdd(cart: CartQuestion): Promise<EddPromise[] | null> {
  const pinCode = appStorageApi().getState().localPinCode as string | undefined;
  // With `networkMode` "always" the request is tried even when the query library believes the
  // device is offline; otherwise it would pause and the caller would keep waiting.
  return queryClient.fetchQuery({...cartQuery(cart, pinCode), networkMode: 'always'});
}

/** The promises of a whole cart: its lines share the one answer. What it said for the same place stands until it says more. */
function useCartPromises({sku, quantity}: CartQuestion) {
  const [pinCode] = useEddPinCode();
  const isValid = [sku, pinCode, quantity].every((value) => typeof value === 'string');
  const {isLoading, error, data} = useQuery({
    ...cartQuery({sku, quantity}, pinCode),
    enabled: isValid,
    staleTime: FRESH_FOR,
    // When the quantities go from "1,1" to "2,1" at one pincode, the old answer stays on view
    // while the new one loads. After a change of pincode it is dropped, since its dates belong to
    // another place.
    placeholderData: (last, lastQuery) => (lastQuery?.queryKey[2].pinCode === pinCode ? last : undefined),
  });
  return {isLoading, error, data: data ?? undefined, isValid};
}

export function useCartEdd({mainSku, ...cart}: CartQuestion & {mainSku?: string | null}) {
  const {data, ...state} = useCartPromises(cart);
  // Each line picks its own entry from the shared answer, and gets undefined if the answer does
  // not name its SKU.
  return {...state, data: data?.find(({skuId}) => skuId === mainSku)};
}
