/*
 * Checks how tabs take turns at a task and learn of each other's, with fakes in place of
 * `navigator.locks`. Each test brings only the lock methods that it needs. The clean-up after each
 * one removes the fake and the fake clock, so the next starts without them.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {aloneAmongTabs, letTabsKnow, runsInSomeTab} from './index';

afterEach(() => {
  vi.useRealTimers();
  Reflect.deleteProperty(navigator, 'locks');
});

test('a tab that sleeps in its turn holds up the others only for a while, and a failure is not tried again', async () => {
  vi.useFakeTimers();
  // Never runs the task and settles only when the signal aborts, like a request stuck behind a
  // sleeping tab.
  const neverGranted = (_name: string, {signal}: {signal: AbortSignal}) =>
    new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
  Object.assign(navigator, {locks: {request: neverGranted}});
  const task = vi.fn(async () => 'done');
  const waiting = aloneAmongTabs('renewal', task);
  await vi.advanceTimersByTimeAsync(1000);
  expect(task).not.toHaveBeenCalled();
  // By now 31 seconds have passed and the 20 seconds of patience are over: the request is
  // rejected, and the task runs without the lock.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(await waiting).toBe('done');

  const granted = (_name: string, _options: object, begin: () => Promise<unknown>) => begin();
  Object.assign(navigator, {locks: {request: granted}});
  task.mockClear().mockRejectedValue(new Error('offline'));
  await expect(aloneAmongTabs('renewal', task)).rejects.toThrow('offline');
  // The task's failure rejects the request too, which leads to `begin` a second time. That hands
  // back the promise it has kept, so the count stays at 1.
  expect(task).toHaveBeenCalledTimes(1);
});

/** As browsers grant them: one for itself waits for all others, shared ones only for that. */
function lockTabs() {
  const held: {name: string}[] = [];
  const request = async (name: string, {mode}: {mode?: string}, task: () => Promise<unknown>) => {
    if (mode !== 'shared' && held.length > 0) return new Promise(() => {});
    const lock = {name};
    held.push(lock);
    // Looks for this very record, not for its name, since two tabs can hold the same one.
    return task().finally(() => held.splice(held.indexOf(lock), 1));
  };
  Object.assign(navigator, {locks: {request, query: async () => ({held})}});
}

test('a payment that is open in two tabs, and no other one, is known to be open until both have ended', async () => {
  lockTabs();
  const ends: (() => void)[] = [];
  const begin = () => letTabsKnow('order_1', () => new Promise<void>((resolve) => ends.push(resolve)));
  begin();
  begin();
  for (const tab of [0, 1]) {
    expect(await Promise.all(['order_1', 'order_2', undefined].map(runsInSomeTab))).toEqual([true, false, false]);
    ends[tab]?.();
    // Gives the fake's `finally` a turn to drop the lock before the next question.
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect(await runsInSomeTab('order_1')).toBe(false);
});

test('where the browser refuses to tell what runs in its tabs, nothing waits for them', async () => {
  Object.assign(navigator, {locks: {query: () => Promise.reject(new DOMException('Access denied', 'SecurityError'))}});
  expect(await runsInSomeTab('order_1')).toBe(false);
});
