/** A wishlist of sizes and flavours. It shares the badges' count with the list of products: the last change sets it. */

import {createStore, type Store, sameMembers} from '#/platform/state';
import {savedCountOf} from './saved-count';

/** Variant id → product id, in the order saved. */
type SavedVariants = Record<string, string>;

/**
 * Both are written in one update by changeItems, which takes the count from the items.
 */
interface Saved {
  items: SavedVariants;
  count: number;
}

export interface VariantWishlistState extends Saved {
  /** Leaves the count alone. */
  setState(change: (state: Saved) => void): void;
  setWishlist(items: SavedVariants): void;
  replaceWishlist(items?: SavedVariants): void;
  addToWishlist(variantId: string, productId: string): void;
  addToWishlistInBatch(pairs?: [variantId: string, productId: string][]): void;
  removeFromWishlist(variantId: string): void;
  removeVariantsInBatch(variantIds?: string[]): void;
  removeProductVariants(productId: string): void;
  clearWishlist(): void;
  getWishlist(): SavedVariants;
  getWishlistCount(): number;
  getProductForVariant(variantId: string): string | undefined;
  getVariantsForProduct(productId: string): string[];
  hasVariant(variantId: string): boolean;
  /** Under exactly that product. */
  isSaved(variantId: string, productId: string): boolean;
  hasProduct(productId: string): boolean;
}

/**
 * Keeps empty batches, and values that are no list, from reaching changeItems, which would put
 * this list's number on the badges.
 */
const hasEntries = (list: unknown) => Array.isArray(list) && list.length > 0;
const saved = () => store.getState().items;

/**
 * An undefined product id matches nothing and gives an empty list.
 */
export const variantsSavedOf = (items: SavedVariants, productId: string | undefined): string[] =>
  Object.keys(items).filter((variantId) => items[variantId] === productId);

const store: Store<VariantWishlistState> = createStore<VariantWishlistState>(
  {
    items: {},
    count: 0,
    setState: (change) => store.edit(change),
    // Copied, so that later changes to the caller's object do not reach the store.
    setWishlist: (items) => changeItems(() => ({...items})),
    replaceWishlist: (items = {}) => changeItems(() => ({...items})),
    // A variant belongs to one product at a time: with small under bed, saving small under mat
    // replaces bed and keeps small's place in the order.
    addToWishlist: (variantId, productId) => changeItems((items) => ({...items, [variantId]: productId})),
    addToWishlistInBatch(pairs = []) {
      // When a variant occurs twice among the pairs, the last one wins, and it also replaces what
      // was saved before.
      if (hasEntries(pairs)) changeItems((items) => ({...items, ...Object.fromEntries(pairs)}));
    },
    removeFromWishlist(variantId) {
      // Without this check, removing an unsaved variant would still set the badges to this list's
      // count.
      if (store.getState().hasVariant(variantId)) remove((id) => id === variantId);
    },
    removeVariantsInBatch(variantIds = []) {
      if (hasEntries(variantIds)) remove((id) => variantIds.includes(id));
    },
    // Runs without a check, so the badges take this list's count even if the product had nothing
    // saved.
    removeProductVariants: (productId) => remove((_, savedUnder) => savedUnder === productId),
    clearWishlist: () => changeItems(() => ({})),
    getWishlist: saved,
    getWishlistCount: () => store.getState().count,
    getProductForVariant: getVariantWishlistProductIdForVariant,
    getVariantsForProduct: getVariantWishlistVariantIdsForProduct,
    // Looks at own keys only, so a name that all objects inherit, such as toString, does not count
    // as saved.
    hasVariant: (variantId) => Object.hasOwn(saved(), variantId),
    isSaved: isVariantSaved,
    hasProduct: (productId) => Object.values(saved()).includes(productId),
  },
  {key: 'variant-wishlist', keep: ['items', 'count']},
);

const showCount = savedCountOf(store);

/**
 * The way for changes that must keep items, count and badges in step. The count is computed in the
 * same update as the items, and showCount runs last, once the store holds the new state.
 */
function changeItems(change: (items: SavedVariants) => SavedVariants): void {
  store.setState((state) => {
    const items = change(state.items);
    return {items, count: Object.keys(items).length};
  });
  showCount();
}

/**
 * Keeps the pairs that isMeant turns down. It gets the variant id and then the product id, so one
 * filter serves removal by either: for product bed, small:bed and large:bed go and red:ball stays.
 */
function remove(isMeant: (variantId: string, productId: string) => boolean): void {
  changeItems((items) => Object.fromEntries(Object.entries(items).filter((pair) => !isMeant(...pair))));
}

export const useVariantWishlistStore = store;
export const variantWishlistStoreApi = (): Store<VariantWishlistState> => store;

export function getVariantWishlistProductIdForVariant(variantId: string): string | undefined {
  return saved()[variantId];
}

export function getVariantWishlistVariantIdsForProduct(productId: string): string[] {
  return variantsSavedOf(saved(), productId);
}

export function isVariantSaved(variantId: string, productId: string): boolean {
  // The second test makes this stricter than hasVariant: small under bed is not saved for mat.
  return Object.hasOwn(saved(), variantId) && saved()[variantId] === productId;
}

export function useVariantWishlistVariantIds(): {variantIds: string[]} {
  // The list of keys is new at each run; sameMembers keeps equal lists from causing another
  // drawing.
  return {variantIds: store(({items}) => Object.keys(items), sameMembers)};
}

export function useVariantWishlistProductIds(): {productIds: string[]} {
  // A Set keeps the first place of each value: bed, bed, ball becomes bed, ball.
  return {productIds: store(({items}) => [...new Set(Object.values(items))], sameMembers)};
}
