/*
 * Ties the block names used in page layouts to the components of this folder, each behind a
 * function that is called when the component is needed. The slider also has askAhead, so its
 * products can be requested before it is drawn.
 */
import {blockType, STILL} from '#/corvana-core/plugins/blocks';
import {IciciBannerCollection} from './bank-offer';
import {CollectionBanner} from './banner';
import {CategoryFilter} from './category-filter';
import {CustomCollection} from './product-grid';
import {askForSlider, CustomProductSlider, ShopifyProductScroller} from './scrollers';

export const collectionBlocks = [
  blockType('velmora/shopify-product-list', () => CustomCollection),
  blockType('corvana/category-filter', () => CategoryFilter),
  blockType('corvana/shopify-prebuild-product-scroller', () => ShopifyProductScroller, STILL),
  blockType('velmora/custom-product-slider', () => CustomProductSlider, {...STILL, askAhead: (block) => askForSlider(block)}),
  blockType('theme-velmora/collection-banner', () => CollectionBanner),
  blockType('theme-velmora/icici-banner-pdp', () => IciciBannerCollection),
];
