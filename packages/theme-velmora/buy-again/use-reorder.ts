/*
 * Fetches what a customer has ordered before, caches it under the customer's id and tracks the
 * list once it is there. `askForReorders` fills the same cache entry that `useReorder` reads, so a
 * block drawn within a minute needs no second request. Without a customer id neither of them asks.
 */
import {useEffect} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {useUser} from '#/corvana-core/state/user';
import {engagement} from '#/platform/engagement';
import {queryClient, useQuery} from '#/platform/query';
import {eventNames} from '../analytics/event-names';
import {askBackend, type Wrapped} from '../backend/client';
import {numericCustomerId} from '../shell/customer-id';

type Categories = Partial<Record<'category' | `category${2 | 3 | 4 | 5}`, string>>;

export interface ReorderProduct extends Categories {
  productId?: number | string;
  variantId?: number | string;
  handle?: string;
  sku?: string;
  title?: string;
  variantTitle?: string;
  price?: number | null;
  /** The MRP. */
  oldPrice?: number | null;
  brand?: string;
  inventory_quantity?: number;
  imgUrl?: string;
  /** A finished text. */
  orderDate?: string;
}

interface Reorders {
  headerText?: string;
  products?: ReorderProduct[];
}

/**
 * Shared with the strip, so that seeing the list and tapping a card are reported under one source.
 */
export const SOURCE = 'Reorder';

async function readReorders(customerId: string): Promise<Reorders | undefined> {
  const options = {query: {customerId}, headers: {'Content-Type': 'application/json'}};
  const {data} = await askBackend<Wrapped<Reorders & {HeaderText?: string}>>('GET', '/order/get-reorder-products-v2', options);
  // Text in place of JSON must fail the query, or it would pass for a customer without orders.
  // null gets through, since its type is "object", and ends as undefined below.
  if (typeof data !== 'object') throw new Error('The answer is no JSON');
  const response = data?.response;
  // The backend has spelt the heading's name both ways.
  return response ? {products: response.products, headerText: response.headerText ?? response.HeaderText} : undefined;
}

/**
 * `place` counts from 0 and the reported index from 1: the first card is 1.
 */
const listItem = (product: ReorderProduct, place: number) => ({
  currency: 'INR',
  item_sku: product.sku,
  item_id: product.productId,
  item_name: product.title,
  price: Number(product.price),
  item_brand: product.brand,
  coupon: '',
  item_variant: product.variantTitle,
  quantity: product.inventory_quantity,
  index: place + 1,
  item_category: product.category || '',
  item_category2: product.category2 || '',
  item_category3: product.category3 || '',
  item_category4: product.category4 || '',
  item_category5: product.category5 || '',
  discount: 0,
});

/**
 * A missing or empty list is not reported as seen.
 */
function trackList(reorders: Reorders | null | undefined): void {
  const {products, headerText: widget} = reorders ?? {};
  if (!products?.length) return;
  analytics.track(eventNames.reorderItemList, {items: products.map(listItem), widget, source: SOURCE});
  engagement.track(eventNames.viewItemList, {widget, source: SOURCE});
}

const FRESH_FOR = 60_000;

/** Customers have lists of their own, whatever else changes in their records. */
const reorderQuery = (customerId: string) => ({
  queryKey: ['velmora', 'reorders', customerId],
  // The query library takes undefined for a failure, so an answer without a response becomes null.
  // null thus means "answered, nothing there".
  queryFn: async () => (await readReorders(customerId)) ?? null,
  staleTime: FRESH_FOR,
  retry: false,
  networkMode: 'always' as const,
});

/** After an order, which may be the first. */
export const askAgainForReorders = (): void => void queryClient.invalidateQueries({queryKey: ['velmora', 'reorders']});

/** Ahead of the block, which would push the page down with a late answer. */
export async function askForReorders(): Promise<void> {
  // A prefetch does not throw when the request fails, so callers need no catch. The block can then
  // ask again for itself.
  const customerId = numericCustomerId();
  if (customerId) await queryClient.prefetchQuery(reorderQuery(customerId));
}

/** What the signed-in customer has ordered before. Nobody ever sees another customer's list. */
export function useReorder(): {isAwaited: boolean; response?: Reorders | null} {
  const customerId = numericCustomerId(useUser().user);
  // Another customer means another key, so the earlier list is dropped at once.
  const {isLoading, isFetched, data, error} = useQuery({...reorderQuery(customerId), enabled: Boolean(customerId)});
  // Runs when the data changes, not at each draw, so one list is not reported over and over.
  useEffect(() => trackList(data), [data]);
  useEffect(() => {
    if (error) console.error('Error fetching reorder products:', String(error));
  }, [error]);
  // A failed query has no data and counts as loading again when it is repeated. `isFetched` stays
  // true after the first try, which keeps the placeholders from coming back and moving the page.
  return {isAwaited: isLoading && !isFetched, response: data};
}
