/** Whether the filter modal and the sort sheet are shown is page state, so that any block of the page can open them. */
import {useMemo} from 'react';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {useShopifyFilterStore} from './store';

export function useModalActions() {
  const {setPageState} = usePageStateApi().getState();
  return useMemo(
    () => ({
      /** Buttons hand in their press event, which names no tab. */
      openFilterModal: (wish?: object) =>
        setPageState({
          filterModalInitialTabName: (wish as {initialTabName?: string} | undefined)?.initialTabName || null,
          isFilterModalShown: true,
        }),
      closeFilterModal: () => setPageState({filterModalInitialTabName: null, isFilterModalShown: false}),
      openSortModal: () => setPageState({sortModalShown: true}),
      closeSortModal: () => setPageState({sortModalShown: false}),
    }),
    [setPageState],
  );
}

export function useFilterModal() {
  const {openFilterModal, closeFilterModal} = useModalActions();
  return {
    isFilterModalShown: usePageState((state) => Boolean(state.isFilterModalShown)),
    filterModalInitialTabName: usePageState((state) => state.filterModalInitialTabName as string | null | undefined),
    context: useShopifyFilterStore((state) => state.context),
    openFilterModal,
    closeFilterModal,
  };
}

export function useSortModal() {
  const {openSortModal, closeSortModal} = useModalActions();
  return {
    isSortModalShown: usePageState((state) => Boolean(state.sortModalShown)),
    context: useShopifyFilterStore((state) => state.context),
    openSortModal,
    closeSortModal,
  };
}

export function useCollectionSortActions() {
  const {openSortModal} = useModalActions();
  return {openSortModal};
}
