/** An address typed field by field: what the form starts with, and what it must hold. */
import {TYPED_PINCODE_LENGTHS} from '#/commerce/addresses/pincode';
import {isEmailAddress} from '#/commerce/customer/email';
import type {AppUser} from '#/corvana-core/types';
import type {ManualAddressForm} from '../records/bodies';
import {type AddressListData, hasFields} from '../records/record';
import {beginsAtOnce, upTo} from '../text-rules';
import {removeCountryCode, trimmed} from '../texts';

/**
 * The default mark is a yes or no, not a text to check.
 */
export type FieldName = Exclude<keyof ManualAddressForm, 'isDefault'>;
export type FieldMessages = Partial<Record<FieldName, string>>;

/**
 * The type demands an entry for each field, equal to its own key, so a new field in the body fails
 * to compile until it is added here. The order of the entries is the order of the errors.
 */
export const namesAddAddressForm = {
  pincode: 'pincode',
  city: 'city',
  state: 'state',
  houseNumber: 'houseNumber',
  buildingNumber: 'buildingNumber',
  streetName: 'streetName',
  landmark: 'landmark',
  name: 'name',
  phoneNumber: 'phoneNumber',
  email: 'email',
  petName: 'petName',
} satisfies {[Name in FieldName]: Name};

/**
 * Without a customer the form starts blank, even when a record is being edited. Otherwise the
 * record's name and phone win over the customer's, while the email comes from the customer alone.
 * A landmark stands in for a missing area as the street, and the landmark field itself is not
 * filled. The country code is taken off because the phone rule accepts exactly ten digits.
 */
export function startValues(customer: AppUser | null, edited: AddressListData): ManualAddressForm {
  if (!customer || !hasFields(customer)) return {};
  return {
    pincode: trimmed(edited.pincode),
    city: trimmed(edited.city),
    state: trimmed(edited.state),
    houseNumber: trimmed(edited.house_or_flat_number),
    buildingNumber: trimmed(edited.building_number),
    streetName: trimmed(edited.area) || trimmed(edited.landmark),
    name: trimmed(edited.contact_details?.name) || trimmed(customer.displayName),
    phoneNumber: removeCountryCode(trimmed(edited.contact_details?.phone) || trimmed(customer.phone)),
    email: trimmed(customer.email),
    petName: trimmed(edited.contact_details?.petName),
  };
}

/**
 * The test answers true when the text is fine.
 */
type Rule = [holds: (text: string) => boolean, message: string];

const filled = (text: string) => text !== '';
/**
 * One pattern serves all calls, so it must not carry the g flag: test would then start from where
 * the last match ended.
 */
const like = (pattern: RegExp) => (text: string) => pattern.test(text);

/** The first rule that fails gives the field's message. */
const rules: {[Name in FieldName]?: Rule[]} = {
  pincode: [
    [filled, 'Pincode is required'],
    [
      (text) => /^\d+$/.test(text) && TYPED_PINCODE_LENGTHS.includes(text.length),
      `Pincode must be ${TYPED_PINCODE_LENGTHS.join(' or ')} digits`,
    ],
  ],
  houseNumber: [
    [filled, 'House number is required'],
    [beginsAtOnce, 'House number cannot start with a space'],
    [upTo(200), 'House number is too long'],
  ],
  streetName: [
    [filled, 'Street name is required'],
    [beginsAtOnce, 'Street name cannot start with a space'],
    [upTo(200), 'Street name must be less than 200 characters'],
  ],
  landmark: [[upTo(100), 'Landmark must be less than 100 characters']],
  name: [
    [filled, 'Name is required'],
    [(text) => text.length >= 2, 'Name must be at least 2 characters'],
    [upTo(50), 'Name must be less than 50 characters'],
    [beginsAtOnce, 'Name cannot start with a space'],
    [like(/^[A-Za-z\s]+$/), 'Name must only contain letters and spaces'],
  ],
  phoneNumber: [
    [filled, 'Phone number is required'],
    [like(/^\d{10}$/), 'Phone number must be 10 digits'],
  ],
  email: [
    [filled, 'Email is required'],
    [(text) => isEmailAddress(text.trim()), 'Invalid email format'],
  ],
};

/**
 * Rules see the text as typed, with spaces at the ends; only the email rule trims. The form itself
 * is not changed.
 */
export function validateForm(form: ManualAddressForm): {isValid: boolean; errors: FieldMessages} {
  const errors: FieldMessages = {};
  for (const name of Object.values(namesAddAddressForm)) {
    // A missing value counts as empty text, so required fields fail at their first rule while an
    // empty landmark passes its limit of 100. Fields without rules are skipped.
    const broken = rules[name]?.find(([holds]) => !holds(form[name] ?? ''));
    if (broken) errors[name] = broken[1];
  }
  return {isValid: !hasFields(errors), errors};
}

/**
 * Landmark and receiver are left out of the text to geocode. Since map also passes an index,
 * trimmed must not gain a second parameter that would read it.
 */
export function getFormattedAddress({houseNumber, buildingNumber, streetName, city, state, pincode}: ManualAddressForm): string {
  return [`${trimmed(houseNumber)} ${trimmed(buildingNumber)}`, ...[streetName, city, state, pincode].map(trimmed)].join(', ');
}
