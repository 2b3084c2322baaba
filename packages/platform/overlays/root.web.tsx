import {type ReactNode, useEffect} from 'react';
import {I18nManager, StyleSheet, View} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {isRtl, windowSize} from '../device';
import {dragWithMouse} from '../lists/mouse';
import {Alerts} from './alert';
import {Column} from './column';
import {rootLayer} from './layers';
import {Snackbar} from './snackbar';

// React Native for the web knows no direction of its own, but lists and carousels ask it.
Object.assign(I18nManager, {isRTL: isRtl()});

/** A first guess, so that the first screen does not wait for a measurement. */
const metrics = {insets: {top: 0, right: 0, bottom: 0, left: 0}, frame: {x: 0, y: 0, ...windowSize()}};

/** Stands once around the app and brings the phone column, insets, alerts and messages. */
export function OverlayRoot({children}: {children: ReactNode}): ReactNode {
  useEffect(dragWithMouse, []);
  return (
    <View style={styles.page}>
      <Column style={styles.app}>
        <SafeAreaProvider initialMetrics={metrics}>
          {children}
          <Snackbar layer={rootLayer} />
          <Alerts />
        </SafeAreaProvider>
      </Column>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#E8EAED'},
  app: {backgroundColor: '#FFF'},
});
