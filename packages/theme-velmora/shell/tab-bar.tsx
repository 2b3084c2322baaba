/*
 * Draws the bottom tab bar from the navigator's state. `BottomTabBar` gives each route that is not
 * hidden a `BottomBarIcon` with the shared sizes, and the icon takes its press handlers from
 * `useTabPresses`. Where a tab's options ask for a count, `CartCount` reads the cart from the app
 * storage itself, so a changed cart need not redraw the bar.
 */
import {memo} from 'react';
import {cartLinesOf} from '#/commerce/cart/legacy-cart';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {
  type BottomBarIconProps,
  type BottomTabBarProps,
  TabIcon,
  type TabOptions,
  useRoomBelowTabs,
  useTabPresses,
} from '#/corvana-screens/navigation/tab-bar';
import {engagement} from '#/platform/engagement';
import {type StyleProp, StyleSheet, Text, type TextStyle, Touchable, View} from '#/platform/views';
import {color, font} from '../design/tokens';

export function BottomTabBar({
  state,
  descriptors,
  navigation,
  tabBackgroundColor = '#ffffff',
  iconSize = 18,
  fontSize = 11,
  customTabStyles,
}: BottomTabBarProps) {
  // Goes to each tab as padding, not to the bar, so that the area that takes presses reaches down
  // to the bottom edge.
  const paddingBottom = useRoomBelowTabs();
  return (
    <View style={[customTabStyles, styles.bar, {backgroundColor: tabBackgroundColor}]}>
      {state.routes.map((route, position) => {
        const options = descriptors[route.key]?.options as TabOptions;
        const tab = {route, options, navigation, iconSize, fontSize, paddingBottom};
        // `position` counts hidden routes too, as `state.index` does. With Home, a hidden route
        // and Cart, the index 2 means Cart; filtering before the mapping would make it 1 and lose
        // the focus.
        return options.hideTabBar ? null : <BottomBarIcon key={route.key} {...tab} focused={state.index === position} />;
      })}
    </View>
  );
}

/** The sign-up screens name this as the place from which the shopper came. */
const noteStartOfOnboarding = () => appStorageApi().setState({onboardingStartPage: 'My Account'});

/**
 * `memo` compares the props one by one, which works because the bar spreads `tab` instead of
 * passing the object it builds anew on each render.
 */
const BottomBarIcon = memo(function BottomBarIcon(props: BottomBarIconProps & {paddingBottom: number}) {
  const {route, options, focused, fontSize, paddingBottom} = props;
  const {defaultColor = '#4f4f4f', activeColor = '#3380FF', toolBarCustomStyles} = options;
  // An empty label falls through to the title and then to the route's name. The result also names
  // the test id and the tracker, so a new label changes both.
  const label = options.tabBarLabel || options.title || route.name;
  const tint = focused ? activeColor : defaultColor;
  const presses = useTabPresses(props, noteStartOfOnboarding);
  const tracker = engagement.useTracker('home', `tab-${label}`);
  // `collapsable={false}` keeps React Native from flattening this view away, which would leave the
  // tracker's ref without a native view.
  return (
    <View ref={tracker} collapsable={false} style={styles.share}>
      <Touchable
        accessibilityRole="button"
        accessibilityState={{selected: focused}}
        accessibilityLabel={options.tabBarAccessibilityLabel}
        testID={`tab-${label}`}
        activeOpacity={0.7}
        style={[styles.tab, {paddingBottom}]}
        {...presses}
      >
        <View style={[styles.column, options.customStyle]}>
          {options.count ? <CartCount countStyle={toolBarCustomStyles?.countStyle as TextStyle} /> : null}
          <TabIcon {...props} color={tint} />
          <Text
            numberOfLines={1}
            allowFontScaling={false}
            style={[styles.label, {color: tint, fontSize}, toolBarCustomStyles?.textStyle]}
          >
            {label}
          </Text>
        </View>
      </Touchable>
    </View>
  );
});

function CartCount({countStyle}: {countStyle?: StyleProp<TextStyle>}) {
  // Quantities of 2 and 1 give 3. A missing checkout counts as an empty cart, and the final `|| 0`
  // turns the NaN of a line without a quantity into 0. As the selector returns a number, a cart
  // change that leaves the sum alone redraws nothing.
  const count = useAppStorage(
    ({checkout}) => cartLinesOf((checkout ?? {}) as LegacyCart).reduce((sum, {quantity}) => sum + quantity, 0) || 0,
  );
  return (
    <Text allowFontScaling={false} style={[styles.count, countStyle]}>
      {count}
    </Text>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    width: '100%',
    shadowColor: color.black,
    shadowOffset: {width: 0, height: -2},
    shadowOpacity: 0.08,
    shadowRadius: 6,
    elevation: 8,
  },
  share: {flex: 1},
  tab: {paddingTop: 12},
  column: {alignItems: 'center', justifyContent: 'center'},
  label: {marginTop: 2, textAlign: 'center', fontFamily: font.family.gotham_medium},
  count: {
    position: 'absolute',
    zIndex: 1,
    top: -6,
    start: '50%',
    marginStart: 4,
    minWidth: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: color.dark_orange,
    color: color.white,
    fontFamily: font.family.gotham_bold,
    fontSize: 10,
    lineHeight: 16,
    textAlign: 'center',
  },
});
