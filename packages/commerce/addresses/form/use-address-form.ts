/** The address form whose faults stand under its fields. */

import {useEffect, useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {tell} from '#/corvana-screens/actions/tell';
import {useAction} from '#/corvana-screens/actions/use-action';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useForm, useWatch, zodForm} from '#/platform/forms';
import {pause} from '#/platform/time';
import {formatOfCode, provinceNames} from '../../countries/address-formats';
import {getShipsToCountries, type ProvinceOption} from '../../countries/countries';
import {allCountriesList} from '../../countries/country-records';
import {forThisCustomer} from '../../customer/same-customer';
import {absentFields, withoutAbsentFields} from '../absent-fields';
import {changeAddresses, refusalText} from '../changes';
import {deliverToGuest} from '../guest-address';
import {type AddressFormValues, type AddressValidationRules, getDefaultSchema} from './schema';

const PAUSE_BEFORE_SAVING = 2000;

interface AddressFormProps {
  defaultValues?: object;
  /** Of the address that is edited. */
  id?: string;
  validationRules?: AddressValidationRules;
}

/** Forms keep a country by its name or by its code. */
const recordOf = (country: unknown) => allCountriesList.find(({name, code}) => name === country || code === country);

export function useAddressForm({defaultValues, id, validationRules}: AddressFormProps = {}) {
  const onAction = useAction();
  // Until a country is chosen no field counts as absent, so province and zip are required. The
  // filter gets the finished schema and can replace it.
  const schemaFor = (country: unknown) => {
    const absent = country ? absentFields(recordOf(country)?.formatting.edit) : [];
    return applyFilters('corvana-address-custom-schema', getDefaultSchema(validationRules, absent));
  };
  const form = useForm<AddressFormValues>({
    // The schema is built anew at each check from the values being checked, so a change of country
    // takes effect without making the form again.
    resolver: (values, ...others) => zodForm(schemaFor(values.country))(values, ...others),
    defaultValues,
  });
  const {control, handleSubmit, formState, setFocus, setError, getValues, reset} = form;
  const [isLoading, oneAtATime] = useBusy();

  const country = useWatch({control, name: 'country'});
  const [provinceList, setProvinceList] = useState<ProvinceOption[]>([]);
  useEffect(() => {
    if (!country) return;
    setProvinceList(provinceNames(formatOfCode(country)));
    // Puts the typed values back as the form's new starting point, which clears the faults found
    // under the previous country's rules.
    reset(getValues());
  }, [country, reset, getValues]);

  // `email` is split off and not sent with the address.
  async function save({email, ...given}: AddressFormValues): Promise<void> {
    const values = withoutAbsentFields(given, recordOf(given.country)?.formatting.edit);
    const isInFront = pageInFront();
    // The pause runs under the customer who pressed save. If that customer has changed by its end,
    // nothing is sent and nothing is told.
    if ((await forThisCustomer(() => pause(PAUSE_BEFORE_SAVING))) === 'outdated') return;
    const address = id ? {...values, id} : values;
    const outcome = await changeAddresses(id ? 'customerAddressUpdate' : 'customerAddressCreate', {address});
    if (outcome === 'outdated') return;
    const {isSaved, errors = []} = outcome;
    if (isSaved) {
      // A falsy answer ends the save here, without the success message and without leaving the
      // page.
      if (!(await deliverToGuest(address, onAction))) return;
      await tell(onAction, 'Address saved successfully');
      if (isInFront()) await onAction({action: 'GO_BACK'});
      return;
    }
    const elsewhere = [];
    for (const error of errors) {
      // `field` is a path whose second entry names the form field: ['address', 'zip'] puts the
      // message under zip. An error without such an entry, or for a field that was not sent, is
      // collected for the common message.
      const name = error.field?.[1];
      if (name && name in values) setError(name as keyof AddressFormValues, {type: 'server', message: error.message});
      else elsewhere.push(error);
    }
    // With one error for zip and one without a field, just the second is told here. When the
    // request failed without any listed errors, `refusalText` of the empty list gives the general
    // text, so the shopper still hears of it.
    if (elsewhere.length > 0 || errors.length === 0) await tell(onAction, refusalText(elsewhere));
  }

  // `save` runs with values that have passed the schema; faults found by the check stay under
  // their fields and send nothing.
  const submitAddress = handleSubmit((values) => oneAtATime(() => save(values)));
  return {control, handleSubmit, formState, setFocus, submitAddress, isLoading, provinceList, getShipsToCountries};
}
