/*
 * Draws one offer as a picture that opens through `onOpen`, with a badge and a price bar laid over
 * it. Stock and prices are worked out from `variant` at each render, picture and colours from
 * `offer`, so the card keeps no state of its own. The overlays are absolutely placed siblings of
 * the touchable, not its children: they let taps through to the picture, except where the cart
 * control stands.
 */
import {wholePercentageOff} from '#/commerce/money/amounts';
import {addressOf} from '#/corvana-screens/core-blocks/attributes';
import {SvgPath} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {EddWidget} from '../../delivery/edd-widget';
import {CurrencyFormatter} from '../../design/currency';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {color, font, spacing} from '../../design/tokens';
import type {OfferCart} from './offer-cart';
import {OfferControl} from './offer-control';
import type {OfferAttributes, OfferedVariant} from './offers';
import soldOut from './sold-out.svg';

/**
 * The card puts this before itself as its start margin, so the first card of a row has it too.
 */
export const CARD_GAP = 10;

/** 34 wide and 38 high, in the middle of its square. */
const TAG_SHAPE = 'M6 0h26a4 4 0 0 1 4 4v34l-8.5-4-8.5 4-8.5-4L2 38V4a4 4 0 0 1 4-4z';

/**
 * `variant` may be null, which counts as not for sale: the card is dimmed and the sold-out picture
 * takes the place of the control, but the offer can still be opened. Cards that are given the same
 * `cart` share its one add at a time.
 */
interface Props {
  offer: OfferAttributes;
  variant: OfferedVariant | null;
  cart: OfferCart;
  onOpen(): void;
}

/** An offer's picture, with its live price and a way into the cart. */
export function OfferCard({offer, variant, cart, onOpen}: Props) {
  const isAvailable = Boolean(variant?.availableForSale);
  const mrp = variant?.compareAtPrice?.amount;
  // With no variant or no compare-at price, `Number` makes NaN of the missing amount. The badge
  // and the MRP both ask for `discount > 0`, which NaN fails, so neither is drawn with half of its
  // numbers.
  const discount = wholePercentageOff(Number(variant?.price.amount), Number(mrp));
  // `||` rather than `??`: an empty text from the editor falls back to black as well.
  const ink = {color: offer.price_color || color.black};
  return (
    <View style={[styles.card, !isAvailable && styles.unavailable]}>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={variant ? `View product: ${variant.productTitle}` : 'View product'}
        activeOpacity={0.9}
        onPress={onOpen}
        style={styles.fill}
      >
        <Image source={getOptimizedImageUrl(addressOf(offer.image)) ?? ''} style={styles.fill} />
      </Touchable>
      {discount > 0 ? (
        <View pointerEvents="none" style={styles.badge}>
          <SvgPath d={TAG_SHAPE} box={38} size={38} color={offer.discount_backgroundColor || color.white} />
          <Text allowFontScaling={false} style={[styles.discount, {color: offer.discount_txt_color || color.black}]}>
            {`${discount}%\nOff`}
          </Text>
        </View>
      ) : null}
      <View pointerEvents="box-none" style={styles.bar}>
        <View pointerEvents="none" style={styles.fill}>
          <View style={styles.prices}>
            <Text style={[styles.price, ink]}>{CurrencyFormatter(variant?.price.amount)}</Text>
            {discount > 0 ? (
              <Text style={[styles.mrp, ink]}>
                MRP <Text style={styles.struck}>{CurrencyFormatter(mrp)}</Text>
              </Text>
            ) : null}
          </View>
          {isAvailable ? <EddWidget skuData={variant?.sku} isBanner /> : null}
        </View>
        {isAvailable ? (
          <OfferControl offer={offer} cart={cart} />
        ) : (
          <Image source={soldOut} accessibilityLabel="Sold out" fit="contain" pointerEvents="none" style={styles.soldOut} />
        )}
      </View>
    </View>
  );
}

/**
 * `soldOut` has the size of the control in `OfferControl`, 108 by 38, so the bar keeps its layout
 * when stock runs out. The badge's two lines of 13 start at 4 and end at 30, above the notch that
 * begins at 34 in the tag; that is why its text must not scale with the phone's font size.
 */
const styles = StyleSheet.create({
  fill: {flex: 1},
  card: {flex: 1, marginStart: CARD_GAP, overflow: 'hidden', borderRadius: 12, backgroundColor: color.light_grey},
  unavailable: {opacity: 0.7},
  badge: {position: 'absolute', top: '14%', start: 8},
  discount: {
    position: 'absolute',
    top: 4,
    width: 38,
    fontSize: 11,
    lineHeight: 13,
    textAlign: 'center',
    fontFamily: font.family.lato_bold,
  },
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    minHeight: '25%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.base,
    backgroundColor: 'rgba(0, 0, 0, 0.1)',
  },
  prices: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: spacing.mini},
  price: {fontSize: font.size.lg, fontFamily: font.family.lato_bold},
  mrp: {fontSize: font.size.nano, fontFamily: font.family.lato_regular},
  struck: {textDecorationLine: 'line-through'},
  soldOut: {width: 108, height: 38},
});
