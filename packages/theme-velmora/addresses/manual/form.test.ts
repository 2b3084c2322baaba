/*
 * Holds validateForm to its messages and their order, and getFormattedAddress to its exact text.
 * The table changes one field of a valid form per case, so a failure points at that field's rules.
 */
import {expect, test} from 'vitest';
import {type FieldName, getFormattedAddress, validateForm} from './form';

const good = {
  pincode: '560001',
  houseNumber: '7',
  streetName: 'MG Road',
  name: 'Asha Rao',
  phoneNumber: '9876543210',
  email: 'a@b.in',
};
const letters = (count: number) => 'a'.repeat(count);

test('an empty form names each field that is required', () => {
  // The order counts: it is that of the names object, which validateForm walks.
  const required = ['Pincode', 'House number', 'Street name', 'Name', 'Phone number', 'Email'];
  expect(Object.values(validateForm({}).errors)).toEqual(required.map((field) => `${field} is required`));
});

// A row without a message must pass. Some texts break two rules to fix which is told first: a
// single space as name is too short before it is a leading space.
test.each<[FieldName, string, string?]>([
  ['pincode', '56000'],
  ['pincode', '5600011', 'Pincode must be 5 or 6 digits'],
  ['pincode', '560 01', 'Pincode must be 5 or 6 digits'],
  ['houseNumber', letters(200)],
  ['houseNumber', letters(201), 'House number is too long'],
  ['houseNumber', ` ${letters(201)}`, 'House number cannot start with a space'],
  ['streetName', '\nMG Road', 'Street name cannot start with a space'],
  ['streetName', letters(201), 'Street name must be less than 200 characters'],
  ['landmark', letters(101), 'Landmark must be less than 100 characters'],
  ['name', ' ', 'Name must be at least 2 characters'],
  ['name', letters(50)],
  ['name', letters(51), 'Name must be less than 50 characters'],
  ['name', ' Asha', 'Name cannot start with a space'],
  ['name', 'Zoë', 'Name must only contain letters and spaces'],
  ['phoneNumber', '+919876543210', 'Phone number must be 10 digits'],
  ['email', 'a@b', 'Invalid email format'],
  ['email', 'a@b@c.in', 'Invalid email format'],
])('%s, case %#', (field, text, message) => {
  // Comparing the whole result also proves that no other field gained a message.
  expect(validateForm({...good, [field]: text})).toEqual({isValid: !message, errors: message ? {[field]: message} : {}});
});

test('the maps are asked for house and building side by side, then the rest', () => {
  const form = {...good, buildingNumber: ' Lotus Court ', city: 'Bengaluru', state: 'Karnataka'};
  expect(getFormattedAddress(form)).toBe('7 Lotus Court, MG Road, Bengaluru, Karnataka, 560001');
});
