/*
 * Holds the page definition that a view has loaded, in a store that lives with its provider. The
 * function made for a page id runs once in each provider, so views with the same id still have
 * separate stores, each empty until its setter is called.
 */
import type {InAppPageDefinition} from '#/corvana-core/types';
import {createStore, type Store} from '#/platform/state';
import {createScopedStore} from './scoped-store';

/** The definition that a page view has loaded. */
interface InAppPageData {
  pageId?: string;
  pageData: InAppPageDefinition;
  setInAppPageData(page: InAppPageDefinition): void;
}

const inAppPageData = createScopedStore<InAppPageData>('page data');

export const InAppPageDataProvider = inAppPageData.Provider;
export const useInAppPageData = inAppPageData.useValue;
export const useInAppPageDataApi = inAppPageData.useApi;

export function createInAppPageDataStore({pageId}: {pageId?: string}): () => Store<InAppPageData> {
  return () => {
    const store: Store<InAppPageData> = createStore<InAppPageData>({
      pageId,
      pageData: {},
      setInAppPageData: (pageData) => store.setState({pageData}),
    });
    return store;
  };
}
