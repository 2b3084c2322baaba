/*
 * Puts a picker passed as `children` into a modal above a "Cancel" and a "Confirm" button. It
 * holds no date itself: the caller keeps the picked day and shows by the presence of `onConfirm`
 * whether it can be confirmed.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useTexts} from '../i18n';
import {Modal} from '../overlays';
import {Text, Touchable} from '../views';

interface DateDialogProps {
  /**
   * Neither button changes this; the caller closes the dialog in its callbacks.
   */
  visible: boolean;
  /** Absent while there is no date to confirm. */
  onConfirm?(): void;
  /**
   * Also called when the modal itself asks to be closed, not just by the button.
   */
  onCancel(): void;
  children: ReactNode;
}

/** The frame and the buttons for date pickers that bring none. */
export function DateDialog({visible, onConfirm, onCancel, children}: DateDialogProps) {
  const {t} = useTexts();
  return (
    <Modal visible={visible} onClose={onCancel}>
      <View style={styles.dialog}>
        {children}
        <View style={styles.buttons}>
          <Touchable role="button" onPress={onCancel} style={styles.button}>
            <Text style={styles.label}>{t('Cancel')}</Text>
          </Touchable>
          <Touchable role="button" disabled={!onConfirm} onPress={onConfirm} style={styles.button}>
            <Text style={[styles.label, !onConfirm && styles.idle]}>{t('Confirm')}</Text>
          </Touchable>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dialog: {minWidth: 280, padding: 16, paddingBottom: 4, borderRadius: 12, backgroundColor: '#FFFFFF'},
  buttons: {flexDirection: 'row', justifyContent: 'flex-end', marginTop: 8},
  button: {padding: 12},
  label: {fontSize: 16, color: '#0A66D0'},
  idle: {opacity: 0.4},
});
