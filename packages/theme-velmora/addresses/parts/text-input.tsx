/** Stands on the form library: only files that come later may import it. */
import {type ReactNode, useRef, useState} from 'react';
import {TYPED_PINCODE_LENGTHS} from '#/commerce/addresses/pincode';
import {type Control, type FieldValues, type Path, useController} from '#/platform/forms';
import {TextInput} from '#/platform/input';
import {type StyleProp, StyleSheet, Text, View, type ViewStyle} from '#/platform/views';
import {color} from '../../design/tokens';
import {lookUpPincode} from '../location/pincode';
import {tenDigitsOf} from '../texts';
import {ink, look} from './look';

interface Props<Values extends FieldValues> {
  control: Control<Values>;
  /** "pincode" turns the lookup on. */
  name: Path<Values>;
  /** Called by the lookup only. */
  onChangeText?(name: 'pincode', text: string): void;
  /**
   * Doubles as the accessibility label, so a field without it has no name for screen readers.
   */
  placeholder?: string;
  error?: string;
  Icon?: ReactNode;
  /** In place of the box's own look. */
  containerStyle?: StyleProp<ViewStyle>;
  multiLine?: boolean;
  disable?: boolean;
  isNumeric?: boolean;
  /**
   * Without it the lookup can still show a fault, but fills in nothing.
   */
  formSetValue?(name: 'city' | 'state', value: string): void;
}

/**
 * Looks up city and state for a typed pincode and returns the fault to show under the field. Each
 * text field calls it, but it does nothing until handlePincodeChange runs.
 */
function usePincodeLookup({formSetValue, onChangeText}: Pick<Props<FieldValues>, 'formSetValue' | 'onChangeText'>) {
  const [message, setMessage] = useState<string>();
  // Counts the edits so that an answer can tell whether it is still wanted. A ref, because a
  // change needs no render and a running lookup must see the newest count.
  const edits = useRef(0);

  // Called without arguments, it empties both fields.
  function setPlace(city = '', state = '') {
    formSetValue?.('city', city);
    formSetValue?.('state', state);
  }

  async function handlePincodeChange(text: string): Promise<void> {
    const edit = ++edits.current;
    setMessage(undefined);
    // City and state belong to one pincode.
    setPlace();
    // A pincode of another length is reported at once, without a lookup. One of full length is
    // reported only after its city and state are filled in.
    if (!TYPED_PINCODE_LENGTHS.includes(text.length)) return onChangeText?.('pincode', text);
    const {place, fault} = await lookUpPincode(text);
    // Answers may come late or out of order: if edit 6 is waiting when another key makes the count
    // 7, the answer to 6 is dropped.
    if (edit !== edits.current) return;
    setMessage(fault);
    if (!place || !formSetValue) return;
    setPlace(place.city, place.stateFullName);
    onChangeText?.('pincode', text);
  }
  return {message, handlePincodeChange};
}

export function ComponentCommonTextInput<Values extends FieldValues>({control, name, placeholder, ...props}: Props<Values>) {
  const {field} = useController({control, name});
  const {message, handlePincodeChange} = usePincodeLookup(props);

  // The form gets the value first, and the lookup then runs without holding up typing.
  function change(text: string) {
    field.onChange(props.isNumeric ? tenDigitsOf(text) : text);
    if (name === 'pincode') void handlePincodeChange(text);
  }

  // An error from the form takes precedence over the lookup's message.
  return (
    <View>
      <View style={props.containerStyle ?? [look.box, props.disable && styles.readOnly]}>
        {props.Icon}
        <TextInput
          ref={field.ref}
          value={String(field.value ?? '')}
          onChangeText={change}
          onBlur={field.onBlur}
          placeholder={placeholder}
          placeholderTextColor={ink.faint}
          accessibilityLabel={placeholder}
          editable={!props.disable}
          multiline={props.multiLine}
          keyboardType={props.isNumeric ? 'numeric' : 'default'}
          autoComplete={name === 'pincode' ? 'postal-code' : undefined}
          style={look.entry}
        />
      </View>
      <Text aria-live="polite" style={[look.error, styles.message]}>
        {props.error || message}
      </Text>
    </View>
  );
}

/**
 * The message keeps its height while empty, so the fields below do not shift when a text appears.
 */
const styles = StyleSheet.create({
  readOnly: {backgroundColor: color.inputColor},
  message: {minHeight: 17, lineHeight: 16, paddingHorizontal: 2},
});
