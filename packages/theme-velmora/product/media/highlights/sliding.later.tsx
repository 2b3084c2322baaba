/*
 * Moves its children sideways on a spring: each new offset or damping sends the shared value off
 * towards its target.
 */
import {useEffect} from 'react';
import {Animated, useAnimatedStyle, useSharedValue, withSpring} from '#/platform/motion';
import {INWARDS} from './inwards';
import type {SlidingProps} from './sliding-props';

export default function Sliding({offset, damping, style, children}: SlidingProps) {
  const place = useSharedValue(offset);
  // The library's own mass is greater, and would swing the drawer for seconds.
  useEffect(() => place.set(withSpring(offset, {damping, stiffness: 20, mass: 1})), [place, offset, damping]);
  // Cuts off the overshoot past 0, which would otherwise pull the drawer away from the screen's
  // edge.
  const moved = useAnimatedStyle(() => ({transform: [{translateX: INWARDS * Math.min(0, place.value)}]}), [place]);
  return (
    <Animated.View pointerEvents="box-none" style={[style, moved]}>
      {children}
    </Animated.View>
  );
}
