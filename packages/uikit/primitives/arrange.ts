import {StyleSheet} from '#/platform/views';
import {spacing} from '../../corvana-ui/theme/tokens';

/** The arrangements that nearly every template needs. */
export const arrange = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  spread: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.small},
  wrapping: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.small},
  lines: {gap: spacing.nano},
  padded: {padding: spacing.base},
  fill: {flex: 1},
  shrink: {flexShrink: 1},
  centred: {textAlign: 'center'},
  struck: {textDecorationLine: 'line-through'},
});
