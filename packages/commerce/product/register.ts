import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {Wishlist} from '../wishlist/wishlist';
import {ShopifyCustomProductScroller} from './custom-scroller';
import {ShopifyVariationListner} from './options/variation-listener';

export function registerProductBlocks(): void {
  registerBlockTypes([
    blockType('corvana/ShopifyVariationListner', () => ShopifyVariationListner),
    blockType('corvana/shopify-variation-listner', () => ShopifyVariationListner),
    blockType('corvana/productscroller', () => ShopifyCustomProductScroller),
    blockType('corvana/shopify-wishlist', () => Wishlist),
  ]);
}
