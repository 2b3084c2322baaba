/*
 * Lists the blocks of the product page's information part, each as a block name paired with a
 * source for its view. The first eight views are imported here, while the last six are named by a
 * string and left to `later`.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {later} from '../../later-views';
import {HowToMeasureVideo} from './how-to-measure';
import {PrescriptionPDP, PrescriptionPDPV2} from './prescription/cards';
import {ProductDescriptionV2, ProductDetailsV2, ProductManufacturerDetailsV2, ProductReviewsV2} from './sections';
import {SizeNote} from './size-note';

/**
 * The strings given to `later` match names exported by the views in `classic`, `ProuctDescription`
 * included, so a rename has to change both.
 */
export const informationBlocks = [
  blockType('theme-velmora/how-to-measure', () => HowToMeasureVideo),
  blockType('theme-velmora/product-details', () => ProductDetailsV2),
  blockType('theme-velmora/product-description', () => ProductDescriptionV2),
  blockType('theme-velmora/product-manufacturer-details', () => ProductManufacturerDetailsV2),
  blockType('theme-velmora/product-reviews', () => ProductReviewsV2),
  blockType('theme-velmora/product-size-note', () => SizeNote),
  blockType('theme-velmora/prescription-pdp-v2', () => PrescriptionPDPV2),
  blockType('theme-velmora/prescription-pdp', () => PrescriptionPDP),
  blockType('corvana/product-info', later('ProductInfo')),
  blockType('corvana/product-data', later('ProductData')),
  blockType('corvana/size-chart-view', later('SizeChart')),
  blockType('theme-velmora/product-return-exchnage-policy', later('ReturnExchangePolicy')),
  blockType('theme-velmora/review-tile', later('ReviewTile')),
  blockType('corvana/description-accordion-old', later('ProuctDescription')),
];
