/*
 * Plays the badge of an early delivery once when it appears. Two shared values drive it: `turn`
 * tips the icon, and `run` goes from 0 to 1 and moves the icon, the banner and the words together.
 * It ends with the same banner and words that `EarlyBanner` shows at rest.
 */
import {useEffect} from 'react';
import {Image} from '#/platform/images';
import {Animated, useAnimatedStyle, useSharedValue, withDelay, withTiming} from '#/platform/motion';
import {Gradient, StyleSheet} from '#/platform/views';
import arrivedEarlyPicture from '../../../design/pictures/orders/arrived-early.svg';
import {badge, EARLY_BANNER, EARLY_WIDTH, EarlyWords, SIDEWAYS} from './badge-look';

const GROUND = ['#9F9A16', '#E1DA28'];
const STEP = {duration: 500};

/** The icon tips forward, then runs off and draws the banner after it. */
export default function ArrivedEarly() {
  const turn = useSharedValue(0);
  const run = useSharedValue(0);
  useEffect(() => {
    // Both are started at once and only the delays put them in order: the icon tips from 1000 to
    // 1500 ms, rests, and runs from 2000 to 2500 ms.
    turn.value = withDelay(1000, withTiming(45, STEP));
    run.value = withDelay(2000, withTiming(1, STEP));
  }, [turn, run]);

  // The shift comes before the turn, so the icon moves level; the other way round it would travel
  // along its tilted axis. It vanishes once the run is complete.
  const icon = useAnimatedStyle(() => ({
    opacity: run.value < 1 ? 1 : 0,
    transform: [{translateX: run.value * EARLY_WIDTH}, {rotate: `${turn.value}deg`}],
  }));
  // Halfway, the banner is 67.5 wide, the icon has moved 67 and the right edge of the words is at
  // 67, so all three keep pace.
  const banner = useAnimatedStyle(() => ({width: 1 + run.value * (EARLY_WIDTH - 1)}));
  const words = useAnimatedStyle(() => ({transform: [{translateX: (run.value - 1) * EARLY_WIDTH}]}));

  return (
    <Gradient colors={GROUND} {...SIDEWAYS} style={[badge.pill, badge.early]}>
      <Animated.View style={[styles.layer, styles.banner, banner]}>
        <Gradient colors={EARLY_BANNER} {...SIDEWAYS} style={StyleSheet.absoluteFill} />
      </Animated.View>
      <Animated.View style={[styles.layer, words]}>
        <EarlyWords />
      </Animated.View>
      <Animated.View style={[styles.layer, icon]}>
        <Image source={arrivedEarlyPicture} style={styles.icon} />
      </Animated.View>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  layer: {position: 'absolute', top: 0, bottom: 0, left: 0},
  banner: {overflow: 'hidden', borderRadius: 13},
  icon: {width: 24, height: 24, margin: 1},
});
