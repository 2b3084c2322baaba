import {usePageState} from '#/corvana-core/state/page-state';
import type {ShopifyCart} from '../types';

const NO_CART: Partial<ShopifyCart> = {};

/** The cart that the page shows. Other pages hold other data, in which its members are absent. */
export function usePageCart(): Partial<ShopifyCart> {
  const data = usePageState((state) => state.blockData);
  return data && typeof data === 'object' ? data : NO_CART;
}
