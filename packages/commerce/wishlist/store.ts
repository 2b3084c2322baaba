/** The ids of the products that the shopper has saved. They stay on the device and need no account. */
import {createStore, type Store} from '#/platform/state';
import {savedCountOf} from './saved-count';

interface SavedIds {
  /** By list; the app itself keeps only the list "default". */
  items: Record<string, string[]>;
  /** In the order saved: what every reader uses. */
  allItems: string[];
  count: number;
}

type ListKey = string | undefined;

export interface WishlistState extends SavedIds {
  setState(change: (state: SavedIds) => void): void;
  /** Sets one list and leaves `allItems` alone. */
  setWishlist(key: ListKey, ids: string[]): void;
  addToWishlist(key: ListKey, id: string): void;
  /** Ids that are saved already are passed over. They always go to the list "default". */
  addToWishlistInBatch(key: ListKey, ids: string[] | undefined): void;
  removeFromWishlist(key: ListKey, id: string): void;
  removeFromWishlistInBatch(key: ListKey, ids: string[] | undefined): void;
  replaceWishlist(key: ListKey, ids: string[] | undefined): void;
  clearWishlist(): void;
  getWishlist(): string[];
  getWishlistCount(): number;
}

const DEFAULT = 'default';
const hasIds = (ids: unknown): ids is string[] => Array.isArray(ids) && ids.length > 0;

const store: Store<WishlistState> = createStore<WishlistState>(
  {
    items: {[DEFAULT]: []},
    allItems: [],
    count: 0,
    setState: (change) => store.edit(change),
    setWishlist: (key = DEFAULT, ids) => store.setState(({items}) => ({items: {...items, [key]: ids}})),
    addToWishlist: (key = DEFAULT, id) => changeList(key, (ids) => [...ids, id]),
    addToWishlistInBatch(_key, ids) {
      if (!hasIds(ids)) return;
      changeList(DEFAULT, (list, allItems) => [...list, ...new Set(ids.filter((id) => !allItems.includes(id)))]);
    },
    removeFromWishlist: (key, id) => store.getState().removeFromWishlistInBatch(key, [id]),
    removeFromWishlistInBatch(key = DEFAULT, ids) {
      if (hasIds(ids)) changeList(key, (list) => list.filter((id) => !ids.includes(id)));
    },
    replaceWishlist(key = DEFAULT, ids) {
      if (Array.isArray(ids)) changeList(key, () => [...ids]);
    },
    clearWishlist() {
      store.setState({items: {[DEFAULT]: []}, allItems: [], count: 0});
      showCount();
    },
    getWishlist: () => store.getState().allItems,
    getWishlistCount: () => store.getState().count,
  },
  {key: 'wishlist-v2', keep: ['items', 'allItems', 'count']},
);

const showCount = savedCountOf(store);

/** Makes the same change to one list and to all ids. */
function changeList(key: string, change: (ids: string[], allItems: string[]) => string[]): void {
  store.setState(({items, allItems: before}) => {
    const allItems = change(before, before);
    return {items: {...items, [key]: change(items[key] ?? [], before)}, allItems, count: allItems.length};
  });
  showCount();
}

export function wishlistStoreApi(): Store<WishlistState> {
  return store;
}

export function useWishlistStore<Selected>(select: (state: WishlistState) => Selected): Selected {
  return store(select);
}

export function useWishlistProductIds(): {productIds: string[]} {
  return {productIds: store((state) => state.allItems)};
}

export function getWishlistProductIds(): string[] {
  return store.getState().getWishlist() ?? [];
}
