/*
 * Asks the sale service for a collection's products and hands them to the campaign blocks, where
 * `undefined` means still waiting and an empty list means nothing to show.
 */
import {getOption} from '#/corvana-core/settings/build-config';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {request} from '#/platform/http';

export interface SaleProductSummary {
  handle: string;
  image?: string;
  title?: string;
  priceOnwards?: number | string;
  percentageData?: number | string;
}

async function fetchSaleProducts(cId: string): Promise<SaleProductSummary[]> {
  const {data} = await request<unknown>('GET', `${getOption('otherServicesBaseUrl', '')}/getProductByCollectionId`, {
    query: {cId},
  });
  // Empty entries are dropped, since the strip reads `handle` from each one.
  return Array.isArray(data) ? data.filter(Boolean) : [];
}

const NONE: SaleProductSummary[] = [];

/** What the sale service lists for a collection; nothing until it has first answered or failed. */
export function useSaleProducts(collectionId: unknown): SaleProductSummary[] | undefined {
  const ask = () => fetchSaleProducts(String(collectionId));
  const {lastAnswer, error} = useAnswer(collectionId, ask, 'Failed to fetch sale products:', {renews: true});
  // An answer already held goes before an error, so a failed renewal does not empty the strip.
  return collectionId ? (lastAnswer ?? (error ? NONE : undefined)) : NONE;
}
