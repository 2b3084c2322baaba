/*
 * Puts two buttons in a row and gives each half of the width, the quiet one first. It holds no
 * state: a press goes straight to the caller's handler, which also has to close the dialog.
 */
import {StyleSheet, View} from '#/platform/views';
import {MainButton, QuietButton} from './button';
import {spacing} from './tokens';

/**
 * The result is typed as unknown so that handlers returning a promise fit as well.
 */
type Answer = {label: string; onPress(): unknown};

/** The two answers to a question, side by side. */
export const DialogButtons = ({quiet, main}: {quiet: Answer; main: Answer}) => (
  <View style={styles.row}>
    <QuietButton title={quiet.label} onPress={quiet.onPress} style={styles.button} />
    <MainButton title={main.label} onPress={main.onPress} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: spacing.base},
  button: {flex: 1, minHeight: 46, paddingHorizontal: spacing.small, borderRadius: 12},
});
