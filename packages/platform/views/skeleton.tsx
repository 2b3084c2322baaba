import {createContext, type ReactNode, useContext} from 'react';
import {StyleSheet, View} from 'react-native';
import {Shimmer} from './shimmer';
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
      <Shimmer {...props} style={[!children && styles.box, style]}>
        {children}
      </Shimmer>
    </InsideSkeleton>
  );
}

const styles = StyleSheet.create({box: {backgroundColor: '#E5E7EB'}});
