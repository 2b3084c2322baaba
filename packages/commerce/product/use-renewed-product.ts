import {useRef, useState} from 'react';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import {replaceEqualDeep} from '#/platform/query';
import {isFromOldPage, useRenewal} from '#/platform/query/use-renewal';
import {askShop} from '../data-source/ask';
import type {ProductNode} from '../types';
import {matchingVariant, type OptionMap, type ProductEdge} from './product';

/** Reads the product of a page again when it is old, also where the page was opened with its record and has never read it. */
export function useRenewedProduct(product: ProductNode | undefined, opening: Action | undefined): void {
  const page = usePageStateApi();
  // Blocks can put a sibling in its place, and then wait for news of the opened one.
  const opened = useRef<string>(undefined);
  opened.current ??= product?.id;
  const [isOld] = useState(() => opening?.params?.runDataSourceByDefault !== true && isFromOldPage());

  async function renew(): Promise<void> {
    const productId = opened.current;
    if (!productId) return;
    const answer = await askShop<{node?: ProductNode | null}>('product', {productId});
    const now = answer?.node;
    if (now === undefined) throw new Error('The store has answered without data');
    const {blockData, filter, setPageState} = page.getState();
    const before = (blockData as ProductEdge | undefined)?.node;
    if (!now && before?.id !== productId) return;
    const isPicked = (one: typeof now) => Boolean(filter && matchingVariant(one, filter as OptionMap));
    setPageState({
      blockData: replaceEqualDeep(blockData, answer),
      // The page must not go on naming a variant that is gone while it sells another one.
      ...(now && before?.id === now.id && isPicked(before) && !isPicked(now) && {filter: undefined}),
    });
  }
  useRenewal(renew, isOld);
}
