import {useEffect} from 'react';
import {Modal, Platform, StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import type {WindowProps} from './types';

/** iOS tells when a window has gone; should it forget to, the app must not wait for ever. */
const LONGEST_DISMISSAL = Platform.OS === 'ios' ? 500 : 0;

/** Gestures and insets of the app's root end at the border of its window, so each window brings its own. */
export function OverlayWindow({shown, onClose, onGone, children}: WindowProps) {
  useEffect(() => {
    if (shown) return;
    const timer = setTimeout(onGone, LONGEST_DISMISSAL);
    return () => clearTimeout(timer);
  }, [shown, onGone]);

  return (
    <Modal
      visible={shown}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={onClose}
      onDismiss={onGone}
    >
      <GestureHandlerRootView style={styles.fill}>
        <SafeAreaProvider>{children}</SafeAreaProvider>
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
