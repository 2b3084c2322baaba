/*
 * Holds the text, badge and button pieces from which this theme's blocks are drawn, with the
 * colours and row styles they share. Text passes through `ThemeText`, which turns a family and a
 * size name into font values. `Badge` is built on it, and `Heart` on `RoundButton`. Nothing here
 * keeps state: the caller passes in the saved flag and the press handlers.
 */
import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  type TextStyle,
  Touchable,
  View,
  type ViewStyle,
} from '#/platform/views';

const FAMILIES = {regular: 'Lora-Regular', medium: 'Lora-Medium', bold: 'Lora-Bold'};
const SIZES = {xs: 8, sm: 12, base: 14, md: 16, lg: 18, xl: 24, '2xl': 28, '3xl': 32, '4xl': 36};

export const INK = '#111827';
export const SLATE = '#0F172A';

interface ThemeTextProps extends TextProps {
  fontFamily?: keyof typeof FAMILIES;
  size?: keyof typeof SIZES;
  color?: string;
}

/**
 * The caller's `style` comes last and so wins over the font, size and colour set here. With no
 * props the text is Lora-Regular at 14; `size="lg"` makes it 18.
 */
export const ThemeText = ({fontFamily = 'regular', size = 'base', color, style, ...props}: ThemeTextProps) => (
  <Text {...props} style={[{fontFamily: FAMILIES[fontFamily], fontSize: SIZES[size], color}, style]} />
);

export const Layout = View;

export interface Colored {
  color?: string;
  textColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
}

export const Badge = ({color = '#000', textColor = '#fff', containerStyle, textStyle, children}: Colored) => (
  <Layout style={[styles.badge, {backgroundColor: color}, containerStyle]}>
    <ThemeText size="sm" color={textColor} style={textStyle}>
      {children}
    </ThemeText>
  </Layout>
);

interface RoundButtonProps {
  label: string;
  icon: string;
  size: number;
  solid?: boolean;
  onPress(): unknown;
}

/**
 * The arrow around `onPress` drops the press event, so handlers run without arguments. An 18 icon
 * with padding 9 is 36 wide, and the `hitSlop` of 6 on each side makes 48 to touch.
 */
export const RoundButton = ({label, icon, size, solid, onPress}: RoundButtonProps) => (
  <Touchable accessibilityRole="button" accessibilityLabel={label} hitSlop={6} onPress={() => onPress()} style={styles.round}>
    <Icon name={icon} size={size} color={SLATE} solid={solid} />
  </Touchable>
);

/**
 * The label names what a press will do, while the filled icon shows the present state.
 */
export const Heart = ({isSaved, toggleWishList, size}: {isSaved: boolean; toggleWishList(): unknown; size: number}) => (
  <RoundButton
    label={isSaved ? 'Remove from wishlist' : 'Add to wishlist'}
    icon="heart"
    solid={isSaved}
    size={size}
    onPress={toggleWishList}
  />
);

export const look = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  fill: {flex: 1},
  struck: {textDecorationLine: 'line-through'},
});

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 3,
  },
  round: {padding: 9, borderRadius: 20, backgroundColor: 'rgba(255, 255, 255, 0.8)'},
});
