/*
 * Shows a padded spinner in the accent colour while content is awaited.
 */
import {Spinner, StyleSheet, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {ink} from './look';

export function Waiting() {
  return (
    <View style={styles.waiting}>
      <Spinner color={ink.accent} />
    </View>
  );
}

const styles = StyleSheet.create({waiting: {padding: spacing.xxl}});
