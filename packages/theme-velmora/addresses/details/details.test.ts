/*
 * Checks the address form's rules and the values it starts with. The first table changes one valid
 * entry at a time and compares the first message; the later tests send a backend record through
 * `startValues` and then through the schema, as opening and saving the sheet does.
 */
import {expect, test} from 'vitest';
import {startValues} from './form';
import {getAddressFormSchema} from './schema';

/**
 * Passes as it stands, so letters are allowed in a pincode and the address type may be left out,
 * though not null.
 */
const valid = {houseNumber: '4', receiverName: 'Asha Rao', receiverNumber: '9876543210', pincode: 'ab12cd'};

test.each([
  [{}, undefined],
  [{houseNumber: ''}, 'House number is required'],
  [{houseNumber: ' 4'}, 'House number cannot start with a space'],
  [{houseNumber: ' '.repeat(51)}, 'House number is too long'],
  [{landMark: 'x'.repeat(50), petName: 'x'.repeat(31)}, 'Pet name cannot exceed 30 characters'],
  [{receiverName: ' 1'}, 'Receiver cannot start with a space'],
  [{receiverName: "D'Souza"}, 'Receiver name must only contain letters and spaces'],
  [{receiverNumber: ''}, 'Receiver number is required'],
  [{receiverNumber: '98765 43210'}, 'Receiver number cannot contain spaces'],
  [{receiverNumber: '+919876543210'}, 'Receiver number must be a valid 10-digit phone number'],
  [{pincode: undefined}, 'Pincode is required'],
  [{pincode: '56000'}, 'Invalid Pincode'],
  [{addressType: null}, 'Address type is required'],
  [{addressType: 'home'}, 'Invalid address type'],
])('%j is told: %s', (change, message) => {
  // Only the first fault counts: 51 spaces are reported as too long, not as starting with a space.
  // Called without an argument, the schema demands a pincode.
  expect(getAddressFormSchema().safeParse({...valid, ...change}).error?.issues[0]?.message).toBe(message);
});

test.each([
  ['OFFICE', 'Office'],
  [null, 'Home'],
  ['Farm', 'Others'],
])('a record of the type %j can be saved again, as %s', (address_type, addressType) => {
  // The leading space would be refused by the schema, so the start values must already have
  // trimmed it.
  const record = {address_type, house_or_flat_number: ' 4', contact_details: {name: 'Ravi', phone: '+919123456789'}};
  const saved = getAddressFormSchema(false).parse(startValues({firstName: 'Asha'}, record, {}, false));
  expect(saved).toMatchObject({addressType, houseNumber: '4', receiverName: 'Ravi', receiverNumber: '9123456789'});
});

test('the number of another country does not become an Indian one', () => {
  const record = {house_or_flat_number: '4', contact_details: {name: 'Ravi', phone: '+971501234567'}};
  // The number has to reach the schema in a form that fails the ten-digit rule, not cut down to
  // one that passes.
  const verdict = getAddressFormSchema(false).safeParse(startValues({firstName: 'Asha'}, record, {}, false));
  expect(verdict.error?.issues[0]?.message).toBe('Receiver number must be a valid 10-digit phone number');
});
