/*
 * Reads a story's products from the shop and gives them to a component as state. The list is empty
 * at first, is gathered aside while the requests run, and is set in a single step in the order of
 * the ids.
 */
import {useEffect, useState} from 'react';
import {shopResponse} from '#/commerce/data-source/ask';
import type {Edges} from '#/commerce/types';

type Amount = {amount: string; currencyCode: string};

interface StoryProduct {
  id: string;
  title: string;
  images: Edges<{url: string}>;
  variants: Edges<{
    id: string;
    title: string;
    price: Amount;
    compareAtPrice: Amount | null;
    sku: string | null;
    availableForSale: boolean;
  }>;
}

const query = `query GetProductPrice($id: ID!) {
  product(id: $id) {
    id
    title
    images(first: 2) { edges { node { url } } }
    variants(first: 5) {
      edges { node { id title price { amount currencyCode } compareAtPrice { amount currencyCode } sku availableForSale } }
    }
  }
}`;

/**
 * Resolves to the GraphQL answer as a whole, so the caller still has to go through data to the
 * product.
 */
export const GetProductPrice = async (id: string) =>
  (await shopResponse<{product: StoryProduct | null}>('gqlQuery', {query, variables: {id}}))?.data;

/** Asked for one by one, and shown together. A product that is gone, or cannot be read, is left out. */
export function useStoryProducts(ids: string[]): StoryProduct[] {
  const [products, setProducts] = useState<StoryProduct[]>([]);
  // The ids are compared by identity: a caller that builds a new array on every render would start
  // the reading over each time.
  useEffect(() => {
    let isWanted = true;
    async function read() {
      const found: StoryProduct[] = [];
      for (const id of ids) {
        // Caught within the loop, so that one failure does not end the reading of the ids after
        // it.
        try {
          const product = (await GetProductPrice(id))?.data?.product;
          if (product) found.push(product);
        } catch (error) {
          console.error("A story's product could not be read:", error);
        }
        // After the cleanup no further id is asked for, and a late answer cannot replace the
        // products of newer ids.
        if (!isWanted) return;
      }
      setProducts(found);
    }
    read();
    return () => {
      isWanted = false;
    };
  }, [ids]);
  return products;
}
