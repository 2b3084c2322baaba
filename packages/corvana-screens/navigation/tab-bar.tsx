/*
 * Draws the bar under the home screen's tabs, with an icon or picture, a label and an optional
 * count for each. The bar takes routes and options from the tab navigator and hands one route to
 * each item. An item gets its press handlers from a hook that other bars can use as well, and that
 * hook decides between running an action, opening a page on the stack and changing the tab.
 * Colours come from the tab's options first and from the current block colours otherwise, while
 * the counts follow app storage.
 */
import {memo} from 'react';
import {getOption} from '#/corvana-core/settings/build-config';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {Action} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import type {BottomTabBarProps as NavigatorBarProps} from '#/platform/navigation';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {StyleSheet, Text, type TextStyle, Touchable, View, type ViewStyle} from '#/platform/views';
import {push} from '../actions/navigation';
import {useAction} from '../actions/use-action';
import {ThemeText} from '../primitives/theme-text';
import {HasOwnGround, lightColors, useBlockColors} from '../styles/block-colors';
import {font} from '../styles/tokens';
import {useTexts} from '../texts/translations';
import type {TabItemAttributes} from './tab-items';

export interface BottomTabBarProps extends NavigatorBarProps {
  tabBackgroundColor?: string;
  iconSize?: number;
  fontSize?: number;
  /**
   * Applied before the bar's own styles, so where both set the same key, such as the background
   * colour, the bar's value wins.
   */
  customTabStyles?: ViewStyle;
}

const PADDING = 14;
const WHITE = '#ffffff';
const GREY = '#4f4f4f';

/**
 * The bar's bottom padding, which anything else that has to line up with it can ask for too.
 */
export function useRoomBelowTabs(): number {
  const {bottom} = useSafeAreaInsets();
  // An inset already gives some distance, so the usual padding is taken off it: 34 leaves 20, 10
  // leaves 0, and no inset at all gives the full 14.
  return bottom > 0 ? Math.max(bottom - PADDING, 0) : PADDING;
}

/** The bar of the home screen's tabs, unless the theme brings its own. */
export function BottomTabBar({
  state,
  descriptors,
  navigation,
  tabBackgroundColor = WHITE,
  iconSize = 18,
  fontSize = 11,
  customTabStyles,
}: BottomTabBarProps) {
  const paddingBottom = useRoomBelowTabs();
  const {ground} = useBlockColors();
  // Compares the exact string, so the default white means that no colour was chosen and the block
  // colours' ground is used. Any other spelling of white counts as a choice. The result is passed
  // down through HasOwnGround to the items.
  const hasOwnGround = tabBackgroundColor !== WHITE;
  const backgroundColor = hasOwnGround ? tabBackgroundColor : ground;
  return (
    <HasOwnGround value={hasOwnGround}>
      <View style={[customTabStyles, styles.bar, {backgroundColor, paddingBottom}]}>
        {state.routes.map((route, position) => (
          <BottomBarIcon
            key={route.key}
            route={route}
            options={descriptors[route.key]?.options as TabOptions}
            focused={state.index === position}
            navigation={navigation}
            iconSize={iconSize}
            fontSize={fontSize}
          />
        ))}
      </View>
    </HasOwnGround>
  );
}

export type TabOptions = TabItemAttributes & {hideTabBar?: boolean; tabBarLabel?: string};

export interface BottomBarIconProps {
  route: NavigatorBarProps['state']['routes'][number];
  options: TabOptions;
  focused: boolean;
  navigation: NavigatorBarProps['navigation'];
  iconSize: number;
  fontSize: number;
}

/** Editors leave an empty record where nothing was chosen. */
const isFilled = (choice: object | undefined) => Object.keys(choice ?? {}).length > 0;

/**
 * Weights not listed here, "bold" among them, fall back to the bold face where the label is drawn.
 */
const faces: Record<string, 'bold' | 'semiBold' | 'regular'> = {medium: 'semiBold', regular: 'regular'};

/** What a tap on a tab does, in any bar. */
export function useTabPresses({route, focused, navigation}: BottomBarIconProps, beforeChangeOfTab?: () => void) {
  const onAction = useAction();
  return {
    onPress() {
      // Sent before the check for focus, so listeners also hear a tap on the tab that is already
      // open. A listener that prevents the default stops everything below.
      const event = navigation.emit({type: 'tabPress', target: route.key, canPreventDefault: true});
      if (focused || event.defaultPrevented) return;
      const {corvanaAction, openSeperatePage, pageId} = (route.params ?? {}) as TabItemAttributes;
      // The order matters: a filled action wins over a separate page, and both win over changing
      // the tab. An empty record counts as no action, so such a tab still opens. In the first two
      // cases beforeChangeOfTab is not called, as the navigator is not asked to change tabs.
      if (isFilled(corvanaAction)) onAction(corvanaAction as Action);
      else if (openSeperatePage) push('BlockScreen', {pageId});
      else {
        beforeChangeOfTab?.();
        navigation.navigate(route.name);
      }
    },
    onLongPress: () => navigation.emit({type: 'tabLongPress', target: route.key}),
  };
}

export function TabIcon({options, focused, iconSize, color}: BottomBarIconProps & {color: string}) {
  // A tab's own size needs both the switch and a size other than zero; otherwise the bar's size
  // holds.
  const size = (options.enableIndividualIconSize && options.individualIconSize) || iconSize;
  // Any key in activeImage or a defaultbase64Icon is enough for a picture, which then replaces the
  // named icon in both states, focused or not.
  if (isFilled(options.activeImage) || options.defaultbase64Icon) return <MenuImage {...options} focused={focused} size={size} />;
  return <Icon name={options.iconName} size={size} color={color} />;
}

export const BottomBarIcon = memo(function BottomBarIcon(props: BottomBarIconProps) {
  const {route, options, focused, fontSize} = props;
  const {t} = useTexts();
  const presses = useTabPresses(props);
  // Where this is the light scheme's text colour, an unfocused tab is drawn in GREY; any other
  // text colour is taken as it is. A defaultColor among the tab's options goes before both.
  const {text} = useBlockColors();
  // Stands below the hooks, which have to run in the same order on each draw even if the tab is
  // hidden.
  if (options.hideTabBar) return null;

  const {
    defaultColor = text === lightColors.text ? GREY : text,
    activeColor = '#3380FF',
    fontWeight = 'bold',
    toolBarCustomStyles,
    count,
  } = options;
  const color = focused ? activeColor : defaultColor;
  // An empty label or title is passed over like a missing one, down to the route's name.
  const label = options.tabBarLabel || options.title || route.name;

  // The coloured circle is positioned absolutely and drawn ahead of the icon, so it lies behind it
  // and takes no room. Any count option brings up the badge, but only "wishlist" makes it count
  // saved items.
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityState={{selected: focused}}
      accessibilityLabel={options.tabBarAccessibilityLabel}
      testID={options.tabBarTestID}
      activeOpacity={0.9}
      {...presses}
      style={styles.tab}
    >
      <View style={[styles.column, options.customStyle]}>
        {options.specialItemBg ? <View style={[styles.circle, {backgroundColor: options.specialItemBg}]} /> : null}
        {count ? (
          <CartCount
            wishlistCount={count === 'wishlist'}
            countStyle={toolBarCustomStyles?.countStyle}
            countTextStyle={toolBarCustomStyles?.countTextStyle}
          />
        ) : null}
        <TabIcon {...props} color={color} />
        {label ? (
          <Text
            numberOfLines={1}
            allowFontScaling={false}
            style={[
              styles.label,
              {color, fontSize, fontFamily: font.family[faces[fontWeight] ?? 'bold']},
              toolBarCustomStyles?.textStyle,
            ]}
          >
            {t(label)}
          </Text>
        ) : null}
      </View>
    </Touchable>
  );
});

type MenuImageProps = Pick<TabItemAttributes, 'activeImage' | 'defaultImage' | 'activebase64Icon' | 'defaultbase64Icon'> & {
  focused: boolean;
  size?: number;
};

export function MenuImage({focused, size = 19, activeImage, defaultImage, activebase64Icon, defaultbase64Icon}: MenuImageProps) {
  // Focus picks the pair first, then a URL goes before the embedded picture. A focused tab without
  // an active picture does not borrow the default one.
  const source = focused ? activeImage?.url || activebase64Icon : defaultImage?.url || defaultbase64Icon;
  return <Image source={source ?? ''} fit="contain" style={{width: size, height: size}} />;
}

type CartLines = {lines?: {nodes?: {quantity?: number}[]}} | null;

interface CartCountProps {
  countStyle?: ViewStyle;
  countTextStyle?: TextStyle;
  /** Counts the saved items in place of those in the cart. */
  wishlistCount?: boolean;
}

export function CartCount({countStyle, countTextStyle, wishlistCount}: CartCountProps) {
  // Adds up quantities, not lines: lines of 2, of no quantity and of 3 give 5. A missing cart or
  // an unreadable number counts as 0, and the badge then shows that 0.
  const count = useAppStorage(({saved_items_count, shopifyCart}) => {
    if (wishlistCount) return Number(saved_items_count) || 0;
    const lines = (shopifyCart as CartLines)?.lines?.nodes ?? [];
    return lines.reduce((sum, {quantity}) => sum + (Number(quantity) || 0), 0);
  });
  // The caller's styles come last in both lists, so a tab can override the badge's colours, size
  // and place.
  return (
    <View style={[styles.badge, {backgroundColor: getOption('primary_button_color')}, countStyle]}>
      <ThemeText size="10" color={getOption('primary_button_text_color')} style={[styles.count, countTextStyle]}>
        {count}
      </ThemeText>
    </View>
  );
}

/**
 * The badge is placed with "end" instead of "right", so it changes sides in right-to-left layouts.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    paddingHorizontal: 6,
    paddingTop: PADDING,
    shadowColor: '#000',
    shadowOffset: {width: 0, height: 6},
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
    elevation: 5,
  },
  tab: {flex: 1},
  column: {alignItems: 'center', justifyContent: 'center'},
  circle: {position: 'absolute', width: 60, height: 60, borderRadius: 60},
  label: {marginTop: 2, textAlign: 'center'},
  badge: {
    position: 'absolute',
    zIndex: 1,
    top: -6,
    end: 20,
    width: 16,
    height: 16,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: {lineHeight: 13},
});
