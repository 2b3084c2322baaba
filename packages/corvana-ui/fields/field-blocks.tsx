/** The text fields that write into the page state, in whichever look the library or the kit gives them. */
import {useState} from 'react';
import type {CoreDispatch} from '#/corvana-core/types';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {useTexts} from '#/corvana-screens/texts/translations';
import {isRtl} from '#/platform/device';
import type {TextInputProps} from '#/platform/input';
import {testProps} from '#/platform/views';
import {
  type AutoActionAttributes,
  type FieldBlockProps,
  type FocusChainAttributes,
  type FormFieldAttributes,
  lengthLimit,
  runAutoAction,
  useDefaultValue,
  useFocusChain,
  useFormValue,
} from './form-state';
import {type FieldDressing, type FieldLook, type FieldSlots, TextField} from './text-field';

interface TextAttributes extends FieldDressing {
  autoCompleteType?: string;
  /** Gets the change event as it is. */
  onChange?: TextInputProps['onChange'];
}

function useTextOptions({label, autoCompleteType, onChange}: TextAttributes, clientId?: string): TextInputProps {
  const {t} = useTexts();
  const placeholder = textOf(label);
  return {
    ...(clientId ? testProps(clientId) : undefined),
    placeholder: placeholder && t(placeholder),
    autoCapitalize: 'none',
    autoComplete: (autoCompleteType || 'off') as TextInputProps['autoComplete'],
    onChange: typeof onChange === 'function' ? onChange : undefined,
    style: isRtl() ? {textAlign: 'right'} : undefined,
  };
}

export interface PlainInputAttributes extends TextAttributes {
  /** The page value that gets the trimmed text. */
  name?: string;
  value?: string | number;
  autoFocus?: boolean;
  editable?: boolean;
  __corvanaCustomStyles?: FieldSlots;
}

export interface PlainInputProps extends FieldBlockProps<PlainInputAttributes> {
  pageDispatch?: CoreDispatch;
  /** Gets the text as typed, in place of the page. */
  onChangeText?(text: string): void;
}

/** Writes a value of the page itself and never reads it back. */
export function PlainInput({look, attributes, clientId, onChangeText, ...props}: PlainInputProps & {look: FieldLook}) {
  const {name, type, value, editable, __corvanaCustomStyles: slots} = attributes;
  const dispatch = props.pageDispatch ?? props.coreDispatch;
  const write = (text: string) => {
    if (name) dispatch?.({type: 'SET_VALUE', name, value: text.trim()});
  };
  return (
    <TextField
      look={look}
      dressing={attributes}
      isReadOnly={editable === false}
      isBare={type === 'noContainer'}
      slots={{...slots, caption_text: undefined}}
      eyeTestId="password-show"
      input={{
        ...useTextOptions(attributes, clientId),
        ...(type === 'email-address' && {keyboardType: 'email-address'}),
        value: value === undefined || value === null ? undefined : String(value),
        editable: editable !== false,
        autoFocus: attributes.autoFocus,
        onChangeText: onChangeText ?? write,
      }}
    />
  );
}

export interface FormInputAttributes extends TextAttributes, FormFieldAttributes, FocusChainAttributes, AutoActionAttributes {
  noOutline?: boolean;
}

interface FormTextInputProps extends FieldBlockProps<FormInputAttributes> {
  look: FieldLook;
  /** true, "true" and "disabled" lock the field. */
  lock: unknown;
  /** Stores the text without the blanks around it. */
  trims?: boolean;
}

export const isEditable = (lock: unknown) => lock !== true && lock !== 'true' && lock !== 'disabled';

/** Shows and writes one value of a form. */
export function FormTextInput({look, lock, trims, ...field}: FormTextInputProps) {
  const {attributes, coreDispatch, clientId} = field;
  const [value, setValue] = useFormValue(attributes, coreDispatch);
  const [typed, setTyped] = useState('');
  const stored = textOf(value) ?? '';
  const isReadOnly = !isEditable(lock);

  function write(entered: unknown) {
    const text = textOf(entered) ?? '';
    setValue(trims ? text.trim() : entered);
    runAutoAction(text, field);
  }
  useDefaultValue(attributes.defaultValue, write);

  return (
    <TextField
      look={look}
      dressing={attributes}
      isReadOnly={isReadOnly}
      isBare={attributes.type === 'noContainer'}
      noOutline={attributes.noOutline === true}
      input={{
        ...useTextOptions(attributes, clientId),
        ...useFocusChain(attributes, coreDispatch),
        // Every blank is typed at the end of the text: showing the trimmed one would run all words together.
        value: trims && typed.trim() === stored ? typed : stored,
        editable: !isReadOnly,
        maxLength: lengthLimit(attributes) || undefined,
        onChangeText(text) {
          if (trims) setTyped(text);
          write(text);
        },
      }}
    />
  );
}
