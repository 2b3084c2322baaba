import {type ReactNode, useEffect, useMemo} from 'react';
import {I18nManager, StyleSheet, View} from 'react-native';
import {SafeAreaFrameContext, SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {isRtl, useWindowSize} from '../device';
import {dragWithMouse} from '../lists/mouse';
import {Alerts} from './alert';
import {Column} from './column';
import {rootLayer} from './layers';
import {Snackbar} from './snackbar';

// React Native for the web knows no direction of its own, but lists and carousels ask it.
Object.assign(I18nManager, {isRTL: isRtl()});

const noInsets = {top: 0, right: 0, bottom: 0, left: 0};

/** There is nothing to measure: browsers keep a page clear of notches and bars unless its viewport asks for "cover". */
function SafeArea({children}: {children: ReactNode}): ReactNode {
  const size = useWindowSize();
  const frame = useMemo(() => ({x: 0, y: 0, ...size}), [size]);
  return (
    <SafeAreaFrameContext value={frame}>
      <SafeAreaInsetsContext value={noInsets}>{children}</SafeAreaInsetsContext>
    </SafeAreaFrameContext>
  );
}

/** Stands once around the app and brings the phone column, insets, alerts and messages. */
export function OverlayRoot({children}: {children: ReactNode}): ReactNode {
  useEffect(dragWithMouse, []);
  return (
    <View style={styles.page}>
      <Column style={styles.app}>
        <SafeArea>
          {children}
          <Snackbar layer={rootLayer} />
          <Alerts />
        </SafeArea>
      </Column>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#E8EAED'},
  app: {backgroundColor: '#FFF'},
});
