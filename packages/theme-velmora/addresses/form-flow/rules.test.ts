/*
 * Checks the form's pure rules with tables of inputs and expected answers: phone numbers, place
 * suggestions, the first fault and the list of states.
 */
import {expect, test} from 'vitest';
import {fieldsOfSuggestion, firstFault, statesOf, withCountryCode} from './rules';

// The code cannot be typed away: "+9" has fewer than three characters and reads "+91". In "+910"
// the zero after the code is dropped.
test.each([
  [null, '+91'],
  ['+9', '+91'],
  ['98765 43210', '+919876543210'],
  ['9123456789', '+919123456789'],
  ['919876543210', '+919876543210'],
  ['+91 98x7', '+91987'],
  ['098765 43210', '+919876543210'],
  ['+910', '+91'],
  ['+91+919876543210', '+919876543210'],
  ['+919198765432', '+919198765432'],
  ['0091 98765 43210', '+919876543210'],
])('the phone %j reads %s', (typed, shown) => {
  expect(withCountryCode(typed)).toBe(shown);
});

const states = [{label: 'West Bengal', value: 'WB'}];

// In "Bengal, India" the country is dropped and "Bengal" matches no state label, hence null; no
// part is left for a city.
test.each([
  [
    'Park St, Taltala, Kolkata, West Bengal 700016, India',
    {zip: '700016', province: 'WB', city: 'Kolkata', address1: 'Park St, Taltala'},
  ],
  ['700016, Kolkata, West Bengal, India', {zip: '700016', province: 'WB', city: 'Kolkata', address1: ''}],
  ['Bengal, India', {zip: '', province: null}],
  ['India', {zip: ''}],
])('the suggestion "%s" fills %j', (description, fields) => {
  expect(fieldsOfSuggestion(description, states)).toEqual(fields);
});

/**
 * The spaces around the email show that it is trimmed before the check.
 */
const valid = {
  ...{firstName: 'A', lastName: 'R', phone: '+919876543210', email: ' a.r@pets.example ', company: '', country: 'IN'},
  ...{address1: 'Park St', address2: '', zip: '700016', city: 'Kolkata', province: 'WB'},
};

// Each row changes the valid form. Two empty fields give only the earlier message, and "000000"
// has six digits but fails for being zero.
test.each([
  [{}, undefined],
  [{lastName: '', email: ''}, 'Invalid Last Name'],
  [{phone: '+9123456789'}, 'Invalid phone Number'],
  [{phone: '+915876543210'}, 'Invalid phone Number'],
  [{email: ''}, 'Invalid email'],
  [{email: 'a@pets'}, 'Invalid Email Address'],
  [{email: 'asha+pets@mail.example'}, undefined],
  [{zip: '000000'}, 'Invalid Pincode'],
  [{province: ''}, 'Select State'],
])('%j is told: %s', (change, message) => {
  expect(firstFault({...valid, ...change})).toBe(message);
});

// '{"a": 1}' parses but is no array, so the built-in list is used.
test("the shop's list of states counts only when it can be read", () => {
  expect([statesOf(JSON.stringify(states), []), statesOf('{"a": 1}', []), statesOf(undefined, states)]).toEqual([
    states,
    [],
    states,
  ]);
});
