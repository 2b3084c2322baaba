/*
 * Runs the hook on `deviceStore` under one key that the tests share, so each test sets or removes
 * the entry before it opens the hook.
 */
import {act, renderHook, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {deviceStore} from '#/platform/storage';
import {useAsyncStorage} from './async-storage';

/**
 * The first render must give the initial value, as reading is asynchronous; the tests go on once
 * the hook reports that it has loaded.
 */
async function open<Value>(initialValue: Value) {
  const {result} = renderHook(() => useAsyncStorage('recent-searches', initialValue));
  expect(result.current[0]).toBe(initialValue);
  await waitFor(() => expect(result.current[2]).toBe(true));
  return result;
}

// Text that cannot be parsed and JSON that is falsy end alike: a stored 0 is not told apart from
// no entry.
test.each<[stored: string, value: unknown]>([
  ['["treats"]', ['treats']],
  ['[', 'none'],
  ['0', 'none'],
  ['false', 'none'],
  ['""', 'none'],
  ['null', 'none'],
])('%s on the device is read as %j', async (stored, value) => {
  await deviceStore.set('recent-searches', stored);
  expect((await open<unknown>('none')).current[0]).toEqual(value);
});

test('a change is kept on the device, null removes it, and a full device leaves what was there', async () => {
  await deviceStore.remove('recent-searches');
  const searches = await open<string[]>([]);
  const update = (next: Parameters<(typeof searches.current)[1]>[0]) => act(() => searches.current[1](next));
  await update(['toys']);
  await update((before) => [...before, 'beds']);
  expect(searches.current[0]).toEqual(['toys', 'beds']);
  expect(await deviceStore.get('recent-searches')).toBe('["toys","beds"]');

  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Only this write fails. The hook reads the store again afterwards, so the earlier list stays.
  vi.spyOn(deviceStore, 'set').mockRejectedValueOnce(new Error('full'));
  await update(['lost']);
  expect(searches.current[0]).toEqual(['toys', 'beds']);

  await update(null);
  expect(searches.current[0]).toEqual([]);
  expect(await deviceStore.get('recent-searches')).toBeNull();
});
