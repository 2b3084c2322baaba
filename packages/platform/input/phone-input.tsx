import {StyleSheet, View} from 'react-native';
import {laterView} from '../later';
import {PlainPhoneInput} from './plain-phone-input';
import type {PhoneInputProps} from './types';

const HEIGHT = 50;
const WithCountries = laterView<PhoneInputProps>(() => import('./phone-input.later'), {
  fallback: PlainPhoneInput,
  patienceMs: 2000,
});

/**
 * A phone number beside its country's calling code. The world's numbering plans are large, so they come later; where they do
 * not, the number is still asked for.
 */
export const PhoneInput = (props: PhoneInputProps) => (
  <View style={{alignSelf: 'stretch', minHeight: Number(StyleSheet.flatten(props.style)?.height) || HEIGHT}}>
    <WithCountries {...props} />
  </View>
);
