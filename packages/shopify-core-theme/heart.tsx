/*
 * Draws the wishlist button, whose glyph, label and colour follow isSaved. It holds no state of
 * its own: a tap calls toggleWishList, and the heart changes once the caller passes a new isSaved.
 */
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {Icon} from '#/platform/icons';
import type {StyleProp, TextStyle, ViewStyle} from '#/platform/views';

interface HeartProps {
  isSaved: boolean;
  toggleWishList(): unknown;
  size: number;
  color: string;
  savedColor: string;
  /**
   * Goes to the touchable around the icon; with `disc` here, the hitSlop of 10 makes the 36 wide
   * circle take taps across 56.
   */
  style?: StyleProp<ViewStyle>;
  /** Its colour and font size win. */
  iconStyle?: TextStyle;
  testID?: string;
}

/**
 * An iconStyle colour replaces both color and savedColor, so a saved heart then differs by its
 * glyph alone.
 */
export function Heart({isSaved, toggleWishList, size, color, savedColor, style, iconStyle, testID}: HeartProps) {
  const {t} = useTexts();
  return (
    <AppTouchable
      testID={testID}
      accessibilityLabel={t(isSaved ? 'Remove from wishlist' : 'Add to wishlist')}
      hitSlop={10}
      onPress={() => toggleWishList()}
      style={style}
    >
      <Icon
        name={isSaved ? 'heart' : 'hearto'}
        solid={isSaved}
        size={iconStyle?.fontSize ?? size}
        color={(iconStyle?.color as string | undefined) ?? (isSaved ? savedColor : color)}
      />
    </AppTouchable>
  );
}

/** The white disc on which a control lies over a picture. */
export const disc: ViewStyle = {
  width: 36,
  height: 36,
  borderRadius: 18,
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: '#FFFFFF',
  boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)',
};
