/*
 * Follows the saved product ids and reads the products behind them from the shop.
 */
import {useAnswer} from '#/corvana-core/state/use-answer';
import {askShop} from '../data-source/ask';
import type {Edges, ProductNode} from '../types';
import {getWishlistProductIds, useWishlistProductIds} from './store';

/**
 * The ids are taken from the store when the request starts, not from the drawing that caused it.
 */
async function readSaved(): Promise<ProductNode[] | undefined> {
  const answer = await askShop<{products?: Edges<ProductNode>}>('products', {ids: getWishlistProductIds()});
  const edges = answer?.products?.edges;
  // Edges without a node are dropped. An answer without edges gives undefined, just as a missing
  // answer does.
  return edges?.length ? edges.flatMap(({node}) => node ?? []) : undefined;
}

/** The saved products themselves, read whenever their number changes. */
export function useWishlistProducts(): {products: ProductNode[]; productIds: string[]; isLoading: boolean} {
  const {productIds} = useWishlistProductIds();
  const {lastAnswer: products} = useAnswer(productIds.length, readSaved, 'The saved products could not be read:', {renews: true});
  return {products: products ?? [], productIds, isLoading: !products};
}
