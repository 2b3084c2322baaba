/*
 * Draws a tinted band with the savings sentence: whole from text, or from right to left as three
 * pieces with totalSaved in the middle, spaced by the row's gap. Text and background share one
 * colour.
 */
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {isRtl} from '#/platform/device';
import {View} from '#/platform/views';
import {ThemeText} from '../../../corvana-ui/atoms/theme-text';

/** What the shopper saves on the order. From right to left its three parts are translated and laid out one by one. */
export function HeaderNotice({
  attributes,
  testId,
}: {
  attributes: {color?: string; text?: string; totalSaved?: string};
  testId?: string;
}) {
  const {styles, theme} = useStyles(sheet);
  // Needs the form #RRGGBB, because the background appends 26 to it for about 15% opacity.
  const color = attributes.color || theme.colors.accent;
  // The pieces keep their places, so the index serves as key.
  const parts = isRtl() ? ['You saved', attributes.totalSaved, 'on this order.'] : [attributes.text];
  return (
    <View style={styles.band}>
      <View style={[styles.notice, {backgroundColor: `${color}26`}]}>
        {parts.map((part, place) => (
          <ThemeText key={place} testID={testId} fontFamily="medium" color={color} style={styles.text}>
            {part}
          </ThemeText>
        ))}
      </View>
    </View>
  );
}

const sheet = createStyleSheet(({colors, borderRadii}) => ({
  band: {padding: 12, backgroundColor: colors.background},
  notice: {flexDirection: 'row', justifyContent: 'center', gap: 6, padding: 10, borderRadius: borderRadii.lg},
  text: {flexShrink: 1, textAlign: 'center'},
}));
