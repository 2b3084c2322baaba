import {useEffect, useState} from 'react';
import {askShop} from '../data-source/ask';
import type {Edges, ProductNode} from '../types';
import {getWishlistProductIds, useWishlistProductIds} from './store';

/** The saved products themselves, read whenever their number changes. */
export function useWishlistProducts(): {products: ProductNode[]; productIds: string[]; isLoading: boolean} {
  const {productIds} = useWishlistProductIds();
  const [products, setProducts] = useState<ProductNode[]>();
  const count = productIds.length;
  useEffect(() => {
    if (count === 0) return;
    let isNewest = true;
    askShop<{products?: Edges<ProductNode>}>('products', {ids: getWishlistProductIds()}).then(
      (answer) => {
        const edges = answer?.products?.edges;
        if (isNewest && edges?.length) setProducts(edges.flatMap(({node}) => node ?? []));
      },
      (error) => console.error('The saved products could not be read:', error),
    );
    return () => {
      isNewest = false;
    };
  }, [count]);
  return {products: products ?? [], productIds, isLoading: !products};
}
