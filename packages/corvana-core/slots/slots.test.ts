/*
 * Checks that a slot's items come out by rising priority, 5 before 20, though inserted the other
 * way round, and that an undefined start still yields a record.
 */
import {expect, test} from 'vitest';
import {applyFilters} from '../hooks/hooks';
import {insertToSlot} from './slots';

test('items stand in the order of their priorities', () => {
  const [late, early] = [() => 'late', () => 'early'];
  insertToSlot('cart', late, 20);
  insertToSlot('cart', early, 5);
  expect(applyFilters('slot-block', {})).toEqual({cart: [early, late]});
  expect(applyFilters('slot-block', undefined)).toEqual({cart: [early, late]});
});
