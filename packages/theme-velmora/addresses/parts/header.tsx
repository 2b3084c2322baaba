/*
 * Draws the top row of an address screen, a back button beside a title cut to one line. It does
 * not navigate by itself: going back is left to onBackPress, and a changed title is announced to
 * screen readers.
 */
import {pointing} from '#/corvana-ui/atoms/chevron';
import {StyleSheet, Text, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {IconButton} from './buttons';
import {look} from './look';

export function ComponentHeader({title, onBackPress}: {title?: string; onBackPress?(): void}) {
  return (
    <View style={[look.row, styles.header]}>
      <IconButton title="Back" icon={pointing('back', 'arrow')} size={22} onPress={onBackPress} />
      <Text accessibilityRole="header" aria-live="polite" numberOfLines={1} style={[look.title, look.fill]}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {height: 48, gap: spacing.nano, paddingHorizontal: spacing.nano, backgroundColor: color.white},
});
