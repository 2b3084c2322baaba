/*
 * One shared value drives the sweep: the effect runs an endless loop on it, and the animated style
 * turns it into a shift of the stripe.
 */
import {useEffect} from 'react';
import {Animated, cancelAnimation, useAnimatedStyle, useSharedValue, withDelay, withRepeat, withTiming} from '#/platform/motion';
import {StyleSheet} from '#/platform/views';

/** A stripe of light that sweeps across the deal's tag every few seconds. */
export default function Shine() {
  const left = useSharedValue(-10);
  useEffect(() => {
    // Each round waits 3 s and then moves from -10 to 120 in 0.8 s; -1 repeats it until the
    // cleanup cancels it.
    left.value = withRepeat(withDelay(3000, withTiming(120, {duration: 800})), -1);
    return () => cancelAnimation(left);
  }, [left]);
  // The shift comes before the rotation, so the stripe travels level and not along its own tilt.
  const moved = useAnimatedStyle(() => ({transform: [{translateX: left.value}, {rotate: '15deg'}]}));
  return <Animated.View pointerEvents="none" style={[styles.stripe, moved]} />;
}

const styles = StyleSheet.create({
  stripe: {position: 'absolute', left: 0, top: -7, width: 6, height: 38, backgroundColor: '#E0E0E0', opacity: 0.3},
});
