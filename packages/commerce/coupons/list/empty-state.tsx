/*
 * Stands in the coupon list whenever it has no entries, which includes a load that is still
 * running or has failed, since useDiscount gives an empty array then too.
 */
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {Icon} from '#/platform/icons';
import {View} from '#/platform/views';

export function EmptyState() {
  const {styles, theme} = useStyles(sheet);
  // Appends a hex alpha of 40 percent, so the theme's text colour must have six digits.
  const faint = `${theme.colors.text}66`;
  return (
    <View style={styles.box}>
      <Icon name="tag" size={50} color={faint} />
      <ThemeText color={faint} style={styles.text}>
        No coupons available at the moment
      </ThemeText>
    </View>
  );
}

const sheet = createStyleSheet(({colors}) => ({
  box: {
    alignItems: 'center',
    gap: 16,
    padding: 32,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.muted,
    borderRadius: 12,
  },
  text: {textAlign: 'center'},
}));
