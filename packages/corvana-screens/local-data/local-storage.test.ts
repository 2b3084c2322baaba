/*
 * Checks that calls on one storage key wait for one another, across two instances and past a call
 * that fails. It also checks that the shared count follows whichever collection changed last.
 */
import {expect, test} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {LocalStorage} from './local-storage';

const savedItems = () => appStorageApi().getState().saved_items_count;

test('items saved at the same time are all kept, also beside a call that fails', async () => {
  const list = new LocalStorage({key: 'wishlist'});
  const sameList = new LocalStorage({key: 'wishlist'});
  // An object that contains itself cannot be written as JSON, which is what makes the middle save
  // reject.
  const circle: Record<string, unknown> = {};
  circle.self = circle;
  const calls = await Promise.allSettled([
    list.saveItem({id: 'bowl', item: {title: 'Bowl'}}),
    sameList.saveItem({id: 'circle', item: circle}),
    sameList.saveItem({id: 'leash', item: {title: 'Leash'}}),
  ]);
  expect(calls.map(({status}) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled']);
  expect(await list.allItems()).toEqual([{title: 'Bowl'}, {title: 'Leash'}]);
  expect(savedItems()).toBe(2);

  expect(await list.removeItem({id: 'bowl'})).toEqual({leash: {title: 'Leash'}});
  expect(savedItems()).toBe(1);
  // A removal that finds nothing still publishes its own collection's size, so the count falls to
  // 0 while the leash stays in the wishlist.
  await new LocalStorage({key: 'other'}).removeItem({id: 'nothing'});
  expect(savedItems()).toBe(0);

  await list.deleteAllItems();
  expect(await list.allItems()).toEqual([]);
});
