import type {Ref} from 'react';
import {TextInput as NativeInput, Platform, type StyleProp, type TextInputProps, type TextStyle} from 'react-native';
import {withFallbackFace} from '../views/fallback-face';
import {withOwnFace} from '../views/own-face';
import {withPlainDigits} from './plain-digits';

const takesEmail = ({keyboardType, inputMode, textContentType, autoComplete}: TextInputProps): boolean =>
  keyboardType === 'email-address' || inputMode === 'email' || autoComplete === 'email' || textContentType === 'emailAddress';

/** In these fields a keyboard that corrects or begins with a capital spoils what is typed. */
const takesExactText = (props: TextInputProps): boolean =>
  takesEmail(props) ||
  props.secureTextEntry === true ||
  props.autoComplete === 'one-time-code' ||
  props.textContentType === 'oneTimeCode';

/** Keyboards put a blank behind an e-mail address that they suggest. Nobody sees it, and every service refuses it. */
const withoutBlanks = ({onChangeText}: TextInputProps): TextInputProps => ({
  onChangeText: onChangeText && ((text) => onChangeText(text.replace(/\s/g, ''))),
});

/** Kinds of keyboards and fields that are meant for a number. */
const NUMBERS = ['number-pad', 'phone-pad', 'decimal-pad', 'numeric', 'decimal', 'tel', 'postal-code', 'one-time-code'];

const takesNumber = ({keyboardType, inputMode, autoComplete}: TextInputProps): boolean =>
  [keyboardType, inputMode, autoComplete].some((kind) => kind && NUMBERS.includes(kind));

interface BrowserField {
  value: string;
  selectionStart: number | null;
  setSelectionRange(start: number | null, end: number | null): void;
}

/** Phones keep the cursor's place in a text that comes back changed. A browser moves it to the end, and the next digit with it. */
function mendInPlace(field: BrowserField): void {
  const {value, selectionStart} = field;
  const mended = withPlainDigits(value);
  if (mended === value) return;
  field.value = mended;
  field.setSelectionRange(selectionStart, selectionStart);
}

const inPlainDigits = ({onChange, onChangeText}: TextInputProps): TextInputProps => ({
  onChange(event) {
    if (Platform.OS === 'web') mendInPlace(event.target as unknown as BrowserField);
    onChange?.(event);
  },
  onChangeText: onChangeText && ((text) => onChangeText(withPlainDigits(text))),
});

const exactText: TextInputProps = {autoCapitalize: 'none', autoCorrect: false, spellCheck: false};

const browserStyle = {outlineStyle: 'none'} as unknown as TextStyle;

function Input({style, ...props}: TextInputProps & {ref?: Ref<NativeInput>}) {
  const drawn: StyleProp<TextStyle> = Platform.OS === 'web' ? [browserStyle, withFallbackFace(style)] : withOwnFace(style);
  return (
    <NativeInput
      {...(takesExactText(props) && exactText)}
      {...props}
      {...(takesEmail(props) && withoutBlanks(props))}
      {...(takesNumber(props) && inPlainDigits(props))}
      style={drawn}
    />
  );
}

export const TextInput = Input as unknown as typeof NativeInput;
export type TextInput = NativeInput;
