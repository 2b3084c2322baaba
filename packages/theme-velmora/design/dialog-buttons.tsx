import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from './face';
import {color, spacing} from './tokens';

type Answer = {label: string; onPress(): unknown};

/** The two answers to a question, side by side. */
export function DialogButtons({quiet, main}: {quiet: Answer; main: Answer}) {
  const button = ({label, onPress}: Answer, backgroundColor: string, ink: string) => (
    <Touchable
      accessibilityRole="button"
      activeOpacity={0.7}
      onPress={() => onPress()}
      style={[styles.button, {backgroundColor}]}
    >
      <Text style={face('bold', 'base', ink)}>{label}</Text>
    </Touchable>
  );
  return (
    <View style={styles.row}>
      {button(quiet, '#FFEEE6', color.orange_text)}
      {button(main, color.dark_orange, color.white)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: spacing.base},
  button: {flex: 1, height: 46, alignItems: 'center', justifyContent: 'center', borderRadius: 12},
});
