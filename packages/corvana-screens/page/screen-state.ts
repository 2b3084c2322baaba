import {createPageStateStore, type PageStateStore} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import type {Store} from '#/platform/state';

/** The data that an action hands to the page it opens. */
export const carriedData = (action: Action | undefined): unknown => action?.pageData ?? action?.params?.pageData;

/** The state of a new screen. It knows its action from the start, so that the page's data is not requested twice. */
export function createScreenState(pageId: string, action: Action | undefined): () => Store<PageStateStore> {
  return () => {
    const store = createPageStateStore({pageId})();
    const blockData = carriedData(action);
    if (action) store.getState().setCurrentAction(action);
    if (blockData != null) store.getState().setBlockData(blockData);
    return store;
  };
}
