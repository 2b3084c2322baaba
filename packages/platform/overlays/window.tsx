import {useEffect, useState} from 'react';
import {Modal, Platform, StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {noteTouch} from './system-page';
import type {WindowProps} from './types';

/** iOS tells when a window has gone; should it forget to, the app must not wait for ever. */
const LONGEST_DISMISSAL = Platform.OS === 'ios' ? 500 : 0;

/** Longer than a window takes to come up. */
const PATIENCE = 2000;

/**
 * iOS refuses a window while one stands that is none of the app's, such as a payment's or the store's page, and shows none of a
 * row that was scrolled away. It says nothing.
 */
function useRefusal(shown: boolean, onRefused: () => void) {
  const [stands, setStands] = useState(false);
  useEffect(() => {
    if (Platform.OS !== 'ios' || !shown || stands) return;
    const timer = setTimeout(onRefused, PATIENCE);
    return () => clearTimeout(timer);
  }, [shown, stands, onRefused]);
  return () => setStands(true);
}

/** Gestures and insets of the app's root end at the border of its window, so each window brings its own. */
export function OverlayWindow({shown, onClose, onGone, onRefused, children}: WindowProps) {
  useEffect(() => {
    if (shown) return;
    const timer = setTimeout(onGone, LONGEST_DISMISSAL);
    return () => clearTimeout(timer);
  }, [shown, onGone]);

  const onShow = useRefusal(shown, onRefused);

  return (
    <Modal
      visible={shown}
      onShow={onShow}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={onClose}
      onDismiss={onGone}
    >
      {/* Those who listen can neither tap beside it nor swipe it away, and an iPhone may lead them on to the page behind. */}
      <GestureHandlerRootView
        accessibilityViewIsModal
        onAccessibilityEscape={onClose}
        onTouchStart={noteTouch}
        style={styles.fill}
      >
        <SafeAreaProvider>{children}</SafeAreaProvider>
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
