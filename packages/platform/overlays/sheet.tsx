import {type ReactNode, useMemo} from 'react';
import {StyleSheet} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {scheduleOnRN} from 'react-native-worklets';
import {useWindowSize} from '../device';
import {Animated, type SharedValue, useAnimatedStyle, useSharedValue, withTiming} from '../motion';
import {KeyboardAvoiding} from '../views';
import {Overlay} from './overlay';
import type {SheetProps} from './types';

/** A list inside begins to scroll after a shorter way, and keeps the finger. */
const SWIPE_BEGINS = 16;
const SWIPE_CLOSES = 80;
const FLING_CLOSES = 800;

type ContentProps = Pick<SheetProps, 'maxHeight' | 'swipe' | 'testID' | 'onClose' | 'children'> & {
  progress: SharedValue<number>;
};

function Content({maxHeight = 0.8, swipe = true, testID, onClose, children, progress}: ContentProps) {
  const {height} = useWindowSize();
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
  const moving = useAnimatedStyle(() => ({transform: [{translateY: (1 - progress.value) * height + pulled.value}]}));

  return (
    <KeyboardAvoiding pointerEvents="box-none" style={styles.fill}>
      <GestureDetector gesture={pan}>
        <Animated.View testID={testID} style={[{maxHeight: height * maxHeight}, moving]}>
          {children}
        </Animated.View>
      </GestureDetector>
    </KeyboardAvoiding>
  );
}

/** A view that comes up from the lower edge; it closes by a swipe on whatever does not scroll. */
export function Sheet({children, maxHeight, swipe, ...props}: SheetProps): ReactNode {
  return (
    <Overlay
      {...props}
      draw={(progress) => (
        <Content maxHeight={maxHeight} swipe={swipe} testID={props.testID} onClose={props.onClose} progress={progress}>
          {children}
        </Content>
      )}
    />
  );
}

const styles = StyleSheet.create({fill: {flex: 1, justifyContent: 'flex-end'}});
