/** Stands on the motion library: only for `*.later.tsx` files. */
import {useEffect} from 'react';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {
  Animated,
  cancelAnimation,
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from '#/platform/motion';
import {Gradient, StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {RewardCoupon} from '../../backend/pets';
import {face} from '../../design/face';
import logoRoundPicture from '../../design/pictures/location/velmora-rounded.svg';
import giftBoxPicture from '../../design/pictures/offers/gift-box.svg';
import {colors} from '../../onboarding/colors';
import {copyToClipboard} from '../shared';

/**
 * Both ends have zero opacity, so the band fades into the card instead of ending in a hard edge.
 */
const BAND = ['#FFFFFF00', colors.greenShade3, colors.greenShade3, '#FFFFFF00'];
/** Milliseconds of one round: a rest of a second, the sweep, and its fading. */
const ROUND = 1850;

/**
 * One shared value drives both opacity and position, so the two cannot drift apart.
 */
function Shimmer() {
  const time = useSharedValue(0);
  useEffect(() => {
    // Linear easing keeps the value equal to the milliseconds elapsed, which the stops below rely
    // on. The -1 repeats without end, each time from 0 again.
    time.value = withRepeat(withTiming(ROUND, {duration: ROUND, easing: Easing.linear}), -1);
    // An endless repeat does not finish by itself, so it has to be cancelled when the card goes.
    return () => cancelAnimation(time);
  }, [time]);
  // The band waits unseen at -100 until 1000, passes 100 at 1400 and reaches 300 at 1800. It then
  // stands still while it fades, so the jump back to -100 for the next round is not seen.
  const swept = useAnimatedStyle(() => ({
    opacity: interpolate(time.value, [0, 1000, 1050, 1800, ROUND], [0, 0, 0.4, 0.4, 0]),
    transform: [{translateX: interpolate(time.value, [0, 1000, 1800, ROUND], [-100, -100, 300, 300])}],
  }));
  // It lies over the whole card, so it must let taps through to the copy chip.
  return (
    <Animated.View pointerEvents="none" style={[styles.band, swept]}>
      <Gradient colors={BAND} from={[0, 0]} to={[1, 0]} style={StyleSheet.absoluteFill} />
    </Animated.View>
  );
}

/**
 * A missing code becomes an empty string, so the label and the clipboard do not receive undefined.
 */
export function CouponCard({coupon: {saveAppText, descriptionHeading, couponCode = ''}}: {coupon: RewardCoupon}) {
  return (
    <View style={styles.card}>
      <View style={styles.details}>
        <Image source={logoRoundPicture} style={styles.logo} />
        <Text style={face('book', 'nano', colors.text5)}>{saveAppText}</Text>
        <Text style={face('bold', 'md', colors.link)}>{descriptionHeading}</Text>
        <View style={styles.separator} />
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={`Copy ${couponCode}`}
          hitSlop={12}
          onPress={() => copyToClipboard(couponCode)}
          style={styles.chip}
        >
          <View style={styles.copy}>
            <Icon name="copy" size={12} color={colors.text3} />
          </View>
          <Text style={styles.code}>{couponCode}</Text>
        </Touchable>
      </View>
      <Image source={giftBoxPicture} fit="contain" style={styles.gift} />
      <Shimmer />
    </View>
  );
}

/**
 * The details and the gift share the row as 60% and 40%. The band is positioned absolutely to stay
 * out of that row, and the card's hidden overflow clips it while it is outside the edges.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: colors.greenShade2,
    backgroundColor: colors.white,
  },
  details: {width: '60%', gap: 6, paddingVertical: 14, paddingLeft: 16},
  logo: {width: 24, height: 24},
  separator: {height: 1, marginVertical: 2, backgroundColor: colors.seperatorColor},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    padding: 3,
    borderRadius: 6,
    backgroundColor: colors.greenShade3,
  },
  copy: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: colors.greenShade4,
  },
  code: {...face('bold', 'mini', colors.text3), fontSize: 12, paddingHorizontal: 8},
  gift: {width: '40%', height: 96},
  band: {position: 'absolute', top: 0, bottom: 0, left: 0, width: '80%'},
});
