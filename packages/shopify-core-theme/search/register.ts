import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {CollectionSuggestionWrapper} from './collection-suggestions';
import {SearchBlock} from './search-bar';
import {SearchSuggestionWrapper} from './suggestions';

export function registerSearchPageBlocks(): void {
  registerBlockTypes([
    blockType('shopify/search-block', () => SearchBlock),
    blockType('shopify/search-suggest', () => SearchSuggestionWrapper),
    blockType('shopify/collection-suggest', () => CollectionSuggestionWrapper),
  ]);
}
