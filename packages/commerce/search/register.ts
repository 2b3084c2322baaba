import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {EmptySearchQuery, SearchBarBlock, SearchResult} from './blocks';

export function registerSearchBlocks(): void {
  registerBlockTypes([
    blockType('shopify/search-bar', () => SearchBarBlock),
    blockType('shopify/empty-search-query', () => EmptySearchQuery),
    blockType('shopify/search-result', () => SearchResult),
  ]);
}
