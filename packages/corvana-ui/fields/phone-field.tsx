import {type ReactNode, useState} from 'react';
import {recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {useBlockColors} from '#/corvana-screens/styles/block-colors';
import {color, fonts, spacing} from '#/corvana-ui/theme/tokens';
import {osName} from '#/platform/device';
import {PhoneInput} from '#/platform/input';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {ThemeText} from '../atoms/theme-text';
import {type FieldBlockProps, type FormFieldAttributes, useDefaultValue, useFormValue} from './form-state';

export interface PhoneValue {
  /** As typed. */
  phone: string;
  /** With the calling code. Services read it under this spelling. */
  formated: string;
}

export interface PhoneAttributes extends FormFieldAttributes {
  /** Shows the number of `defaultValue` as a text. */
  disabled?: unknown;
  __corvanaCustomStyles?: {input?: {container?: ViewStyle}};
}

const formatedOf = (value: unknown) => textOf(recordOf<Partial<PhoneValue>>(value)?.formated);

/** A phone number of a form. An emptied field is written too, or the form would send a number that was deleted. */
export function PhoneField(props: FieldBlockProps<PhoneAttributes> & {drawLocked(number?: string): ReactNode}) {
  const {attributes, coreDispatch, clientId, drawLocked} = props;
  const {defaultValue, disabled, __corvanaCustomStyles: slots} = attributes;
  const [stored, write] = useFormValue(attributes, coreDispatch);
  const [storedAtFirst] = useState(() => textOf(stored));
  useDefaultValue(defaultValue, write);
  if (disabled) return drawLocked(formatedOf(defaultValue));

  // A default replaces what is stored, so the field starts anew with it.
  const start = formatedOf(defaultValue) ?? textOf(defaultValue) ?? storedAtFirst;
  return (
    <PhoneInput
      key={start}
      country="IN"
      value={start}
      onChange={({typed, international}) => write({phone: typed, formated: international} satisfies PhoneValue)}
      testID={clientId}
      textStyle={{...fonts.bodyParagraphRegular, color: color.dark}}
      style={[styles.frame, {height: osName() === 'ios' ? 54 : 50}, slots?.input?.container]}
    />
  );
}

export function PhoneInputBlock(props: FieldBlockProps<PhoneAttributes>) {
  const {text} = useBlockColors();
  const drawLocked = (number?: string) => (
    <View style={styles.locked}>
      <ThemeText color={text}>{number}</ThemeText>
    </View>
  );
  return <PhoneField {...props} drawLocked={drawLocked} />;
}

const styles = StyleSheet.create({
  frame: {
    width: '100%',
    marginBottom: spacing.md,
    borderWidth: 1,
    borderColor: color.demiDark,
    borderRadius: spacing.nano,
    backgroundColor: color.white,
  },
  locked: {marginVertical: spacing.base},
});
