/*
 * Checks the kit's inputs through what a user does and what then reaches the form or the caller.
 * The form views are registered as blocks and drawn by `drawForm`, whose `form` and `page` read
 * back the stored state. `Input`, `CheckBox`, `DropDown` and `Radio` are also plain components, so
 * they are rendered directly with spies or props.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {drawForm, field, fill, input, tap, typeKeys} from '#/corvana-ui/fields/test-form';
import {CheckBox} from './check-box';
import {FormCheckboxInputBlock} from './checkbox-field';
import {DateTimePicker} from './date-time-picker';
import {DropDown} from './drop-down';
import {Radio, RadioSelectInput} from './radio';
import {Select} from './select';
import {FloatingLabelInput, Input, InputBlock, PhoneInputBlock} from './text-inputs';

/**
 * The keys become block names, so `InputBlock` is drawn as `kit/InputBlock`. Registration has to
 * come before the first `drawForm` that names one.
 */
const views = {DateTimePicker, FloatingLabelInput, FormCheckboxInputBlock, InputBlock, PhoneInputBlock, RadioSelectInput, Select};
registerBlockTypes(Object.entries(views).map(([name, View]) => blockType(`kit/${name}`, () => View)));

test("the plain field is the caller's: untrimmed, and with the caller's own props", () => {
  const onChangeText = vi.fn();
  render(
    <Input
      clientId="code"
      label="Coupon"
      caption="Applied"
      status="success"
      autoCapitalize="characters"
      onChangeText={onChangeText}
    />,
  );
  fill('code', 'DOG ');
  // The trailing blank must survive, since trimming is left to the caller. The nested lists are
  // one call with one argument.
  expect([onChangeText.mock.calls, input('code').getAttribute('autocapitalize')]).toEqual([[['DOG ']], 'characters']);
  const colors = [
    getComputedStyle(input('code').parentElement!).borderTopColor,
    getComputedStyle(screen.getByText('Applied')).color,
  ];
  // The border of the field and the caption take the same colour, which comes from `status`.
  expect(colors).toEqual(['rgb(47, 164, 120)', 'rgb(47, 164, 120)']);
});

test('the field blocks write the form and run no action', async () => {
  const onAction = vi.fn();
  // With `maxLength` 2 the typed "7 " fills the `otp` field, the moment at which an `autoAction`
  // could run; `FloatingLabelInput` drops it, so `onAction` must stay unused.
  const {page} = drawForm(
    [
      field('kit/InputBlock', {name: 'username'}),
      field('kit/FloatingLabelInput', {name: 'otp', maxLength: 2, autoAction: {corvanaAction: {action: 'VERIFY'}}}),
      field('kit/PhoneInputBlock', {name: 'mobile'}),
    ],
    {onAction},
  );
  // The phone field may appear later than the others, so typing waits for it.
  await screen.findByTestId('mobile', undefined, {timeout: 10_000});
  for (const name of ['username', 'otp', 'mobile']) typeKeys(name, '7 ');
  // The plain block writes to the top of the page state and the other two under `_formData`. Only
  // `otp` keeps its blank.
  expect(page()).toMatchObject({username: '7', _formData: {otp: '7 ', mobile: {phone: '7', formated: '+917'}}});
  expect([onAction.mock.calls, page().loadingButton]).toEqual([[], undefined]);
});

test('a drop-down of a form clears its value at the start and stores the chosen label', async () => {
  const selectList = {ga: {label: 'Goa'}, kl: {label: 'Kerala'}};
  const {form} = drawForm([field('kit/Select', {name: 'state', label: 'State', selectList})], {
    state: {_formData: {state: 'Goa'}},
  });
  // The prompt is on show although the form began with Goa, which proves that the old value was
  // cleared.
  await tap('Select State');
  await tap(await screen.findByText('Kerala'));
  expect([form(), screen.getByTestId('state').textContent]).toEqual([{state: 'Kerala'}, 'Kerala']);
});

test('an only entry wins over the default', () => {
  const {form} = drawForm([
    field('kit/Select', {name: 'country', selectList: [{label: 'India'}], setValueIfOnlyOne: true, defaultValue: 'Nepal'}),
  ]);
  // India is stored without a tap, and Nepal never takes its place.
  expect(form()).toEqual({country: 'India'});
});

test('a checkbox of a form stores yes, then no', async () => {
  const {page} = drawForm([field('kit/FormCheckboxInputBlock', {name: 'news', parentName: 'consent', label: 'Send offers'})]);
  // The box starts unchecked, so the first tap gives true and the second false. With a
  // `parentName` the value lands under `consent` in the page state.
  for (const news of [true, false]) {
    await tap('Send offers');
    expect([page().consent, screen.getByRole('checkbox').getAttribute('aria-checked')]).toEqual([{news}, String(news)]);
  }
});

test('a checkbox flips by itself and follows its caller', async () => {
  const isChecked = () => screen.getByRole('checkbox').getAttribute('aria-checked');
  const {rerender} = render(<CheckBox label="Gift" />);
  await tap('Gift');
  expect(isChecked()).toBe('true');
  // The tap has already checked the box, so passing true changes nothing visible; the step from
  // true to false is what shows that the prop is followed.
  rerender(<CheckBox label="Gift" checkedStatus />);
  rerender(<CheckBox label="Gift" checkedStatus={false} />);
  expect(isChecked()).toBe('false');
});

test('a day is stored as a date once it is confirmed', async () => {
  const {form} = drawForm([field('kit/DateTimePicker', {name: 'born', label: 'Birthday'})]);
  // The round that cancels comes first, and the check at the start of the second round proves that
  // it stored nothing.
  for (const button of ['Cancel', 'Confirm']) {
    expect(form()).toBeUndefined();
    await tap('Birthday');
    fireEvent.change(await screen.findByLabelText('Date'), {target: {value: '2024-03-05'}});
    await tap(button);
  }
  // Months count from 0 in `Date`, so 2 is March, and the expected value is midnight in local
  // time.
  expect(form()).toEqual({born: new Date(2024, 2, 5)});
  screen.getByText('Tue Mar 05 2024');
});

test('a picker reports the place of its entry', async () => {
  const onSelect = vi.fn();
  render(<DropDown attributes={{data: ['A', 'B', 'C'].map((option) => ({option}))}} onSelect={onSelect} />);
  // A is on show before any choice, so it is the text to tap to open the list.
  await tap('A');
  await tap(await screen.findByText('C'));
  // C is the third entry, hence 2. Opening the list must not count as a choice.
  expect(onSelect).toHaveBeenCalledExactlyOnceWith(2);
});

const sizes = [
  {label: 'Small', value: 's'},
  {label: 'Large', value: 'l'},
];
/**
 * `getByRole` throws unless exactly one radio is checked, so this also guards the rule of a single
 * mark.
 */
const marked = () => screen.getByRole('radio', {checked: true}).textContent;

test('a radio list starts where it is told to, and reports a choice', async () => {
  const onPress = vi.fn();
  render(<Radio radio_items={sizes} initial={1} onPress={onPress} />);
  expect(marked()).toBe('Large');
  await tap('Small');
  // The caller gets the entry's value first and its place second.
  expect([marked(), onPress.mock.calls]).toEqual(['Small', [['s', 0]]]);
});

test('a radio block moves its mark and writes nothing', async () => {
  const {form} = drawForm([field('kit/RadioSelectInput', {name: 'size', options: sizes})]);
  expect(marked()).toBe('Small');
  await tap('Large');
  // The mark has moved to Large, yet the form was never written.
  expect([marked(), form()]).toEqual(['Large', undefined]);
});
