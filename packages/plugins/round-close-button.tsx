/*
 * Draws a small round close button that leaves the closing itself to onPress; a caller's style is
 * laid over its own, and without a color the cross is black.
 */
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {StyleSheet, Touchable, type ViewStyle} from '#/platform/views';

/** Stands above a sheet's card, at its end. */
export function RoundCloseButton({onPress, color, style}: {onPress(): void; color?: string; style?: ViewStyle}) {
  const {t} = useTexts();
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={t('Close')}
      hitSlop={25}
      onPress={onPress}
      style={[styles.button, style]}
    >
      <Icon name="x" size={14} color={color || 'black'} />
    </Touchable>
  );
}

/**
 * The icon's 14 plus 9 of padding on both sides makes 32, so a radius of 16 gives a circle. Change
 * these three together.
 */
const styles = StyleSheet.create({
  button: {alignSelf: 'flex-end', marginEnd: 12, marginBottom: 10, padding: 9, borderRadius: 16, backgroundColor: '#FFFFFF'},
});
