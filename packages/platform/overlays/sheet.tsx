import {type ReactNode, useMemo} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {useWindowSize} from '../device';
import {laterView} from '../later';
import {KeyboardAvoiding} from '../views';
import {Overlay} from './overlay';
import {between} from './progress';
import type {SheetProps, SwipeDownProps} from './types';

const SwipeDown = laterView<SwipeDownProps>(() => import('./swipe-down.later'), {
  fallback: ({swipe: _swipe, onClose: _onClose, ...view}) => <View {...view} />,
});

type ContentProps = Omit<SwipeDownProps, 'style'> & {maxHeight?: number; progress: Animated.Value};

function Content({maxHeight = 0.8, progress, ...props}: ContentProps) {
  const {height} = useWindowSize();
  const moving = useMemo(() => ({transform: [{translateY: between(progress, height, 0)}]}), [progress, height]);
  return (
    <KeyboardAvoiding pointerEvents="box-none" style={styles.fill}>
      <Animated.View pointerEvents="box-none" style={moving}>
        <SwipeDown {...props} style={{maxHeight: height * maxHeight}} />
      </Animated.View>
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
