/*
 * Draws the form in which an address is added or corrected, and leaves the work to three hooks.
 * `useAddAddress` keeps the values, `useFormFields` answers what is typed with suggestions, cities
 * and states, and `useFormSave` sends the result. They are called in this order because the later
 * two work on the form of the first, and the save also needs `untilFilled` from the fields, to
 * wait for a place that is still being looked up.
 */
import {useEffect} from 'react';
import type {AddressRecord} from '#/commerce/addresses/book/mailing-address';
import {useAddAddress} from '#/commerce/addresses/form/use-add-address';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {DropSelect} from '#/corvana-ui/controls/select';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {color, spacing} from '../../design/tokens';
import {flowParamsOf} from '../map-flow/pages';
import {CheckRow} from '../parts/buttons';
import {ink, look} from '../parts/look';
import {LabelledField} from './labelled-field';
import {useFormFields} from './use-form-fields';
import {useFormSave} from './use-form-save';

interface PageData {
  address?: AddressRecord;
  isCartPage?: boolean;
}

/**
 * The fields that `bound` can tie up. The street and the state are not among them: the one goes
 * through `changeStreet`, the other is picked from a list.
 */
type Field = 'firstName' | 'lastName' | 'phone' | 'email' | 'address2' | 'zip' | 'city';

const Heading = ({title}: {title: string}) => (
  <Text accessibilityRole="header" style={look.title}>
    {title}
  </Text>
);

/**
 * Each place serves as its own `key`, so no two places in the list may be the same.
 */
function Suggestions({places, onPress}: {places: string[]; onPress(place: string): void}) {
  if (places.length === 0) return null;
  return (
    <View style={[look.card, styles.suggestions]}>
      {places.map((place) => (
        <Touchable key={place} accessibilityRole="button" onPress={() => onPress(place)} style={[look.row, styles.suggestion]}>
          <Icon name="map-pin" size={16} color={ink.quiet} />
          <Text style={[look.text, look.fill]}>{place}</Text>
        </Touchable>
      ))}
    </View>
  );
}

/** Not every way to the form gives its page a title. */
function useTitle(title: string) {
  const page = usePageStateApi();
  useEffect(() => page.getState().setPageTitle(title), [page, title]);
}

export default function AddressForm({blockData, currentAction, onAction}: BlockViewProps) {
  // A page may come without block data; both values are then undefined.
  const {address, isCartPage} = (blockData ?? {}) as PageData;
  const form = useAddAddress({onAction, address});
  const fields = useFormFields(form);
  const {pet, ...saving} = useFormSave(form, {
    ...flowParamsOf(currentAction),
    isCartPage,
    onAction,
    untilFilled: fields.untilFilled,
  });
  useTitle(form.isEditAddress ? 'Edit address' : 'Add new address');
  const onFocus = fields.dropSuggestions;
  // Gives a field its value, its handler and an `onFocus` that closes the suggestions. What stands
  // after the spread wins, so the phone and the pincode keep their values but send their text to
  // `changePhone` and `changePincode`. The street is wired by hand, without `onFocus`, or touching
  // it would close its own suggestions.
  const bound = (name: Field) => ({value: form[name], onChangeText: (text: string) => form.updateForm(name, text), onFocus});

  // A press beside the fields closes the suggestions too. The wrapper is not `accessible`, so that
  // a screen reader still reaches the fields one by one, and its full opacity keeps the form from
  // fading under the finger.
  return (
    <Touchable accessible={false} focusable={false} activeOpacity={1} onPress={onFocus} style={styles.form}>
      <View style={styles.section}>
        <Heading title="Contact details" />
        <View style={styles.pair}>
          <LabelledField label="First Name*" {...bound('firstName')} autoComplete="given-name" isHalf />
          <LabelledField label="Last Name*" {...bound('lastName')} autoComplete="family-name" isHalf />
        </View>
        <LabelledField label="Mobile No*" {...bound('phone')} onChangeText={fields.changePhone} keyboardType="number-pad" />
        <LabelledField label="Email*" {...bound('email')} keyboardType="email-address" autoComplete="email" />
        {pet.isAsked ? <LabelledField label="Pet's name" value={pet.name} onChangeText={pet.setName} onFocus={onFocus} /> : null}
      </View>
      <View style={styles.section}>
        <Heading title="Address" />
        <View>
          <LabelledField label="Address (Road/Area/Colony)*" value={form.address1} onChangeText={fields.changeStreet} />
          <Suggestions places={fields.suggestions} onPress={fields.takeSuggestion} />
        </View>
        <LabelledField label="House/Building/Flat No. (optional)" {...bound('address2')} />
        <View style={styles.pair}>
          <LabelledField
            label="Pincode*"
            {...bound('zip')}
            onChangeText={fields.changePincode}
            keyboardType="number-pad"
            isHalf
          />
          <LabelledField label="City/ Town*" {...bound('city')} isHalf />
        </View>
        <DropSelect
          attributes={{
            label: 'State',
            selectList: fields.states,
            // Without any value it would show the state that it was opened with.
            value: form.province || 'none',
            setValueIfOnlyOne: true,
            onChange: ({value}) => form.updateForm('province', value),
          }}
        />
      </View>
      <View style={styles.section}>
        {form.isEditAddress || isCartPage ? null : (
          <CheckRow title="Set as default address" isChecked={saving.isDefault} onPress={saving.toggleDefault} />
        )}
        <MainButton title="SAVE ADDRESS" isBusy={saving.isSaving} onPress={saving.save} />
      </View>
    </Touchable>
  );
}

/**
 * The wrapper takes presses, but `cursor: 'auto'` keeps the whole form from looking like a button
 * under a mouse.
 */
const styles = StyleSheet.create({
  form: {gap: spacing.lg, padding: spacing.md, cursor: 'auto', backgroundColor: color.white},
  section: {gap: spacing.exMd},
  pair: {flexDirection: 'row', gap: spacing.base},
  suggestions: {marginTop: spacing.nano, paddingVertical: spacing.nano},
  suggestion: {paddingVertical: 10},
});
