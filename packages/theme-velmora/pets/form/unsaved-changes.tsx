/*
 * Asks whether to go on or leave, in a card over the page. The parent owns the visibility: the
 * cross and the modal's own closing call setShowModal with false, while the two buttons only call
 * their handlers. A tap beside the card does not close it.
 */
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {DialogButtons} from '../../design/dialog-buttons';
import {face} from '../../design/face';
import {colors} from '../../onboarding/colors';

interface UnsavedChangesModalProps {
  isModalVisible: boolean;
  /**
   * Nothing here hides the card after this or handleLeave, so a handler that wants it gone has to
   * do that itself.
   */
  handleProceed(): unknown;
  handleLeave(): unknown;
  setShowModal(isShown: boolean): void;
  /**
   * An empty title or subtitle gives the standard text just as a missing one does.
   */
  title?: string;
  subtitle?: string;
}

export function UnsavedChangesModal({
  isModalVisible,
  handleProceed,
  handleLeave,
  setShowModal,
  title,
  subtitle,
}: UnsavedChangesModalProps) {
  // Dismisses the question without an answer: neither handler is called.
  const close = () => setShowModal(false);
  return (
    <Modal visible={isModalVisible} onClose={close} closeOnBackdrop={false} inMs={500} outMs={500}>
      <View style={styles.card}>
        <Text accessibilityRole="header" style={styles.title}>
          {title || 'Unsaved changes'}
        </Text>
        <Text style={styles.subtitle}>{subtitle || 'All progress you’ve made will be lost'}</Text>
        {/* The buttons can still be hit while the card fades. */}
        <DialogButtons
          quiet={{label: 'Leave', onPress: handleLeave}}
          main={{label: 'Proceed', onPress: () => isModalVisible && handleProceed()}}
        />
        <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={10} onPress={close} style={styles.close}>
          <Icon name="x" size={20} color={colors.text5} />
        </Touchable>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  card: {width: '80%', padding: 20, paddingTop: 36, borderRadius: 20, backgroundColor: colors.white},
  close: {position: 'absolute', top: 12, end: 12},
  title: {...face('bold', 'lg', colors.text), textAlign: 'center'},
  subtitle: {...face('book', 'base', colors.text5), textAlign: 'center', marginTop: 8, marginBottom: 24},
});
