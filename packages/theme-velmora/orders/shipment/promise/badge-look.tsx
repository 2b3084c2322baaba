/*
 * Holds the measures, colours and words of the early delivery badge, shared by its moving and its
 * resting form so that one ends looking like the other.
 */
import {Image} from '#/platform/images';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import lightningPicture from '../../../design/pictures/orders/lightning.svg';
import {color, spacing} from '../../../design/tokens';

/**
 * Points are fractions of the box: from the middle of the left edge to the middle of the right.
 */
export const SIDEWAYS: Record<'from' | 'to', [number, number]> = {from: [0, 0.5], to: [1, 0.5]};
/**
 * A fixed number because the animation reckons its distances from it; longer words need a larger
 * one.
 */
export const EARLY_WIDTH = 134;
export const EARLY_BANNER = ['#61DE8B', '#28AA53'];

export const EarlyWords = () => (
  <View style={[badge.content, badge.early]}>
    <Image source={lightningPicture} style={badge.lightning} />
    <Text numberOfLines={1} style={badge.text}>
      DELIVERED EARLY
    </Text>
  </View>
);

/** The badge of an early delivery once it has come to rest. */
export const EarlyBanner = () => (
  <Gradient colors={EARLY_BANNER} {...SIDEWAYS} style={badge.pill}>
    <EarlyWords />
  </Gradient>
);

/**
 * `pill` has a radius of half its height, which gives round ends, and its negative margin pulls it
 * up over what stands above.
 */
export const badge = StyleSheet.create({
  pill: {height: 26, marginTop: -16, overflow: 'hidden', borderRadius: 13},
  content: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.nano, height: 26},
  padded: {paddingHorizontal: spacing.base},
  early: {width: EARLY_WIDTH},
  lightning: {width: 14, height: 14},
  text: face('bold', 'pico', color.white),
});
