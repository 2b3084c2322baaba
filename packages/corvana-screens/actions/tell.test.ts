/*
 * Covers both ways a dispatcher can fail, a rejected promise and a synchronous throw: each is
 * logged and neither reaches the caller.
 */
import {expect, test, vi} from 'vitest';
import {tell} from './tell';

test('a message that could not be shown does not undo what it tells about', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await tell(() => Promise.reject(new Error('No screen')), 'Address saved');
  await tell(() => {
    throw new Error('No screen');
  }, 'Address saved');
  expect(console.error).toHaveBeenCalledTimes(2);
});
