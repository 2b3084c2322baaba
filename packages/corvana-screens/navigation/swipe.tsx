/** A screen that shows one item of a list at a time; a swipe to the side brings the next one or the one before. */
import {type ReactNode, useEffect, useLayoutEffect, useMemo, useRef} from 'react';
import {useInfiniteDataSource} from '#/corvana-core/data-sources/query';
import {customPages} from '#/corvana-core/registry/corvana';
import type {NavigationRoute, SwipePage} from '#/corvana-core/types';
import {laterView} from '#/platform/later';
import {StyleSheet, View} from '#/platform/views';
import {handleAction} from '../actions/handle-action';
import {type ScreenHandle, ToolbarIcons, useToolBarIcons} from '../header/header';
import {
  createSwipeNavigationStore,
  SWIPE_NAVIGATION_PAGE_TYPE,
  SwipeNavigationProvider,
  useCurrentIndex,
  useSwipeNavigationActions,
  useSwipeState,
} from './swipe-store';

/**
 * Until the gesture code has loaded, the fallback draws the children bare, so the item is visible
 * before it can be swiped.
 */
const Flings = laterView(() => import('./flings.later'), {fallback: ({children}) => children, patienceMs: 300});

/** Items left after the current one at which the next page of the list is fetched. */
const AHEAD = 5;

/**
 * Finds the registered page by the pageId of the route's action and opens a store on that page's
 * initial item. Without an id, or with a page that is unregistered or empty, it draws nothing; the
 * hooks stand above that return because they must run on each draw.
 */
export function SwipeNavigationContainer({navigation, route}: {navigation: ScreenHandle; route: NavigationRoute}) {
  const pageId = route.params?.action?.pageId;
  const [icons] = useToolBarIcons({pageId: pageId ?? ''});
  useLayoutEffect(() => {
    if (pageId) navigation.setOptions({headerRight: () => <ToolbarIcons handleAction={handleAction} blocks={icons} />});
  }, [navigation, pageId, icons]);

  const page = useMemo(
    () => (pageId ? (customPages.getPage(SWIPE_NAVIGATION_PAGE_TYPE, pageId) as SwipePage | undefined) : undefined),
    [pageId],
  );
  if (!page || !Object.keys(page).length) return null;
  return (
    <SwipeNavigationProvider createStore={createSwipeNavigationStore({currentIndex: page.getInitialItemIndex({route})})}>
      <SwipeView page={page} route={route} />
    </SwipeNavigationProvider>
  );
}

/**
 * Ties the store's index to the loaded list: it draws the item at the index, tells the page of
 * changes and fetches further pages of the list in time.
 */
export function SwipeView({page, route}: {page: SwipePage; route: NavigationRoute}) {
  const swipeState = useSwipeState();
  const dataSource = page.getDataSourceConfig?.(route, swipeState);
  const [{fetchNextPage, hasNextPage, isFetchingNextPage}, {list}] = useInfiniteDataSource({
    dataSource,
    enabled: Boolean(dataSource && Object.keys(dataSource).length),
    filterParams: page.getFilterParams(route),
  });
  const count = list.length;
  const initialItemIndex = page.getInitialItemIndex({route});
  const index = useCurrentIndex();
  const {isSwipeDisabled, totalLength, setIndex, setLength, loadNext, loadPrevious} = useSwipeNavigationActions();

  // On the first run this repeats the value the store was made with. It matters when the page
  // later gives another initial index, which then shows before the screen is painted.
  useLayoutEffect(() => setIndex(initialItemIndex), [initialItemIndex, setIndex]);
  // An empty list is not written, so the length already known stays and swiping does not stop
  // while the list is briefly empty.
  useEffect(() => {
    if (count) setLength(count);
  }, [count, setLength]);

  // Lets the effects below read current values without depending on them. If the fetch effect
  // depended on isFetchingNextPage, the end of a failed request would start the next one at once.
  const latest = useRef({page, list, hasNextPage, isFetchingNextPage, fetchNextPage});
  latest.current = {page, list, hasNextPage, isFetchingNextPage, fetchNextPage};
  const previousIndex = useRef(initialItemIndex);
  useEffect(() => {
    const {page, list} = latest.current;
    const previous = previousIndex.current;
    // The first run ends here, since the index is still the one opened on. Opened on 1, a swipe to
    // 2 is reported as "left", and the way back to 1 as "right".
    if (index === previous || !list.length) return;
    previousIndex.current = index;
    page.onItemChange?.({index, currentItem: list[index], direction: index > previous ? 'left' : 'right'});
  }, [index]);

  // A page that could not be loaded is asked for again by the next swipe, not at once.
  useEffect(() => {
    const {hasNextPage, isFetchingNextPage, fetchNextPage} = latest.current;
    // With 20 items the limit is 20 - 1 - 5 = 14, so index 13 fetches nothing and 14 does. Opened
    // on 45, the effect runs again as count grows: 45 passes the limits 14 and 34 but not 54, so
    // it stops at 60 items.
    if (count && index >= count - 1 - AHEAD && hasNextPage && !isFetchingNextPage) fetchNextPage();
  }, [count, index]);

  let item: ReactNode = null;
  // The item opened on is drawn without its list entry, so it shows before the list has loaded and
  // also when there is no list. Other places stay blank until their entry arrives.
  if (index === initialItemIndex) item = page.renderInitialItem({route});
  else if (list[index]) item = page.renderInitialItem({route, currentItem: list[index], index});
  return (
    <GestureWrapper
      onSwipeLeft={loadNext}
      onSwipeRight={loadPrevious}
      currentIndex={index}
      totalLength={totalLength}
      isSwipeDisabled={isSwipeDisabled}
    >
      {item}
    </GestureWrapper>
  );
}

interface GestureWrapperProps {
  children?: ReactNode;
  onSwipeLeft(): void;
  onSwipeRight(): void;
  currentIndex: number;
  /**
   * Zero until the first items have loaded, which keeps the swipe to the left off until then.
   */
  totalLength: number;
  isSwipeDisabled?: boolean;
}

export function GestureWrapper({
  children,
  onSwipeLeft,
  onSwipeRight,
  currentIndex,
  totalLength,
  isSwipeDisabled = false,
}: GestureWrapperProps) {
  // A direction that leads nowhere gets no handler at all: at index 19 of 20 only the swipe to the
  // right is left. This is where the upper end of the list is kept, since loadNext does not check
  // it.
  return (
    <Flings
      left={!isSwipeDisabled && currentIndex < totalLength - 1 ? onSwipeLeft : undefined}
      right={!isSwipeDisabled && currentIndex > 0 ? onSwipeRight : undefined}
    >
      <View style={styles.fill}>{children}</View>
    </Flings>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
