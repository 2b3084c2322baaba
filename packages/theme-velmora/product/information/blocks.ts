import {blockType} from '#/corvana-core/plugins/blocks';
import {HowToMeasureVideo} from './how-to-measure';
import {ProductDescriptionV2, ProductDetailsV2, ProductManufacturerDetailsV2, ProductReviewsV2} from './sections';

export const informationBlocks = [
  blockType('theme-velmora/how-to-measure', () => HowToMeasureVideo),
  blockType('theme-velmora/product-details', () => ProductDetailsV2),
  blockType('theme-velmora/product-description', () => ProductDescriptionV2),
  blockType('theme-velmora/product-manufacturer-details', () => ProductManufacturerDetailsV2),
  blockType('theme-velmora/product-reviews', () => ProductReviewsV2),
];
