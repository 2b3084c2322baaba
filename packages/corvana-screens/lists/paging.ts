import {useEffect, useRef} from 'react';
import type {Refetch} from '#/corvana-core/data-sources/use-data-source';
import {getExtensionConfigAsFloat} from '#/corvana-core/plugins/settings';
import type {Action} from '#/corvana-core/types';
import {afterInteractions} from '#/platform/app';
import type {BlockListAttributes} from './attributes';
import {actions, type BlockListState, type ListAction} from './list-state';

const DELAY = 100;

/** How near its end, in visible lengths, a list asks for more. */
export function endThreshold({onEndReachedThreshold}: BlockListAttributes): number {
  return onEndReachedThreshold || getExtensionConfigAsFloat('app-settings', 'flatlist-scroll-end-reached-threshold', 2);
}

export interface Paging {
  state: BlockListState;
  dispatch(action: ListAction): void;
  refetch: Refetch;
}

/** After a failure only the shopper asks again: without a network a list would go on asking for ever. */
export function canLoadNextPage(state: BlockListState, {hasPages}: BlockListAttributes, action?: Action): boolean {
  const opening = action?.params?.pageData as {hasPages?: unknown} | null | undefined;
  return opening?.hasPages !== false && Boolean(hasPages) && state.hasMorePage === true && !state.tailLoading && !state.error;
}

/** Asks again for what has failed, be it the first page or a further one. */
export function loadAgain({dispatch, refetch}: Pick<Paging, 'dispatch' | 'refetch'>): void {
  dispatch({type: actions.LOAD_AGAIN});
  refetch({nextPage: true});
}

/** Asks for the next page once the scrolling has been drawn; the end of a list is reported more than once. */
export function useNextPage({state, dispatch, refetch}: Paging, attributes: BlockListAttributes, action?: Action): () => void {
  const waiting = useRef<object>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other filters begin the list anew, and its next page is no longer wanted
  useEffect(
    () => () => {
      waiting.current = undefined;
    },
    [state.filterParams],
  );
  return () => {
    if (waiting.current || !canLoadNextPage(state, attributes, action)) return;
    const wish = {};
    waiting.current = wish;
    dispatch({type: actions.LOAD_NEXT_PAGE});
    setTimeout(() => {
      afterInteractions(() => {
        if (waiting.current !== wish) return;
        waiting.current = undefined;
        refetch({nextPage: true});
      });
    }, DELAY);
  };
}
