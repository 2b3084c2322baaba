/*
 * Binds block names to the views that draw them, each view named through later();
 * 'corvana/shopify-product-image' and 'corvana/product-image' share one view, so a change to
 * ProductImage shows in both.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

export function registerProductPageBlocks(): void {
  registerBlockTypes([
    blockType('corvana/shopify-product-image', later('ProductImage')),
    blockType('corvana/product-image', later('ProductImage')),
    blockType('corvana/product-data', later('ProductData')),
    blockType('corvana/shopify-product-variation', later('ShopifyProductOptions')),
    blockType('shopify/zoomable-image', later('ImageSwiper')),
    blockType('corvana/buttons', later('ActionButtons')),
  ]);
}
