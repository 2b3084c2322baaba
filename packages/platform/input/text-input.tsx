import type {Ref} from 'react';
import {TextInput as NativeInput, Platform, type StyleProp, type TextInputProps, type TextStyle} from 'react-native';
import {withFallbackFace} from '../views/fallback-face';
import {withOwnFace} from '../views/own-face';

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

const exactText: TextInputProps = {autoCapitalize: 'none', autoCorrect: false, spellCheck: false};

const browserStyle = {outlineStyle: 'none'} as unknown as TextStyle;

function Input({style, ...props}: TextInputProps & {ref?: Ref<NativeInput>}) {
  const drawn: StyleProp<TextStyle> = Platform.OS === 'web' ? [browserStyle, withFallbackFace(style)] : withOwnFace(style);
  return (
    <NativeInput
      {...(takesExactText(props) && exactText)}
      {...props}
      {...(takesEmail(props) && withoutBlanks(props))}
      style={drawn}
    />
  );
}

export const TextInput = Input as unknown as typeof NativeInput;
export type TextInput = NativeInput;
