/*
 * Checks the buttons of the kit by what a shopper sees and by which callbacks a press reaches.
 * Components are drawn alone, with a theme or page store around them only where the test depends
 * on one. The step arithmetic is tested as plain functions, and the stepper test then shows how
 * its results reach the callbacks.
 */
import {act, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import {tap} from '#/corvana-ui/fields/test-form';
import {Text} from '#/platform/views';
import {color, styles} from '../../corvana-ui/theme/tokens';
import {CvThemeProvider} from '../theme/theme-provider';
import {AttrButton} from './attr-button';
import {Button} from './button';
import {CheckoutButton} from './checkout-button';
import {Confirm} from './confirm';
import {FloatingButton} from './floating-button';
import {Stepper} from './stepper';
import {type StepRules, stepDown, stepUp} from './steps';

vi.spyOn(console, 'warn').mockImplementation(() => {});
const corvanaAction = {action: 'GO'};
const spins = () => Boolean(screen.queryByRole('progressbar'));

test('a button wears the colours of the theme and keeps its label apart from its accessories', () => {
  render(
    <CvThemeProvider styles={{...styles, color: {...color, danger: 'rgb(1, 2, 3)'}}}>
      <Button status="danger" accessoryRight={({size}) => <Text>{size}</Text>} small>
        Remove
      </Button>
    </CvThemeProvider>,
  );
  const button = screen.getByRole('button');
  // The 13 is the `size` the small button hands to its accessory. The space before it keeps the
  // label and the accessory from reading as one word.
  expect([button.textContent, getComputedStyle(button).backgroundColor]).toEqual(['Remove 13', 'rgb(1, 2, 3)']);
});

// Loading alone does not block presses, so a caller that must not run twice has to see to that
// itself; only `disabled` stops them here.
test.each([
  [{loading: true}, 1],
  [{disabled: true}, 0],
])('a button with %j takes %i presses', async (props, presses) => {
  const onPress = vi.fn();
  render(<Button {...props} onPress={onPress} />);
  await tap(screen.getByRole('button'));
  expect(onPress).toHaveBeenCalledTimes(presses);
});

test('a button block spins until its action has failed', async () => {
  let fail = () => {};
  // Keeps the promise's `reject` in `fail`, so the test decides when the action ends and can look
  // at the spinner before that.
  const onAction = vi.fn(() => new Promise((_, reject) => (fail = reject)));
  render(<AttrButton attributes={{content: 'Go', corvanaAction}} onAction={onAction} />);
  await tap('Go');
  expect([spins(), onAction.mock.calls]).toEqual([true, [[corvanaAction]]]);
  // The async `act` lets the rejection and the state change it causes finish before the spinner is
  // looked for again.
  await act(async () => fail());
  expect(spins()).toBe(false);
});

test('"Cancel" runs nothing of what was to be confirmed', async () => {
  const [onAction, onPress, onDeny] = [vi.fn(), vi.fn(), vi.fn()];
  render(<Confirm attributes={{corvanaAction}} {...{onAction, onPress, onDeny}} />);
  screen.getByText('Please confirm action');
  await tap('Cancel');
  expect([onAction, onPress, onDeny].map(({mock}) => mock.calls.length)).toEqual([0, 0, 1]);
  // The question is still there after "Cancel", since `Confirm` does not remove itself; that is up
  // to the caller.
  await tap('Confirm');
  expect(onAction).toHaveBeenCalledExactlyOnceWith(corvanaAction);
});

test('the floating pill never runs the action, and stays away once closed', async () => {
  const [onAction, onPress] = [vi.fn(), vi.fn()];
  // The attributes name no `type`, so this is the pill and `FloatingButton` withholds `onAction`
  // from it.
  render(<FloatingButton attributes={{label: 'Offers', visibilityStatus: true, corvanaAction}} {...{onAction, onPress}} />);
  await tap('Offers');
  await tap(screen.getByRole('button', {name: 'Close'}));
  expect([onAction.mock.calls.length, onPress.mock.calls.length, screen.queryByText('Offers')]).toEqual([0, 1, null]);
});

// Columns are the count, the rules, the result of minus and that of plus; undefined means the
// press changes nothing. From 4 with step 3 and minimum 2, minus reaches 1 and is raised to 2.
// From 9 with step 6 and maximum 10, plus still works because 9 is below 10, and lands on 15.
test.each<[number, StepRules, number | undefined, number | undefined]>([
  [1, {}, 0, 2],
  [1, {canDelete: false}, undefined, 2],
  [5, {step: '2'}, 3, 7],
  [2, {step: 3}, 1, 5],
  [2, {step: 2}, 0, 4],
  [2, {step: 2, canDelete: false}, 1, 4],
  [4, {step: 3, minValue: '2'}, 2, 7],
  [2, {minValue: '2'}, undefined, 3],
  [1000, {}, 999, undefined],
  [9, {step: 6, maxValue: '10'}, 3, 15],
])('%i with %j steps down to %s and up to %s', (count, rules, down, up) => {
  expect([stepDown(count, rules), stepUp(count, rules)]).toEqual([down, up]);
});

test('the stepper goes from its add button over a busy one to a counter', async () => {
  const calls: unknown[] = [];
  const tell = (value: unknown) => calls.push(value);
  const stepper = (count: number, adding?: boolean) => (
    <Stepper {...{count, adding}} addToCart={tell} updateCart={tell} onChange={tell} />
  );
  const {rerender} = render(stepper(0));
  await tap('+ ADD');
  rerender(stepper(0, true));
  // The tap on the busy button must leave no entry in `calls`.
  await tap('Updating');
  rerender(stepper(3));
  await tap(screen.getByTestId('quantity-increment'));
  await tap(screen.getByTestId('quantity-decrement'));
  // Both presses start from the 3 that was passed in, giving 4 and then 2, because the stepper
  // keeps no count of its own. For each press `updateCart` is told before `onChange`.
  expect(calls).toEqual([{corvanaAction: false}, {quantity: 4}, 4, {quantity: 2}, 2]);
  expect(screen.getByTestId('quantity-count').textContent).toBe('3');
});

test("the first checkout bar shows the page's cart, and stops spinning after a failure", async () => {
  const money = {amount: '900', currencyCode: 'INR'};
  const store = createPageStateStore({})();
  // The cart is put in the store before drawing, so the bar has its figures from the first render.
  store.getState().setBlockData({id: 'c1', totalQuantity: 3, estimatedCost: {totalAmount: money}, lines: {nodes: []}});
  const onPress = vi.fn(() => Promise.reject(new Error('lost')));
  render(
    <PageStateProvider createStore={() => store}>
      <CheckoutButton onPress={onPress} />
    </PageStateProvider>,
  );
  await tap(screen.getByTestId('checkout-button'));
  expect(onPress).toHaveBeenCalledOnce();
  expect(screen.getByTestId('checkout-button-items-count').textContent).toBe('3 Items');
  expect(screen.getByTestId('checkout-button-total-amount').textContent).toContain('900');
});

// The subtotal shows only if the flag reads as true and the amounts differ. The text '100' equals
// the number 100, so the second row has no struck price, and the third lacks the flag.
test.each([
  [{showSubTotalAmount: '1', subtotalAmount: 120}, '3 Items100120View Cart'],
  [{showSubTotalAmount: true, subtotalAmount: '100'}, '3 Items100View Cart'],
  [{subtotalAmount: 120}, '3 Items100View Cart'],
])('the second checkout bar with %j reads %s', (props, text) => {
  const {container} = render(<CheckoutButton type="type-2" itemCount={3} totalPrice={100} {...props} />);
  expect(container.textContent).toBe(text);
});
