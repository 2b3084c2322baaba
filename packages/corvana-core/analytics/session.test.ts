/*
 * Walks one session through its life: the id of the previous run, a new one at the start, a short
 * absence, a long one, and an activity time that cannot be read. The steps build on each other, so
 * their order matters.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {deviceStore} from '#/platform/storage';
import {getSessionId, handleAppStateChange, initSession} from './session';

const MINUTE = 60_000;
const lastActivity = async () => Number(await deviceStore.get('LAST_ACTIVITY'));
afterEach(() => vi.useRealTimers());

test('a session lasts until the app comes back after half an hour', async () => {
  // Only the date is faked; real timers keep running, so waiting on storage does not hang.
  vi.useFakeTimers({toFake: ['Date']});
  await deviceStore.set('SESSION_ID', 'previous run');
  expect(await getSessionId()).toBe('previous run');

  await initSession();
  const session = await getSessionId();
  expect(session).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  expect(await deviceStore.get('SESSION_ID')).toBe(session);

  vi.setSystemTime(Date.now() + 29 * MINUTE);
  await handleAppStateChange('active');
  expect(await getSessionId()).toBe(session);
  expect(await lastActivity()).toBe(Date.now());

  // Counted from the activity renewed at the last return. Exactly 30 minutes is enough to end the
  // session, but going to the background does not end it.
  vi.setSystemTime(Date.now() + 30 * MINUTE);
  await handleAppStateChange('background');
  expect(await getSessionId()).toBe(session);
  await handleAppStateChange('active');
  expect(await getSessionId()).not.toBe(session);

  const next = await getSessionId();
  // This text parses to NaN, which is not past the limit, so the session stays and a proper time
  // is written.
  await deviceStore.set('LAST_ACTIVITY', 'yesterday');
  await handleAppStateChange('active');
  expect(await getSessionId()).toBe(next);
  expect(await lastActivity()).toBe(Date.now());
});
