import {appStorageApi} from '#/corvana-core/state/app-storage';

/**
 * A function that shows a wishlist's count on the badges, which read it from app storage. A count made before the saved
 * ids were read is too low, and is put right.
 */
export function savedCountOf(list: {loaded: Promise<void>; getState(): {count: number}}): () => void {
  let isLoaded = false;
  const loaded = Promise.all([list.loaded, appStorageApi().loaded]).then(() => {
    isLoaded = true;
  });
  return function showCount() {
    appStorageApi().getState().setkeyValue('saved_items_count', list.getState().count);
    if (!isLoaded) loaded.then(showCount);
  };
}
