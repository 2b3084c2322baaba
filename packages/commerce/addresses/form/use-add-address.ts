/** The address form whose fields the screen holds itself; all its faults are told in one message. */
import {useState} from 'react';
import {getUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {createStore} from '#/platform/state';
import {formRowsOf} from '../../countries/address-formats';
import {countryState, getShipsToCountries, type ProvinceOption} from '../../countries/countries';
import {withoutAbsentFields} from '../absent-fields';
import {type AddressRecord, typedAddress} from '../book/mailing-address';
import {faultsIn} from '../new-address';

const emptyForm = {
  ...{email: '', firstName: '', lastName: '', phone: '', company: ''},
  ...{address1: '', address2: '', city: '', country: '', province: '', zip: ''},
};
export type AddressFormData = typeof emptyForm & {id?: string; [field: string]: unknown};

/**
 * One shared array, so that `statesList` keeps its identity between renders while the country has
 * no provinces.
 */
const NO_PROVINCES: ProvinceOption[] = [];

/** Must be awaited: the rules are fetched with the first check. */
export async function validateShippingAddress({
  address,
  onAction,
}: {
  address: AddressRecord;
  onAction?: OnAction;
}): Promise<boolean> {
  // An empty list of faults means valid. Several faults are joined into a single message, one per
  // line, and the caller just gets false.
  const faults = await faultsIn(address);
  if (faults.length > 0) await tell(onAction, faults.join(' \n'));
  return faults.length === 0;
}

/** The store lists names of country and province; the pickers of the form know their codes. */
function withCodes(address: AddressRecord): AddressRecord {
  // The presence of `formatted` marks an address that came from the store's list. Others, such as
  // one already holding codes, pass unchanged. A listed one with country 'Canada', `countryCodeV2`
  // 'CA' and `provinceCode` 'ON' gets country 'CA' and province 'ON'.
  if (!('formatted' in address)) return address;
  const {formatted, provinceCode, countryCode, countryCodeV2, ...fields} = address;
  return {...fields, province: provinceCode, country: countryCodeV2};
}

/**
 * Later sources win: empty fields, then what is known of the user, then the edited address. An
 * address with its own phone therefore replaces the user's phone.
 */
function seedOf(address: AddressRecord | null | undefined): AddressFormData {
  const {email, phone, firstName, lastName} = getUser() ?? {};
  // Empty values are dropped, so that a user without a phone leaves the field as '' and not as
  // undefined.
  const known = Object.entries({email, phone, firstName, lastName}).filter(([, value]) => value);
  return {...emptyForm, ...Object.fromEntries(known), ...withCodes(address ?? {})} as AddressFormData;
}

export function useAddAddress({onAction, address: edited}: {onAction?: OnAction; address?: AddressRecord | null} = {}) {
  // The store is made once, at the first render. A different `address` passed later does not
  // refill the form.
  const [useFormData] = useState(() => createStore(seedOf(edited)));
  const formData = useFormData();
  const [isAddAddressLoading, oneAtATime] = useBusy();

  /** Answers whether the address was saved. */
  async function addNewAddress(
    address: AddressRecord,
    {isDefault = false, staysOnPage}: {isDefault?: boolean; staysOnPage?: boolean} = {},
  ): Promise<boolean> {
    // Stays false when the check finds faults, when there is no `onAction`, or when the work is
    // not run.
    let isSaved = false;
    await oneAtATime(async () => {
      if (!(await validateShippingAddress({address, onAction}))) return;
      // Read after the check has been awaited, because `formData` of the render could be older by
      // then.
      const form = useFormData.getState();
      // The fields come from `address`, but `id` and `email` from the form. What the country does
      // not have is removed before sending.
      const typed = withoutAbsentFields(typedAddress(address, form), formRowsOf(address.country));
      const params = {setDefault: isDefault, staysOnPage, address: typed};
      // An `id` in the form means that a saved address is changed; otherwise a new one is added.
      // The comparison with true turns a missing answer into false.
      isSaved = (await onAction?.({action: form.id ? 'UPDATE_ADDRESS_V2' : 'SET_GUEST_ADDRESS_V2', params})) === true;
    });
    return isSaved;
  }

  return {
    ...formData,
    formData,
    /** For a step that has waited: fields can have changed meanwhile. */
    formDataNow: useFormData.getState,
    updateFormData: useFormData.edit,
    updateForm: (key: string, value: unknown) => useFormData.setState({[key]: value}),
    isEditAddress: Boolean(formData.id),
    statesList: countryState[formData.country]?.provinces ?? NO_PROVINCES,
    countriesListFn: getShipsToCountries,
    addNewAddress,
    isAddAddressLoading,
  };
}
