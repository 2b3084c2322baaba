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
  customTabStyles?: ViewStyle;
}

const PADDING = 14;
const WHITE = '#ffffff';
const GREY = '#4f4f4f';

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
  const {bottom} = useSafeAreaInsets();
  const paddingBottom = bottom > 0 ? Math.max(bottom - PADDING, 0) : PADDING;
  const {ground} = useBlockColors();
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

type TabOptions = TabItemAttributes & {hideTabBar?: boolean; tabBarLabel?: string};

interface BottomBarIconProps {
  route: NavigatorBarProps['state']['routes'][number];
  options: TabOptions;
  focused: boolean;
  navigation: NavigatorBarProps['navigation'];
  iconSize: number;
  fontSize: number;
}

/** Editors leave an empty record where nothing was chosen. */
const isFilled = (choice: object | undefined) => Object.keys(choice ?? {}).length > 0;

const faces: Record<string, 'bold' | 'semiBold' | 'regular'> = {medium: 'semiBold', regular: 'regular'};

export const BottomBarIcon = memo(function BottomBarIcon({
  route,
  options,
  focused,
  navigation,
  iconSize,
  fontSize,
}: BottomBarIconProps) {
  const {t} = useTexts();
  const onAction = useAction();
  const {text} = useBlockColors();
  if (options.hideTabBar) return null;

  const {
    defaultColor = text === lightColors.text ? GREY : text,
    activeColor = '#3380FF',
    fontWeight = 'bold',
    toolBarCustomStyles,
    count,
  } = options;
  const color = focused ? activeColor : defaultColor;
  const label = options.tabBarLabel || options.title || route.name;
  const size = (options.enableIndividualIconSize && options.individualIconSize) || iconSize;

  const press = () => {
    const event = navigation.emit({type: 'tabPress', target: route.key, canPreventDefault: true});
    if (focused || event.defaultPrevented) return;
    const {corvanaAction, openSeperatePage, pageId} = (route.params ?? {}) as TabItemAttributes;
    if (isFilled(corvanaAction)) onAction(corvanaAction as Action);
    else if (openSeperatePage) push('BlockScreen', {pageId});
    else navigation.navigate(route.name);
  };

  return (
    <Touchable
      accessibilityRole="button"
      accessibilityState={{selected: focused}}
      accessibilityLabel={options.tabBarAccessibilityLabel}
      testID={options.tabBarTestID}
      activeOpacity={0.9}
      onPress={press}
      onLongPress={() => navigation.emit({type: 'tabLongPress', target: route.key})}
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
        {isFilled(options.activeImage) || options.defaultbase64Icon ? (
          <MenuImage {...options} focused={focused} size={size} />
        ) : (
          <Icon name={options.iconName} size={size} color={color} />
        )}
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
  const count = useAppStorage(({saved_items_count, shopifyCart}) => {
    if (wishlistCount) return Number(saved_items_count) || 0;
    const lines = (shopifyCart as CartLines)?.lines?.nodes ?? [];
    return lines.reduce((sum, {quantity}) => sum + (Number(quantity) || 0), 0);
  });
  return (
    <View style={[styles.badge, {backgroundColor: getOption('primary_button_color')}, countStyle]}>
      <ThemeText size="10" color={getOption('primary_button_text_color')} style={[styles.count, countTextStyle]}>
        {count}
      </ThemeText>
    </View>
  );
}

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
