/*
 * Registers the collection's product list and its filter block, each with a view that `later`
 * looks up by name.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

export function registerCollectionBlocks(): void {
  registerBlockTypes([
    blockType('shopify/products-collection', later('Collection')),
    blockType('corvana/shopify-collection-filter', later('ShopifyCollectionFilterSort')),
  ]);
}
