/*
 * Draws one offer as a card of fixed height, with an icon, a one-line title and something below
 * it. The coupon's type decides what stands below and where a tap counts: a game gets the Play &
 * Win tag, any other offer its subtitle. Both forms call the same onOpen, and the caller decides
 * what opens.
 */
import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Gradient, StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {PersonalizedCoupon} from '../../../coupons/coupon';
import {getOptimizedImageUrl} from '../../../design/optimized-image';
import {Shine} from '../../../design/shine';
import {color, font, spacing} from '../../../design/tokens';

/**
 * The comparison is exact, so 'game' or a coupon without a type is treated as a plain offer. The
 * carousel uses the same test to choose the overlay, which keeps card and overlay in step.
 */
export const isGame = ({type}: PersonalizedCoupon) => type === 'Game';

/**
 * It has no tap handler of its own; whoever draws it wraps it in one. The text may grow to 1.4
 * times at most, because the tag around it has a fixed width and height.
 */
export function LightningDealTag() {
  return (
    <Gradient colors={['#76D03F', '#68B33A']} from={[0, 0]} to={[1, 1]} style={styles.tag}>
      <Text maxFontSizeMultiplier={1.4} style={styles.tagText}>
        Play & Win
      </Text>
      <Icon name="play" solid size={11} color={color.white} />
      <Shine />
    </Gradient>
  );
}

/** Of a game only the tag takes a tap. */
export function OfferCard({coupon, onOpen}: {coupon: PersonalizedCoupon; onOpen(): void}) {
  // Both forms share this part, which differs only in what is passed for the lower line. A missing
  // or empty icon address falls back to the percent sign.
  const content = (below: ReactNode) => (
    <>
      <View style={styles.icon}>
        {coupon.icon ? (
          <Image source={getOptimizedImageUrl(coupon.icon, 'pdp')} fit="contain" style={StyleSheet.absoluteFill} />
        ) : (
          <Icon name="percent" size={22} color={color.orange_text} />
        )}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {coupon.summaryDescription}
        </Text>
        {below}
      </View>
    </>
  );
  // A touchable around a whole game card would open the game from the title as well, so the card
  // is a plain View there and the touchable sits around the tag.
  return isGame(coupon) ? (
    <View style={styles.card}>
      {content(
        <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={onOpen}>
          <LightningDealTag />
        </Touchable>,
      )}
    </View>
  ) : (
    <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={onOpen} style={styles.card}>
      {content(
        <Text numberOfLines={2} style={styles.subtitle}>
          {coupon.couponSubtitle}
        </Text>,
      )}
    </Touchable>
  );
}

/**
 * Shared with the carousel, which needs the height of its pages beforehand; card and carousel
 * change together through this number.
 */
export const CARD_HEIGHT = 74;

/**
 * Hidden overflow clips the picture to the 40 by 40 circle and the shine to the rounded tag.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.base,
    height: CARD_HEIGHT,
    marginHorizontal: 7.5,
    paddingHorizontal: spacing.base,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: color.grey1,
    backgroundColor: color.white,
  },
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: color.light_orange,
  },
  texts: {flex: 1, alignItems: 'flex-start', gap: 3},
  title: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.textInputColor},
  subtitle: {fontFamily: font.family.lato_regular, fontSize: font.size.mini, color: color.grey_txt},
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    width: 110,
    height: 30,
    borderRadius: 15,
    overflow: 'hidden',
  },
  tagText: {fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.white},
});
