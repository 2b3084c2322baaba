/*
 * Registers two collection blocks by name, each with a function that returns its component when
 * called.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {Filter, ShopifySortFilter} from './bar/blocks';

export function registerFilterBlocks(): void {
  registerBlockTypes([
    blockType('shopify/collection-sort-filter', () => ShopifySortFilter),
    blockType('shopify/collection-filter', () => Filter),
  ]);
}
