import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {KeyboardProvider} from 'react-native-keyboard-controller';
import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context';
import {StatusBarGround} from '../device/status-bar-ground';
import {navigationRef} from '../navigation/ref';
import {rootLayer} from './layers';
import {Snackbar} from './snackbar';
import {noteTouch} from './system-page';

/** Who listens to an iPhone cannot swipe back from its edge. */
function goBack(): void {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** Stands once around the app and brings what gestures, insets, keyboard and messages need. */
export function OverlayRoot({children}: {children: ReactNode}): ReactNode {
  return (
    <GestureHandlerRootView onTouchStart={noteTouch} onAccessibilityEscape={goBack} style={styles.fill}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <KeyboardProvider>
          {children}
          <StatusBarGround />
          <Snackbar layer={rootLayer} />
        </KeyboardProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
