import {StyleSheet} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';

/** Of the card that holds these rows. */
export const INSET = spacing.md;
export const GAP = spacing.base;

export const styles = StyleSheet.create({
  section: {gap: spacing.small},
  heading: {fontFamily: font.family.lato_regular, fontSize: font.size.base, color: color.drawerTextBody},
  chosen: {fontFamily: font.family.lato_bold, color: color.textInputColor},
  /** Reaches the screen's edges, and starts in line with the text above. */
  row: {marginHorizontal: -INSET},
  rowContent: {gap: GAP, paddingHorizontal: INSET},
  link: {fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.orange_text},
  inLine: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 2},
});
