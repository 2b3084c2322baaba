/*
 * The looks shared by the bar and by the sheets that draw its pieces. A row is split evenly: the
 * prices on one side and the button or the counter on the other each take one flexible share.
 */
import {StyleSheet} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';

/**
 * The counter's height is also read by the Counter component, to limit how far its number may grow
 * with the system's font size. The steps repeat that height of 48 and should change along with it,
 * so that the whole height takes taps.
 */
export const styles = StyleSheet.create({
  frame: {zIndex: 100, backgroundColor: color.white, boxShadow: '0 -2px 8px #00000014'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.base,
    minHeight: 72,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.small,
    backgroundColor: color.white,
  },
  fill: {flex: 1},
  prices: {flex: 1},
  variantTitle: {fontFamily: font.family.lato_medium, fontSize: font.size.mini, color: color.drawerTextBody},
  price: {fontFamily: font.family.lato_extra_bold, fontSize: font.size.semiLg, color: color.textInputColor},
  earlierPrice: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: spacing.mini},
  mrp: {fontFamily: font.family.lato_regular, fontSize: font.size.mini, color: color.mrpText},
  struck: {textDecorationLine: 'line-through'},
  discount: {fontFamily: font.family.lato_bold, fontSize: font.size.mini, color: color.bold_green},
  /** The button or the counter. */
  control: {flex: 1, flexDirection: 'row'},
  /** Its words must find room beside the price. */
  button: {flex: 1, paddingHorizontal: spacing.nano},
  greyButton: {backgroundColor: '#9CA3AF'},
  counter: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48,
    borderRadius: 10,
    backgroundColor: color.main_button,
  },
  step: {alignItems: 'center', justifyContent: 'center', width: 52, height: 48},
  doctor: {width: 44, height: 48, borderRadius: 8, overflow: 'hidden', backgroundColor: color.light_blue},
});
