/*
 * Animates up to five traits of one view, each through its own shared value and with its own
 * duration. New targets start the effects, and one animated style puts the five values together.
 */
import {useEffect} from 'react';
import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '#/platform/motion';
import type {ViewProps} from '#/platform/views';

/** `y` is the way down, `rotate` in degrees, `width` in per cent. */
type Trait = 'opacity' | 'y' | 'rotate' | 'scale' | 'width';
type Target = readonly [value: number, ms: number];

export interface GlideProps extends ViewProps {
  to: Partial<Record<Trait, Target>>;
  /** Where it starts when first drawn; at its targets unless told. */
  from?: Partial<Record<Trait, number>>;
}

/**
 * The pair is taken apart so that the effect depends on its two numbers: a caller's fresh but
 * equal array does not start the motion again.
 */
function useGliding([target, duration]: Target, start = target) {
  const value = useSharedValue(start);
  useEffect(() => {
    value.value = withTiming(target, {duration});
  }, [value, target, duration]);
  return value;
}

export default function Gliding({to, from = {}, style, ...view}: GlideProps) {
  // All five hooks run whatever is asked for, as hooks must keep their number and order. A trait
  // left out rests at its neutral value.
  const opacity = useGliding(to.opacity ?? [1, 0], from.opacity);
  const y = useGliding(to.y ?? [0, 0], from.y);
  const rotate = useGliding(to.rotate ?? [0, 0], from.rotate);
  const scale = useGliding(to.scale ?? [1, 0], from.scale);
  const width = useGliding(to.width ?? [0, 0], from.width);
  // Without this check a view that asks for no width would be drawn at 0%.
  const setsWidth = to.width !== undefined;
  const moving = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{translateY: y.value}, {rotate: `${rotate.value}deg`}, {scale: scale.value}],
    ...(setsWidth ? {width: `${width.value}%` as const} : {}),
  }));
  return <Animated.View {...view} style={[style, moving]} />;
}
