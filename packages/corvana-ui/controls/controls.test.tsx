/*
 * Tests the controls, along with the address, countdown, product option and search parts, by
 * drawing them and then pressing, typing or moving a fake clock. Elements are mostly found by the
 * text, role or label a shopper would meet, and callbacks are mocks whose recorded calls are
 * compared whole, so an extra call fails as surely as a lacking one. Components that need
 * surroundings are drawn with `testPage()`.
 */
import {act, fireEvent, render, renderHook, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {testPage} from '#/commerce/product-lists/testing';
import {isCovered} from '#/platform/overlays/testing';
import {AddressCard} from '../address/address-card';
import {ChooseAddress} from '../address/choose-address';
import {EditAddress} from '../address/edit-address';
import {useCountdown} from '../countdown/use-countdown';
import {ProductOptions} from '../product/product-options';
import {SearchBar} from '../search/search-bar';
import {Button} from './button';
import {CheckBox, ControlledCheckBox} from './check-box';
import {Input} from './input';
import {Radio} from './radio';
import {DropSelect} from './select';
import {StepperButton} from './stepper-button';

const tap = (text: string) => fireEvent.click(screen.getByText(text));
/**
 * Gives one boolean for each element of the role, in page order: two boxes of which the second is
 * ticked give [false, true].
 */
const ticked = (role: string) => screen.getAllByRole(role).map((one) => one.getAttribute('aria-checked') === 'true');
// Stands outside the tests so that one which fails midway cannot leave its fake clock running for
// the next.
afterEach(() => void vi.useRealTimers());

// Each row holds the extra props and the presses expected from one click. The red `buttonStyle`
// must lose to the theme's fill in all three, hence the black at the end.
test.each([
  [{}, 1],
  [{isLoading: true}, 0],
  [{disabled: true}, 0],
])('a button with %j takes %i presses, and keeps its fill', (props, presses) => {
  const onPress = vi.fn();
  render(<Button title="Go" onPress={onPress} buttonStyle={{backgroundColor: 'red'}} {...props} />);
  fireEvent.click(screen.getByRole('button'));
  expect(onPress).toHaveBeenCalledTimes(presses);
  expect(getComputedStyle(screen.getByRole('button')).backgroundColor).toBe('rgb(0, 0, 0)');
});

test('a password is masked until the shopper asks to see it', () => {
  render(<Input label="Password" secureTextEntry />);
  const field = screen.getByLabelText<HTMLInputElement>('Password');
  expect(field.type).toBe('password');
  // The toggle's label changes with its state, so it is found under this name only while the
  // password is masked.
  fireEvent.click(screen.getByLabelText('Show password'));
  expect(field.type).toBe('text');
});

test('a check box follows a tap at once; a controlled one waits for its caller', () => {
  const told = vi.fn();
  render(
    <>
      <CheckBox label="Own" checkedStatus onValueChange={told} />
      <ControlledCheckBox label="Held" value onValueChange={told} />
    </>,
  );
  tap('Own');
  tap('Held');
  // Both boxes start ticked, so both report false. Only "Own" then shows it, because the test goes
  // on passing `value` to "Held".
  expect(told.mock.calls).toEqual([[false], [false]]);
  expect(ticked('checkbox')).toEqual([false, true]);
});

test('a radio group knows a record by its id', () => {
  const onPress = vi.fn();
  const options = ['a', 'b'].map((id) => ({label: id, value: {id}}));
  // This record is a different object from the one in `options`, so nothing but the equal id can
  // mark "b" as chosen.
  render(<Radio options={options} initialSelectedValue={{id: 'b'}} onPress={onPress} />);
  expect(ticked('radio')).toEqual([false, true]);
  tap('a');
  expect(ticked('radio')).toEqual([true, false]);
  expect(onPress).toHaveBeenCalledWith({id: 'a'}, 'a');
});

test('a lone option is chosen without a tap, and told once however often it is drawn', () => {
  const onChange = vi.fn();
  // `selectListFn` builds a new list and a new option at each drawing, so an effect that depended
  // on their identity would tell `onChange` twice.
  const select = () => (
    <DropSelect
      attributes={{label: 'Country', setValueIfOnlyOne: true, onChange, selectListFn: () => [{label: 'India', value: 'IN'}]}}
    />
  );
  render(select(), testPage()).rerender(select());
  expect(onChange.mock.calls).toEqual([[{label: 'India', value: 'IN'}]]);
  expect(screen.getByRole('combobox').textContent).toBe('India');
});

test('the stepper offers "ADD" below its least, and lets plus through at its most, but no second quick tap on "ADD"', () => {
  const props = {groceryMode: true, maxReached: true, onAddToCart: vi.fn(), increaseQuantity: vi.fn()};
  const {rerender} = render(<StepperButton {...props} quantity={0} />);
  tap('ADD');
  expect(isCovered(screen.getByText('ADD'))).toBe(false);
  rerender(<StepperButton {...props} quantity={1} />);
  expect(isCovered(screen.getByTestId('quantity-increment'))).toBe(true);
  // `fireEvent` sends the click straight to the element, so a cover does not stop it. This shows
  // that the press reaches `increaseQuantity` even with `maxReached` set.
  fireEvent.click(screen.getByTestId('quantity-increment'));
  // `[[]]` is one call without arguments, `[[1]]` one call with a step of 1.
  expect([props.onAddToCart.mock.calls, props.increaseQuantity.mock.calls]).toEqual([[[]], [[1]]]);
});

test('an option that cannot be had cannot be chosen', () => {
  const setOption = vi.fn();
  const options = ['S', 'M'].map((value) => ({key: value, value}));
  render(<ProductOptions name="Size" options={options} isOptionAvailable={(value) => value === 'S'} setOption={setOption} />);
  tap('M');
  tap('S');
  // One call in all, from "S", and it carries the whole option rather than its value.
  expect(setOption.mock.calls).toEqual([[options[0]]]);
});

test('the search bar tells a text once it has rested, and nothing after it has gone', () => {
  vi.useFakeTimers();
  const rested = vi.fn();
  const {unmount} = render(<SearchBar label="Find" debounceOnChange={rested} onPress={() => {}} />);
  // Each text follows 499 ms after the one before, too soon for the earlier one to be told. After
  // "dog" another 499 ms pass, and the single millisecond below completes its 500.
  for (const value of ['d', 'do', 'dog']) {
    fireEvent.change(screen.getByLabelText('Find'), {target: {value}});
    vi.advanceTimersByTime(499);
  }
  vi.advanceTimersByTime(1);
  // Clearing changes the text once more just before the bar goes. The 1000 ms that follow must add
  // no call, not even one with an empty text.
  fireEvent.click(screen.getByLabelText('Clear'));
  unmount();
  vi.advanceTimersByTime(1000);
  expect(rested.mock.calls).toEqual([['dog']]);
});

// A row holds the distance to the target, the time that passes, and the result, whose last entry
// is true once the target is behind. 90,061,000 ms is 86,400,000 + 3,600,000 + 60,000 + 1,000, so
// each part is 1. With no whole day the text begins with a space, and a past target gives -1
// throughout.
test.each([
  [90_061_000, 0, [1, 1, 1, 1, '1d 1h 1m 1s', false]],
  [3000, 1000, [0, 0, 0, 2, ' 0h 0m 2s', false]],
  [1500, 9000, [-1, -1, -1, -1, ' -1h -1m -1s', true]],
  [-500, 0, [-1, -1, -1, -1, ' -1h -1m -1s', true]],
])('a countdown of %i ms after %i ms', (ahead, passed, shown) => {
  vi.useFakeTimers();
  const target = Date.now() + ahead;
  const {result} = renderHook(() => useCountdown(target));
  // The clock moves inside `act` so that state set by the timers is applied before `result` is
  // read.
  act(() => vi.advanceTimersByTime(passed));
  expect(result.current).toEqual(shown);
});

test('a countdown that is given a past target does not stand still at the time of its earlier one', () => {
  vi.useFakeTimers();
  // The props here are the bare target time, so `rerender` passes a new one. No timer is advanced
  // afterwards: the past target must show in that very drawing.
  const {result, rerender} = renderHook(useCountdown, {initialProps: Date.now() + 60_000});
  rerender(Date.now() - 500);
  expect(result.current).toEqual([-1, -1, -1, -1, ' -1h -1m -1s', true]);
});

test('the address bar asks its caller for the sheet, whose cards tell their id', () => {
  const [setVisible, onPress] = [vi.fn(), vi.fn()];
  // Visibility belongs to the caller: "CHANGE" only asks for it, and the sheet opens when the test
  // draws again with true.
  const bar = (isVisible: boolean) => (
    <ChooseAddress currentAddress="Pune" isModalVisible={isVisible} setModalVisible={setVisible}>
      <AddressCard id="7" name="Asha" onPress={onPress} />
    </ChooseAddress>
  );
  const {rerender} = render(bar(false), testPage());
  screen.getByText('Deliver to Pune');
  tap('CHANGE');
  expect(setVisible).toHaveBeenLastCalledWith(true);
  rerender(bar(true));
  // The promise is returned so that the test waits for the card to appear and for the checks
  // inside. `.at(-1)` takes the last element labelled "Close".
  return screen.findByText('DELIVER HERE').then((button) => {
    fireEvent.click(button);
    fireEvent.click(screen.getAllByLabelText('Close').at(-1)!);
    expect(onPress).toHaveBeenCalledWith({id: '7'});
    expect(setVisible).toHaveBeenLastCalledWith(false);
  });
});

test('each field of the address form keeps its own text', () => {
  const onSubmit = vi.fn();
  render(<EditAddress onSubmit={onSubmit} />, testPage());
  fireEvent.change(screen.getByLabelText('City'), {target: {value: 'Pune'}});
  tap('Deliver Here');
  // If the fields shared one state, "Pune" would turn up in more than one of them.
  expect(screen.getAllByDisplayValue('Pune')).toHaveLength(1);
  expect(onSubmit).toHaveBeenCalledOnce();
});
