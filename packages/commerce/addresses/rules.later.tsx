/** What an address must hold before it is saved. */
import {z} from 'zod';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {formRowsOf} from '../countries/address-formats';
import {isEmailAddress} from '../customer/email';
import {filledField} from '../customer/fields';
import {absentFields} from './absent-fields';
import type {AddressRecord} from './book/mailing-address';

type Rules = Record<string, z.ZodType>;

/** A field that nobody has touched is not in the form's record at all. */
const anything = z.unknown().optional();
const choice = (message: string) => z.unknown().refine((value) => value !== undefined && value !== null && value !== '', message);

const addressRules: Rules = {
  email: filledField('Enter an Email').refine(isEmailAddress, 'Invalid email address'),
  address1: filledField('Enter an address'),
  address2: anything,
  city: filledField('Enter a City'),
  company: z.string().nullish(),
  country: choice('Select a country'),
  firstName: filledField('Enter a first name'),
  lastName: filledField('Enter a last name'),
  phone: choice('Please enter a valid mobile number'),
  province: choice('Select a Province'),
  zip: choice('Enter a PIN code'),
};

/** All that is wrong with an address; nothing when it may be saved. Theme and plugins can change the rules. */
export function faultsOf(address: AddressRecord, optional: string[] = []): string[] {
  const free = [...optional, ...(address.country ? absentFields(formRowsOf(address.country)) : [])];
  const rules = {...addressRules, ...Object.fromEntries(free.map((field) => [field, anything]))};
  const {error} = z.object(applyFilters<Rules>('shipping-address-validator', rules, {z})).safeParse(address);
  return error?.issues.map(({message}) => message) ?? [];
}
