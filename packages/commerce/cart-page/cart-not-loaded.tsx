import type {BlockViewProps} from '#/corvana-core/types';
import {ErrorLayout} from '#/corvana-screens/core-blocks/errors/error-layout';
import {StyleSheet, View} from '#/platform/views';
import {readCartAgain} from './read-again';

/** Stands in the place of a cart that could not be read, and offers to read it again. */
export function CartNotLoaded({attributes: {message}, ...props}: BlockViewProps<{message?: string}>) {
  return (
    <View style={styles.place}>
      <ErrorLayout {...props} attributes={{error: 'not loaded', errorText: message, onErrorRetry: readCartAgain}} />
    </View>
  );
}

const styles = StyleSheet.create({place: {paddingHorizontal: 32}});
