/*
 * Draws a text and one button in the middle of its box; it keeps no state, and what a press does
 * is up to the caller.
 */
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {WebViewProps} from './types';

interface NoticeProps extends Pick<WebViewProps, 'style' | 'testID'> {
  text: string;
  label: string;
  onPress(): void;
}

/** Stands where a page would be, and offers a way to it. */
export function Notice({text, label, onPress, style, testID}: NoticeProps) {
  // The caller's style comes last, so it wins over the page's own. The role "alert" lets screen
  // readers announce the text when it appears.
  return (
    <View style={[styles.page, style]} testID={testID}>
      <Text accessibilityRole="alert" style={styles.text}>
        {text}
      </Text>
      <Touchable accessibilityRole="button" onPress={onPress} style={styles.button}>
        <Text style={styles.label}>{label}</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 16},
  text: {textAlign: 'center', color: '#555555'},
  button: {paddingHorizontal: 24, paddingVertical: 12, borderRadius: 8, backgroundColor: '#222222'},
  label: {color: '#ffffff'},
});
