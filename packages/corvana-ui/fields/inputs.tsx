/** The library's text fields. */

import {color, spacing, statusColor, styles as tokens} from '#/corvana-ui/theme/tokens';
import {ThemeText} from '../atoms/theme-text';
import {
  type FormInputAttributes,
  FormTextInput,
  PlainInput,
  type PlainInputAttributes,
  type PlainInputProps,
} from './field-blocks';
import type {FieldBlockProps} from './form-state';
import type {FieldLook, FieldTextProps} from './text-field';

const colorOf = (status?: string) => (status ? statusColor(status) : color.dark);
const Label = ({status, ...text}: FieldTextProps) => <ThemeText size="sm" numberOfLines={1} color={colorOf(status)} {...text} />;
const Caption = ({status, ...text}: FieldTextProps) => <ThemeText size="xs" color={colorOf(status)} {...text} />;
const FormText = ({status: _, ...text}: FieldTextProps) => <ThemeText size="sm" {...text} />;

const boxed: FieldLook = {shape: 'box', radius: spacing.nano, tokens, Label, Caption};
const underlined: FieldLook = {shape: 'line', tokens, Label, Caption};
const formBox: FieldLook = {shape: 'tall-box', radius: 4, tokens, Label: FormText, Caption: FormText};

type UiKitInputProps = Partial<PlainInputProps> &
  Pick<
    PlainInputAttributes,
    'label' | 'type' | 'status' | 'leftIcon' | 'rightIcon' | 'caption' | 'captionIcon' | 'value' | '__corvanaCustomStyles'
  >;

/** A boxed field. Code may give as props what a page gives as attributes; the attributes win. */
export function UiKitInput({attributes, coreDispatch, pageDispatch, clientId, onChangeText, ...props}: UiKitInputProps) {
  const {label, type, status, leftIcon, rightIcon, caption, captionIcon, value, __corvanaCustomStyles} = props;
  const given = {label, type, status, leftIcon, rightIcon, caption, captionIcon, value, __corvanaCustomStyles};
  return (
    <PlainInput look={boxed} attributes={{...given, ...attributes}} {...{coreDispatch, pageDispatch, clientId, onChangeText}} />
  );
}

export type FloatingLabelAttributes = FormInputAttributes & {disabled?: boolean | string};

/** An underlined field of a form; stores its text as typed. */
export function FloatingLabelInput(props: FieldBlockProps<FloatingLabelAttributes>) {
  return <FormTextInput {...props} look={underlined} lock={props.attributes.disabled} />;
}

/** A boxed field of a form; stores its text trimmed. Pages lock it by setting `editable`. */
export function FormInputBlock({attributes, ...props}: FieldBlockProps<FormInputAttributes & {editable?: boolean | string}>) {
  return (
    <FormTextInput {...props} attributes={{...attributes, status: undefined}} look={formBox} lock={attributes.editable} trims />
  );
}
