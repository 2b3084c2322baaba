/*
 * Draws one radio row of a form; rows with the same `name` share one form value, so choosing one
 * unmarks the others without the rows knowing of each other.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {RadioRow} from '#/corvana-ui/controls/radio';
import {useFormValue} from '#/corvana-ui/fields/form-state';
import {View} from '#/platform/views';

type Attributes = {name: string; id: string; label?: string; value?: unknown};

/** Writes its id into the form under `name`, and its value beside it. */
export function FormRadioItem({attributes: {name, id, label, value}, coreDispatch}: BlockViewProps<Attributes>) {
  const [chosen, writeId] = useFormValue({name}, coreDispatch);
  // For the name 'user_email' this is 'user_email_value', from which SET_USER_OTP_FIREBASE_EMAIL
  // takes the first and last name.
  const [, writeValue] = useFormValue({name: `${name}_value`}, coreDispatch);
  function choose() {
    writeId(id);
    writeValue(value);
  }
  return (
    <View style={{paddingVertical: 12}}>
      <RadioRow label={label ?? ''} isChosen={chosen === id} onPress={choose} />
    </View>
  );
}
