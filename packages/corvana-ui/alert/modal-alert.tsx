import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {StyleSheet, View} from '#/platform/views';
import {type AlertButton, useAlertStore} from './alert-store';

export {useAlertStore};

/** Draws the app's alert dialog over whatever is on screen. Its buttons leave it open: their handlers close it. */
export function ModalAlertProvider() {
  const {alertShown, alterDataState, hide} = useAlertStore();
  const {title, message, leftButton, rightButton} = alterDataState;
  return (
    <Modal visible={alertShown} onClose={hide} place="center">
      <View style={styles.card}>
        <View style={styles.header}>
          <ThemeText size="xl" fontFamily="medium" style={styles.title}>
            {title}
          </ThemeText>
          <AppTouchable clientId="alert-close" onPress={hide}>
            <Icon name="x" size={28} color="#000000" />
          </AppTouchable>
        </View>
        <ThemeText color="#8391A1">{message}</ThemeText>
        <View style={styles.buttons}>
          {leftButton && <Choice button={leftButton} />}
          {rightButton && <Choice button={rightButton} filled />}
        </View>
      </View>
    </Modal>
  );
}

function Choice({button, filled}: {button: AlertButton; filled?: boolean}) {
  return (
    <AppTouchable onPress={button.onPress} style={[styles.button, filled && styles.filled]}>
      <ThemeText fontFamily="medium" color={filled ? '#FFFFFF' : '#000000'}>
        {button.title}
      </ThemeText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  card: {alignSelf: 'stretch', margin: 16, padding: 16, gap: 16, borderRadius: 12, backgroundColor: '#FFFFFF'},
  header: {flexDirection: 'row', alignItems: 'center', gap: 8},
  title: {flex: 1},
  buttons: {flexDirection: 'row', gap: 12},
  button: {flex: 1, alignItems: 'center', paddingVertical: 12, borderWidth: 1, borderColor: '#000000', borderRadius: 8},
  filled: {backgroundColor: '#000000'},
});
