/*
 * Keeps the looks that several sheet components share, so that the chips, button and size help
 * match wherever they are drawn. A state is a second style laid over the first: a chosen chip
 * changes only its colours, since the border is 2 wide in both states. `button.height` is also
 * read as a number by the sheet button, to limit how far its label may grow, so it can't become a
 * percentage. The help pointer has no size of its own: three borders of 8, two of them
 * transparent, make a triangle 16 wide and 8 high that points down.
 */
import {StyleSheet} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';

/**
 * `as const` keeps 'row' and 'center' as literal types; as plain strings they wouldn't fit the
 * style types once spread. It is spread first, so a later key in the same style would win.
 */
const row = {flexDirection: 'row', alignItems: 'center'} as const;

/** Of the quick-add sheet and the size sheets. */
export const styles = StyleSheet.create({
  frame: {borderTopLeftRadius: 12, borderTopRightRadius: 12, paddingVertical: 10},
  separator: {height: 4, backgroundColor: '#F5F5F5'},

  options: {gap: spacing.base, padding: spacing.base},
  optionRow: {flexDirection: 'row', flexWrap: 'wrap', gap: spacing.small},
  chip: {
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.small,
    borderWidth: 2,
    borderColor: color.grey_border,
    borderRadius: 10,
    backgroundColor: color.white,
  },
  chosenChip: {borderColor: color.variant_green, backgroundColor: color.variant_light_green},
  chipLabel: {
    minWidth: 40,
    fontFamily: font.family.lato_medium,
    fontSize: font.size.base,
    textAlign: 'center',
    color: color.black,
  },
  chosenChipLabel: {fontFamily: font.family.lato_extra_bold},

  button: {
    ...row,
    justifyContent: 'center',
    gap: spacing.small,
    height: 48,
    marginHorizontal: spacing.base,
    marginTop: spacing.small,
    borderRadius: 12,
    backgroundColor: color.main_button,
  },
  unavailableButton: {backgroundColor: '#9CA3AF'},

  titleRow: {...row, gap: spacing.small, paddingHorizontal: spacing.base, paddingTop: spacing.nano, paddingBottom: spacing.base},
  title: {flex: 1, fontFamily: font.family.lato_bold, fontSize: font.size.lg, color: color.black},
  link: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.orange_text},
  dots: {...row, justifyContent: 'center', gap: 1, overflow: 'hidden'},
  dot: {width: 4, height: 1, backgroundColor: color.grey2},
  sizeNote: {
    paddingHorizontal: spacing.base,
    paddingBottom: spacing.base,
    fontFamily: font.family.lato_regular,
    fontSize: font.size.nano,
    color: color.grey_txt,
  },

  help: {alignSelf: 'flex-end', alignItems: 'flex-end', marginHorizontal: spacing.base, marginBottom: spacing.nano},
  helpBox: {
    ...row,
    gap: spacing.small,
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.small,
    borderRadius: 10,
    backgroundColor: color.white,
  },
  helpText: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.black},
  tape: {width: 28, height: 22},
  helpPointer: {
    marginEnd: spacing.lg,
    borderTopWidth: 8,
    borderTopColor: color.white,
    borderLeftWidth: 8,
    borderLeftColor: 'transparent',
    borderRightWidth: 8,
    borderRightColor: 'transparent',
  },
});
