/*
 * Checks how stored resources are found again, and what an absent one reads as. The store is a
 * single object in memory, so what one test puts in is still there for the next.
 */
import {expect, test} from 'vitest';
import {resourceStore} from './resource-store';

const type = 'shopify_product';

test('a resource is found by its key and by a secondary key', () => {
  const handle = (mapKey: string) => resourceStore.getMapedObject({type, maping_key: 'handle', mapKey});
  resourceStore.setItem({type, key: '1', value: {title: 'Bowl'}});
  resourceStore.setMaping({type, maping_key: 'handle', mapKey: 'bowl', targetObjectId: '1'});
  resourceStore.setMaping({type, maping_key: 'handle', mapKey: 'gone', targetObjectId: null});
  // "gone" was mapped to null and reads as null; "constructor" was never mapped, and the tables
  // inherit nothing, so it reads as false.
  expect([handle('bowl'), handle('gone'), handle('constructor')]).toEqual([{title: 'Bowl'}, null, false]);
});

test.each([0, '', false])('a stored %j counts as absent and stays', (value) => {
  resourceStore.setItem({type, key: 'empty', value});
  // Removes nothing, because only truthy values are deleted.
  resourceStore.removeItem({type, key: 'empty'});
  expect(resourceStore.getItem({type, key: 'empty', defaultValue: 'none'})).toBe('none');
  expect(resourceStore.getAll({type})).toHaveProperty('empty', value);
});
