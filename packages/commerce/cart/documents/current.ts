/*
 * Reads a cart by its id, with the same fragment that the cart's mutations answer with, so a cart
 * read here has the same fields as one that was just changed.
 */
import {pagedQueryHook, queryHook} from '../../storefront/operation-hooks';
import type {ShopifyCart} from '../../types';
import {CartResponseFragmentDoc} from './fragments';

export interface CurrentCartVariables {
  id: string;
  collectionsFirst?: number;
}

/** Null for a cart that the store has forgotten. */
export interface CurrentCartData {
  cart: ShopifyCart | null;
}

export const CurrentCartDocument = `
query CurrentCart($id: ID!, $collectionsFirst: Int = 0) {
  cart(id: $id) {...cartResponse}
}
${CartResponseFragmentDoc}`;

/**
 * Without `collectionsFirst` the query asks for 0 collections of each line's product.
 */
export const useCurrentCartQuery = queryHook<CurrentCartData, CurrentCartVariables>('CurrentCart', CurrentCartDocument);
export const useInfiniteCurrentCartQuery = pagedQueryHook<CurrentCartData, CurrentCartVariables>(
  'CurrentCart',
  CurrentCartDocument,
);
