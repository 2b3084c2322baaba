/*
 * Grows its children from nothing to full size over half a second, once after mounting, by a
 * shared value that the style follows.
 */
import {useEffect} from 'react';
import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '#/platform/motion';
import type {ViewProps} from '#/platform/views';

export default function GrowIn({children}: ViewProps) {
  const scale = useSharedValue(0);
  useEffect(() => scale.set(withTiming(1, {duration: 500})), [scale]);
  const growing = useAnimatedStyle(() => ({transform: [{scale: scale.value}]}), [scale]);
  return <Animated.View style={growing}>{children}</Animated.View>;
}
