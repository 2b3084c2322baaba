/*
 * Draws small forms from the registered block types and compares what a field shows with what
 * lands in the page state. A test types or fills through the helpers, changes the state from
 * outside with `set`, and reads it back with `page` or `form`. The two often differ on purpose,
 * since some fields store trimmed text while showing the blanks.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {UiKitInput} from './inputs';
import {registerFormBlocks} from './register';
import {drawForm, field, fill, input, tap, typeKeys} from './test-form';

// Has to run before any form is drawn, as the tests name their fields by block type.
registerFormBlocks();

// After "New " a trimming field has stored "New". Showing that would swallow the blank and end in
// "NewDelhi", so the typed text stays on screen. The braces row checks that typed text is not
// evaluated, unlike a default in braces.
test.each([
  ['form-input', ' New Delhi ', {_formData: {city: 'New Delhi'}}],
  ['floating-label-input', ' New Delhi ', {_formData: {city: ' New Delhi '}}],
  ['input', ' New Delhi ', {city: 'New Delhi'}],
  ['form-input', '{{1+1}}', {_formData: {city: '{{1+1}}'}}],
])('%s shows %j as it was typed, key by key', (kind, text, stored) => {
  const {page} = drawForm([field(kind, {name: 'city'})]);
  typeKeys('city', text);
  expect(input('city').value).toBe(text);
  expect(page()).toMatchObject(stored);
});

test.each(['form-input', 'floating-label-input'])('%s follows what others store', (kind) => {
  const {set} = drawForm([field(kind, {name: 'otp', parentName: 'code'})]);
  typeKeys('otp', '12 ');
  // The typed "12 " no longer matches the stored value once trimmed, so the stored one takes over.
  // A stored 0 is a false value and reads as empty text.
  for (const [otp, shown] of [
    ['77', '77'],
    ['', ''],
    [0, ''],
  ]) {
    set({code: {otp}});
    expect(input('otp').value).toBe(shown);
  }
});

test('defaults are written at the start and when they change; a field without one clears its value', () => {
  const {form, set} = drawForm(
    [
      field('form-input', {name: 'city', defaultValue: '{{pageState.town}}'}),
      field('form-input', {name: 'zip', defaultValue: 560001}),
      field('floating-label-input', {name: 'street'}),
      field('form-input-hidden', {name: 'near', parentName: 'other', value: '{{pageState.town}}'}),
    ],
    {state: {town: ' Pune ', _formData: {street: 'old'}}},
  );
  // The default of `city` is trimmed and that of `zip` becomes a text, because both pass through
  // the field's own write. The hidden field copies its value with the blanks, and into `_formData`
  // whatever its `parentName` says.
  expect(form()).toEqual({city: 'Pune', zip: '560001', street: undefined, near: ' Pune '});
  fill('city', 'Goa');
  fill('street', 'Lake Road');
  expect(form()?.city).toBe('Goa');
  set({town: 'Agra'});
  // Only a changed default is written again: "Agra" replaces the typed "Goa", while `zip` and
  // `street` keep what they had.
  expect(form()).toEqual({city: 'Agra', zip: '560001', street: 'Lake Road', near: 'Agra'});
});

test.each(['form-input', 'floating-label-input', 'input'])('%s without a name keeps its text and writes nothing', (kind) => {
  const {page} = drawForm([field(kind)]);
  const before = page();
  typeKeys(kind, 'a b');
  expect([input(kind).value, page()]).toEqual(['a b', before]);
});

// For `form-input` the value true or "disabled" in `editable` locks the field and false leaves it
// open; for `input` it is false that locks.
test.each([
  ['form-input', {editable: true}, true],
  ['form-input', {editable: 'disabled'}, true],
  ['form-input', {editable: false}, false],
  ['floating-label-input', {disabled: 'true'}, true],
  ['floating-label-input', {disabled: 'false'}, false],
  ['input', {editable: false}, true],
  ['input', {}, false],
])('%s with %j is locked: %s', (kind, attributes, locked) => {
  drawForm([field(kind, attributes)]);
  expect(input(kind).readOnly).toBe(locked);
});

test('the return key leads from field to field', () => {
  const {page} = drawForm([
    field('floating-label-input', {name: 'zip', nextFieldName: 'city'}),
    field('form-input', {name: 'city'}),
  ]);
  // Return writes "city" into `__currentFocus`, and the field of that name then focuses itself.
  // `city` names no next field, so its own return key clears the value.
  fireEvent.keyDown(input('zip'), {key: 'Enter'});
  expect(document.activeElement).toBe(input('city'));
  fireEvent.keyDown(input('city'), {key: 'Enter'});
  expect(page().__currentFocus).toBeUndefined();
});

test.each([
  ['form-input', false],
  ['input', true],
])('after a visit the label of an empty %s stays: %s', (kind, stays) => {
  drawForm([field(kind, {label: 'Town'})]);
  // The placeholder does not count here, as `queryByText` looks only at text content.
  expect(screen.queryByText('Town')).toBeNull();
  fireEvent.focus(input(kind));
  screen.getByText('Town');
  fireEvent.blur(input(kind));
  expect(Boolean(screen.queryByText('Town'))).toBe(stays);
});

/**
 * The limit is a string to check that it is read as the number 4. `triggerAt` has no effect: two
 * characters start nothing.
 */
const verifying = {name: 'otp', maxLength: '4', autoAction: {triggerAt: 2, corvanaAction: {action: 'VERIFY'}}};

test.each(['form-input', 'floating-label-input'])('a full %s runs its action, which finds the text stored', async (kind) => {
  const seen: unknown[] = [];
  // The form is read inside the handler, which proves that the text is stored before the action
  // runs.
  const {page, form} = drawForm([field(kind, verifying)], {onAction: async (action) => seen.push(action, form()?.otp)});
  await act(async () => typeKeys('otp', '1234'));
  expect([seen, page().loadingButton, input('otp').maxLength]).toEqual([[{action: 'VERIFY'}, '1234'], true, 4]);
});

test('an action that rejects leaves no button spinning', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  drawForm([field('form-input', verifying), field('button', {content: 'Submit'})], {
    onAction: () => Promise.reject(new Error('lost')),
  });
  // The length is taken before trimming, so the blank and three digits make four and start the
  // action, though "123" is stored.
  fill('otp', ' 123');
  expect(screen.queryByText('Submit')).toBeNull();
  await screen.findByText('Submit');
});

test('the eye shows a password', async () => {
  drawForm([field('input', {name: 'password', type: 'password'})]);
  expect(input('password').type).toBe('password');
  await tap(screen.getByTestId('password-show'));
  expect(input('password').type).toBe('text');
});

test('code that draws the plain input gets the text as typed', () => {
  const [onChangeText, pageDispatch] = [vi.fn(), vi.fn()];
  // `onChangeText` takes the place of the write to the page, so the blank survives and nothing is
  // dispatched. The label in the attributes wins over the prop.
  render(
    <UiKitInput clientId="note" label="Prop" attributes={{name: 'note', label: 'Note'}} {...{onChangeText, pageDispatch}} />,
  );
  fill('note', 'a ');
  expect([onChangeText.mock.calls, pageDispatch.mock.calls, input('note').placeholder]).toEqual([[['a ']], [], 'Note']);
});

test('the phone field shows its default and writes every change, a deletion too', async () => {
  const defaultValue = {phone: '9811111111', formated: '+919811111111'};
  const {form} = drawForm([field('phone-input', {name: 'mobile', defaultValue})]);
  await screen.findByTestId('mobile', undefined, {timeout: 10_000});
  // The default is stored as the whole object, while the input shows the number without its
  // calling code.
  expect([input('mobile').value, form()]).toEqual(['9811111111', {mobile: defaultValue}]);
  fill('mobile', '98');
  expect(form()).toEqual({mobile: {phone: '98', formated: '+9198'}});
  fill('mobile', '');
  expect(form()).toEqual({mobile: {phone: '', formated: ''}});
});

test('a disabled phone field is its number as a text', () => {
  // Any truthy `disabled` locks this field, so "yes" does too.
  drawForm([field('phone-input', {name: 'mobile', disabled: 'yes', defaultValue: {formated: '+919811111111'}})]);
  screen.getByText('+919811111111');
  expect(screen.queryByRole('textbox')).toBeNull();
});
