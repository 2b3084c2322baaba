/*
 * Draws a close button that its parent places by top and end, with end changing sides in
 * right-to-left layouts.
 */
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {Icon} from '#/platform/icons';
import {StyleSheet} from '#/platform/views';

/** A white cross on a dark disc, which can be seen over any picture. */
export function CloseButton({size, top, end, onPress}: {size: number; top: number; end: number; onPress(): unknown}) {
  const {t} = useTexts();
  return (
    <AppTouchable accessibilityLabel={t('Close')} hitSlop={10} onPress={onPress} style={[styles.disc, {top, end}]}>
      <Icon name="x" size={size} color="#FFFFFF" />
    </AppTouchable>
  );
}

/**
 * The padding adds 14 to the icon, so a size of 20 makes a disc of 34. The radius of 20 keeps it
 * round up to a size of 26.
 */
const styles = StyleSheet.create({
  disc: {position: 'absolute', padding: 7, borderRadius: 20, backgroundColor: 'rgba(40, 40, 40, 0.6)'},
});
