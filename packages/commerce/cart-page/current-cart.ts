import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {LegacyCartLineItem, ShopifyCart} from '../types';

/** The stored cart as the store sends it. */
export function useCurrentCart(): ShopifyCart | null | undefined {
  return useAppStorage(({shopifyCart}) => shopifyCart) as ShopifyCart | null | undefined;
}

/** Name and picture of a line in the older shape. */
export function useCartLineItem({lineItem}: {lineItem?: LegacyCartLineItem}) {
  return {title: lineItem?.node.title, imageUrl: lineItem?.node.variant?.image?.url};
}
