import {useUiTheme} from '#/corvana-screens/styles/theme';
import {PhoneInput} from '#/platform/input';
import type {PhoneNumber} from '#/platform/input/types';
import {StyleSheet, View} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';
import {Button, easyToRead} from '../controls/button';

interface MobileInputCardProps {
  label?: string;
  defaultValue?: string;
  defaultCountryCode?: string;
  /** All countries unless told. */
  countryCodes?: string[];
  /** The number as typed, and with "+" and its calling code. */
  onChangeText?(typed: string): void;
  onChangeFormattedText?(formatted: string): void;
  /** Both forms at once. */
  onChangeNumber?(number: PhoneNumber): void;
  /** The field refuses a longer number. */
  maxDigits?: number;
  onPress?(): unknown;
  isLoading?: boolean;
  /** Count only where the theme has no colours for buttons. */
  buttonColor?: string;
  buttonTextColor?: string;
}

/** Asks for the phone number that a one-time code goes to. Whether it is one is for the caller to say. */
export function MobileInputCard({label, buttonColor = '#000', buttonTextColor = '#fff', ...props}: MobileInputCardProps) {
  const {colors, fontFamily} = useUiTheme();
  const {ink} = useSurface();
  return (
    <View style={styles.card}>
      <View style={styles.heading}>
        {label ? (
          <ThemeText size="md" fontFamily="medium" color={ink()}>
            {label}
          </ThemeText>
        ) : null}
      </View>
      <PhoneInput
        autoFocus
        testID="mobile-number"
        country={props.defaultCountryCode || 'IN'}
        countries={props.countryCodes}
        value={props.defaultValue}
        maxDigits={props.maxDigits}
        onSubmit={() => props.onPress?.()}
        onChange={(number) => {
          props.onChangeText?.(number.typed);
          props.onChangeFormattedText?.(number.international);
          props.onChangeNumber?.(number);
        }}
        style={styles.frame}
        textStyle={{fontFamily: fontFamily.regular, color: '#000000'}}
        inputStyle={styles.number}
      />
      <Button
        {...easyToRead}
        title="Receive OTP"
        size="md"
        color={colors.primaryButtonBackground || buttonColor}
        textColor={colors.primaryButtonText || buttonTextColor}
        isLoading={props.isLoading}
        onPress={() => props.onPress?.()}
        buttonStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {padding: 12},
  heading: {alignItems: 'center', marginBottom: 24},
  frame: {
    width: '100%',
    height: 50,
    borderWidth: 1,
    borderColor: '#64748B',
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: '#FFFFFF',
  },
  number: {height: 50, borderStartWidth: 1, borderColor: '#64748B'},
  button: {marginTop: 18},
});
