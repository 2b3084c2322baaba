/*
 * Puts two search blocks into the block registry, each behind a function that hands over its
 * component when called.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {EmptySearchQuery, SearchResult} from './blocks';

export function registerSearchBlocks(): void {
  registerBlockTypes([
    blockType('shopify/empty-search-query', () => EmptySearchQuery),
    blockType('shopify/search-result', () => SearchResult),
  ]);
}
