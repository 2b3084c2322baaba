import {createContext, type ReactNode, useContext, useState} from 'react';
import type {AnyRecord} from '#/corvana-core/types';
import {createStore, type Store} from '#/platform/state';
import {areInPlace} from './item-keys';

export interface BlockListState {
  /** A load without items to show is running. */
  loading: boolean;
  /** A further page is loading. */
  tailLoading: boolean;
  /** A data source can also answer one record, for a view that is drawn once. */
  items: unknown[] | AnyRecord;
  page: number;
  hasMorePage?: boolean;
  error?: unknown;
  filterParams?: AnyRecord;
  data?: AnyRecord;
  dsPaths?: unknown[];
  /** How often items have moved though the shopper did nothing. */
  moves?: number;
}

export const actions = {
  DATA_LOADED: 'DATA_LOADED',
  LOAD_NEXT_PAGE: 'LOAD_NEXT_PAGE',
  LOAD_AGAIN: 'LOAD_AGAIN',
  APPLY_FILTERS: 'APPLY_FILTERS',
  REQUEST_ERROR: 'REQUEST_ERROR',
} as const;

export type ListAction =
  | {
      type: typeof actions.DATA_LOADED;
      payload: {data: unknown};
      responseType?: string;
      hasPages?: unknown;
      /** Which page has arrived, where that is not the one that was asked for last. */
      page?: number;
      /** The page held items, also when the list had them all already. */
      hadItems?: boolean;
      isRenewal?: boolean;
    }
  | {type: typeof actions.LOAD_NEXT_PAGE}
  /** After a failure, or where there was nothing so far. */
  | {type: typeof actions.LOAD_AGAIN}
  | {type: typeof actions.APPLY_FILTERS; payload: {data: AnyRecord}}
  | {
      type: typeof actions.REQUEST_ERROR;
      payload: {error: unknown};
      /** What is shown answers another question, so it does not stand in for what failed. */
      isOutdated?: boolean;
    };

export const hasItems = ({items}: BlockListState): boolean => Object.keys(items).length > 0;

const asItems = (items: unknown): unknown[] => (Array.isArray(items) ? items : []);

function loadedItems(before: BlockListState['items'], data: unknown, replaces: boolean): BlockListState['items'] {
  if (Array.isArray(data)) return replaces ? data : [...asItems(before), ...data];
  return data && typeof data === 'object' ? (data as AnyRecord) : [];
}

export function reducer(state: BlockListState, action: ListAction): BlockListState {
  switch (action.type) {
    case actions.DATA_LOADED: {
      const {payload, responseType, hasPages, page = state.page} = action;
      const items = loadedItems(state.items, payload.data, responseType === 'replace' || hasPages === false);
      const hasMoved = action.isRenewal && !areInPlace(asItems(state.items), asItems(items));
      return {
        ...state,
        items,
        moves: hasMoved ? (state.moves ?? 0) + 1 : state.moves,
        hasMorePage: action.hadItems ?? asItems(payload.data).length > 0,
        loading: false,
        tailLoading: false,
        error: undefined,
        page,
      };
    }
    case actions.LOAD_NEXT_PAGE:
      return {...state, page: Number(state.page) + 1, tailLoading: true, loading: false, error: undefined};
    case actions.LOAD_AGAIN:
      return {...state, loading: !hasItems(state), tailLoading: hasItems(state), error: undefined};
    case actions.APPLY_FILTERS:
      return {...state, page: 1, items: [], loading: true, tailLoading: false, filterParams: action.payload.data};
    case actions.REQUEST_ERROR:
      return {
        ...state,
        items: action.isOutdated ? [] : state.items,
        loading: false,
        tailLoading: false,
        error: action.payload.error,
      };
    default:
      return state;
  }
}

const initialListState: BlockListState = Object.freeze({
  loading: true,
  tailLoading: false,
  items: [],
  data: {},
  page: 1,
  dsPaths: [],
});

/** Any state that a reducer changes; the blocks of this package keep lists in it. */
// biome-ignore lint/suspicious/noExplicitAny: state and actions are those of the provider's own reducer
type Reducer = (state: any, action: any) => any;

interface Holder {
  reducer: Reducer;
  initialState: object;
  /** Every block stands under a provider, but few keep a list. */
  store?: Store<object>;
}

export const ListScope = createContext<Holder | undefined>(undefined);

/** A place for the list that a block may keep. */
export const newListScope = (): Holder => ({reducer, initialState: initialListState});

export function BlockContextProvider({reducer, initialState, children}: Omit<Holder, 'store'> & {children?: ReactNode}) {
  const [holder] = useState<Holder>(() => ({reducer, initialState}));
  return <ListScope value={holder}>{children}</ListScope>;
}

function useStoreOf(hook: string): {store: Store<object>; reducer: Reducer} {
  const holder = useContext(ListScope);
  if (!holder) throw new Error(`${hook} must be used within a ContextProvider`);
  holder.store ??= createStore(holder.initialState);
  return {store: holder.store, reducer: holder.reducer};
}

export function useContextState<State = BlockListState>(): State {
  const {store} = useStoreOf('useContextState');
  return store() as State;
}

export function useContextDispatch<Change = ListAction>(): (action: Change) => void {
  const {store, reducer} = useStoreOf('useContextDispatch');
  const [dispatch] = useState(() => (action: Change) => store.setState((state) => reducer(state, action)));
  return dispatch;
}
