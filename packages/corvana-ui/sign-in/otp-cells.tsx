import {useEffect, useRef} from 'react';
import {useTexts} from '#/corvana-screens/texts/translations';
import {osName} from '#/platform/device';
import {hideKeyboard, TextInput} from '#/platform/input';
import {StyleSheet, View} from '#/platform/views';
import {ThemeText} from '../atoms/theme-text';
import {codeIn, enteredCode} from './code-in';
import {useSmsCode} from './use-sms-code';

interface CustomOtpBarProps {
  code: string;
  /** At every change, typed or read from a message. */
  onFinalText(code: string): void;
  lengthInput: number;
  showError?: boolean;
}

const FOCUS_DELAY = 100;

/** One cell for each digit, under a field that cannot be seen. Drawn anew, it takes the focus and waits for a message again. */
export function CustomOtpBar({code, onFinalText, lengthInput, showError}: CustomOtpBarProps) {
  const {t} = useTexts();
  const field = useRef<TextInput>(null);
  useSmsCode(lengthInput, onFinalText);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_DELAY);
    return () => {
      clearTimeout(timer);
      hideKeyboard();
    };
  }, []);
  function enter(text: string) {
    // A keyboard that offers the code of a message puts it behind the digits that are there.
    const added = text.startsWith(code) ? text.slice(code.length) : '';
    const entered = codeIn(added, lengthInput) ?? enteredCode(text, lengthInput);
    // Another digit behind a whole code changes nothing, and must not send it again.
    if (entered !== code) onFinalText(entered);
  }
  /**
   * Whoever comes back to a whole code types another. Half a code stays: its message may just have been looked at again. But an
   * iPhone would put the next digit in its place, as in every masked field.
   */
  function makeRoom() {
    if (code.length === lengthInput || osName() === 'ios') onFinalText('');
  }

  return (
    <View style={styles.row}>
      {Array.from({length: lengthInput}, (_, place) => (
        <View key={place} aria-hidden style={[styles.cell, {borderColor: showError ? '#EF4444' : '#64748B'}]}>
          <ThemeText allowFontScaling={false} color="#212121" style={styles.digit}>
            {code[place]}
          </ThemeText>
        </View>
      ))}
      <TextInput
        ref={field}
        testID="otp-field"
        accessibilityLabel={t('One-time code')}
        autoComplete="one-time-code"
        keyboardType="numeric"
        secureTextEntry
        caretHidden
        returnKeyType="done"
        placeholder="0"
        value={code}
        onChangeText={enter}
        onFocus={makeRoom}
        style={styles.field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Digits run from left to right in every language. A browser would move a small page to show what lies beside them.
  row: {flexDirection: 'row', direction: 'ltr', overflow: 'hidden'},
  cell: {
    width: 38,
    height: 38,
    margin: 5,
    borderWidth: 1,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  digit: {fontSize: 15},
  field: {
    position: 'absolute',
    top: 0,
    // What stands in it lies beside the cells, on either side: wherever they are tapped, the next digit goes to its end.
    left: -36,
    right: -36,
    height: '100%',
    // iOS passes taps through what is less than a hundredth opaque.
    opacity: 0.011,
    color: 'transparent',
  },
});
