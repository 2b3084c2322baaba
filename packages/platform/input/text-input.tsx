import type {Ref} from 'react';
import {TextInput as NativeInput, Platform, type StyleProp, type TextInputProps, type TextStyle} from 'react-native';
import {withFallbackFace} from '../views/fallback-face';

/** In these fields a keyboard that corrects or begins with a capital spoils what is typed. */
function takesExactText({keyboardType, inputMode, textContentType, secureTextEntry, autoComplete}: TextInputProps): boolean {
  return (
    secureTextEntry === true ||
    keyboardType === 'email-address' ||
    inputMode === 'email' ||
    autoComplete === 'email' ||
    autoComplete === 'one-time-code' ||
    textContentType === 'emailAddress' ||
    textContentType === 'oneTimeCode'
  );
}

const exactText: TextInputProps = {autoCapitalize: 'none', autoCorrect: false, spellCheck: false};

const browserStyle = {outlineStyle: 'none'} as unknown as TextStyle;

function Input({style, ...props}: TextInputProps & {ref?: Ref<NativeInput>}) {
  const drawn: StyleProp<TextStyle> = Platform.OS === 'web' ? [browserStyle, withFallbackFace(style)] : style;
  return <NativeInput {...(takesExactText(props) && exactText)} {...props} style={drawn} />;
}

export const TextInput = Input as unknown as typeof NativeInput;
export type TextInput = NativeInput;
