import {useContext} from 'react';
import {Modal, type ModalProps, Sheet} from '#/platform/overlays';
import {SafeAreaInsetsContext} from '#/platform/safe-area';
import {type StyleProp, StyleSheet, View, type ViewStyle} from '#/platform/views';

export interface AppModalProps extends Omit<ModalProps, 'place'> {
  /** At the bottom it is a sheet, which moves up with the keyboard and closes by a swipe. */
  place?: ModalProps['place'] | 'bottom';
  style?: StyleProp<ViewStyle>;
}

/** A modal whose content never reaches under the status bar or the home indicator. */
export function AppModal({place = 'center', style, children, motion, ...props}: AppModalProps) {
  const {top = 0, bottom = 0} = useContext(SafeAreaInsetsContext) ?? {};
  if (place === 'bottom') {
    // The sheet's ground goes on to the edge, so that the page does not show beneath it.
    return (
      <Sheet {...props}>
        <View style={[styles.content, style]}>
          {children}
          <View style={{height: bottom}} />
        </View>
      </Sheet>
    );
  }
  return (
    <Modal {...props} place={place} motion={motion}>
      <View
        pointerEvents="box-none"
        style={[styles.content, place === 'full' && styles.full, style, {marginTop: top, marginBottom: bottom}]}
      >
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({content: {alignSelf: 'stretch', flexShrink: 1}, full: {flex: 1}});
