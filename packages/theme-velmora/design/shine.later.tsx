import {Animated, cubicBezier} from '#/platform/motion';
import {useEndlessMotion} from '#/platform/motion/endless';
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

const slowAtBothEnds = cubicBezier(0.645, 0.045, 0.355, 1);

/** Browsers play keyframes by themselves. Moved by the script, it took half of a cheap phone's processor. */
export default function Shine({from = -10, to = 120, ms = 800, pause = 3000, tilt = 15, style}: ShineProps) {
  const isMoving = useEndlessMotion();
  const at = (way: number) => ({transform: [{translateX: way}, {rotate: `${tilt}deg`}]});
  const sweeping = {
    animationName: {'0%': at(from), [`${(100 * pause) / (pause + ms)}%`]: at(from), '100%': at(to)},
    animationDuration: pause + ms,
    animationIterationCount: 'infinite' as const,
    animationTimingFunction: slowAtBothEnds,
  };
  return <Animated.View pointerEvents="none" style={[styles.stripe, style, at(isMoving ? from : to), isMoving && sweeping]} />;
}

const styles = StyleSheet.create({
  stripe: {position: 'absolute', left: 0, top: -7, width: 6, height: 38, backgroundColor: '#E0E0E0', opacity: 0.3},
});
