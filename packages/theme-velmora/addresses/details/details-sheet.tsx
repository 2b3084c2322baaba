/** Stands on the form library: only files that come later may import it. */
import {type ReactNode, useEffect, useRef, useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useWindowSize} from '#/platform/device';
import {useForm, zodForm} from '#/platform/forms';
import {Icon} from '#/platform/icons';
import {ScrollView, StyleSheet, Text, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {spacing} from '../../design/tokens';
import {type AddressFlowParams, openFlowPage} from '../map-flow/pages';
import {useAddressPageStore} from '../map-flow/stores';
import {CheckRow} from '../parts/buttons';
import {ComponentAddressFooter} from '../parts/footer';
import {ink, look} from '../parts/look';
import {ComponentCommonTextInput} from '../parts/text-input';
import {CustomToast, WhiteCross} from '../parts/toast';
import type {AddressDetailsFormValues as Values} from '../records/bodies';
import {type AddressListData, hasFields} from '../records/record';
import {addressFromName as names, receiverOf, startValues} from './form';
import {LandmarkPicture, PetPicture, ReceiverCard} from './receiver-card';
import {getAddressFormSchema} from './schema';

/**
 * The sheet neither saves nor closes itself after a save; its owner does both. The promise of
 * `onSaveAddressPress` matters, because the button stays disabled until it settles.
 */
interface Props {
  onSaveAddressPress(values: Values): Promise<void>;
  closeBottomSheet(): void;
  savingAddress: boolean;
  /** Empty for a new address. */
  editingAddressData: AddressListData;
  /** The place has no postal code, so the shopper must type one. */
  isPincodeNull: boolean;
  /** What "Change" hands on to the search page. */
  searchParams?: AddressFlowParams;
}

/**
 * On a window 800 high the sheet gets 440; `flexShrink` lets it become smaller where there is less
 * room.
 */
const SHARE_OF_SCREEN = 0.55;

/**
 * Sets up the form from the record, the account and what was typed by hand, then keeps the
 * receiver in step with the account for new addresses.
 */
function useDetailsForm({editingAddressData: edited, isPincodeNull}: Props) {
  const {user} = useUser();
  const manual = useAddressPageStore((state) => state.manualAddressFormData);
  const form = useForm<Values>({
    defaultValues: startValues(user, edited, manual, isPincodeNull),
    resolver: zodForm(getAddressFormSchema(isPincodeNull)),
  });
  const {receiverName, receiverNumber} = receiverOf(user, manual);
  // An edited record has a receiver of its own, which the account's name and number must not
  // replace.
  const isCustomerReceiver = hasFields(user) && !hasFields(edited);
  // Brings in a user or manual details that arrive after the form was set up. It depends on the
  // two strings and not on the objects they come from, so a new user object with the same name and
  // number leaves the shopper's typing alone.
  useEffect(() => {
    if (!isCustomerReceiver) return;
    form.setValue(names.receiverName, receiverName);
    form.setValue(names.receiverNumber, receiverNumber);
  }, [form, isCustomerReceiver, receiverName, receiverNumber]);
  return form;
}

const icon = (name: string) => <Icon name={name} size={16} color={ink.quiet} />;

/** Completes the place under the pin. The page saves it, and closes the sheet. */
export function ComponentAddressBottomSheet(props: Props) {
  const {height} = useWindowSize();
  const place = useAddressPageStore((state) => state.address);
  const {control, formState, handleSubmit, setValue, watch} = useDetailsForm(props);
  const [isExpanded, setExpanded] = useState(false);
  // Kept apart from the form's `isDefault`, which decides whether the row is offered at all. A new
  // address starts with the box ticked, and a record that is already the default shows no box and
  // is saved as default again.
  const [makesDefault, setMakesDefault] = useState(true);
  const [toast, setToast] = useState<string>();
  const [isSubmitting, oneAtATime] = useBusy();
  const fields = useRef<ScrollView>(null);
  // A ref, because it is read when the content changes size and must not cause a render itself.
  const showsReceiverFault = useRef(false);
  const {errors, submitCount} = formState;
  const values = watch();

  // The house number's fault also appears as a toast, since its field may be scrolled out of view.
  // Once the fault is gone the message is undefined, which hides the toast.
  const houseFault = errors.houseNumber?.message;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each refused press says it again
  useEffect(() => setToast(houseFault), [houseFault, submitCount]);

  // Runs twice after a refused press. The first call serves fields that are already open; the
  // second, from `onContentSizeChange`, serves those that `setExpanded` has only just added, which
  // have no height at the first call.
  function showReceiverFault() {
    if (showsReceiverFault.current) fields.current?.scrollToEnd();
  }

  // The first callback gets values that passed the schema, the second the faults. Receiver fields
  // may be folded away, so a fault there unfolds them. It scrolls down only if nothing above is
  // wrong: with faults in both `houseNumber` and `receiverName` the list stays where it is.
  const submit = handleSubmit(
    async (checked) => {
      // `checked` was made before this line and still holds the old `isDefault`, so the box's
      // value is also put over it in the object that is saved.
      setValue(names.isDefault, makesDefault);
      await props.onSaveAddressPress({...checked, isDefault: makesDefault});
    },
    ({houseNumber, landMark, pincode, receiverName, receiverNumber, petName}) => {
      const isAboutReceiver = Boolean(receiverName || receiverNumber || petName);
      if (isAboutReceiver) setExpanded(true);
      showsReceiverFault.current = isAboutReceiver && !(houseNumber || landMark || pincode);
      showReceiverFault();
    },
  );

  // The sheet is closed first, so that it does not stay open over the search page.
  function change() {
    props.closeBottomSheet();
    void openFlowPage('ScreenSearchAddress', props.searchParams);
  }

  // Builds one field bound to the form by its name, with its own fault below. Only the phone
  // number and the pincode ask for numeric input.
  const input = (name: keyof Values, placeholder: string, picture: ReactNode) => (
    <ComponentCommonTextInput
      control={control}
      name={name}
      placeholder={placeholder}
      Icon={picture}
      error={errors[name]?.message}
      isNumeric={name === names.receiverNumber || name === names.pincode}
    />
  );

  return (
    <View style={[styles.sheet, {height: height * SHARE_OF_SCREEN}]}>
      <ComponentAddressFooter
        addressTitle={place.mainText}
        addressSubTitle={place.secondaryText}
        hideConfirmButton
        onChangePress={change}
      />
      <View style={look.divider} />
      <ScrollView
        ref={fields}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={showReceiverFault}
        contentContainerStyle={styles.fields}
      >
        <Text accessibilityRole="header" style={[look.strong, styles.heading]}>
          Enter complete address
        </Text>
        {input(names.houseNumber, 'House No. / Flat / Floor No.', icon('home'))}
        {input(names.buildingName, 'Building name', icon('grid'))}
        {input(names.landMark, 'Landmark', <LandmarkPicture />)}
        {props.isPincodeNull ? input(names.pincode, 'Pincode', icon('home')) : null}
        {isExpanded ? (
          <>
            {input(names.receiverName, 'Receiver’s name', icon('user'))}
            {input(names.receiverNumber, 'Receiver’s phone number', icon('phone'))}
            {input(names.petName, "Pet's name (optional)", <PetPicture />)}
          </>
        ) : (
          <ReceiverCard values={values} onExpand={() => setExpanded(true)} />
        )}
      </ScrollView>
      <View style={look.divider} />
      <View style={styles.foot}>
        {values.isDefault ? null : (
          <CheckRow title="Make this address default" isChecked={makesDefault} onPress={() => setMakesDefault(!makesDefault)} />
        )}
        <MainButton
          title="Save Address"
          isBusy={props.savingAddress}
          disabled={isSubmitting}
          onPress={() => oneAtATime(submit)}
        />
      </View>
      <CustomToast visible={Boolean(toast)} message={toast} Icon={WhiteCross} type="error" onHide={() => setToast(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {flexShrink: 1},
  fields: {paddingHorizontal: spacing.md, paddingVertical: spacing.base},
  heading: {marginBottom: spacing.base},
  foot: {gap: spacing.base, paddingHorizontal: spacing.md, paddingVertical: spacing.base},
});
