/*
 * Makes the product lists known by name. One call adds the filter that supplies tile attributes
 * for scrollers and registers the block types, each with a function that returns its component.
 * Until `registerProductLists` is called, nothing here is added, so it has to run before these
 * blocks are drawn.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockType, registerBlockTypes, STILL} from '#/corvana-core/plugins/blocks';
import {ShopifyProductList, ShopifyProductListSlot} from './collection-grid';
import {ShopifyProductRecommendation, ShopifyProductScroller, ShopifyRelatedProductScroller} from './scrollers';
import {scrollerTileAttributes} from './tile-attributes';

export function registerProductLists(): void {
  addFilter('shopify-product-scroller-attributes', 'default-args', scrollerTileAttributes);
  registerBlockTypes([
    blockType('corvana/shopify-product-list', () => ShopifyProductList),
    blockType('corvana/shopify-product-list-slot', () => ShopifyProductListSlot),
    blockType('corvana/shopify-prebuild-product-scroller', () => ShopifyProductScroller, STILL),
    blockType('corvana/shopify-related-product-scroller', () => ShopifyRelatedProductScroller, STILL),
    blockType('shopify/product-recommendation', () => ShopifyProductRecommendation),
  ]);
}
