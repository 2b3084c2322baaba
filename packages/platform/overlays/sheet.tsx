import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useWindowSize} from '../device';
import {laterView} from '../later';
import {KeyboardAvoiding} from '../views';
import {Overlay} from './overlay';
import {Passage} from './passage';
import type {SheetProps, SwipeDownProps, Way} from './types';

const SwipeDown = laterView<SwipeDownProps>(() => import('./swipe-down.later'), {
  fallback: ({swipe: _swipe, onClose: _onClose, ...view}) => <View {...view} />,
  patienceMs: 200,
});

type ContentProps = Omit<SwipeDownProps, 'style'> & {maxHeight?: number; way: Way};

function Content({maxHeight = 0.8, way, ...props}: ContentProps) {
  const {height} = useWindowSize();
  return (
    <KeyboardAvoiding pointerEvents="box-none" style={styles.fill}>
      <Passage way={way} offset={height} pointerEvents="box-none" style={styles.fits}>
        <SwipeDown {...props} style={{...styles.fits, maxHeight: height * maxHeight}} />
      </Passage>
    </KeyboardAvoiding>
  );
}

/** A view that comes up from the lower edge; it closes by a swipe on whatever does not scroll. */
export function Sheet({children, maxHeight, swipe, ...props}: SheetProps): ReactNode {
  return (
    <Overlay
      {...props}
      draw={(way) => (
        <Content maxHeight={maxHeight} swipe={swipe} testID={props.testID} onClose={props.onClose} way={way}>
          {children}
        </Content>
      )}
    />
  );
}

const styles = StyleSheet.create({
  fill: {flex: 1, justifyContent: 'flex-end'},
  /** Above a keyboard there can be less room than a sheet takes: its head would leave the screen, out of reach. */
  fits: {flexShrink: 1},
});
