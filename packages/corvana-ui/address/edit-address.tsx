/*
 * A scrolling form put together from small inputs, each of which keeps its own text. The form has
 * no shared state: what is typed lives in the input's component and is gone when that unmounts. A
 * press on the last button passes the caller the press event and nothing from the inputs.
 */
import {useState} from 'react';
import {Icon} from '#/platform/icons';
import {type GestureResponderEvent, PageScrollView, StyleSheet, View} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';
import {Button} from '../controls/button';
import {Input} from '../controls/input';
import {DropSelect} from '../controls/select';

const BLUE = '#3280FE';

/**
 * Stands at module level so that its identity stays the same between drawings; declared inside the
 * form, it would be a new component each time, and the typed text would be lost. The label also
 * makes the placeholder: "City" gives "Enter City".
 */
function Field({label}: {label: string}) {
  const [text, setText] = useState('');
  return <Input label={label} placeholder={`Enter ${label}`} value={text} onChange={setText} />;
}

/**
 * The label serves as the React key, so labels within one call must differ. Separate calls make
 * separate lists and may not clash.
 */
const fields = (...labels: string[]) => labels.map((label) => <Field key={label} label={label} />);

/** The layout of an address form. It checks nothing, and hands out nothing of what is typed. */
export function EditAddress({onSubmit}: {onSubmit?(event: GestureResponderEvent): void}) {
  const {ground} = useSurface();
  // With taps "handled", a press on a button counts while the keyboard is open; by default the
  // first tap would merely close the keyboard.
  return (
    <PageScrollView keyboardShouldPersistTaps="handled" style={{backgroundColor: ground}} contentContainerStyle={styles.form}>
      <ThemeText size="sm" color="#868E96">
        *Required fields.
      </ThemeText>
      <View style={styles.row}>
        <View style={styles.step}>
          <ThemeText color={BLUE}>1</ThemeText>
        </View>
        <ThemeText fontFamily="medium" color={BLUE}>
          Shipping Address
        </ThemeText>
      </View>
      {fields('First Name', 'Last Name', 'Address Line 1')}
      <View style={[styles.row, styles.second]}>
        <Icon name="plus" size={12} color={BLUE} />
        <ThemeText color={BLUE}>Street Address 2 (Optional)</ThemeText>
      </View>
      {fields('Address Line 2', 'Email', 'Phone', 'City')}
      <DropSelect attributes={{label: 'State'}} />
      <DropSelect attributes={{label: 'Country'}} />
      {fields('Pin Code')}
      <Button title="Deliver Here" size="lg" fontType="regular" color="#1E232C" onPress={onSubmit} buttonStyle={styles.button} />
    </PageScrollView>
  );
}

/**
 * In `second`, marginTop wins over the marginVertical of `row`, so that row keeps 12 below and has
 * 0 above.
 */
const styles = StyleSheet.create({
  form: {paddingHorizontal: 16, paddingTop: 12, paddingBottom: 18},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: 12},
  second: {marginTop: 0},
  step: {
    width: 24,
    height: 24,
    borderWidth: 1,
    borderColor: BLUE,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: {paddingVertical: 12, paddingHorizontal: 12, borderRadius: 6},
});
