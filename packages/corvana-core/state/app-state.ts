import type {AnyRecord} from '#/corvana-core/types';
import {createStore, type Store} from '#/platform/state';
import {createScopedStore} from './scoped-store';

/** Flags and lists that all screens share and that end with the app. */
type AppState = AnyRecord & {
  /** Changes a copy of the record in place. */
  setState(change: (state: AnyRecord) => void): void;
  setAppState(values?: AnyRecord): void;
};

const appState = createScopedStore<AppState>('app state');

export const AppStateProvider = appState.Provider;
export const useAppState = appState.useValue;
export const useAppStateApi = appState.useApi;
export const useNearestAppState = appState.useNearest;

export function createAppStateStore(): () => Store<AppState> {
  return () => {
    const store: Store<AppState> = createStore<AppState>({
      setState: (change) => store.edit(change),
      setAppState: (values = {}) => store.setState(values),
    });
    return store;
  };
}

export function useSetAppState(): AppState['setAppState'] {
  return useAppState((state) => state.setAppState);
}
