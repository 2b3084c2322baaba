import type {ComponentType} from 'react';
import {laterView} from '#/platform/later';
import {Spinner, StyleSheet, View} from '#/platform/views';

const styles = StyleSheet.create({waiting: {padding: 48}});

const Waiting = () => (
  <View style={styles.waiting}>
    <Spinner color="#1E232C" />
  </View>
);

/** Forms stand on large libraries, which the first screen does not wait for. */
export const laterForm = <Props extends object>(load: () => Promise<{default: ComponentType<Props>}>) =>
  laterView(load, {standIn: Waiting});
