import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {testProps, View} from '#/platform/views';

const HEIGHT = 150;
const WIDTH = 40;

/** The ribbon at the edge of a coupon's card. It is read from below. */
export function RotatedText({text, disabled, testId}: {text?: string; disabled?: boolean; testId: string}) {
  const {styles} = useStyles(sheet);
  return (
    <View style={[styles.ribbon, disabled && styles.disabled]}>
      <ThemeText fontFamily="bold" size="md" color="#FFFFFF" numberOfLines={1} style={styles.text} {...testProps(testId)}>
        {text}
      </ThemeText>
    </View>
  );
}

const sheet = createStyleSheet(({colors}) => ({
  ribbon: {width: WIDTH, minHeight: HEIGHT, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.accent},
  disabled: {backgroundColor: colors.muted},
  // As long as the ribbon is high, and turned about its middle.
  text: {
    width: HEIGHT,
    maxWidth: HEIGHT,
    paddingHorizontal: 8,
    marginHorizontal: (WIDTH - HEIGHT) / 2,
    textAlign: 'center',
    transform: [{rotate: '-90deg'}],
  },
}));
