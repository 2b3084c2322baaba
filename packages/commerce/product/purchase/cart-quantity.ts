import {useState} from 'react';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {ShopifyCart, ShopifyCartLine} from '../../types';

type Wanted = {variantId?: string; productId?: string};

/** The first line of the variant; without one, the first of the product. */
export function cartLineOf(cart: ShopifyCart | null | undefined, {variantId, productId}: Wanted): ShopifyCartLine | undefined {
  if (!variantId && !productId) return undefined;
  return cart?.lines?.nodes.find(({merchandise}) =>
    variantId ? merchandise.id === variantId : merchandise.product?.id === productId,
  );
}

/** The caller draws again only when this line changes. */
export function useProductCartQuantity(wanted: Wanted): [quantity: number, line: ShopifyCartLine | undefined] {
  const line = useAppStorage(({shopifyCart}) => cartLineOf(shopifyCart as ShopifyCart | null | undefined, wanted));
  return [line?.quantity ?? 0, line];
}

/** A number that a stepper may run ahead with, until the cart's quantity changes. */
export function useCount(inCart: number): {count: number; setCount(count: number): void} {
  const [count, setCount] = useState(inCart);
  const [followed, setFollowed] = useState(inCart);
  if (followed !== inCart) {
    setFollowed(inCart);
    setCount(inCart);
  }
  return {count, setCount};
}

export function useProductQuantity({minQuantity = 1, maxQuantity}: {minQuantity?: number; maxQuantity?: number} = {}) {
  const {getState} = usePageStateApi();
  return {
    productQuantity: usePageState((state) => state.productQuantity as number | undefined) || 1,
    setProductQuantity(productQuantity: unknown): void {
      if (typeof productQuantity !== 'number') return;
      if (productQuantity >= minQuantity && productQuantity <= (maxQuantity ?? Infinity))
        getState().setPageState({productQuantity});
    },
  };
}
