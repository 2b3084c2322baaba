import {type ReactNode, useEffect, useMemo} from 'react';
import {I18nManager, StyleSheet, View} from 'react-native';
import {SafeAreaFrameContext, SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {browserInsets, isRtl, useWindowSize} from '../device';
import {dragWithMouse} from '../lists/mouse';
import '../lists/window-scroll';
import {Alerts} from './alert';
import {Column} from './column';
import {rootLayer} from './layers';
import {WithinReach} from './reach';
import {Snackbar} from './snackbar';

// React Native for the web knows no direction of its own, but lists and carousels ask it.
Object.assign(I18nManager, {isRTL: isRtl()});

function SafeArea({children}: {children: ReactNode}): ReactNode {
  const size = useWindowSize();
  const frame = useMemo(() => ({x: 0, y: 0, ...size}), [size]);
  return (
    <SafeAreaFrameContext value={frame}>
      <SafeAreaInsetsContext value={browserInsets()}>{children}</SafeAreaInsetsContext>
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
          <WithinReach layer={rootLayer}>
            {children}
            <Snackbar layer={rootLayer} />
          </WithinReach>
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
