import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {Collection} from './collection';
import {ShopifyCollectionFilterSort} from './filter-bar';

export function registerCollectionBlocks(): void {
  registerBlockTypes([
    blockType('shopify/products-collection', () => Collection),
    blockType('corvana/shopify-collection-filter', () => ShopifyCollectionFilterSort),
  ]);
}
