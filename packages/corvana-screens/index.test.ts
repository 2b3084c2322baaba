/*
 * Guards the package's public names: the list is split at white space and each name is looked up
 * among the exports, so removing or renaming one fails the test.
 */
import {expect, test} from 'vitest';
import * as screens from './index';

/** What remote bundles and outside plugins count on. */
const names = `
  CorvanaApp BlockScreen BlocksView CorvanaRemoteImage CorvanaImage CorvanaVideoBlock CorvanaVideo SwiperFlatList
  handleAction useAction actionOnPressHelper calculateScrollPercentage getSessionId getCorvanaInstallId
  useAsyncStorage store simpleLocalStore analytics messaging auth
  useTheme createStyleSheet useStyles useOrientation queryClient
  useTabBlocks useBottomBar useTopBar useHeaderIcon useSwipeNavigationActions useSwipeNavigationStore
  SWIPE_NAVIGATION_PAGE_TYPE useAppScreen usePageTitle useCollectionList
  useScrollValueY useViewableItems useScrollToBlock webViewCanHandleCurrentUrl webViewHandleOnMessage
  Layout ActivityIndicator CoreStyleTokens color spacing font fonts dimensions ThemeText AppTouchable LayoutIcon
`;

test('every public name is there', () => {
  const given = new Map<string, unknown>(Object.entries(screens));
  // An export that exists but is undefined counts as missing too. Comparing the list with an empty
  // one makes a failure print the absent names.
  const missing = names
    .trim()
    .split(/\s+/)
    .filter((name) => !given.get(name));
  expect(missing).toEqual([]);
});
