import {expect, test, vi} from 'vitest';
import {emitEvent, onEvent, setCorvanaUser} from './events';
import {addFilter, applyFilters} from './hooks';

test('filters run by priority, then in the order of registration, each on the value of the one before', () => {
  const append = (text: string) => (value: string) => value + text;
  addFilter('order', 'a', append('a'));
  addFilter('order', 'a', append('b'));
  addFilter('order', 'a', append('c'), 5);
  expect(applyFilters('order', '')).toBe('cab');
});

test('an unknown hook gives the value back, and a callback that returns nothing gives nothing', () => {
  expect(applyFilters('nobody', 1)).toBe(1);
  addFilter('forgetful', 'a', () => undefined);
  expect(applyFilters('forgetful', 1)).toBeUndefined();
});

test('a subscriber that throws does not stop the next one or the emitter', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard = vi.fn();
  onEvent('news', () => {
    throw new Error('deaf');
  });
  onEvent('news', heard);
  emitEvent('news', 1, 2);
  expect(heard).toHaveBeenCalledWith(1, 2);
  expect(log).toHaveBeenCalled();
  log.mockRestore();
});

test('the user event carries id, email and every further field', () => {
  const heard = vi.fn();
  onEvent('setCorvanaUser', heard);
  setCorvanaUser({id: 7, email: 'a@b.example', params: {name: 'A'}});
  expect(heard).toHaveBeenCalledWith({id: 7, email: 'a@b.example', params: {name: 'A'}});
});
