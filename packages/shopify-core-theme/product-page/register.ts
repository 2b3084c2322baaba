import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {ActionButtons} from './action-buttons';
import {ProductImage} from './gallery/product-image';
import {ImageSwiper} from './gallery/viewer';
import {ShopifyProductOptions} from './options/product-options';
import {ProductData} from './product-data';

export function registerProductPageBlocks(): void {
  registerBlockTypes([
    blockType('corvana/shopify-product-image', () => ProductImage),
    blockType('corvana/product-image', () => ProductImage),
    blockType('corvana/product-data', () => ProductData),
    blockType('corvana/shopify-product-variation', () => ShopifyProductOptions),
    blockType('shopify/zoomable-image', () => ImageSwiper),
    blockType('corvana/buttons', () => ActionButtons),
  ]);
}
