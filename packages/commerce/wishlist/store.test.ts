/*
 * Checks that the lists, the ids of all lists and the badge's count agree, even when the device
 * answers late. `startApp` builds a fresh store for each test, and `deviceAnswers` decides when
 * the stored ids arrive.
 */
import {expect, test, vi} from 'vitest';
import {pause} from '#/platform/time';

async function startApp() {
  // The store is made when its module loads, so only a fresh import gives a new one that reads the
  // device again.
  vi.resetModules();
  const {appStorageApi} = await import('#/corvana-core/state/app-storage');
  const {deviceStore} = await import('#/platform/storage');
  const stored = {state: {items: {default: ['a', 'b']}, allItems: ['a', 'b'], count: 2}, version: 0};
  let answer = () => {};
  const read = new Promise<string>((resolve) => {
    answer = () => resolve(JSON.stringify(stored));
  });
  // App storage must have finished its own reading, or it could take the single prepared answer
  // meant for the wishlist.
  await appStorageApi().loaded;
  vi.spyOn(deviceStore, 'get').mockReturnValueOnce(read);
  const store = (await import('./store')).wishlistStoreApi();
  return {
    wishlist: store.getState(),
    async deviceAnswers() {
      answer();
      await pause(0);
    },
    saved: () => [store.getState().items, store.getState().allItems, appStorageApi().getState().saved_items_count],
  };
}

test('a heart set before the saved ones were read is added to them, and counted with them', async () => {
  const {wishlist, deviceAnswers, saved} = await startApp();
  wishlist.addToWishlist('default', 'c');
  await deviceAnswers();
  expect(saved()).toEqual([{default: ['a', 'b', 'c']}, ['a', 'b', 'c'], 3]);
});

test('lists and count stay in step', async () => {
  const {wishlist, deviceAnswers, saved} = await startApp();
  await deviceAnswers();
  // The key 'other' is ignored, 'b' is saved already and 'c' counts once, so "default" grows by
  // one id.
  wishlist.addToWishlistInBatch('other', ['c', 'c', 'b']);
  expect(saved()).toEqual([{default: ['a', 'b', 'c']}, ['a', 'b', 'c'], 3]);
  wishlist.addToWishlist('default', 'a');
  wishlist.removeFromWishlist('default', 'a');
  wishlist.addToWishlist('gifts', 'd');
  expect(saved()).toEqual([{default: ['b', 'c'], gifts: ['d']}, ['b', 'c', 'd'], 3]);
  wishlist.replaceWishlist('default', ['x']);
  wishlist.setWishlist('gifts', ['y']);
  expect(saved()).toEqual([{default: ['x'], gifts: ['y']}, ['x'], 1]);
  wishlist.clearWishlist();
  expect(saved()).toEqual([{default: []}, [], 0]);
});
