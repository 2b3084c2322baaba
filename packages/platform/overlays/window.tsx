import {useEffect, useState} from 'react';
import {type GestureResponderEvent, Modal, Platform, StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {noteTouch, onTouch} from './system-page';
import type {WindowProps} from './types';

const isIos = Platform.OS === 'ios';

/**
 * iOS tells when a window has gone, late on a busy phone. It tells nothing where an SDK has taken the window away: then the next
 * finger that reaches the app does, or this time.
 */
const LONGEST_DISMISSAL = 3000;

/** Longer than a window takes to come up. */
const PATIENCE = 2000;

/**
 * iOS refuses a window while one stands that is none of the app's, such as a payment's or the store's page, and shows none of a
 * row that was scrolled away. It says nothing.
 */
function useRefusal(isMissing: boolean, onRefused: () => void) {
  useEffect(() => {
    if (!isIos || !isMissing) return;
    const timer = setTimeout(onRefused, PATIENCE);
    return () => clearTimeout(timer);
  }, [isMissing, onRefused]);
}

/** React leads a touch on to the views that have opened the window. */
const keepInside = (touch: GestureResponderEvent) => touch.stopPropagation();

/** Gestures and insets of the app's root end at the border of its window, so each window brings its own. */
export function OverlayWindow({shown, onClose, onGone, onRefused, children}: WindowProps) {
  const [stands, setStands] = useState(false);
  useRefusal(!stands, shown ? onRefused : onGone);
  // A busy phone can still bring it up, and would take it away together with the window below.
  const isWanted = shown || (isIos && !stands);

  useEffect(() => {
    if (isWanted) return;
    const timer = setTimeout(onGone, isIos ? LONGEST_DISMISSAL : 0);
    const stopListening = onTouch(onGone);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [isWanted, onGone]);

  return (
    <Modal
      visible={isWanted}
      onShow={() => setStands(true)}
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
        onTouchStart={shown ? noteTouch : keepInside}
        style={styles.fill}
      >
        <SafeAreaProvider>{children}</SafeAreaProvider>
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
