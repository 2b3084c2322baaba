/*
 * Draws one point of a list: an optional icon and its text on the surface's ground. The look may
 * change the text's colour, but its style is merged with the row's own, so a long text still
 * shrinks to fit beside the icon instead of running out of the row.
 */
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {type TextLook, ThemeText} from '../atoms/theme-text';

/** One point of a list. */
export function TextList({
  attributes: {text, iconName, iconColor},
  look,
}: {
  look?: TextLook;
  attributes: {text?: string; iconName?: string; iconColor?: string};
}) {
  const {ground, ink} = useSurface();
  return (
    <View style={[styles.row, {backgroundColor: ground}]}>
      {iconName ? <Icon name={iconName} size={16} color={iconColor || ink('#4F4F4F')} /> : null}
      <ThemeText color={ink()} {...look} style={[styles.text, look?.style]}>
        {text}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 2, paddingHorizontal: 12},
  text: {flexShrink: 1},
});
