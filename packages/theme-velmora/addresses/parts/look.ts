/** What the address screens share. */
import {StyleSheet} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';

/**
 * Names the design colours by their role on these screens, so that changing a token here reaches
 * each style that uses the role.
 */
export const ink = {
  text: color.textInputColor,
  quiet: color.addressContainerText,
  faint: color.phoneNumberContainerText,
  line: color.breedBorderColor,
  accent: color.dark_orange,
  link: color.orange_text,
};

/**
 * Weight is chosen by font family, so the styles below set no fontWeight.
 */
const {lato_regular: regular, lato_bold: bold} = font.family;

/**
 * Meant to be combined in style arrays, where the later entry wins. A chosenCard after a card
 * changes only the border colour and the background, so a card keeps its size when it is chosen.
 */
export const look = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  fill: {flex: 1},
  divider: {height: 1, backgroundColor: color.gray150},
  title: {fontFamily: bold, fontSize: 17, color: ink.text},
  strong: {fontFamily: bold, fontSize: 15, color: ink.text},
  text: {fontFamily: regular, fontSize: 14, color: ink.text},
  quiet: {fontFamily: regular, fontSize: 13, lineHeight: 19, color: ink.quiet},
  link: {fontFamily: bold, fontSize: 14, color: ink.link},
  error: {fontFamily: regular, fontSize: 12, color: color.errorText},
  card: {padding: spacing.base, borderWidth: 1, borderColor: ink.line, borderRadius: 12, backgroundColor: color.white},
  chosenCard: {borderColor: ink.accent, backgroundColor: color.light_orange},
  /** Around an icon and a text entry. */
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 50,
    paddingHorizontal: spacing.base,
    borderWidth: 1,
    borderColor: ink.line,
    borderRadius: 10,
    backgroundColor: color.white,
  },
  entry: {flex: 1, minWidth: 0, paddingVertical: 14, fontFamily: regular, fontSize: 15, color: ink.text},
});
