/*
 * Asks for a phone number without any numbering plans. The field keeps the text as it was written,
 * and `numberOf` derives the reported number from it at each change. Only Indian numbers are
 * checked by their own pattern; others just by length.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useTexts} from '../i18n';
import {Text} from '../views';
import {indianDigits, namesItsCountry} from './indian-digits';
import {TextInput} from './text-input';
import type {PhoneInputProps, PhoneNumber} from './types';

/** Of the country in which the app is at home. Whoever has another number writes it with its "+". */
const HOME = {country: 'IN', callingCode: '91', number: /^[6-9]\d{9}$/};

function numberOf(text: string, isAtHome: boolean): PhoneNumber {
  // "+44 (0)7911": the "0" is for calls within the country.
  const digits = text.replace('(0)', '').replace(/\D/g, '');
  const isWhole = namesItsCountry(text);
  // A "+" in the text outweighs the chosen country: "+44..." is foreign even at home, and "+91..."
  // is Indian even elsewhere.
  const isForeign = isWhole ? !digits.startsWith(HOME.callingCode) : !isAtHome;
  if (isForeign) {
    const international = digits && `+${digits}`;
    // Eight to fifteen digits, code included, and no "0" in front.
    return {typed: isWhole ? international : digits, international, valid: /^[1-9]\d{7,14}$/.test(digits)};
  }
  // "+91 98765-43210" gives 9876543210. The unfinished "+91 987" is no match, so its code is cut
  // off, leaving 987, which is reported as +91987 and invalid.
  const typed = indianDigits(text) ?? (isWhole ? digits.slice(HOME.callingCode.length) : digits);
  return {typed, international: typed && `+${HOME.callingCode}${typed}`, valid: HOME.number.test(typed)};
}

/** Knows no country but its own. */
export function PlainPhoneInput({value = '', country = HOME.country, maxDigits, onChange, ...props}: PhoneInputProps) {
  const {t} = useTexts();
  const [text, setText] = useState(value);
  const isAtHome = country.toUpperCase() === HOME.country;
  const name = props.placeholder ?? t('Phone Number');
  const change = (next: string) => {
    const number = numberOf(next, isAtHome);
    // Returning before `setText` leaves the field as it was. The limit applies to the digits
    // found, not the signs written: 09876543210 passes a limit of 10.
    if (maxDigits && number.typed.length > maxDigits) return;
    setText(next);
    onChange(number);
  };
  return (
    <View style={[styles.frame, props.style]}>
      {isAtHome && !namesItsCountry(text) ? (
        <Text style={[styles.text, styles.code, props.textStyle]}>{`+${HOME.callingCode}`}</Text>
      ) : null}
      <TextInput
        value={text}
        onChangeText={change}
        onSubmitEditing={props.onSubmit}
        keyboardType="phone-pad"
        autoComplete="tel"
        autoFocus={props.autoFocus}
        placeholder={name}
        placeholderTextColor="#6B7280"
        aria-label={name}
        testID={props.testID}
        style={[styles.text, styles.number, props.textStyle, props.inputStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {height: 50, flexDirection: 'row', alignItems: 'center'},
  text: {fontSize: 16, writingDirection: 'ltr'},
  code: {paddingHorizontal: 12},
  number: {flex: 1, minWidth: 0, paddingHorizontal: 12},
});
