import {useEffect, useRef, useState} from 'react';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import {replaceEqualDeep} from '#/platform/query';
import {isFromOldPage, useRenewal} from '#/platform/query/use-renewal';
import {askShop} from '../data-source/ask';
import type {ProductNode} from '../types';
import {matchingVariant, type OptionMap, optionMapOf, type ProductEdge, variantById} from './product';

/**
 * The shop can give the chosen variant another name overnight: it stays the chosen one. One that is gone must not go on being
 * named by a page that sells another one.
 */
function useChosenVariantStays(): void {
  const page = usePageStateApi();
  // Before anything is drawn, and also for a sibling in the product's place.
  useEffect(
    () =>
      page.subscribe(({blockData, filter, setPageState}, last) => {
        if (blockData === last.blockData || !filter) return;
        const [now, before] = [blockData, last.blockData].map((data) => (data as ProductEdge | undefined)?.node);
        const chosen = now && now.id === before?.id && matchingVariant(before, filter as OptionMap);
        if (!chosen || matchingVariant(now, filter as OptionMap)) return;
        const renamed = variantById(now, chosen.node.id);
        setPageState({filter: renamed && optionMapOf(renamed.node.selectedOptions)});
      }),
    [page],
  );
}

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
    if (answer?.node === undefined) throw new Error('The store has answered without data');
    const {blockData, setPageState} = page.getState();
    if (!answer.node && (blockData as ProductEdge | undefined)?.node?.id !== productId) return;
    setPageState({blockData: replaceEqualDeep(blockData, answer)});
  }
  useRenewal(renew, isOld);
  useChosenVariantStays();
}
