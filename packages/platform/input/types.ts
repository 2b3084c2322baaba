import type {StyleProp, TextStyle, ViewStyle} from 'react-native';

export type KeyboardListener = (keyboard: {visible: boolean; height: number}) => void;

export interface PhoneNumber {
  /** The digits that stand in the field, without the calling code; all of them behind a "+" where that code is not known. */
  typed: string;
  /** "+", the calling code and the digits; empty while the field is. */
  international: string;
  valid: boolean;
}

export interface PhoneInputProps {
  /** The country at the start, "IN" unless told. */
  country?: string;
  /** The countries to choose from; all unless told. */
  countries?: string[];
  /** The number at the start; one that begins with "+" brings its country. */
  value?: string;
  /** A longer entry is refused, and the digits before it stay. */
  maxDigits?: number;
  /** At each change of the digits or the country that the shopper makes. */
  onChange(number: PhoneNumber): void;
  onSubmit?(): void;
  autoFocus?: boolean;
  placeholder?: string;
  /** The frame around the calling code and the number. */
  style?: StyleProp<ViewStyle>;
  /** The calling code and the number. */
  textStyle?: StyleProp<TextStyle>;
  /** The number's field alone. */
  inputStyle?: StyleProp<TextStyle>;
  testID?: string;
}

export interface DatePickerProps {
  visible: boolean;
  /** Today unless told. */
  value?: Date;
  min?: Date;
  max?: Date;
  onConfirm(date: Date): void;
  onCancel(): void;
}
