/*
 * Gives the wrappers the names under which pages ask for them. The last name must stay the one
 * that `ShopifyProductDescriptionWrapper` builds its block with, or a description that was read
 * apart finds no view.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {LoadedProductDescription, ShopifyProductDescription, ShopifyProductDescriptionWrapper} from './description';
import {ShopifyProductCustomizeButtons, ShopifyProductData, ShopifyProductPDPButtons} from './product-page';

export function registerProductWrappers(): void {
  registerBlockTypes([
    blockType('corvana/shopify-product-data', () => ShopifyProductData),
    blockType('corvana/shopify-product-description', () => ShopifyProductDescription),
    blockType('corvana/shopify-product-pbp-buttons', () => ShopifyProductPDPButtons),
    blockType('corvana/shopify-product-customize-buttons', () => ShopifyProductCustomizeButtons),
    blockType('shopify/product-description-wrapper', () => ShopifyProductDescriptionWrapper),
    blockType('shopify/product-description-v2', () => LoadedProductDescription),
  ]);
}
