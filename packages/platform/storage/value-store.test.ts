/*
 * Checks the JSON store against localStorage: overlapping updates, deletion, and a write that
 * fails.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {pause} from '#/platform/time';
import {deviceStore, store} from './index';

afterEach(() => localStorage.clear());

test('values go as JSON, and updates of one record that overlap all count', async () => {
  const {get} = deviceStore;
  // With slow reads, updates out of turn would each find no record, and the last write would leave
  // `{home: 3}` without `cart`.
  const slow = vi.spyOn(deviceStore, 'get').mockImplementation(async (key) => {
    await pause(5);
    return get(key);
  });
  store.update('visits', {home: 1});
  store.update('visits', {cart: 2});
  await store.update('visits', {home: 3});
  expect(JSON.parse(localStorage.getItem('visits')!)).toEqual({home: 3, cart: 2});
  slow.mockRestore();
  await store.delete('visits');
  expect(await store.get('visits')).toBeUndefined();
});

test('a write that fails reaches its caller and does not hold up the next one', async () => {
  vi.spyOn(deviceStore, 'set').mockRejectedValueOnce(new Error('full'));
  // Not awaited, so that the second save is already in line when this one fails.
  const refused = store.save('pin', 1);
  const next = store.save('pin', 2);
  await expect(refused).rejects.toThrow('full');
  await next;
  expect(await store.get('pin')).toBe(2);
});
