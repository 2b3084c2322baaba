/*
 * Draws a sheet at the bottom of the screen with a title row above the caller's content. It keeps
 * no state: the cross and the modal's own closing both call setVisible(false), and the sheet stays
 * until the caller passes visible as false.
 */
import type {ReactNode} from 'react';
import {StyleSheet} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {AppModal} from '../controls/app-modal';
import {TitleRow} from './title-row';

interface BottomSheetProps {
  title?: string;
  children?: ReactNode;
  visible: boolean;
  setVisible(visible: boolean): void;
}

/** A titled sheet. The caller says whether it shows. */
export function BottomSheet({title, children, visible, setVisible}: BottomSheetProps) {
  const {ground, ink} = useSurface();
  const close = () => setVisible(false);
  return (
    <AppModal place="bottom" visible={visible} onClose={close} style={[styles.sheet, {backgroundColor: ground}]}>
      <TitleRow title={title} color={ink()} onClose={close} style={styles.head} />
      {children}
    </AppModal>
  );
}

const styles = StyleSheet.create({
  sheet: {paddingBottom: 16, borderTopLeftRadius: 16, borderTopRightRadius: 16},
  head: {padding: 16},
});
