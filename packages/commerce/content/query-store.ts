/** Lets the blocks inside a query block share, and replace, what it has read. */
import {createScopedStore} from '#/corvana-core/state/scoped-store';
import {createStore, type Store} from '#/platform/state';

interface QueryState {
  item: unknown;
  /** Changes a copy of the state in place. */
  set(change: (state: {item: unknown}) => void): void;
  setItem(item: unknown): void;
}

const queries = createScopedStore<QueryState>('query block');

export const ShopifyQueryStateProvider = queries.Provider;
export const useShopifyQueryState = queries.useValue;
export const useShopifyQueryStateApi = queries.useApi;

export function createQueryStore({item}: {item?: unknown}): () => Store<QueryState> {
  return () => {
    const store: Store<QueryState> = createStore<QueryState>({
      item,
      set: (change) => store.edit(change),
      setItem: (next) => store.setState({item: next}),
    });
    return store;
  };
}
