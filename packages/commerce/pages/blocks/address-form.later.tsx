/*
 * Shows the fields of a mailing address and hands them to useAddAddress, which holds the values
 * and saves them. Typed fields and dropdowns both write through updateForm and read back from
 * formData, so the form keeps no second copy. The country steers the province: changing it clears
 * the old choice and mounts a fresh dropdown.
 */
import {useRef} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {Button} from '#/corvana-ui/controls/button';
import {Input, type InputProps} from '#/corvana-ui/controls/input';
import {DropSelect, type DropSelectAttributes} from '#/corvana-ui/controls/select';
import type {TextInput} from '#/platform/input';
import {PageScrollView, View} from '#/platform/views';
import type {AddressRecord} from '../../addresses/book/mailing-address';
import {useAddAddress} from '../../addresses/form/use-add-address';

/**
 * Country and province are left out because they are picked from dropdowns and have no text input
 * to focus.
 */
type TypedField = 'firstName' | 'lastName' | 'address1' | 'address2' | 'email' | 'phone' | 'city' | 'zip';

/** A new address, or the one that the page was opened with. */
export default function AddressForm({blockData, onAction}: BlockViewProps) {
  const {styles, theme} = useStyles(sheet);
  // Without an address in blockData this is undefined, and the form starts as a new one.
  const address = (blockData as {address?: AddressRecord} | undefined)?.address;
  const {formData, updateForm, ...form} = useAddAddress({onAction, address});
  // A ref and not state, since registering an input must not cause another render.
  const inputs = useRef<Partial<Record<TypedField, TextInput | null>>>({});

  // With next, the keyboard's return key moves the focus to that input; without it nothing is
  // added, so a returnKeyType passed in more survives, as for zip. Value, onChange and inputRef
  // come last and cannot be overridden by the caller.
  const field = (
    name: TypedField,
    label: string,
    placeholder: string,
    {next, ...more}: InputProps & {next?: TypedField} = {},
  ) => (
    <Input
      {...{label, placeholder, ...more}}
      {...(next && {returnKeyType: 'next', onSubmitEditing: () => inputs.current[next]?.focus()})}
      inputRef={(input) => {
        inputs.current[name] = input;
      }}
      value={formData[name] ?? ''}
      onChange={(text) => updateForm(name, text)}
    />
  );
  /** The province's begins anew with the country, since a dropdown remembers what it was opened with. */
  const choice = (name: 'country' | 'province', label: string, options: DropSelectAttributes) => (
    <DropSelect
      key={name === 'province' ? formData.country : name}
      attributes={{
        ...options,
        label,
        setValueIfOnlyOne: true,
        value: formData[name],
        // The comparison keeps the province when the same country is reported again. From IN with
        // MH, picking AE empties the province before AE is stored; picking IN once more leaves MH
        // alone.
        onChange: ({value}) => {
          // Or the address would go out with another country's province.
          if (name === 'country' && value !== formData.country) updateForm('province', '');
          updateForm(name, value);
        },
      }}
    />
  );

  // The chain of next fields ends at the city, because a dropdown follows it. With taps set to
  // handled, a button can be pressed while the keyboard is open. A failed save is caught and
  // logged, or it would end as an unhandled rejection.
  return (
    <PageScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      {choice('country', 'Country', {selectListFn: form.countriesListFn})}
      <View style={styles.row}>
        <View style={styles.fill}>{field('firstName', 'First Name', 'Enter First Name', {next: 'lastName'})}</View>
        <View style={styles.fill}>{field('lastName', 'Last Name', 'Enter Last Name', {next: 'address1'})}</View>
      </View>
      {field('address1', 'Address', 'Enter Address', {next: 'address2'})}
      {field('address2', 'Address', 'Apartment, suite, etc. (optional)', {next: 'email'})}
      {field('email', 'Email', 'Enter Email', {
        next: 'phone',
        keyboardType: 'email-address',
        autoComplete: 'email',
        autoCapitalize: 'none',
      })}
      {field('phone', 'Phone', 'Enter Phone', {next: 'city', keyboardType: 'phone-pad', autoComplete: 'tel'})}
      {field('city', 'City', 'Enter City')}
      {choice('province', 'State | province', {selectList: form.statesList})}
      {field('zip', 'Pin Code', 'Enter Pin Code', {
        keyboardType: 'number-pad',
        autoComplete: 'postal-code',
        returnKeyType: 'done',
      })}
      <Button
        title={form.isEditAddress ? 'Update Address' : 'Add Address'}
        color={theme.colors.primaryButtonBackground}
        textColor={theme.colors.primaryButtonText}
        isLoading={form.isAddAddressLoading}
        onPress={() => form.addNewAddress(formData).catch((error) => console.error('The address was not saved:', error))}
      />
    </PageScrollView>
  );
}

const sheet = createStyleSheet(() => ({
  fill: {flex: 1},
  content: {paddingHorizontal: 16, paddingTop: 12, paddingBottom: 18},
  row: {flexDirection: 'row', gap: 12},
}));
