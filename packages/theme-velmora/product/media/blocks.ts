/*
 * Ties two block names to their galleries, one imported directly and one fetched through later.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {later} from '../../later-views';
import {ProductImagesPDPV2} from './gallery';

export const mediaBlocks = [
  blockType('theme-velmora/pdp-product-images-v2', () => ProductImagesPDPV2),
  blockType('corvana/shopify-product-image', later('PdPProductImage')),
];
