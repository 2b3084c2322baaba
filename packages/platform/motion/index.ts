/** In the browser only files that come later may stand on this one (see `../later`), or the start waits for it. */
import {type ComposedGesture, Directions, Gesture} from 'react-native-gesture-handler';
import {
  clamp,
  type DerivedValue,
  makeMutable,
  type SharedValue,
  useAnimatedReaction,
  useSharedValue,
} from 'react-native-reanimated';
import type {ScrollOffset} from './scroll-offset';

export {Gesture, GestureDetector} from 'react-native-gesture-handler';
export {
  type AnimatedRef,
  type AnimatedStyle,
  cancelAnimation,
  clamp,
  cubicBezier,
  type DerivedValue,
  default as Animated,
  Easing,
  Extrapolation,
  FadeIn,
  FadeInDown,
  FadeInUp,
  FadeOut,
  FadeOutDown,
  FadeOutUp,
  interpolate,
  interpolateColor,
  LinearTransition,
  runOnUI,
  type SharedValue,
  SlideInDown,
  SlideInLeft,
  SlideInRight,
  SlideInUp,
  SlideOutDown,
  SlideOutLeft,
  SlideOutRight,
  SlideOutUp,
  scrollTo,
  useAnimatedProps,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useDerivedValue,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withSpring,
  withTiming,
  ZoomIn,
  ZoomOut,
} from 'react-native-reanimated';
export {scheduleOnRN} from 'react-native-worklets';

/** For animations; always the same value. */
export function animatedOffset(offset: ScrollOffset): SharedValue<number> {
  return offset.follower(makeMutable<number>);
}

/**
 * Follows the changes of a value but stays between two limits: with the scrolled distance it tells how far a header is
 * pushed away, and any way back brings it in again at once.
 */
export function useDiffClamp(value: SharedValue<number> | DerivedValue<number>, min: number, max: number): SharedValue<number> {
  const clamped = useSharedValue(clamp(0, min, max));
  useAnimatedReaction(
    () => value.value,
    (current, previous) => {
      clamped.value = clamp(clamped.value + current - (previous ?? current), min, max);
    },
    [min, max],
  );
  return clamped;
}

/**
 * A quick swipe to one side, for a `GestureDetector`. Give the detector `touchAction="pan-y"`, so that mobile browsers still
 * scroll the page.
 */
export function useFling({left, right}: {left?(): void; right?(): void}): ComposedGesture {
  const toLeft = Gesture.Fling().direction(Directions.LEFT).runOnJS(true).enabled(Boolean(left));
  const toRight = Gesture.Fling().direction(Directions.RIGHT).runOnJS(true).enabled(Boolean(right));
  return Gesture.Race(
    toLeft.onStart(() => left?.()),
    toRight.onStart(() => right?.()),
  );
}
