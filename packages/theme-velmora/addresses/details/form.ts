/** The form that completes a place on the map: its fields, and what they hold when the sheet opens. */
import {fullName} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import type {AddressDetailsFormValues, ManualAddressForm} from '../records/bodies';
import {type AddressListData, hasFields} from '../records/record';
import {removeCountryCode, trimmed} from '../texts';

/**
 * `as const` keeps each name a literal, so the compiler accepts it as a key of the form's values.
 */
export const addressFromName = {
  houseNumber: 'houseNumber',
  landMark: 'landMark',
  receiverName: 'receiverName',
  receiverNumber: 'receiverNumber',
  petName: 'petName',
  addressType: 'addressType',
  isDefault: 'isDefault',
  buildingName: 'buildingName',
  pincode: 'pincode',
} as const;

/**
 * The schema knows only these spellings; even "home" in lower case is refused.
 */
export const addressTypeIds = {home: 'Home', office: 'Office', others: 'Others'} as const;

export const addressFormDefaultValues: AddressDetailsFormValues = {
  ...{houseNumber: '', buildingName: '', landMark: '', receiverName: '', receiverNumber: '', petName: ''},
  addressType: '',
  isDefault: false,
};

/** The sheet has no control for the type, so whatever a record holds must become one that passes. */
function typeOf(saved: string | null | undefined): string {
  // A missing or empty type counts as a home.
  if (!saved) return addressTypeIds.home;
  // Case is ignored, so "OFFICE" becomes "Office", while an unknown "Farm" becomes "Others".
  return Object.values(addressTypeIds).find((type) => type.toLowerCase() === saved.toLowerCase()) ?? addressTypeIds.others;
}

/**
 * Texts are trimmed because the schema refuses a leading space. The pincode is included only when
 * the sheet shows a field for it.
 */
const ofRecord = (record: AddressListData, isPincodeNull: boolean): Partial<AddressDetailsFormValues> => ({
  houseNumber: trimmed(record.house_or_flat_number),
  buildingName: trimmed(record.building_number),
  landMark: trimmed(record.landmark),
  ...(isPincodeNull && {pincode: trimmed(record.pincode)}),
  receiverName: trimmed(record.contact_details?.name),
  receiverNumber: removeCountryCode(trimmed(record.contact_details?.phone)),
  petName: trimmed(record.contact_details?.petName),
  isDefault: Boolean(record.is_default),
});

/**
 * `||` lets an empty manual entry fall through to the account, and the number ends as an empty
 * string rather than undefined.
 */
export const receiverOf = (customer: AppUser | null, manual: ManualAddressForm) => ({
  receiverName: manual.name || fullName(customer),
  receiverNumber: manual.phoneNumber || (removeCountryCode(customer?.phone) ?? ''),
});

export function startValues(
  customer: AppUser | null,
  edited: AddressListData,
  manual: ManualAddressForm,
  isPincodeNull: boolean,
) {
  // Later spreads win. A record replaces the empty defaults, or else the customer's name and
  // number do; what was typed by hand then overrides house number and pet name, even over a
  // record. A condition that is false spreads nothing.
  return {
    ...addressFormDefaultValues,
    addressType: typeOf(edited.address_type),
    ...(hasFields(edited) ? ofRecord(edited, isPincodeNull) : hasFields(customer) && receiverOf(customer, manual)),
    ...(hasFields(manual) && {houseNumber: trimmed(manual.houseNumber), petName: trimmed(manual.petName)}),
  } satisfies AddressDetailsFormValues;
}
