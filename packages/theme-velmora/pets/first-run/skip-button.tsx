import {StyleSheet, Text, Touchable} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../../onboarding/colors';

/** Answers the first touch, before a closing keyboard can move it away. Keys and screen readers only ever press. */
export function SkipButton({onPress}: {onPress(): void}) {
  return (
    <Touchable accessibilityRole="button" hitSlop={10} onPressIn={onPress} onPress={onPress} style={styles.button}>
      <Text style={face('medium', 'base', colors.text2)}>Skip</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({button: {alignSelf: 'flex-end', paddingVertical: 8, paddingHorizontal: 4}});
