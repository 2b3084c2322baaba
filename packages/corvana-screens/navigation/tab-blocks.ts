import {useMemo, useRef} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useInAppPage} from '#/corvana-core/pages/use-in-app-page';
import {useUser} from '#/corvana-core/state/user';
import type {Block} from '#/corvana-core/types';
import {replaceEqualDeep} from '#/platform/query';
import type {ViewStyle} from '#/platform/views';
import {useTexts} from '../texts/translations';
import {builtInTabs, type TabBlock, tabItem} from './tab-items';

/** What the block around the tab items says about the whole bar. */
interface TabBarLook {
  tabBackgroundColor?: string;
  iconSize?: number;
  fontSize?: number;
  customTabStyles?: ViewStyle;
}

interface Tabs extends TabBarLook {
  tabBlocks?: TabBlock[];
  /** Route name of the tab on which the app opens. */
  homePageName: string;
}

const atStart: Tabs = {tabBackgroundColor: '#ffffff', homePageName: 'nav-tab-item-1'};

function tabsOfPage(bar: Block, tabBlocks: TabBlock[], homePageName: string): Tabs {
  const {tabBackgroundColor, iconSize, fontSize, customTabStyles} = (bar.attributes ?? {}) as TabBarLook;
  const home = tabBlocks.filter(({attributes}) => attributes.isHomePage).at(-1);
  return {
    tabBackgroundColor,
    iconSize,
    fontSize,
    customTabStyles,
    tabBlocks,
    homePageName: home?.attributes.tabName ?? homePageName,
  };
}

/** The tabs of the home screen: those of the shop's page for them, else the built-in ones. Unset until the page is known. */
export function useTabBlocks(): Tabs & {loading: boolean} {
  const {t} = useTexts();
  const {user, isLoggedin} = useUser();
  // A tab keeps the page that it was first given: under other names they would lead astray.
  const [{loading, inAppPage}] = useInAppPage({pageId: applyFilters('home-tab-page-id', 'tabHome'), renews: false});
  const last = useRef(atStart);
  const update = (): Tabs => {
    const before = last.current;
    const bar = inAppPage?.blocks?.[0];
    const own = bar?.innerBlocks?.filter(Boolean) ?? [];
    if (!own.length && loading) return before;
    const {homePageName} = before;
    const asTabs = (blocks: Block[]) => blocks.map((block, position) => tabItem(block, position, isLoggedin));
    const next =
      bar && own.length
        ? tabsOfPage(bar, asTabs(own), homePageName)
        : {...before, tabBlocks: asTabs(applyFilters<Block[]>('home-tab-blocks', builtInTabs(t)))};
    const tabBlocks = applyFilters('default-bottom-tab-blocks', next.tabBlocks, {homePageName});
    return replaceEqualDeep(before, {...next, tabBlocks});
  };
  // The customer counts as a whole: extensions choose the tabs by what they know of them.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  last.current = useMemo(update, [inAppPage, loading, user, isLoggedin, t]);
  return {...last.current, loading};
}
