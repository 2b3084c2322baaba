import {useMemo} from 'react';
import {Animated, Gesture, GestureDetector, scheduleOnRN, useAnimatedStyle, useSharedValue, withTiming} from '../motion';
import type {SwipeDownProps} from './types';

/** A list inside begins to scroll after a shorter way, and keeps the finger. */
const SWIPE_BEGINS = 16;
const SWIPE_CLOSES = 80;
const FLING_CLOSES = 800;

/** Follows the finger down, and closes when it has gone far or fast enough. */
export default function SwipeDown({swipe = true, onClose, children, style, testID}: SwipeDownProps) {
  const pulled = useSharedValue(0);

  const pan = useMemo(
    () =>
      Gesture.Pan()
        .enabled(swipe)
        .activeOffsetY(SWIPE_BEGINS)
        .failOffsetX([-SWIPE_BEGINS, SWIPE_BEGINS])
        .onUpdate(({translationY}) => {
          pulled.value = Math.max(0, translationY);
        })
        .onFinalize(({translationY, velocityY}, finished) => {
          if (finished && (translationY > SWIPE_CLOSES || velocityY > FLING_CLOSES)) scheduleOnRN(onClose);
          pulled.value = withTiming(0);
        }),
    [swipe, onClose, pulled],
  );
  const moving = useAnimatedStyle(() => ({transform: [{translateY: pulled.value}]}));

  return (
    <GestureDetector gesture={pan}>
      <Animated.View testID={testID} style={[style, moving]}>
        {children}
      </Animated.View>
    </GestureDetector>
  );
}
