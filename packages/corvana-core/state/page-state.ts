/*
 * Keeps the state of one screen in a store that lives with the screen's provider. The setters are
 * members of the state itself and write through the store that holds them, so whoever can read the
 * state can also change it. Blocks that run a query of their own leave its result under a key of
 * the same state, by way of the two hooks at the end.
 */
import {useMemo} from 'react';
import type {Action, AnyRecord, PageState} from '#/corvana-core/types';
import {createStore, type Store} from '#/platform/state';
import {withMember} from './members';
import {createScopedStore} from './scoped-store';

export type PageStateStore = PageState & {
  /** Changes a copy of the record in place. */
  setState(change: (state: PageState) => void): void;
  setPageStateVar(key: string, value: unknown): void;
  setPageState(values?: AnyRecord): void;
  setBlockData(data: unknown): void;
  setBlockDataError(error: unknown): void;
  updateBlockData(key: string, value: unknown): void;
  setBlockDataSourceLoading(loading: boolean): void;
  /** Keeps the raw answer of a list's data source under the name that the list gives it. */
  setBlockDataSourceResponse(name: string, value: unknown): void;
  setCurrentAction(action: Action | undefined): void;
  setPageTitle(title: string | undefined): void;
  setMetaData(metaData: AnyRecord | null): void;
};

const pageState = createScopedStore<PageStateStore>('page state');

export const PageStateProvider = pageState.Provider;
export const usePageState = pageState.useValue;
export const usePageStateApi = pageState.useApi;
export const useNearestPageState = pageState.useNearest;

/**
 * Returns a creator and not a store, so that each provider makes its own and two screens with one
 * page id share nothing.
 */
export function createPageStateStore({pageId}: {pageId?: string}): () => Store<PageStateStore> {
  return () => {
    const store: Store<PageStateStore> = createStore<PageStateStore>({
      pageId,
      blockDataSourceLoading: true,
      blockData: {},
      blockDataError: null,
      // Takes a function that edits, whereas the store's own `setState`, used by the other
      // setters, takes a partial state.
      setState: (change) => store.edit(change),
      setPageStateVar: (key, value) => store.setState({[key]: value}),
      setPageState: (values = {}) => store.setState(values),
      setBlockData: (blockData) => store.setState({blockDataSourceLoading: false, blockData}),
      // A failure ends the loading as data does, and leaves the block data as it was.
      setBlockDataError: (blockDataError) => store.setState({blockDataSourceLoading: false, blockDataError}),
      // Other keys stay: {cart: 1} updated with "menu" and 2 becomes {cart: 1, menu: 2}.
      updateBlockData: (key, value) =>
        store.setState(({blockData}) => ({blockDataSourceLoading: false, blockData: withMember(blockData, key, value)})),
      setBlockDataSourceLoading: (blockDataSourceLoading) => store.setState({blockDataSourceLoading}),
      setBlockDataSourceResponse: (name, value) =>
        store.setState(({dataSourceResponse}) => ({dataSourceResponse: withMember(dataSourceResponse, name, value)})),
      setCurrentAction: (currentAction) => store.setState({currentAction}),
      setPageTitle: (pageTitle) => store.setState({pageTitle}),
      setMetaData: (metaData) => store.setState({metaData}),
    });
    return store;
  };
}

/** What a block that runs a query for its page leaves in the page state. */
interface PageMetaData {
  data: unknown;
  isLoading: boolean;
  isFetching: boolean;
  error: unknown;
}

/**
 * One shared object, so that the selector gives the same reference on each read while nothing is
 * stored.
 */
const NOTHING_YET: PageMetaData = {data: null, isLoading: false, isFetching: false, error: null};

export function usePageMetaDataState(key: string): PageMetaData {
  return usePageState((state) => (state[key] as PageMetaData | undefined) || NOTHING_YET);
}

export function usePageMetaDataActions(key: string): {setState(value: unknown): void} {
  const {getState} = usePageStateApi();
  // Writes at the top level of the page state, so a key such as "blockData" would replace the
  // member of that name.
  return useMemo(() => ({setState: (value) => getState().setPageStateVar(key, value)}), [getState, key]);
}
