/*
 * Tests the blocks for sign-in by code against a sending that is faked. Filters for phone and
 * email note each address in sent and give back answer, while onAction notes message titles, or
 * else action names, in done. The tests compare these lists as a whole, so one sending or message
 * too many fails as well.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {Action, AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {EmailOTP} from './email-otp';
import {MobileInput} from './mobile-input';
import {ResendOTP} from './resend-otp';

const sent: unknown[] = [];
const done: unknown[] = [];
/**
 * A test may put a promise here to hold the reply back.
 */
let answer: AnyRecord | Promise<AnyRecord> = {};
// Registered once for all tests. The filter reads answer when it is called, so a test only has to
// assign it.
for (const channel of ['phone', 'email'])
  addFilter(`corvana-send-${channel}-otp`, 'test', async (request: AnyRecord) => {
    // Noted before the reply, so a sending that is still on its way counts already.
    sent.push(request[channel]);
    return answer;
  });
beforeEach(() => {
  // Emptied in place, because the filters and onAction keep writing to these same arrays.
  sent.length = 0;
  done.length = 0;
  answer = {};
});
// Runs after a failed test too, so the fake clock does not stop the waits of the next one.
afterEach(() => vi.useRealTimers());

const onAction = async (action?: Action | null) => void done.push(action?.params?.title ?? action?.action);
const props = (more: AnyRecord = {}) =>
  ({attributes: {}, onAction, coreDispatch: () => {}, ...more}) as unknown as BlockViewProps<never>;
/**
 * Looked up anew on each call, since the field goes away while the code card is shown.
 */
const numberField = () => screen.findByTestId<HTMLInputElement>('mobile-number', undefined, {timeout: 10_000});
const typeNumber = async (value: string) => fireEvent.change(await numberField(), {target: {value}});
const receive = () => fireEvent.click(screen.getByText('Receive OTP'));

test('the code goes to the number that is shown, whatever its calling code', {timeout: 15_000}, async () => {
  render(<MobileInput {...props()} />);
  await typeNumber('+971501234567');
  receive();
  await typeNumber('50123456789');
  // The tap with nine digits was refused, and the eleven digits typed afterwards were not taken
  // over: the field still shows 501234567.
  expect([(await numberField()).value, sent, done]).toEqual(['501234567', [], ['Please enter a valid mobile number']]);

  // The tenth digit sends without a tap, with +971 in front. Editing brings back both the number
  // and its calling code.
  await typeNumber('5012345678');
  fireEvent.click(await screen.findByText('Edit phone number'));
  expect([sent, (await numberField()).value, screen.getByText('+971')]).toEqual([
    ['+9715012345678'],
    '5012345678',
    expect.anything(),
  ]);
});

test('the first ten digits of a number that is typed with its country are sent to nobody', async () => {
  render(<MobileInput {...props()} />);
  const text = '919876543210';
  // Letter by letter the text passes through 9198765432, which has ten digits. Had that been sent,
  // it would stand first in the list.
  for (let end = 1; end <= text.length; end++) await typeNumber(text.slice(0, end));
  await waitFor(() => expect(sent).toEqual(['+919876543210']));
});

test('a number that is edited while its code is on the way is not the one that the card speaks of', async () => {
  let arrive = (_: AnyRecord) => {};
  answer = new Promise((resolve) => {
    // The promise runs this at once, so arrive is set before anything is drawn.
    arrive = resolve;
  });
  render(<MobileInput {...props()} />);
  await typeNumber('9876543210');
  await waitFor(() => expect(sent).toEqual(['+919876543210']));
  await typeNumber('9876543219');
  // The reply comes after the edit, yet the card names the number ending in 0, to which the code
  // went.
  await act(async () => arrive({}));
  await screen.findByText('+919876543210');
});

test('a sending that fails keeps the number, says so once, and is repeated only by a tap', async () => {
  answer = {error: {code: 7}};
  render(<MobileInput {...props()} />);
  await typeNumber('9876543210');
  await waitFor(() => expect(done).toEqual(['Unable to send otp']));
  // The full number is still in the field but is not sent again by itself. An error without a text
  // gives the general message, a string is shown as it is.
  expect([sent.length, (await numberField()).value]).toEqual([1, '9876543210']);
  answer = {error: 'Too many codes'};
  receive();
  await waitFor(() => expect([sent.length, done]).toEqual([2, ['Unable to send otp', 'Too many codes']]));
});

// Each row holds the page data, the addresses that get a code and the messages. The last has only
// a list, so its first address is used.
test.each<[AnyRecord, string[], string[]]>([
  [{email: 'asha@velmora.example'}, ['asha@velmora.example'], []],
  [{email: 'ASHA+Pets@Velmora.Example'}, ['ASHA+Pets@Velmora.Example'], []],
  [{email: 'asha@velmora'}, [], ['Please enter a valid email address']],
  [{existingEmails: ['one@velmora.example', 'two@velmora.example']}, ['one@velmora.example'], []],
])('the page data %j has a code mailed to %j', async (blockData, addresses, messages) => {
  render(<EmailOTP {...props({blockData})} />);
  await act(async () => receive());
  expect([sent, done]).toEqual([addresses, messages]);
});

test('a new code can be asked for once the time has run out, which then runs again', async () => {
  vi.useFakeTimers();
  render(<ResendOTP {...props({attributes: {timerLimit: '3', corvanaAction: {action: 'RESEND'}}})} />);
  const labels = [];
  // Each round notes the label, taps, and lets slightly more than a second pass, so that the
  // countdown has moved on.
  for (let second = 0; second < 5; second++) {
    labels.push(screen.getByRole('button').textContent);
    await act(async () => fireEvent.click(screen.getByRole('button')));
    await act(() => vi.advanceTimersByTimeAsync(1010));
  }
  expect(labels).toEqual(['Resend OTP ', 'Resend OTP in 2s', 'Resend OTP in 1s', 'Resend OTP ', 'Resend OTP in 2s']);
  // Five taps, one request: the others met a button that was waiting.
  expect(done).toEqual(['RESEND']);
});
