import {useEffect} from 'react';
import {
  Animated,
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withTiming,
} from '#/platform/motion';
import {type StyleProp, StyleSheet, type ViewStyle} from '#/platform/views';

export interface ShineProps {
  /** Where the stripe starts and ends, from the left edge. */
  from?: number;
  to?: number;
  /** Milliseconds of one sweep, and between two. */
  ms?: number;
  pause?: number;
  tilt?: number;
  style?: StyleProp<ViewStyle>;
}

export default function Shine({from = -10, to = 120, ms = 800, pause = 3000, tilt = 15, style}: ShineProps) {
  const way = useSharedValue(0);
  useEffect(() => {
    way.value = 0;
    way.value = withRepeat(withDelay(pause, withTiming(1, {duration: ms, easing: Easing.inOut(Easing.cubic)})), -1);
    return () => cancelAnimation(way);
  }, [way, ms, pause]);
  const moved = useAnimatedStyle(
    () => ({transform: [{translateX: from + way.value * (to - from)}, {rotate: `${tilt}deg`}]}),
    [from, to, tilt],
  );
  return <Animated.View pointerEvents="none" style={[styles.stripe, style, moved]} />;
}

const styles = StyleSheet.create({
  stripe: {position: 'absolute', left: 0, top: -7, width: 6, height: 38, backgroundColor: '#E0E0E0', opacity: 0.3},
});
