/*
 * Holds the measures and colours of the product tile, built from a few shared fragments and the
 * design tokens. Several entries are no complete look but a change to another one:
 * homeCardContainer only turns the corner radius of cardContainer from 5 into 10, and chosenChip
 * only recolours the border of a chip. Such an entry has to come after its base in a style list,
 * or the base wins. Sides are named start and end, so that the tile mirrors in languages written
 * from right to left.
 */
import {StyleSheet} from '#/platform/views';
import {color, font} from '../design/tokens';

/**
 * For the divider, the frame of the rating and the rule before its count.
 */
const LINE = '#E8E7E7';
/**
 * Also colours the line through a struck price, which so matches the text of the regular price.
 */
const MUTED = '#6D6D6D';
/**
 * Borders both a chip that is not chosen and one that is not available; the latter is told apart
 * by its label, which takes this colour and is struck through.
 */
const UNCHOSEN = '#B5B3B4';

/**
 * The side margin is at the start only, so neighbours stand 8 apart and not 16.
 */
const inRow = {marginStart: 8, marginVertical: 8};
/**
 * The last two digits of the colour are its opacity: hexadecimal 18 is 24 of 255, about 9 per
 * cent.
 */
const raised = {boxShadow: '0 1px 4px #00000018'};
/**
 * Without `as const` the weight would widen to a plain string, which the style types do not
 * accept. Score and count both build on this, so they keep the same lettering.
 */
const ratingText = {fontFamily: font.family.lato_bold, fontSize: 11, fontWeight: '700'} as const;

/** The look of the product tile. */
export const styles = StyleSheet.create({
  inGrid: {maxWidth: '100%', padding: 2},
  inCell: {width: '100%', flexGrow: 1, padding: 2},
  onHome: {...inRow, ...raised, borderRadius: 10},
  inScroller: {...inRow, ...raised, borderRadius: 5},
  cardContainer: {
    flexGrow: 1,
    overflow: 'hidden',
    borderWidth: 0.5,
    borderColor: '#EBEAEA',
    borderRadius: 5,
    backgroundColor: color.white,
  },
  homeCardContainer: {borderRadius: 10},
  fill: {flexGrow: 1},
  offerLine: {flexGrow: 0, marginBottom: 0},
  homePicture: {width: '100%', height: 140},
  overPicture: {position: 'absolute', start: 0, end: 0, bottom: 0, flexDirection: 'row', alignItems: 'flex-end'},
  badge: {flex: 1, alignItems: 'flex-end'},
  divider: {height: 1, backgroundColor: LINE},
  details: {flexGrow: 1, gap: 4, paddingHorizontal: 8, paddingTop: 8},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6},
  delivery: {paddingHorizontal: 2, paddingTop: 6},
  homeDelivery: {marginTop: 0, marginHorizontal: 6},
  buttonRow: {flexDirection: 'row', gap: 4, paddingHorizontal: 8, paddingBottom: 8},
  button: {flex: 1, marginTop: 12},

  title: {minHeight: 32, fontFamily: font.family.gotham_medium, fontSize: font.size.mini, fontWeight: '600', lineHeight: 16},
  totalSize: {fontFamily: font.family.gotham_book, fontSize: font.size.pico, lineHeight: 17, color: MUTED},
  sizeCount: {fontStyle: 'italic'},
  salePrice: {fontFamily: font.family.lato_bold, fontSize: font.size.lg, lineHeight: 22, color: '#BE1706'},
  homeSalePrice: {color: '#E10000'},
  regularPrice: {fontSize: font.size.pico, lineHeight: 13, color: MUTED},
  struck: {textDecorationLine: 'line-through', textDecorationColor: MUTED},
  gramPrice: {fontSize: 11, lineHeight: 13},
  salePercentageContainer: {paddingHorizontal: 5, paddingVertical: 3, borderRadius: 4, backgroundColor: '#DFF691'},
  salePercentage: {fontFamily: font.family.lato_bold, fontSize: 10, lineHeight: 12, color: '#027702'},
  offTextContainer: {paddingHorizontal: 5, paddingVertical: 2, borderRadius: 4, backgroundColor: color.green2},
  offerTxt1: {fontFamily: font.family.lato_medium, fontSize: font.size.pico, color: color.bold_green},
  saleTagContainer: {
    ...raised,
    position: 'absolute',
    top: 2,
    start: 4,
    padding: 4,
    borderRadius: 4,
    backgroundColor: color.green1,
  },
  offerTxt: {fontSize: font.size.mini, color: color.black},

  ratingCard: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderWidth: 1,
    borderColor: LINE,
    borderTopEndRadius: 10,
    backgroundColor: color.white,
  },
  rating: ratingText,
  ratingUserCount: {...ratingText, marginStart: 2, paddingStart: 5, borderStartWidth: 1, borderStartColor: LINE},

  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginTop: 2},
  scrollingChips: {flexGrow: 0, marginEnd: -8},
  gramListCardContainer: {paddingHorizontal: 5, paddingVertical: 4, borderWidth: 1.5, borderColor: UNCHOSEN, borderRadius: 3},
  gramListCardLabel: {fontFamily: font.family.gotham_book, fontSize: 11, textAlign: 'center'},
  chosenChip: {borderColor: color.black},
  chosenChipLabel: {fontFamily: font.family.gotham_medium},
  gramListNotAvailableContainer: {borderColor: UNCHOSEN},
  gramListCardNotAvailableLabel: {color: UNCHOSEN, textDecorationLine: 'line-through'},

  unsave: {marginTop: 12, padding: 8, borderRadius: 8, justifyContent: 'center', backgroundColor: color.dark_grey},
});
