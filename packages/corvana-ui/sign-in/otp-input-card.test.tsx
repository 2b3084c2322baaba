/*
 * Tests the card for one-time codes together with its real cells, from typing, pasting or a
 * message up to the calls of verifyCode, resendCode and onEditNumber. The device and the message
 * reader are replaced, and the timers are fake, so a test moves the countdown itself. Each test
 * draws a card through draw and then acts on the hidden field.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {OtpInputCard, type OtpInputCardProps} from './otp-input-card';

/**
 * Hoisted because the mock factories are moved above the imports, where an ordinary constant would
 * not exist yet.
 */
const listeners = vi.hoisted(() => new Set<(message: string) => void>());
// On iOS the cells are emptied at every focus, so the test in which half a code stays needs
// another system.
vi.mock('#/platform/device', async (real) => ({...(await real<object>()), osName: () => 'android'}));
vi.mock('#/platform/sms-code', () => ({
  smsHash: async () => 'hash',
  onSmsCode(listener: (message: string) => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Even with 0 it lets settled promises run on and the card redraw.
 */
const wait = (ms = 0) => act(() => vi.advanceTimersByTimeAsync(ms));
const field = () => screen.getByTestId<HTMLInputElement>('otp-field');
/**
 * Sets the whole value of the field, so '1234' after '123' stands for one more digit, not four.
 */
const type = (value: string) => fireEvent.change(field(), {target: {value}});

/**
 * Later spreads win: what redraw gets goes over more, and that over the spies. A test that passes
 * its own verifyCode or resendCode must look at that one, since the returned spy is then never
 * called.
 */
function draw(more: Partial<OtpInputCardProps> = {}) {
  const props = {verifyCode: vi.fn(), resendCode: vi.fn(), onEditNumber: vi.fn()};
  const card = (now?: Partial<OtpInputCardProps>) => (
    <OtpInputCard {...props} phoneNumber="+919876543210" otpLength={4} {...more} {...now} />
  );
  const {rerender} = render(card());
  return {...props, redraw: (now: Partial<OtpInputCardProps>) => rerender(card(now))};
}

test('a complete code is verified at once; after a resend "Submit" does not send it again', async () => {
  // Replaced by the promise's resolver only when resendCode is called, so answer() has an effect
  // only after the press.
  let answer = () => {};
  const resendCode = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)));
  const {verifyCode} = draw({resendCode});
  type('123');
  type('1234');
  // 29 of the 30 seconds are gone, so the button reads 1s and a press must do nothing yet.
  await wait(29_000);
  fireEvent.click(screen.getByText('Resend OTP in 1s'));
  expect(resendCode).not.toHaveBeenCalled();
  await wait(1000);
  fireEvent.click(screen.getByText("Didn't Receive OTP? Resend"));
  // The resend has emptied the cells, so "Submit" is disabled and verifyCode keeps its single
  // call.
  fireEvent.click(screen.getByText('Submit'));
  expect(screen.queryByText('OTP has been resent')).toBeNull();
  answer();
  await wait();
  screen.getByText('OTP has been resent');
  screen.getByText('Resend OTP in 30s');
  expect(resendCode.mock.calls).toEqual([['+919876543210']]);
  expect(verifyCode.mock.calls).toEqual([['1234']]);
});

test('a press while the last resend is still on its way, which sends nothing, is not told to have sent a code', async () => {
  // The resend spy resolves at once, but the notice must wait for resendLoading to leave
  // 'loading'.
  const {redraw} = draw({resendLoading: 'loading'});
  await wait(30_000);
  fireEvent.click(screen.getByText("Didn't Receive OTP? Resend"));
  await wait();
  expect(screen.queryByText('OTP has been resent')).toBeNull();
  redraw({resendLoading: 'success'});
  screen.getByText('OTP has been resent');
});

test('a message gives the first run of exactly as many digits as there are cells', async () => {
  const {verifyCode} = draw();
  await wait();
  // 880123 has six digits and is passed over; 4711 is the first run of four, so 2359 is not looked
  // at.
  for (const listener of listeners) await act(async () => listener('Order 880123: your code is 4711, good until 2359'));
  expect(verifyCode.mock.calls).toEqual([['4711']]);
  // The listener must be gone once the code is read, or a later message could enter another.
  expect(listeners.size).toBe(0);
});

// In the fifth case '47115' is cut to the 4711 already there and is not sent again. In the sixth,
// the 4711 behind the typed 47 is a whole code and replaces it. In the last, the text does not
// begin with 99, so its first four digits count.
test.each([
  [['12 34'], ['1234']],
  [['Your code for order 880123 is 4711.'], ['4711']],
  [['Your code is 47-11, good for 10 minutes'], ['4711']],
  [['٤٧١١'], ['4711']],
  [['471', '4711', '47115'], ['4711']],
  [['47', '474711'], ['4711']],
  [['99', '471199'], ['4711']],
])('what is typed or pasted as %j is verified as %j', async (texts, codes) => {
  const {verifyCode} = draw();
  for (const text of texts) type(text);
  await wait();
  expect(verifyCode.mock.calls.flat()).toEqual(codes);
});

// Coming back to '1234' clears it because all four cells are full; '12' fills only two. The error
// is no part of the code and stays.
test('who comes back to a refused code finds the cells empty and the message there; half a code stays', () => {
  draw({verifyErrorMessage: {message: 'Wrong code'}});
  const left = ['1234', '12'].map((code) => {
    type(code);
    fireEvent.blur(field());
    fireEvent.focus(field());
    return field().value;
  });
  expect(left).toEqual(['', '12']);
  screen.getByText('Wrong code');
});

// The second code is typed while the promise for 0000 is open. It may follow only after a refusal
// with attempts left: not after the third failure, not after a success, and never as the same code
// again.
test.each([
  [['0000', '1234'], 'refuses it', {message: 'Wrong code'}, 1, ['0000', '1234']],
  [['0000', '1234'], 'refuses it for the last time', {message: 'Wrong code'}, 3, ['0000']],
  [['0000', '1234'], 'signs in', undefined, 0, ['0000']],
  [['0000'], 'refuses it', {message: 'Wrong code'}, 1, ['0000']],
])(
  '%j is typed while the first code is checked, and the answer %s',
  async (typed, _, verifyErrorMessage, failedAttemptCount, codes) => {
    let answer = () => {};
    const verifyCode = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)));
    const {redraw} = draw({verifyCode});
    typed.forEach(type);
    redraw({verifyErrorMessage, failedAttemptCount});
    await act(async () => answer());
    expect(verifyCode.mock.calls.flat()).toEqual(codes);
  },
);

// The last row has three attempts but a bare string as its error. That is no record with a
// message, so the card shows no error and stays.
test.each([
  [{message: 'Wrong code'}, 2, 0],
  [{message: 'Wrong code'}, 3, 1],
  ['Wrong code', 3, 0],
])('with the error %j after %i attempts the card is left %i times', (verifyErrorMessage, failedAttemptCount, times) => {
  expect(draw({verifyErrorMessage, failedAttemptCount}).onEditNumber).toHaveBeenCalledTimes(times);
});
