import type {ReactNode} from 'react';
import {StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';

/** A view that fades and comes back without end, by the browser's own means: it stands on every first screen. */
export function Shimmer({style, ...props}: ViewProps): ReactNode {
  return <View {...props} style={[style, styles.shimmering]} />;
}

const styles = StyleSheet.create({
  shimmering: {
    animationKeyframes: [{from: {opacity: 1}, to: {opacity: 0.45}}],
    animationDuration: '800ms',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});
