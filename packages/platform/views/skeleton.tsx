import {createContext, type ReactNode, useContext} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {type CSSAnimationProperties} from 'react-native-reanimated';
import type {SkeletonProps} from './types';

const InsideSkeleton = createContext(false);

/** Grey boxes in place of content that is still loading. Boxes nest: only the outermost one shimmers, all others with it. */
export function Skeleton({shimmer = true, style, children, ...props}: SkeletonProps): ReactNode {
  const inside = useContext(InsideSkeleton);
  if (inside || !shimmer) {
    return (
      <View {...props} style={[!children && styles.box, style]}>
        {children}
      </View>
    );
  }
  return (
    <InsideSkeleton value>
      <Animated.View {...props} style={[!children && styles.box, style, shimmering]}>
        {children}
      </Animated.View>
    </InsideSkeleton>
  );
}

const styles = StyleSheet.create({box: {backgroundColor: '#E5E7EB'}});

const shimmering: CSSAnimationProperties = {
  animationName: {from: {opacity: 1}, to: {opacity: 0.45}},
  animationDuration: '800ms',
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
  animationTimingFunction: 'ease-in-out',
};
