import {type ReactNode, useMemo} from 'react';
import {Animated, StyleSheet} from 'react-native';
import {useWindowSize} from '../device';
import {Overlay} from './overlay';
import {between} from './progress';
import type {ModalProps} from './types';

type ContentProps = Pick<ModalProps, 'place' | 'motion' | 'testID' | 'children'> & {progress: Animated.Value};

function Content({place = 'center', motion = 'fade', testID, children, progress}: ContentProps) {
  const {height} = useWindowSize();
  const moving = useMemo(() => {
    if (motion === 'slide') return {transform: [{translateY: between(progress, place === 'top' ? -height : height, 0)}]};
    return motion === 'fade' ? {opacity: progress} : undefined;
  }, [motion, place, height, progress]);
  return (
    <Animated.View testID={testID} pointerEvents="box-none" style={[styles.fill, styles[place], moving]}>
      {children}
    </Animated.View>
  );
}

/** A view above the page. Its content keeps the React context of the place where it is written. */
export function Modal({children, place, motion, closeOnBackdrop, ...props}: ModalProps): ReactNode {
  return (
    <Overlay
      {...props}
      // Behind a full one lies nothing to tap, except while it comes in: then it is the second tap on what has opened it.
      closeOnBackdrop={closeOnBackdrop ?? place !== 'full'}
      draw={(progress) => (
        <Content place={place} motion={motion} testID={props.testID} progress={progress}>
          {children}
        </Content>
      )}
    />
  );
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  center: {justifyContent: 'center', alignItems: 'center'},
  top: {justifyContent: 'flex-start'},
  full: {},
});
