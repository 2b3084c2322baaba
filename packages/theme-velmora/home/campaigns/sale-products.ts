import {useEffect, useState} from 'react';
import {getOption} from '#/corvana-core/settings/build-config';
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
  return Array.isArray(data) ? data.filter(Boolean) : [];
}

/** What the sale service lists for a collection; nothing until it has first answered or failed. */
export function useSaleProducts(collectionId: unknown): SaleProductSummary[] | undefined {
  const [products, setProducts] = useState<SaleProductSummary[]>();
  useEffect(() => {
    if (!collectionId) return;
    let isWanted = true;
    fetchSaleProducts(String(collectionId)).then(
      (list) => isWanted && setProducts(list),
      (error) => {
        console.error('Failed to fetch sale products:', error);
        if (isWanted) setProducts((earlier) => earlier ?? []);
      },
    );
    return () => {
      isWanted = false;
    };
  }, [collectionId]);
  return collectionId ? products : [];
}
