/*
 * Draws the form for an address typed by hand and sends the shopper on to the map page to confirm
 * it. The flow's parameters are read from the action that opened the screen and go to the form
 * hook, which holds the values, judges them and opens the map. This screen keeps only the scroll
 * position and the busy state of the button. Saving runs the hook's submit, and the messages it
 * answers decide where the list scrolls.
 */
import {type ComponentProps, useRef} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {ScrollView, StyleSheet, Text, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {color, spacing} from '../../design/tokens';
import {useLocationPermission} from '../location/use-location-permission';
import {flowParamsOf} from '../map-flow/pages';
import {CheckRow} from '../parts/buttons';
import {look} from '../parts/look';
import {ScreenFrame} from '../parts/screen-frame';
import {ComponentCommonTextInput} from '../parts/text-input';
import {type FieldName, namesAddAddressForm as names} from './form';
import {useManualForm} from './use-manual-form';

type Options = Pick<ComponentProps<typeof ComponentCommonTextInput>, 'disable' | 'multiLine' | 'isNumeric' | 'formSetValue'>;

/**
 * Other fields hand their message to the input too, but keep the usual box.
 */
const OUTLINED_WHEN_WRONG: FieldName[] = [names.pincode, names.houseNumber, names.streetName];

export default function ScreenAddAddress({currentAction}: Pick<BlockViewProps, 'currentAction'>) {
  const flow = flowParamsOf(currentAction);
  // With the defaults nothing is checked on opening: the status is the one in the store, refreshed
  // when the app's state changes.
  const permission = useLocationPermission();
  const form = useManualForm(flow);
  const [isBusy, oneAtATime] = useBusy();
  const fields = useRef<ScrollView>(null);

  /** The form is longer than the screen, and a message that nobody sees makes the button seem dead. */
  async function save(): Promise<void> {
    // No answer means no message to show, so the list stays where it is. City, state and building
    // name have no rules, so the first test names the upper fields that can fail, and what remains
    // is name, phone or email at the end. With both pincode and email wrong, the list goes to the
    // top.
    const errors = await form.submit();
    if (errors?.pincode || errors?.houseNumber || errors?.streetName || errors?.landmark) fields.current?.scrollTo({y: 0});
    else if (errors) fields.current?.scrollToEnd();
  }

  // Called as a plain function, not rendered as a component: a component defined in here would be
  // a new type on each render, and the inputs would remount and lose focus while typing.
  function input(name: FieldName, placeholder: string, options?: Options) {
    const error = form.messageOf(name);
    // The message goes once its field is changed, and the outline with it. The red border must
    // come after the box style to win over it.
    const box = error && OUTLINED_WHEN_WRONG.includes(name) ? [look.box, styles.wrong] : undefined;
    return (
      <ComponentCommonTextInput
        control={form.control}
        name={name}
        placeholder={placeholder}
        error={error}
        containerStyle={box}
        {...options}
      />
    );
  }

  // City and state are disabled because the pincode decides them; submit looks them up if either
  // is still empty. The pet's name is left out only when isWeb is exactly true, so a flow that
  // does not say shows it. Where the default row is hidden, isDefault keeps its starting value,
  // true, and is still handed on.
  return (
    <ScreenFrame title="Add address" permission={permission}>
      <ScrollView ref={fields} keyboardShouldPersistTaps="handled" style={look.fill} contentContainerStyle={styles.fields}>
        <Text accessibilityRole="header" style={[look.strong, styles.heading]}>
          Address
        </Text>
        {input(names.pincode, 'Pincode', {formSetValue: form.setValue})}
        <View style={look.row}>
          <View style={look.fill}>{input(names.city, 'City', {disable: true})}</View>
          <View style={look.fill}>{input(names.state, 'State', {disable: true})}</View>
        </View>
        {input(names.houseNumber, 'House No. / Flat / Floor No.')}
        {input(names.buildingNumber, 'Building name')}
        {input(names.streetName, 'Road Name/ Area/ Colony', {multiLine: true})}
        {input(names.landmark, 'Landmark (Optional)')}
        <Text accessibilityRole="header" style={[look.strong, styles.heading]}>
          Receiver's Details
        </Text>
        {input(names.name, 'Your name')}
        {input(names.phoneNumber, 'You mobile no.', {isNumeric: true})}
        {input(names.email, 'Email')}
        {flow.isWeb === true ? null : input(names.petName, "Pet's name (Optional)")}
      </ScrollView>
      <View style={look.divider} />
      <View style={styles.foot}>
        {form.offersDefault ? (
          <CheckRow title="Set as default address" isChecked={form.isDefault} onPress={form.toggleDefault} />
        ) : null}
        <MainButton title="Save Address" isBusy={isBusy} onPress={() => oneAtATime(save)} />
      </View>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  fields: {paddingHorizontal: spacing.md, paddingVertical: spacing.nano},
  heading: {marginTop: spacing.small, marginBottom: spacing.base},
  wrong: {borderColor: color.errorText},
  foot: {gap: spacing.base, paddingHorizontal: spacing.md, paddingVertical: spacing.base},
});
