/*
 * Enters the product blocks in the block registry, each under its name with a function that gives
 * the component when called.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {Wishlist} from '../wishlist/wishlist';
import {ShopifyCustomProductScroller} from './custom-scroller';
import {ShopifyVariationListner} from './options/variation-listener';
import {CounterBlock} from './purchase/counter-block';

export function registerProductBlocks(): void {
  // The first two names lead to the same listener, so a page may use either spelling.
  registerBlockTypes([
    blockType('corvana/ShopifyVariationListner', () => ShopifyVariationListner),
    blockType('corvana/shopify-variation-listner', () => ShopifyVariationListner),
    blockType('corvana/product-counter', () => CounterBlock),
    blockType('corvana/productscroller', () => ShopifyCustomProductScroller),
    blockType('corvana/shopify-wishlist', () => Wishlist),
  ]);
}
