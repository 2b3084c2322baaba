import {afterEach, expect, test, vi} from 'vitest';
import {aloneAmongTabs, runsInSomeTab} from './index';

afterEach(() => {
  vi.useRealTimers();
  Reflect.deleteProperty(navigator, 'locks');
});

test('a tab that sleeps in its turn holds up the others only for a while, and a failure is not tried again', async () => {
  vi.useFakeTimers();
  const neverGranted = (_name: string, {signal}: {signal: AbortSignal}) =>
    new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
  Object.assign(navigator, {locks: {request: neverGranted}});
  const task = vi.fn(async () => 'done');
  const waiting = aloneAmongTabs('renewal', task);
  await vi.advanceTimersByTimeAsync(1000);
  expect(task).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(30_000);
  expect(await waiting).toBe('done');

  const granted = (_name: string, _options: object, begin: () => Promise<unknown>) => begin();
  Object.assign(navigator, {locks: {request: granted}});
  task.mockClear().mockRejectedValue(new Error('offline'));
  await expect(aloneAmongTabs('renewal', task)).rejects.toThrow('offline');
  expect(task).toHaveBeenCalledTimes(1);
});

test('where the browser refuses to tell what runs in its tabs, nothing waits for them', async () => {
  Object.assign(navigator, {locks: {query: () => Promise.reject(new DOMException('Access denied', 'SecurityError'))}});
  expect(await runsInSomeTab('order_1')).toBe(false);
});
