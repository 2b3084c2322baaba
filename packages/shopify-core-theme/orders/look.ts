import {createStyleSheet} from '#/corvana-screens/styles/sheet';

/** What the cards of the order pages share. Ground and text follow the theme together. */
export const orderLook = createStyleSheet(({colors}) => ({
  card: {backgroundColor: colors.background, padding: 16, gap: 12, borderBottomWidth: 6, borderColor: colors.separator},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  grow: {flex: 1},
  text: {color: colors.text},
  quiet: {color: colors.text, opacity: 0.65},
}));
