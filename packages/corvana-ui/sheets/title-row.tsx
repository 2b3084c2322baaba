/*
 * Draws a title with a closing cross at the far end, for the sheets and dialogs that pass it their
 * own onClose. It closes nothing by itself.
 */
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {type StyleProp, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {type TextSize, ThemeText} from '../atoms/theme-text';

interface TitleRowProps {
  title?: string;
  onClose(): void;
  color?: string;
  /**
   * Also sets the cross: 28 for 'xl', 22 for any other size.
   */
  size?: TextSize;
  /**
   * The test id of the cross, not of the row.
   */
  closeId?: string;
  style?: StyleProp<ViewStyle>;
}

/** The head of a sheet or dialog: its title and the cross that closes it. */
export function TitleRow({title, onClose, color = '#000000', size = 'xl', closeId, style}: TitleRowProps) {
  const {t} = useTexts();
  return (
    <View style={[styles.row, style]}>
      <ThemeText accessibilityRole="header" size={size} fontFamily="medium" color={color} style={styles.title}>
        {title}
      </ThemeText>
      <AppTouchable testID={closeId} accessibilityLabel={t('Close')} hitSlop={10} onPress={onClose}>
        <Icon name="x" size={size === 'xl' ? 28 : 22} color={color} />
      </AppTouchable>
    </View>
  );
}

/**
 * The title may shrink, so a long one wraps and leaves the cross its place.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8},
  title: {flexShrink: 1},
});
