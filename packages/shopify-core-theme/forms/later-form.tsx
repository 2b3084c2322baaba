import type {ComponentType} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {Missing} from '#/corvana-screens/blocks/later-views';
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
export function laterForm(load: () => Promise<{default: ComponentType<BlockViewProps>}>): ComponentType<BlockViewProps> {
  const Later = laterView(load, {standIn: Waiting, missing: Missing});
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each form, at the top of a file
  return function LaterForm(props) {
    return (
      <InPageColors>
        <Later {...props} />
      </InPageColors>
    );
  };
}
