import {
  type CountryCode,
  getCountries,
  getCountryCallingCode,
  isSupportedCountry,
  isValidPhoneNumber,
  parseDigits,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/min';
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isRtl} from '../device';
import {useTexts} from '../i18n';
import {Icon} from '../icons';
import {Text, Touchable} from '../views';
import {ChoiceList} from './choice-list';
import countryNames from './country-names.json';
import {namesItsCountry} from './indian-digits';
import {TextInput} from './text-input';
import type {PhoneInputProps, PhoneNumber} from './types';

interface Entry {
  country: CountryCode;
  /** With its "+" as long as it names no country that is offered: behind the code of another one it would be somebody else's. */
  digits: string;
}

const nameOf = (country: CountryCode) => (countryNames as Record<string, string>)[country] ?? country;

const label = (country: CountryCode) => `${nameOf(country)} (+${getCountryCallingCode(country)})`;

function offered(countries: string[] | undefined): CountryCode[] {
  const known = (countries ?? []).map((code) => code.toUpperCase()).filter((code) => isSupportedCountry(code));
  return (known.length > 0 ? known : getCountries()).sort((one, other) => (nameOf(one) < nameOf(other) ? -1 : 1));
}

/**
 * Numbers are written with "+" and the country's code, with "00" or the bare code, and with the "0" of calls within a country.
 * The code stands beside the field, and would else be sent twice.
 */
function entryOf(text: string, country: CountryCode, countries: CountryCode[]): Entry {
  const parsed = parsePhoneNumberFromString(text, country);
  // Behind some countries' codes a number's first digits are taken for a whole local one, and get the area's code before them.
  const number = parsed && parsed.nationalNumber.length <= parseDigits(text).length ? parsed : undefined;
  const isWhole = namesItsCountry(text);
  const candidates =
    (isWhole && number?.country) || number?.isValid() ? [isWhole ? number?.country : country, country, ...countries] : [];
  const named = candidates.find(
    (code) => code && countries.includes(code) && getCountryCallingCode(code) === number?.countryCallingCode,
  );
  if (number && named) return {country: named, digits: number.nationalNumber};
  return {country, digits: isWhole ? `+${parseDigits(text)}` : parseDigits(text)};
}

/** What still has to be typed behind a "0" or the country's code counts without them. */
const countedDigits = ({country, digits}: Entry) =>
  digits.replace(new RegExp(`^0*(${getCountryCallingCode(country)})?`), '').length;

function numberOf({country, digits}: Entry): PhoneNumber {
  if (digits.startsWith('+')) return {typed: digits, international: digits, valid: false};
  const international = digits && `+${getCountryCallingCode(country)}${digits}`;
  return {typed: digits, international, valid: digits !== '' && isValidPhoneNumber(international)};
}

export default function PhoneInput(props: PhoneInputProps): ReactNode {
  const {value = '', onChange, onSubmit, autoFocus, placeholder, style, textStyle, inputStyle, testID} = props;
  const {t} = useTexts();
  const [countries] = useState(() => offered(props.countries));
  const [entry, setEntry] = useState(() => {
    const first = props.country?.toUpperCase() ?? 'IN';
    return entryOf(value, isSupportedCountry(first) ? first : 'IN', countries);
  });
  const [labels] = useState(() => countries.map(label));
  const [isChoosing, setChoosing] = useState(false);
  const {color = '#1B1B1B', fontFamily} = StyleSheet.flatten(textStyle) ?? {};

  const change = (next: Entry) => {
    if (props.maxDigits && countedDigits(next) > props.maxDigits) return;
    setEntry(next);
    onChange(numberOf(next));
  };
  return (
    <View style={[styles.frame, style]}>
      <Touchable role="button" aria-label={label(entry.country)} onPress={() => setChoosing(true)} style={styles.country}>
        <Text style={[styles.text, {color}, textStyle]}>{`+${getCountryCallingCode(entry.country)}`}</Text>
        <Icon name="chevron-down" size={16} color={String(color)} />
      </Touchable>
      <TextInput
        value={entry.digits}
        onChangeText={(text) => change(entryOf(text, entry.country, countries))}
        onSubmitEditing={onSubmit}
        keyboardType="phone-pad"
        autoComplete="tel"
        textContentType="telephoneNumber"
        autoFocus={autoFocus}
        placeholder={placeholder ?? t('Phone Number')}
        placeholderTextColor="#6B7280"
        aria-label={placeholder ?? t('Phone Number')}
        testID={testID}
        style={[styles.text, styles.number, {color, textAlign: isRtl() ? 'right' : 'left'}, textStyle, inputStyle]}
      />
      <ChoiceList
        visible={isChoosing}
        labels={labels}
        chosen={countries.indexOf(entry.country)}
        onChoose={(position) => {
          setChoosing(false);
          change(entryOf(entry.digits, countries[position]!, countries));
        }}
        onClose={() => setChoosing(false)}
        searchable={countries.length > 6}
        fontFamily={fontFamily}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {height: 50, flexDirection: 'row'},
  country: {flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 12},
  // Numbers are read from the left in every language.
  text: {fontSize: 16, writingDirection: 'ltr'},
  number: {flex: 1, minWidth: 0, paddingHorizontal: 12},
});
