/*
 * Drives the drop-down, both phone fields and the browser's date picker through the rendered page,
 * and checks what their callbacks get. Phone texts are entered either whole, like a paste, or sign
 * by sign, because the field rewrites its content after each change and the two ways can end
 * differently. `PhoneInput` loads its numbering plans later, so its tests wait for the field with
 * `findBy` queries; `PlainPhoneInput` is there at once.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {DatePicker, PhoneInput, Select} from '.';
import {PlainPhoneInput} from './plain-phone-input';

/**
 * Replaces the whole content in a single change event. To type sign by sign, a test has to pass
 * the field's present value plus the next sign.
 */
const type = (field: HTMLElement, value: string) => fireEvent.change(field, {target: {value}});

test('an entry found by a search is reported with its place in the whole list', async () => {
  const onChange = vi.fn();
  const items = ['Goa', 'Kerala', 'Karnataka'].map((label) => ({label, value: label.toUpperCase()}));
  render(<Select items={items} placeholder="Select State" searchable onChange={onChange} />);
  fireEvent.click(screen.getByText('Select State'));
  type(await screen.findByPlaceholderText('Search...'), 'KARN');
  expect(screen.queryByText('Goa')).toBeNull();
  fireEvent.click(screen.getByText('Karnataka'));
  // Whatever this second click meets, the choice must not be reported again.
  fireEvent.click(screen.getByText('Karnataka'));
  expect(onChange).toHaveBeenCalledExactlyOnceWith('KARNATAKA', 2);
});

// Without a `country` the field starts with India, so bare digits get +91, while a number with its
// own "+" may change the country: +971501234567 leaves 501234567 in the field.
test.each([
  ['98765 43210', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['+91 98765-43210', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['+971501234567', {typed: '501234567', international: '+971501234567', valid: true}],
  ['09876543210', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['0091 98765 43210', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['919876543210', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['\u202A+65 9123 4567\u202C', {typed: '91234567', international: '+6591234567', valid: true}],
  ['٩٨٧', {typed: '987', international: '+91987', valid: false}],
  ['+९१ ९८७६५ ४३२१०', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['', {typed: '', international: '', valid: false}],
])('the phone field reads %j', async (text, number) => {
  const onChange = vi.fn();
  // Starts with "1" so that the row with the empty text is a change too; React reports none when
  // the value stays the same.
  render(<PhoneInput value="1" onChange={onChange} />);
  type(await screen.findByRole('textbox', undefined, {timeout: 10_000}), text);
  expect(onChange).toHaveBeenCalledExactlyOnceWith(number);
});

// In Italy all ten digits of 0612345678 are kept behind +39. In India the "0" is dropped, so
// eleven typed signs still fit a limit of ten.
test('where the "0" belongs to the number it stays, and the limit leaves room for one that does not', async () => {
  const onChange = vi.fn();
  render(<PhoneInput country="IT" countries={['IN', 'IT']} maxDigits={10} onChange={onChange} />);
  type(await screen.findByRole('textbox'), '06 1234 5678');
  expect(onChange).toHaveBeenLastCalledWith({typed: '0612345678', international: '+390612345678', valid: true});
  fireEvent.click(screen.getByText('+39'));
  fireEvent.click(await screen.findByText('India (+91)'));
  const text = '09876543210';
  for (let end = 1; end <= text.length; end++) type(screen.getByRole('textbox'), text.slice(0, end));
  expect(onChange).toHaveBeenLastCalledWith({typed: '9876543210', international: '+919876543210', valid: true});
});

test('a number of another country is never sent with the code of the chosen one, however it is entered', async () => {
  const onChange = vi.fn();
  const text = '+65 9123 4567';
  const {unmount} = render(<PhoneInput countries={['IN', 'SG']} onChange={onChange} />);
  const field = await screen.findByRole<HTMLInputElement>('textbox');
  // Each sign is added to what the field shows by then. The "+" has to stay there until the
  // country is recognised, or the digits 65 would end up behind +91.
  for (const sign of text) type(field, field.value + sign);
  expect(onChange).toHaveBeenLastCalledWith({typed: '91234567', international: '+6591234567', valid: true});
  unmount();
  // With Singapore not on offer the number keeps its "+" and counts as invalid, rather than
  // becoming +916591234567.
  render(<PhoneInput countries={['IN']} onChange={onChange} />);
  type(await screen.findByRole('textbox'), text);
  expect(onChange).toHaveBeenLastCalledWith({typed: '+6591234567', international: '+6591234567', valid: false});
});

// Only Indian numbers lose their code here; those of other countries are reported with "+" in
// `typed` as well.
test.each([
  ['98765 43210', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['+91 98765-43210', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['+44 (0)7911 123456', {typed: '+447911123456', international: '+447911123456', valid: true}],
  ['+971501234567', {typed: '+971501234567', international: '+971501234567', valid: true}],
  ['09876543210', {typed: '9876543210', international: '+919876543210', valid: true}],
  ['12345', {typed: '12345', international: '+9112345', valid: false}],
])('without the numbering plans %j is read all the same', (text, number) => {
  const onChange = vi.fn();
  render(<PlainPhoneInput onChange={onChange} />);
  type(screen.getByRole('textbox'), text);
  expect(onChange).toHaveBeenCalledExactlyOnceWith(number);
});

test.each([
  ['BB', '2462501234', '+12462501234'],
  ['GG', '7781123456', '+447781123456'],
])('in %s the number %s can be typed', async (country, digits, international) => {
  const onChange = vi.fn();
  render(<PhoneInput country={country} onChange={onChange} />);
  const field = await screen.findByRole<HTMLInputElement>('textbox');
  // Every shorter text is parsed on the way. Seven digits can pass for a whole local number in
  // Barbados and be given the area's code; the remaining digits would then be added to a wrong
  // number.
  for (const digit of digits) type(field, field.value + digit);
  expect(onChange).toHaveBeenLastCalledWith({typed: digits, international, valid: true});
});

test('another of the offered countries changes the code of the number', async () => {
  const onChange = vi.fn();
  // The lower-case "ae" must be accepted as a country, and the start value is split into +91 and
  // 501234567, of which only the code is replaced.
  render(<PhoneInput countries={['IN', 'ae']} value="+91501234567" onChange={onChange} />);
  fireEvent.click(await screen.findByText('+91'));
  expect(await screen.findAllByRole('menuitem')).toHaveLength(2);
  fireEvent.click(screen.getByText('United Arab Emirates (+971)'));
  expect(onChange).toHaveBeenCalledExactlyOnceWith({typed: '501234567', international: '+971501234567', valid: true});
});

test('only a day within the limits can be confirmed', async () => {
  const onConfirm = vi.fn();
  // Months count from 0, so the limit is 31 March 2024. The first day lies beyond it and the
  // second is empty; neither click on "Confirm" may report anything.
  render(<DatePicker visible max={new Date(2024, 2, 31)} onConfirm={onConfirm} onCancel={() => {}} />);
  for (const day of ['2024-04-01', '', '2024-03-05']) {
    type(await screen.findByLabelText('Date'), day);
    fireEvent.click(screen.getByText('Confirm'));
  }
  expect(onConfirm).toHaveBeenCalledExactlyOnceWith(new Date(2024, 2, 5));
});
