/*
 * Turns the shop's tab blocks into a tab navigator with one route for each distinct tab name, plus
 * a hidden route for pages without a tab. The blocks, the start tab and the look come from
 * useTabBlocks. Duplicates are dropped before the screens are built, because a tab's name serves
 * as both React key and route name. Extensions can replace the bar or hide it, and an open
 * keyboard hides it in any case.
 */
import {type ComponentType, type ReactNode, useMemo} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useKeyboardIsShown} from '#/platform/input/use-keyboard';
import {type BottomTabNavigationOptions, createBottomTabNavigator, OutOfReach, useIsFocused} from '#/platform/navigation';
import {Layout} from '../layout/layout';
import {BlockScreen} from '../page/block-screen';
import {BottomTabBar, type BottomTabBarProps} from './tab-bar';
import {useTabBlocks} from './tab-blocks';
import type {TabBlock} from './tab-items';

const Tab = createBottomTabNavigator();

/** Options of ours beside the navigator's own. */
type TabOptions = BottomTabNavigationOptions & {hideTabBar?: boolean; unmountOnBlur?: boolean};

/**
 * Leaving this route discards its content, so the page shown there before does not linger behind
 * the tabs.
 */
const hiddenTab: TabOptions = {hideTabBar: true, unmountOnBlur: true};

/**
 * A tab that was left stays mounted and keeps its state, but out of reach, unless its options ask
 * for it to be unmounted.
 */
function TabContent({unmountOnBlur, children}: {unmountOnBlur?: boolean; children: ReactNode}) {
  const isFocused = useIsFocused();
  return isFocused || !unmountOnBlur ? <OutOfReach when={!isFocused}>{children}</OutOfReach> : null;
}

/**
 * The tab's attributes are spread last into the options, so a block can override the label and
 * header set here. An action, even an empty object, makes fromTab false. The event prefers label
 * to title, the bar title to label.
 */
function drawTab({attributes}: TabBlock) {
  const {tabName, title, label, pageId, openSeperatePage, corvanaAction} = attributes;
  const trackPress = () =>
    analytics.track('corvana_bottom_tab_click', {tabName, tabLabel: label || title, tabPageId: pageId}, {...attributes});
  return (
    <Tab.Screen
      key={tabName}
      name={tabName}
      component={BlockScreen}
      initialParams={{pageId, openSeperatePage, corvanaAction, fromTab: !corvanaAction}}
      options={{headerShown: false, tabBarLabel: title || label, ...(attributes as TabOptions)}}
      listeners={{tabPress: trackPress}}
    />
  );
}

/** Two routes of one name would end the app: of tabs that were copied with theirs, the first one is kept. */
function distinct(tabs: TabBlock[]): TabBlock[] {
  // A Map keeps the order of insertion, so the remaining tabs stay in the shop's order.
  const byName = new Map<string, TabBlock>();
  for (const tab of tabs) {
    const {tabName} = tab.attributes;
    if (byName.has(tabName)) console.error(`There are two tabs of the name "${tabName}"`);
    else byName.set(tabName, tab);
  }
  return [...byName.values()];
}

/** The home screen of a shop with tabs. */
export function TabScreen() {
  const {tabBlocks, loading, homePageName, tabBackgroundColor, customTabStyles, iconSize, fontSize} = useTabBlocks();
  const isTyping = useKeyboardIsShown();
  // The filter is asked at each draw, also while typing, but its answer cannot bring the bar back
  // over the keyboard.
  const hasBar = applyFilters('default-bottom-tab-visibility', true, {tabBlocks}) && !isTyping;
  const Bar = applyFilters<ComponentType<BottomTabBarProps>>('home-custom-bottom-tab', BottomTabBar);
  const tabs = useMemo(() => distinct(tabBlocks ?? []), [tabBlocks]);
  const screens = useMemo(() => tabs.map(drawTab), [tabs]);

  // Without this check, a shop with no tabs would open on the hidden route, the one screen left in
  // the navigator.
  if (loading || !screens.length) return <Layout loading />;
  // The named home page may have no tab. The start route is then left undefined, and the navigator
  // begins with its first tab.
  const isHome = ({attributes}: TabBlock) => attributes.tabName === homePageName;
  const look = {tabBackgroundColor, customTabStyles, iconSize, fontSize};
  return (
    <Tab.Navigator
      initialRouteName={tabs.some(isHome) ? homePageName : undefined}
      screenOptions={{headerShown: false}}
      screenLayout={({options, children}) => (
        <TabContent unmountOnBlur={(options as TabOptions).unmountOnBlur}>{children}</TabContent>
      )}
      tabBar={(props) => (hasBar ? <Bar {...look} {...props} /> : null)}
    >
      {screens}
      <Tab.Screen name="TabItemBlockScreen" component={BlockScreen} options={hiddenTab} />
    </Tab.Navigator>
  );
}
