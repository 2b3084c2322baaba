/** The products that the shopper opened last, the newest first. They stay on the device. */
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {createStore, type Store} from '#/platform/state';

interface RecentlyViewed {
  items: string[];
  setState(change: (state: {items: string[]}) => void): void;
  addToRecentlyViewed(productId: string): void;
  getRecentlyViewed(): string[];
}

/** The text "0" keeps the list empty; the number 0 counts as no limit given. */
function mostKept(): number {
  const limit = appPluginStoreApi().getState().plugins['corvana-recently-viewed']?.settings?.limit;
  return limit ? wholeNumber(limit, 10) : 10;
}

export const useRecentlyViewedStore: Store<RecentlyViewed> = createStore<RecentlyViewed>(
  {
    items: [],
    setState: (change) => useRecentlyViewedStore.edit(change),
    addToRecentlyViewed(productId) {
      const items = [productId, ...useRecentlyViewedStore.getState().items.filter((id) => id !== productId)];
      if (items.length > mostKept()) items.pop();
      useRecentlyViewedStore.setState({items});
    },
    getRecentlyViewed: () => useRecentlyViewedStore.getState().items,
  },
  {key: 'recently-viewed-v2', keep: ['items']},
);

export const recentlyViewedStoreApi = () => useRecentlyViewedStore;
