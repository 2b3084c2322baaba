/*
 * Pairs the names of the search blocks with the views that draw them, as one list that can be
 * registered in a single call.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {SearchHeader} from './header-search';
import {SearchHead} from './result-count';
import {SearchBlock} from './search-bar';
import {SearchSuggestion, SearchTermItem} from './suggestions';
import {RecentSearchItem, RecentSearchWrapper, TrendingSearch} from './term-chips';

/**
 * The two item names are repeated as texts in suggestions.tsx and term-chips.tsx, so a name
 * changed here must change there too.
 */
export const searchBlocks = [
  blockType('shopify/search-block', () => SearchBlock),
  blockType('shopify/search-terms', () => SearchSuggestion),
  blockType('corvana/search-term-item', () => SearchTermItem),
  blockType('corvana/recent-search-wrapper', () => RecentSearchWrapper),
  blockType('corvana/recent-search-item', () => RecentSearchItem),
  blockType('corvana/trending-search', () => TrendingSearch),
  blockType('corvana/search-head', () => SearchHead),
  blockType('theme-velmora/header-search', () => SearchHeader),
];
