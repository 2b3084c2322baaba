/** The library's controls, bound to the fields of a form. */
import {CheckBox} from '#/corvana-ui/controls/check-box';
import {Input, type InputProps} from '#/corvana-ui/controls/input';
import {type Control, type FieldValues, type Path, useController} from '#/platform/forms';

interface FormItemProps<Values extends FieldValues> {
  control: Control<Values>;
  name: Path<Values>;
  label: string;
}

type InputFormItemProps<Values extends FieldValues> = FormItemProps<Values> & InputProps;

/** The label is the field's placeholder. */
export function InputFormItem<Values extends FieldValues>({control, name, label, ...props}: InputFormItemProps<Values>) {
  const {field, fieldState} = useController({control, name});
  return (
    <Input
      placeholder={label}
      value={field.value ?? ''}
      onChange={field.onChange}
      inputRef={field.ref}
      error={fieldState.error?.message}
      autoCapitalize="none"
      {...props}
    />
  );
}

export function CheckBoxFormItem<Values extends FieldValues>({control, name, label}: FormItemProps<Values>) {
  const {field, fieldState} = useController({control, name});
  return <CheckBox small label={label} value={field.value} onValueChange={field.onChange} error={fieldState.error?.message} />;
}

/** The props of a field whose return key moves on to another. */
export function leadsTo<const Name extends string>(setFocus: (name: NoInfer<Name>) => void, name: Name) {
  // The keyboard stays up between the two.
  return {returnKeyType: 'next', submitBehavior: 'submit', blurOnSubmit: false, onSubmitEditing: () => setFocus(name)} as const;
}
