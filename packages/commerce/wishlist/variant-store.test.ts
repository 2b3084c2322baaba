/*
 * Checks the variant wishlist through its actions, its hooks and what it keeps on the device. The
 * tests start from three variants under two products, with the badges' number set to 9, which no
 * list here could give. A 9 that is still there afterwards therefore proves that a change left the
 * badges alone. The last test follows one heart from tap to store to analytics.
 */
import {act, renderHook} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {analytics} from '#/corvana-core/analytics/analytics';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {deviceStore} from '#/platform/storage';
import {useVariantWishlist} from './use-variant-wishlist';
import {useVariantWishlistProductIds, type VariantWishlistState, variantWishlistStoreApi} from './variant-store';

/**
 * Read anew at each call, so that an expectation sees the state after the change.
 */
const list = () => variantWishlistStoreApi().getState();
const shownCount = () => appStorageApi().getState().saved_items_count;

beforeEach(async () => {
  // What the device has kept is waited for first, so that it cannot mix with the items set next.
  await variantWishlistStoreApi().loaded;
  // This already sets the badges to 3, which is why the 9 has to follow it.
  list().setWishlist({small: 'bed', large: 'bed', red: 'ball'});
  // As the list of products leaves it.
  appStorageApi().setState({saved_items_count: 9});
});

// The columns are the name, the change, the pairs left in order, and the badges' number. Saving
// none and removing an unsaved variant stop early and leave the 9. Removing an unsaved product
// still runs through the store's update, so the badges become 3 although the items stay the same.
test.each<[string, (state: VariantWishlistState) => void, string, number]>([
  ['saving under another product', (state) => state.addToWishlist('small', 'mat'), 'small:mat large:bed red:ball', 3],
  ['saving several', (state) => state.addToWishlistInBatch([['blue', 'ball']]), 'small:bed large:bed red:ball blue:ball', 4],
  ['saving none', (state) => state.addToWishlistInBatch([]), 'small:bed large:bed red:ball', 9],
  ['removing several', (state) => state.removeVariantsInBatch(['small', 'other']), 'large:bed red:ball', 2],
  ['removing what is not saved', (state) => state.removeFromWishlist('other'), 'small:bed large:bed red:ball', 9],
  ['removing a product', (state) => state.removeProductVariants('bed'), 'red:ball', 1],
  ['removing a product that is not saved', (state) => state.removeProductVariants('mat'), 'small:bed large:bed red:ball', 3],
  ['clearing', (state) => state.clearWishlist(), '', 0],
])('%s', (_, change, items, count) => {
  change(list());
  const pairs = Object.entries(list().items).map((pair) => pair.join(':'));
  // The store's own count must match the pairs even in the rows where the badges keep their 9.
  expect([pairs.join(' '), list().count, shownCount()]).toEqual([items, pairs.length, count]);
});

test('names each product once, and stays on the device', async () => {
  expect(renderHook(useVariantWishlistProductIds).result.current.productIds).toEqual(['bed', 'ball']);
  // The write to the device may come after the change, so the test waits for it.
  await vi.waitFor(async () => expect(await deviceStore.get('variant-wishlist')).toContain('"large":"bed"'));
});

test('a heart belongs to its product, and both of its taps are reported', () => {
  const track = vi.spyOn(analytics, 'track').mockImplementation(() => {});
  const price = {amount: '250.0', currencyCode: 'INR'};
  const id = 'gid://shopify/ProductVariant/7';
  const variants = {edges: [{node: {id, title: 'Large', price}}]};
  const blockData = {node: {id: 'gid://shopify/Product/3', title: 'Mat', totalInventory: 4, variants}};
  // The variant is saved under another product first, so the heart of this one must still be
  // empty.
  list().addToWishlist(id, 'bed');
  const {result} = renderHook(() => useVariantWishlist({blockData}));
  expect(result.current.isVariantSaved(id)).toBe(false);

  act(() => result.current.toggleWishlist(id));
  expect(result.current.isVariantSaved(id)).toBe(true);
  act(() => result.current.toggleWishlist(id));
  // The first tap moved the variant away from 'bed', so the second leaves it saved nowhere.
  expect(list().hasVariant(id)).toBe(false);
  // The product has no priceRange, so price falls back to 0, while the variant's "250.0" is a
  // number in the first event and text in the second.
  expect(track.mock.calls).toMatchObject([
    ['product_added_to_wishlist', {item_id: '3', variant_id: '7', variant_price: 250, price: 0}, {product: {totalInventory: 4}}],
    [
      'product_removed_from_wishlist',
      {'Product Name': 'Mat', Currency: 'INR', value: '250.0', item_variant: 'Large', item_brand: ''},
    ],
  ]);
});
