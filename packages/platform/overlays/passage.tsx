import {type ReactNode, useEffect} from 'react';
import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '../motion';
import {useScreenReader} from '../reader';
import type {PassageProps} from './types';

/** A view on its way in or out. It is away when first drawn. */
export function Passage({way: {isIn, ms}, fades, offset = 0, style, ...props}: PassageProps): ReactNode {
  const progress = useSharedValue(0);
  // A screen reader looks for the first words as soon as a sheet is up, and finds none that are still on their way.
  const duration = useScreenReader() ? 0 : ms;
  useEffect(() => {
    progress.value = withTiming(isIn ? 1 : 0, {duration});
  }, [progress, isIn, duration]);
  const moving = useAnimatedStyle(() => ({
    opacity: fades ? progress.value : 1,
    transform: [{translateY: (1 - progress.value) * offset}],
  }));
  return <Animated.View {...props} style={[style, moving]} />;
}
