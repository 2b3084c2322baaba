/** Stands on the form library: only files that come later may import it. */
import {useState} from 'react';
import {getUser} from '#/corvana-core/state/user';
import {useForm} from '#/platform/forms';
import {getLatLongFromFormattedAddress} from '../location/geocoding';
import {lookUpPincode} from '../location/pincode';
import type {AddressFlowParams} from '../map-flow/pages';
import {useAddressPageStore} from '../map-flow/stores';
import {useWayToMap} from '../map-flow/use-way-to-map';
import type {ManualAddressForm} from '../records/bodies';
import {type FieldMessages, type FieldName, getFormattedAddress, startValues, validateForm} from './form';

const CONFIRM = 'Confirm Location';

/** City and state cannot be typed: where the pincode's lookup has not brought them, it is tried once more. */
async function checked(form: ManualAddressForm): Promise<{form: ManualAddressForm; errors?: FieldMessages}> {
  const {isValid, errors} = validateForm(form);
  if (!isValid) return {form, errors};
  if (form.city && form.state) return {form};
  const {place, fault} = await lookUpPincode(form.pincode ?? '');
  return place ? {form: {...form, city: place.city, state: place.stateFullName}} : {form, errors: {pincode: fault}};
}

/** The form saves nothing itself: the map page does, once the shopper has confirmed the pin. */
export function useManualForm(flow: AddressFlowParams) {
  const [edited] = useState(() => useAddressPageStore.getState().editInGlobalAddressData);
  const {control, getValues, setValue, watch} = useForm<ManualAddressForm>({defaultValues: startValues(getUser(), edited)});
  const [refused, setRefused] = useState<{form: ManualAddressForm; errors?: FieldMessages}>();
  const [isDefault, setDefault] = useState(true);
  const openMapAt = useWayToMap(flow);

  /** Answers the messages of a form that was refused. */
  async function submit(): Promise<FieldMessages | undefined> {
    const {form, errors} = await checked({...getValues()});
    setRefused({form, errors});
    if (errors) return errors;
    if (getValues('pincode') === form.pincode) {
      setValue('city', form.city);
      setValue('state', form.state);
    }

    const manualFormData = {...form, isDefault};
    useAddressPageStore.getState().setManualAddressFormData(manualFormData);
    const place = (await getLatLongFromFormattedAddress(getFormattedAddress(manualFormData)))?.results[0];
    await openMapAt(place, {headerTitle: CONFIRM, buttonTitle: CONFIRM, manualFormData, hideCurrentLocationButton: true});
    return undefined;
  }

  return {
    control,
    setValue,
    submit,
    /** A message stands until the shopper has changed its field. */
    messageOf(name: FieldName): string | undefined {
      const message = refused?.errors?.[name];
      return message && watch(name) === refused.form[name] ? message : undefined;
    },
    /** The default address stays the default. */
    offersDefault: !edited.is_default,
    isDefault,
    toggleDefault: () => setDefault(!isDefault),
  };
}
