import {recordSearches} from '#/commerce/search/recent-searches';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {RecentSearchContainer, RecentSearchItem} from './views';

/** Keeps the shopper's last searches from the start on, and offers them again. A theme may draw them its own way. */
export const searchHistoryPlugin: PluginDefinition = {
  id: 'search-history',
  name: 'Search History',
  activate() {
    registerBlockTypes([
      blockType('corvana/recent-search-wrapper', () => RecentSearchContainer),
      blockType('corvana/recent-search-item', () => RecentSearchItem),
    ]);
    recordSearches();
  },
};
