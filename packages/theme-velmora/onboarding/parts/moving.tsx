/** Stands on the motion library: only for `*.later.tsx` files. */
import {useEffect, useState} from 'react';
import {
  Animated,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withSpring,
  withTiming,
} from '#/platform/motion';
import type {ViewProps} from '#/platform/views';

/** `after` counts from the end of the step before. Without `ms` it springs. */
type Step = {to: number; ms?: number; after?: number; slowsDown?: boolean};

/** The value at the start, and the steps from there. */
export type Track = readonly [number, ...Step[]];

interface MovingProps extends ViewProps {
  opacity?: Track;
  /** The way down. */
  y?: Track;
  scale?: Track;
  width?: Track;
  /** While true it stays at the start. */
  waits?: boolean;
}

function animationOf({to, ms, after = 0, slowsDown}: Step) {
  const easing = slowsDown ? Easing.out(Easing.cubic) : Easing.inOut(Easing.quad);
  return withDelay(after, ms === undefined ? withSpring(to) : withTiming(to, {duration: ms, easing}));
}

function useTrack(track: Track, waits: boolean) {
  const [[start, ...steps]] = useState(track);
  const value = useSharedValue(start);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a track is played once
  useEffect(() => {
    if (!waits && steps.length > 0) value.value = withSequence(...steps.map(animationOf));
  }, [waits]);
  return value;
}

/** A view that plays its tracks once. */
export function Moving({opacity = [1], y = [0], scale = [1], width, waits = false, style, ...view}: MovingProps) {
  const shown = useTrack(opacity, waits);
  const down = useTrack(y, waits);
  const grown = useTrack(scale, waits);
  const wide = useTrack(width ?? [0], waits);
  const setsWidth = width !== undefined;
  const moving = useAnimatedStyle(() => ({
    opacity: shown.value,
    transform: [{translateY: down.value}, {scale: grown.value}],
    ...(setsWidth ? {width: wide.value} : {}),
  }));
  return <Animated.View {...view} style={[style, moving]} />;
}

export const risingBy = (distance: number): Track => [distance, {to: 0, ms: 800}];
