import type {ComponentType} from 'react';
import {laterView} from '#/platform/later';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {InPageColors} from './page-colors';

const styles = StyleSheet.create({waiting: {padding: 48}});

const Waiting = () => (
  <View style={styles.waiting}>
    <Spinner color="#1E232C" />
  </View>
);

/** Forms stand on large libraries, which the first screen does not wait for. */
export function laterForm<Props extends object>(load: () => Promise<{default: ComponentType<Props>}>): ComponentType<Props> {
  const Later = laterView(load, {standIn: Waiting});
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each form, at the top of a file
  return function LaterForm(props) {
    return (
      <InPageColors>
        <Later {...props} />
      </InPageColors>
    );
  };
}
