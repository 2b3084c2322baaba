/*
 * Draws a view whose opacity swings between 1 and 0.45, its animation laid over the caller's
 * style.
 */
import type {ReactNode} from 'react';
import type {ViewProps} from 'react-native';
import Animated, {type CSSAnimationProperties} from 'react-native-reanimated';

/** A view that fades and comes back without end. */
export function Shimmer({style, ...props}: ViewProps): ReactNode {
  return <Animated.View {...props} style={[style, shimmering as object]} />;
}

/**
 * Alternating makes a full round 1600 ms; without it the view would jump back to full opacity
 * every 800 ms.
 */
const shimmering: CSSAnimationProperties = {
  animationName: {from: {opacity: 1}, to: {opacity: 0.45}},
  animationDuration: '800ms',
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
  animationTimingFunction: 'ease-in-out',
};
