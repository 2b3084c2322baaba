/*
 * Animates a view's style towards the values in `to`, each trait with its own duration and
 * optional delay in milliseconds.
 */
import {Animated, Easing, useAnimatedStyle, withDelay, withTiming} from '#/platform/motion';
import type {ViewProps} from '#/platform/views';

type Trait = 'width' | 'height' | 'top' | 'opacity' | 'backgroundColor' | 'borderColor';

export interface EasedProps extends ViewProps {
  to: Partial<Record<Trait, readonly [value: number | string, ms: number, delay?: number]>>;
}

const easing = Easing.out(Easing.quad);

export default function Easer({to, style, ...view}: EasedProps) {
  // The dependency is the JSON text of `to`, so an equal object built anew on each render does not
  // count as a change.
  const moving = useAnimatedStyle(() => {
    const traits: Record<string, number | string> = {};
    for (const [trait, [value, duration, delay]] of Object.entries(to)) {
      traits[trait] = withDelay(delay ?? 0, withTiming(value, {duration, easing}));
    }
    return traits;
  }, [JSON.stringify(to)]);
  return <Animated.View {...view} style={[style, moving]} />;
}
