/** The rules of the typed address form. */
import type {AddressFormData} from '#/commerce/addresses/form/use-add-address';
import {PINCODE_LENGTH} from '#/commerce/addresses/pincode';
import {isEmailAddress} from '#/commerce/customer/email';
import {indianDigits} from '#/platform/input/indian-digits';

interface StateOption {
  label: string;
  value: string;
}

/** The field always begins with the country's code, and the "0" of calls within the country goes. Ten bare digits are a number of their own, even when they begin with "91". */
export function withCountryCode(typed: string | null | undefined): string {
  const digits = indianDigits(typed ?? '');
  if (digits) return `+91${digits}`;
  const signs = (typed ?? '').replace(/[^\d+]/g, '').replace(/^00/, '+');
  const phone = signs.replace(/^(\+91)?0+/, '$1');
  if (phone.startsWith('+91')) return phone;
  if (phone.startsWith('91') && !/^\d{10}$/.test(phone)) return `+${phone}`;
  return phone.length < 3 ? '+91' : `+91${phone}`;
}

export const stateCodeOf = (states: StateOption[], name: string): string | null =>
  states.find(({label}) => label === name)?.value ?? null;

/** The shop's own list, where it has set one that can be read. */
export function statesOf(setting: unknown, builtIn: StateOption[]): StateOption[] {
  try {
    const list: unknown = setting && typeof setting === 'string' ? JSON.parse(setting) : setting;
    return Array.isArray(list) ? list : builtIn;
  } catch (error) {
    console.warn('The setting "stateList" cannot be read:', error);
    return builtIn;
  }
}

const PINCODE = new RegExp(`^\\d{${PINCODE_LENGTH}}`);
const pincodeAtStart = (text: string | undefined) => PINCODE.exec(text ?? '')?.[0];

/** Reads "street, area, city, state pincode, country" from its end, for as long as there are parts. */
export function fieldsOfSuggestion(description: string, states: StateOption[]) {
  const parts = description.split(',').map((part) => part.trim());
  const fields: {zip: string; province?: string | null; city?: string; address1?: string} = {zip: pincodeAtStart(parts[0]) ?? ''};
  if (fields.zip) parts.shift();
  parts.pop();

  const stateWords = parts.pop()?.split(' ');
  if (!stateWords) return fields;
  if (stateWords.length > 1 && pincodeAtStart(stateWords.at(-1))) fields.zip = stateWords.pop()!;
  fields.province = stateCodeOf(states, stateWords.join(' '));

  const city = parts.pop();
  return city === undefined ? fields : {...fields, city, address1: parts.join(', ')};
}

/** Only the first fault is told. */
export function firstFault({
  firstName,
  lastName,
  phone,
  email,
  address1,
  zip,
  city,
  province,
}: AddressFormData): string | undefined {
  const checks: [passes: unknown, message: string][] = [
    [firstName, 'Invalid First Name'],
    [lastName, 'Invalid Last Name'],
    [/^\+91[6-9]\d{9}$/.test(phone), 'Invalid phone Number'],
    [email, 'Invalid email'],
    [isEmailAddress(email?.trim()), 'Invalid Email Address'],
    [address1, 'Invalid address1'],
    [pincodeAtStart(zip) === zip && Number(zip) > 0, 'Invalid Pincode'],
    [city, 'Invalid city'],
    [province, 'Select State'],
  ];
  return checks.find(([passes]) => !passes)?.[1];
}
