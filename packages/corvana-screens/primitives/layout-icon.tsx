import type {ReactNode} from 'react';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action, OnAction} from '#/corvana-core/types';
import {Icon, SvgText} from '#/platform/icons';
import {Image, type ImageSource} from '#/platform/images';
import {StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {useTheme, useUiTheme} from '../styles/theme';
import {useTexts} from '../texts/translations';
import {AppTouchable} from './app-touchable';
import {ThemeText} from './theme-text';

export interface LayoutIconAttributes {
  /** What screen readers call it; the usual name of its drawing unless told. */
  label?: string;
  /** Null in a page whose icon was taken away. */
  iconName?: string | null;
  iconSize?: number;
  iconColor?: string;
  svgIcon?: ReactNode;
  svgXml?: string;
  localImage?: ImageSource;
  /** Shown in a bubble at the icon's corner, unless it is 0. */
  itemCount?: number | string;
  activeColor?: string;
  activeTextColor?: string;
  itemCountCustomStyle?: ViewStyle;
  contTextStyle?: TextStyle;
  iconContainerStyle?: ViewStyle;
  /** On a round white ground, for icons over pictures. */
  overlay?: boolean;
  tabBar?: boolean;
  corvanaAction?: Action;
}

export interface LayoutIconProps {
  attributes: LayoutIconAttributes;
  clientId?: string;
  onPress?(): void;
  onAction?: OnAction;
  /** A larger number in the bubble, which also shows the text "0". */
  largeCount?: boolean;
  countTestId?: string;
}

/** What the drawings of headers and pictures stand for. */
const NAMES: Record<string, string> = {
  'arrow-left': 'Back',
  'chevron-left': 'Back',
  heart: 'Wishlist',
  'log-out': 'Log out',
  menu: 'Menu',
  search: 'Search',
  'share-2': 'Share',
  'shopping-bag': 'Cart',
  'shopping-cart': 'Cart',
  user: 'Account',
  x: 'Close',
};

function useSpokenName({label, iconName, itemCount}: LayoutIconAttributes): string | undefined {
  const {t} = useTexts();
  const drawing = iconName ?? '';
  const name = label || NAMES[drawing] || drawing.replaceAll('-', ' ');
  const count = Number(itemCount);
  if (!name || !count) return t(name) || undefined;
  return `${t(name)}, ${count} ${t(count === 1 ? 'item' : 'items')}`;
}

/** An icon of the header, the tab bar or a picture's corner, with a count where there is one. */
export function LayoutIcon({attributes, clientId, onPress, onAction, largeCount, countTestId}: LayoutIconProps) {
  const {corvanaAction, iconContainerStyle, tabBar, overlay} = attributes;
  const name = useSpokenName(attributes);
  return (
    <AppTouchable
      clientId={clientId}
      accessibilityLabel={name}
      onPress={corvanaAction && onAction ? () => onAction(corvanaAction) : onPress}
      style={[styles.container, iconContainerStyle, tabBar && styles.tabBar, overlay && styles.overlay]}
    >
      <Drawing {...attributes} />
      <CountBubble {...attributes} large={largeCount} testID={countTestId} />
    </AppTouchable>
  );
}

const BLACK = '#1B1B1B';

/** The build's colour for icons is made for a light header; on a dark one they would hardly be seen. */
function useIconColor({iconColor: wanted, overlay}: LayoutIconAttributes): string {
  const iconColor = wanted || BLACK;
  const {theme} = useTheme();
  const {colors} = useUiTheme();
  const isForLight = iconColor === BLACK || iconColor === getOption('toolbar_text_color');
  return theme === 'dark' && isForLight && !overlay ? colors.icon : iconColor;
}

function Drawing(attributes: LayoutIconAttributes) {
  const {svgIcon, svgXml, localImage, iconName, iconSize = 20} = attributes;
  const color = useIconColor(attributes);
  if (svgIcon) return svgIcon;
  if (svgXml) return <SvgText xml={svgXml} />;
  if (localImage) return <Image source={localImage} style={{width: iconSize, height: iconSize}} />;
  return <Icon name={iconName ?? undefined} size={iconSize} color={color} />;
}

/** Two larger digits would be wider than the bubble. */
const MOST_IN_BUBBLE = 1.2;

function CountBubble({
  itemCount,
  activeColor,
  activeTextColor,
  itemCountCustomStyle,
  contTextStyle,
  large,
  testID,
}: LayoutIconAttributes & {large?: boolean; testID?: string}) {
  if (!itemCount || (!large && Number(itemCount) === 0)) return null;
  return (
    <View style={[styles.bubble, {backgroundColor: activeColor || '#212121'}, itemCountCustomStyle]}>
      <ThemeText
        testID={testID}
        size={large ? '10' : 'xs'}
        color={activeTextColor || '#ffffff'}
        maxFontSizeMultiplier={MOST_IN_BUBBLE}
        style={contTextStyle}
      >
        {itemCount}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  container: {position: 'relative', padding: 8, marginStart: 6},
  tabBar: {marginStart: 0, padding: 0},
  overlay: {padding: 12, backgroundColor: '#FFFFFF', borderRadius: 32, overflow: 'hidden'},
  bubble: {
    position: 'absolute',
    top: 0,
    end: 0,
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
