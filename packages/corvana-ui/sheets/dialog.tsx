/*
 * Shows a message in a modal card with up to two buttons. Only the cross and the modal's own way
 * of closing call onClose; a button that should close the dialog must do so in its own onPress.
 * The caller holds the visible state.
 */
import {StyleSheet, View} from '#/platform/views';
import type {AlertButton, AlertContent} from '../alert/alert-store';
import {ThemeText} from '../atoms/theme-text';
import {AppModal} from '../controls/app-modal';
import {Button} from '../controls/button';
import {TitleRow} from './title-row';

/** A white card with a message and two choices, which leave it open. */
export function Dialog({
  visible,
  onClose,
  title,
  message,
  leftButton,
  rightButton,
}: AlertContent & {visible: boolean; onClose(): void}) {
  // A button that is not given takes no room, so a single one fills the whole width. The left is
  // drawn as an outline, the right filled.
  const choice = (button: AlertButton | undefined, isOutline: boolean) =>
    button ? (
      <Button
        title={button.title}
        onPress={() => button.onPress?.()}
        isOutline={isOutline}
        color="#000000"
        buttonStyle={styles.button}
      />
    ) : null;
  return (
    <AppModal visible={visible} onClose={onClose}>
      <View style={styles.card}>
        <TitleRow title={title} onClose={onClose} closeId="alert-close" />
        <ThemeText color="#8391A1">{message}</ThemeText>
        <View style={styles.buttons}>
          {choice(leftButton, true)}
          {choice(rightButton, false)}
        </View>
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  card: {margin: 16, padding: 16, gap: 16, borderRadius: 12, backgroundColor: '#FFFFFF'},
  buttons: {flexDirection: 'row', gap: 12},
  button: {flex: 1, paddingVertical: 12, paddingHorizontal: 8},
});
