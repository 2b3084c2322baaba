import {wishlistStoreApi} from '#/commerce/wishlist/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {store} from '#/platform/storage';

const OLD_KEY = 'saved-products';

/** Older versions kept the saved products themselves, by their ids. They join the wishlist, once. */
export async function migrateWishlistToV2(): Promise<void> {
  const saved = await store.get<Record<string, unknown> | null>(OLD_KEY);
  if (!saved) return;
  // Ids that were added before the device has given the wishlist would take its place.
  await Promise.all([wishlistStoreApi().loaded, appStorageApi().loaded]);
  wishlistStoreApi().getState().addToWishlistInBatch('default', Object.keys(saved));
  await store.save(OLD_KEY, null);
}
