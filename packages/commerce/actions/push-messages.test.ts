/*
 * Checks where push messages lead and what is recorded of them. A fake push service is connected
 * once; it hands its delivery function to the tests, which then play the messages themselves.
 * Opened actions gather in `handleAction` and analytics events in `recorded`, both shared, so
 * tests clear what they count. The first test has to stay first, because later ones rely on its
 * launch message having been answered.
 */
import {expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import type {Action} from '#/corvana-core/types';
import {connectPush, type PushMessage} from '#/platform/push';
import {pause} from '#/platform/time';
import {listenToPushMessages} from './push-messages';

/**
 * An object, so that a test can swap the promise: the mock reads `gone` at each call. By default
 * no picker is open.
 */
const picker = vi.hoisted(() => ({gone: Promise.resolve()}));
vi.mock('#/platform/overlays/system-page', () => ({systemPagesGone: () => picker.gone}));

/**
 * Does nothing until `connectPush` below puts the real delivery function in its place.
 */
let deliver = (_message: PushMessage, _how: 'foreground' | 'background' | 'opened') => {};
const launch = {messageId: 'launch', data: {action: '{"action":"OPEN_CART"}'}};
const initialMessage = vi.fn(async () => launch);
connectPush((give) => {
  deliver = give;
  // This question is never answered, as when the shopper leaves the system's dialog open. Launch
  // messages have to get through all the same.
  return {initialMessage, requestPermission: () => new Promise(() => {})};
});
vi.spyOn(console, 'error').mockImplementation(() => {});
vi.spyOn(console, 'log').mockImplementation(() => {});

const recorded: unknown[] = [];
// Keeps just the event's name and the state of the app, the two things the tests compare.
onEvent('analytics-system-event', (name: string, _: unknown, context: {appState: string}) =>
  recorded.push([name, context.appState]),
);

/**
 * An action named `FAIL` throws, to show what a broken action does to the rest of its message.
 */
const handleAction = vi.fn(async (action?: Action | null) => {
  if (action?.action === 'FAIL') throw new Error('broken');
});
/**
 * Shows a followed link by its address and any other action by its name, in the order of the
 * calls.
 */
const opened = () => handleAction.mock.calls.map(([action]) => action!.url ?? action!.action);
/**
 * Some tests expect that nothing happens, which can only be seen by giving it time to happen.
 */
const settled = () => pause(100);

test('the message that started the app is answered once, however often it is told, also beside an open question', async () => {
  for (let time = 0; time < 2; time++) void listenToPushMessages({}, {handleAction});
  await vi.waitFor(() => expect(opened()).toHaveLength(1));
  // The same message arrives by the second way, as a tap. Its id is known by now, so neither an
  // action nor an event may be added.
  deliver(launch, 'opened');
  await settled();
  expect(opened()).toEqual(['OPEN_CART']);
  expect(recorded).toEqual([['notification_opened', 'quit']]);
});

test('a message that opens the app anew, while its scripts still run, is answered too', async () => {
  handleAction.mockClear();
  // Only the first call gets the new message; the second gets `launch` again, which was answered
  // in the test before. So one action is expected, not two.
  initialMessage.mockResolvedValueOnce({messageId: 'later', data: {action: '{"action":"OPEN_SEARCH"}'}});
  for (let time = 0; time < 2; time++) await listenToPushMessages({}, {handleAction});
  await settled();
  expect(opened()).toEqual(['OPEN_SEARCH']);
});

const url = 'https://shop.example/pages/vet';

// A tapped message runs its action and then its link, even if the action fails. An action that
// cannot be parsed stops the link as well. Messages that merely arrive are recorded but open
// nothing.
test.each([
  ['opened', {action: '{"action":"OPEN_CART"}', url}, ['OPEN_CART', url], 'notification_opened'],
  ['opened', {action: '{"action":"FAIL"}', url}, ['FAIL', url], 'notification_opened'],
  ['background', {action: '{"action":"OPEN_CART"}', url}, [], 'notification_received'],
  ['opened', {action: '{broken', url}, [], 'notification_opened'],
  ['foreground', {url}, [], 'notification_received'],
] as const)('a message that is %s with %j leads to %j', async (how, data, expected, event) => {
  recorded.length = 0;
  handleAction.mockClear();
  deliver({data}, how);
  await settled();
  expect(opened()).toEqual(expected);
  // A tapped message counts as `background` here; `quit` is kept for the one that started the app.
  expect(recorded).toEqual([[event, how === 'foreground' ? how : 'background']]);
});

test('of messages that are tapped quickly, each is answered once', async () => {
  handleAction.mockClear();
  // The third message repeats the id of the first and is dropped, although another came between
  // them.
  const messages = ['1', '2', '1'].map((messageId) => ({messageId, data: {action: JSON.stringify({action: messageId})}}));
  for (const message of messages) deliver(message, 'opened');
  await settled();
  expect(opened()).toEqual(['1', '2']);
});

test('a tapped message leads nowhere before the picker above the app has gone', async () => {
  handleAction.mockClear();
  let leave = () => {};
  // The executor runs at once, so `leave` is the real resolver before the message is delivered.
  picker.gone = new Promise((resolve) => {
    leave = resolve;
  });
  deliver({data: {url}}, 'opened');
  await settled();
  expect(opened()).toEqual([]);
  // Only now may the link open. The promise stays resolved, so it does not hold up later tests.
  leave();
  await settled();
  expect(opened()).toEqual([url]);
});

test('a shopper who refuses messages is asked once a start, and not a third time', async () => {
  const requestPermission = vi.fn(async () => 'denied' as const);
  for (let start = 0; start < 3; start++) {
    // Fresh modules stand for a new start of the app, so what limits the questions has to be kept
    // outside them.
    vi.resetModules();
    const app = {...(await import('#/platform/push')), ...(await import('./push-messages'))};
    app.connectPush(() => ({requestPermission}));
    for (let home = 0; home < 2; home++) await app.listenToPushMessages({}, {handleAction});
    // One mock counts over all starts: 1 after the first, 2 after the second, and still 2 after
    // the third. The two calls within a start ask once.
    expect(requestPermission).toHaveBeenCalledTimes(Math.min(start + 1, 2));
  }
});
