import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {useWindowSize} from '../device';
import {Overlay} from './overlay';
import {Passage} from './passage';
import type {ModalProps, Way} from './types';

type ContentProps = Pick<ModalProps, 'place' | 'motion' | 'testID' | 'children'> & {way: Way};

function Content({place = 'center', motion = 'fade', testID, children, way}: ContentProps) {
  const {height} = useWindowSize();
  const offset = motion === 'slide' ? (place === 'top' ? -height : height) : 0;
  return (
    <Passage
      way={way}
      fades={motion === 'fade'}
      offset={offset}
      testID={testID}
      pointerEvents="box-none"
      style={[styles.fill, styles[place]]}
    >
      {children}
    </Passage>
  );
}

/** A view above the page. Its content keeps the React context of the place where it is written. */
export function Modal({children, place, motion, closeOnBackdrop, ...props}: ModalProps): ReactNode {
  return (
    <Overlay
      {...props}
      // Behind a full one lies nothing to tap, except while it comes in: then it is the second tap on what has opened it.
      closeOnBackdrop={closeOnBackdrop ?? place !== 'full'}
      draw={(way) => (
        <Content place={place} motion={motion} testID={props.testID} way={way}>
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
