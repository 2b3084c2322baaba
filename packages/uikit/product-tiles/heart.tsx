/*
 * Draws a pressable heart that holds no state of its own: the caller passes the saved flag and
 * changes it in `onPress`, and the label, filling and colour follow that flag.
 */
import {t} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import type {StyleProp, TextStyle, ViewStyle} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';

interface HeartProps {
  isSaved: boolean;
  onPress(): unknown;
  size: number;
  colors: {saved: string; unsaved: string};
  style?: StyleProp<ViewStyle>;
  /** A shop's own look for the drawing. */
  iconStyle?: ViewStyle & TextStyle;
}

export function Heart({isSaved, onPress, size, colors, style, iconStyle}: HeartProps) {
  // A shop's own colour wins in both states, so a saved heart then looks different from an unsaved
  // one only by being filled.
  const color = (iconStyle?.color as string | undefined) ?? (isSaved ? colors.saved : colors.unsaved);
  return (
    <AppTouchable
      accessibilityLabel={t(isSaved ? 'Remove from wishlist' : 'Add to wishlist')}
      hitSlop={8}
      onPress={() => onPress()}
      style={[style, iconStyle]}
    >
      <Icon name="heart" solid={isSaved} size={iconStyle?.fontSize ?? size} color={color} />
    </AppTouchable>
  );
}
