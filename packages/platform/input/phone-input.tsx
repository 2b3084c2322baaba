import {View} from 'react-native';
import {laterView} from '../later';
import type {PhoneInputProps} from './types';

/** A phone number beside its country's calling code. The world's numbering plans are large, so they come later. */
export const PhoneInput = laterView<PhoneInputProps>(() => import('./phone-input.later'), {
  standIn: ({style}) => <View style={[{height: 50}, style]} />,
});
