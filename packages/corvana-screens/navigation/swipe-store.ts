/*
 * Holds the state of one swipe screen: the item shown, how many items there are and whether swipes
 * count. The screen's container hands a store factory to the provider, and components under it
 * read through the hooks. A swipe changes currentIndex, the view draws the item at that place, and
 * the view reports the list's length back here. An item can reach the same store to move on or to
 * hold swipes off.
 */
import {createScopedStore} from '#/corvana-core/state/scoped-store';
import type {AnyRecord} from '#/corvana-core/types';
import {createStore, type Store} from '#/platform/state';

/** Under this type the pages of the swipe navigator are registered. */
export const SWIPE_NAVIGATION_PAGE_TYPE = 'swipe-navigation';

/** Which item of its list a swipe screen shows. */
export interface SwipeNavigationState {
  initialItemLoading: boolean;
  /** Free for the page's use. */
  state: AnyRecord;
  /**
   * Counts from zero. It can lie beyond length while the list is still loading, as when a screen
   * opens on item 45 and 20 have arrived.
   */
  currentIndex: number;
  /** Items loaded so far. */
  length: number;
  /** Whether swipes change the item. */
  swipeStatus: boolean;
  setInitialItemLoading(loading: boolean): void;
  /**
   * Puts the given record in place of the former one; a caller that wants to keep other keys has
   * to pass them along.
   */
  setState(state: AnyRecord): void;
  setIndex(index: number): void;
  setLength(count: number): void;
  /**
   * Has no upper bound of its own: callers check that there is a next item, as GestureWrapper does
   * by leaving out the handler on the last one.
   */
  loadNext(): void;
  /**
   * Stops at the first item: from 1 it goes to 0, and from 0 it stays there.
   */
  loadPrevious(): void;
  setSwipeStatus(allowed: boolean): void;
}

const swipes = createScopedStore<SwipeNavigationState>('swipe screen');

export const SwipeNavigationProvider = swipes.Provider;
export const useSwipeNavigationStore = swipes.useValue;
export const useSwipeNavigationStoreApi = swipes.useApi;

export function createSwipeNavigationStore({
  initialItemLoading = false,
  currentIndex = 0,
}: {
  initialItemLoading?: boolean;
  currentIndex?: number;
} = {}): () => Store<SwipeNavigationState> {
  // Returns a function that makes the store, the form in which the provider takes it. Each call
  // gives a separate store, so two swipe screens do not share an index.
  return () => {
    const store: Store<SwipeNavigationState> = createStore<SwipeNavigationState>({
      initialItemLoading,
      state: {},
      currentIndex,
      length: 0,
      swipeStatus: true,
      setInitialItemLoading: (loading) => store.setState({initialItemLoading: loading}),
      setState: (state) => store.setState({state}),
      setIndex: (index) => store.setState({currentIndex: index}),
      setLength: (count) => store.setState({length: count}),
      loadNext: () => store.setState((now) => ({currentIndex: now.currentIndex + 1})),
      loadPrevious: () => store.setState((now) => ({currentIndex: Math.max(now.currentIndex - 1, 0)})),
      setSwipeStatus: (allowed) => store.setState({swipeStatus: allowed}),
    });
    return store;
  };
}

export const useCurrentIndex = () => useSwipeNavigationStore((state) => state.currentIndex);
export const useInitialItemLoading = () => useSwipeNavigationStore((state) => state.initialItemLoading);
export const useSwipeState = () => useSwipeNavigationStore((state) => state.state);

/** For what an item shows: moving on and back, and holding swipes off while it handles a sideways gesture itself. */
export function useSwipeNavigationActions() {
  // Selects the whole state, so a component that uses this hook follows each change of the store.
  // With a length of 20, hasNextPage is true at index 18 and false at 19; with the initial length
  // of 0 it is false.
  const state = useSwipeNavigationStore((whole) => whole);
  const {currentIndex, length, swipeStatus} = state;
  return {
    isSwipeDisabled: !swipeStatus,
    // Writes only when the value differs from the one last drawn, so an item may repeat the call
    // without causing needless updates.
    setSwipeStatus(allowed: boolean) {
      if (allowed !== swipeStatus) state.setSwipeStatus(allowed);
    },
    hasNextPage: currentIndex < length - 1,
    hasPreviousPage: currentIndex > 0,
    totalLength: length,
    setLength: state.setLength,
    currentIndex,
    setIndex: state.setIndex,
    setInitialItemLoading: state.setInitialItemLoading,
    setState: state.setState,
    loadNext: state.loadNext,
    loadPrevious: state.loadPrevious,
  };
}
