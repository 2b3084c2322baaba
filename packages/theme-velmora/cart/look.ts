/** What the cards of the cart's page share. */
import {StyleSheet} from '#/platform/views';
import {color, font, spacing} from '../design/tokens';

/**
 * Some are fixed values and some come from the design tokens, so a change of tokens moves only the
 * latter.
 */
export const ink = {
  text: '#1A1A1D',
  quiet: '#5A6066',
  line: '#E8E9EB',
  orange: color.dark_orange,
  link: color.orange_text,
  green: '#0F7A05',
  red: '#E42929',
};

export const RADIUS = 12;

/**
 * Made to be layered in a style list, where the later entry wins. `bold`, `green`, `white` and
 * `struck` set only a property or two and belong after `text` or `small`, which set font, size and
 * colour.
 */
export const look = StyleSheet.create({
  card: {marginTop: spacing.base, borderWidth: 1, borderColor: ink.line, borderRadius: RADIUS, backgroundColor: color.white},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  fill: {flex: 1},
  divider: {height: 1, backgroundColor: ink.line},
  title: {fontFamily: font.family.lato_bold, fontSize: 16, color: ink.text},
  text: {fontFamily: font.family.lato_regular, fontSize: 14, color: ink.text},
  small: {fontFamily: font.family.lato_regular, fontSize: 12, color: ink.quiet},
  bold: {fontFamily: font.family.lato_bold},
  link: {fontFamily: font.family.lato_bold, fontSize: 14, color: ink.link},
  struck: {textDecorationLine: 'line-through', color: color.mrpText},
  green: {color: ink.green},
  white: {color: color.white},
  centred: {textAlign: 'center'},
  button: {minHeight: 44, borderRadius: 8},
});
