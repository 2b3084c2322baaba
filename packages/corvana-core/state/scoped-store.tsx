import {type Context, createContext, type ReactNode, useContext, useState} from 'react';
import type {Store} from '#/platform/state';

type Compare<Selected> = (a: Selected, b: Selected) => boolean;

interface ScopedStore<State> {
  /** Calls `createStore` once, when it mounts. */
  Provider(props: {createStore(): Store<State>; children?: ReactNode}): ReactNode;
  /** Fails where no provider encloses the caller. */
  useValue<Selected>(select: (state: State) => Selected, equal?: Compare<Selected>): Selected;
  /** Fails where no provider encloses the caller. */
  useApi(): Store<State>;
  /** For callers that also stand outside any provider. */
  useNearest(): Store<State> | undefined;
}

function useEnclosing<State>(nearest: Context<Store<State> | undefined>, what: string): Store<State> {
  const store = useContext(nearest);
  if (!store) throw new Error(`There is no ${what} here: its provider is missing above this view.`);
  return store;
}

/** A store that lives with its provider: the state of one screen, one list, one swipe page. */
export function createScopedStore<State extends object>(what: string): ScopedStore<State> {
  const Nearest = createContext<Store<State> | undefined>(undefined);
  return {
    Provider({createStore, children}) {
      const [store] = useState(createStore);
      return <Nearest value={store}>{children}</Nearest>;
    },
    useValue(select, equal) {
      const useStore = useEnclosing(Nearest, what);
      return useStore(select, equal);
    },
    useApi: () => useEnclosing(Nearest, what),
    useNearest: () => useContext(Nearest),
  };
}
