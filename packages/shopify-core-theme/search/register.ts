/*
 * Ties the search page's block names, the field and the two lists below it, to views given by
 * name.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

export function registerSearchPageBlocks(): void {
  registerBlockTypes([
    blockType('shopify/search-block', later('SearchBlock')),
    blockType('shopify/search-suggest', later('SearchSuggestionWrapper')),
    blockType('shopify/collection-suggest', later('CollectionSuggestionWrapper')),
  ]);
}
