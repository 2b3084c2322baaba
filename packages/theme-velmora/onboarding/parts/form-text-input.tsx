/** Stands on the forms library: only for `*.later.tsx` files. */
import {type ComponentProps, type Ref, useImperativeHandle, useRef, useState} from 'react';
import {type Control, type FieldValues, type Path, useController} from '#/platform/forms';
import {TextInput} from '#/platform/input';
import {StyleSheet, Text, View, type ViewProps} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../colors';
import {type Drawing, SvgWrapper} from './svg-wrapper';

type InputHandle = InstanceType<typeof TextInput>;

/**
 * Other props of the input pass through and are spread last, so a caller's `keyboardType` wins
 * over the default one.
 */
interface FormTextInputProps<Values extends FieldValues> extends Omit<ComponentProps<typeof TextInput>, 'style' | 'onFocus'> {
  control: Control<Values>;
  name: Path<Values>;
  label?: string;
  icon?: Drawing;
  /** Of the frame around the input. */
  style?: ViewProps['style'];
  /**
   * Gets the text after filtering, the same that the form holds.
   */
  onFieldChange?(name: Path<Values>, text: string): void;
  onFocus?(): void;
  ref?: Ref<InputHandle>;
}

/** An e-mail address that lacks one of its signs is somebody else's. */
const allowedText = (name: string, typed: string) => (name === 'email' ? typed : typed.replace(/[^A-Za-z0-9]/g, ''));

/**
 * A text field bound to one value of a form. The form holds the text and the error; the component
 * itself keeps just the focus, from which it works out frame and font. Errors appear below the
 * frame as an alert.
 */
export function FormTextInput<Values extends FieldValues>(props: FormTextInputProps<Values>) {
  const {
    control,
    name,
    label,
    editable = true,
    icon,
    style,
    placeholder = 'Type here...',
    onFieldChange,
    onFocus,
    ref,
    ...rest
  } = props;
  // Subscribes this field alone to its value and error, by its name in the form.
  const {field, fieldState} = useController({control, name});
  const [isFocused, setFocused] = useState(false);
  const input = useRef<InputHandle>(null);
  // The input has one ref of its own, and both the caller and the forms library are given its
  // handle. The library uses it to focus a field that fails validation.
  useImperativeHandle(ref, () => input.current!);
  useImperativeHandle(field.ref, () => input.current!);

  const error = fieldState.error?.message;
  // Stays true after the focus has gone as long as there is text, so a filled field keeps its
  // accent frame and bold font.
  const isActive = isFocused || Boolean(field.value);
  // An error outranks focus and content. A field that can't be edited gets the neutral frame
  // whatever this says.
  const border = error ? colors.errorRed : isActive ? colors.accent : colors.inputBorder;
  // Follows the content, not the focus: an empty field that is focused has an accent frame but
  // still a pale icon.
  const iconColor = field.value ? colors.accent : colors.disabled;

  function change(typed: string) {
    // Filtered before the form sees it. As the input shows the form's value, typing "Mary Ann"
    // leaves "MaryAnn" in the field as well.
    const text = allowedText(name, typed);
    field.onChange(text);
    onFieldChange?.(name, text);
  }

  return (
    <View style={styles.field}>
      {label ? <Text style={[styles.label, error ? styles.wrong : null]}>{label}</Text> : null}
      <View style={[styles.frame, {borderColor: editable ? border : colors.inputBorder}, style]}>
        {icon && <SvgWrapper SvgComponent={icon} svgProps={{color: editable ? iconColor : colors.btnDisabled}} />}
        <TextInput
          ref={input}
          accessibilityLabel={label ?? placeholder}
          value={field.value ?? ''}
          editable={editable}
          placeholder={placeholder}
          placeholderTextColor={colors.disabled}
          keyboardType="default"
          onChangeText={change}
          onFocus={() => {
            // The field's own state comes first; the caller's handler is extra and may be missing.
            setFocused(true);
            onFocus?.();
          }}
          onBlur={() => {
            setFocused(false);
            // Tells the form that the field was left, which marks it as touched and starts
            // validation in forms that validate on blur.
            field.onBlur();
          }}
          style={[styles.input, isActive && styles.active, {color: editable ? colors.text3 : colors.disabled}]}
          {...rest}
        />
      </View>
      {error ? (
        <Text accessibilityRole="alert" style={styles.message}>
          {error}
        </Text>
      ) : null}
    </View>
  );
}

/**
 * `minWidth: 0` lets the input shrink beside its icon instead of pushing out of the frame on a
 * narrow screen.
 */
const styles = StyleSheet.create({
  field: {gap: 6, marginBottom: 16},
  label: face('medium', 'small', colors.text4),
  wrong: {color: colors.errorRed},
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: 48,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
  input: {...face('book', 'base'), flex: 1, minWidth: 0, height: '100%', padding: 0, outlineWidth: 0},
  active: face('bold', 'semi'),
  message: face('book', 'mini', colors.errorRed),
});
