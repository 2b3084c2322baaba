/*
 * Ties the kit's check box to a value of the form. A tap and the default value take the same path
 * through `write`, which stores the value and then runs the field's automatic action.
 */
import {
  type AutoActionAttributes,
  type FieldBlockProps,
  type FormFieldAttributes,
  runAutoAction,
  useDefaultValue,
  useFormValue,
} from '#/corvana-ui/fields/form-state';
import {View} from '#/platform/views';
import {useCvThemeState} from '../theme/theme-provider';
import {CheckBox} from './check-box';

type Attributes = FormFieldAttributes & AutoActionAttributes & {label?: string; activeColor?: string; testId?: string};

/** A yes or no of a form. */
export function FormCheckboxInputBlock(field: FieldBlockProps<Attributes>) {
  const {label, activeColor, testId, defaultValue} = field.attributes;
  const {spacing} = useCvThemeState();
  const [value, setValue] = useFormValue(field.attributes, field.coreDispatch);
  function write(next: unknown) {
    setValue(next);
    runAutoAction(next, field);
  }
  // Going through `write` means that a default is not only stored but also sets off the automatic
  // action.
  useDefaultValue(defaultValue, write);
  // `Boolean` draws a value that is not set yet as unticked.
  return (
    <View style={{marginBottom: spacing.base}}>
      <CheckBox {...{label, activeColor, testId}} value={Boolean(value)} onValueChange={write} />
    </View>
  );
}
