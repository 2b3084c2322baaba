/*
 * Styles for the parts of a variant card, which stack as title band, prices and free-gift foot.
 * Band and foot round only their outer corners, by 8.5, so a frame around them should have a
 * matching curve. The ribbon is 18 high (a line of 14 and twice 2 of padding) and starts 14 above
 * its parent, so it overlaps the card by 4; a parent that hides its overflow would cut it.
 */
import {StyleSheet} from '#/platform/views';
import {color, font, spacing} from '../design/tokens';

/**
 * Shared by the struck-through price and the price per 100 g, so a change here alters both.
 */
const small = {fontFamily: font.family.lato_regular, fontSize: font.size.nano, color: color.mrpText};

/** The card of a variant: its title in a band, prices below, a ribbon above the best offer. */
export const styles = StyleSheet.create({
  bestOffer: {
    position: 'absolute',
    top: -14,
    zIndex: 1,
    alignSelf: 'center',
    paddingHorizontal: spacing.small,
    paddingVertical: 2,
    borderRadius: 6,
    backgroundColor: color.variant_green,
  },
  bestOfferText: {fontFamily: font.family.lato_bold, fontSize: font.size.pico, lineHeight: 14, color: color.white},
  titleBand: {
    justifyContent: 'center',
    paddingHorizontal: 10,
    paddingVertical: spacing.mini,
    borderTopLeftRadius: 8.5,
    borderTopRightRadius: 8.5,
    backgroundColor: color.light_grey,
  },
  title: {fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.black},
  prices: {flexGrow: 1, gap: 2, paddingHorizontal: 10, paddingVertical: spacing.small},
  price: {fontFamily: font.family.lato_extra_bold, fontSize: font.size.md, color: color.black},
  mrp: {...small, textDecorationLine: 'line-through'},
  pricePer100Gm: small,
  saving: {fontFamily: font.family.lato_bold, fontSize: font.size.nano, color: color.text_green},
  unitsLeft: {fontFamily: font.family.lato_italic, fontSize: font.size.pico, color: color.grey_txt},
  freeGift: {
    paddingHorizontal: spacing.mini,
    paddingVertical: spacing.nano,
    borderBottomLeftRadius: 8.5,
    borderBottomRightRadius: 8.5,
    backgroundColor: color.light_green,
  },
  freeGiftText: {fontFamily: font.family.lato_bold, fontSize: font.size.pico, color: color.text_green, textAlign: 'center'},
});
