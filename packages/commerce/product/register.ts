import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {Wishlist} from '../wishlist/wishlist';
import {ShopifyVariationListner} from './options/variation-listener';

export function registerProductBlocks(): void {
  registerBlockTypes([
    blockType('corvana/ShopifyVariationListner', () => ShopifyVariationListner),
    blockType('corvana/shopify-variation-listner', () => ShopifyVariationListner),
    blockType('corvana/shopify-wishlist', () => Wishlist),
  ]);
}
