/*
 * Shows one page per tab with react-native-tab-view. The caller keeps the index: a swipe only
 * reports the new one through `onIndex`.
 */
import {useMemo} from 'react';
import {TabView} from 'react-native-tab-view';
import {isRtl} from '../device';
import type {TabViewProps} from './types';

export default function Pager({tabs, index, onIndex, draw, swipe = true, bar = 'top', barBelow, width}: TabViewProps) {
  const state = useMemo(() => ({index, routes: tabs}), [index, tabs]);
  // A `null` counts as the caller's own bar too, so the pages then stand without one.
  const isOwnBar = bar !== 'top' && bar !== 'bottom';
  return (
    <TabView
      lazy
      navigationState={state}
      onIndexChange={onIndex}
      renderScene={({route}) => draw(route.key)}
      renderTabBar={isOwnBar ? () => bar : undefined}
      tabBarPosition={bar === 'bottom' || barBelow ? 'bottom' : 'top'}
      swipeEnabled={swipe}
      initialLayout={{width}}
      direction={isRtl() ? 'rtl' : 'ltr'}
    />
  );
}
