import type {ReactNode} from 'react';
import {Platform, StyleSheet, View} from 'react-native';

/** What is closed or covered stays in the browser's document, where the Tab key and screen readers would still visit it. */
export function OutOfReach({when, children}: {when: boolean; children: ReactNode}): ReactNode {
  if (Platform.OS !== 'web') return children;
  return (
    <View style={StyleSheet.absoluteFill} {...({inert: when} as object)}>
      {children}
    </View>
  );
}
