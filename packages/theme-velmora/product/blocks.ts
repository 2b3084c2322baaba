/*
 * Ties the names of block types to the views that draw them. Most of the views listed here
 * directly come through a function that returns them, two are named to later instead, and the
 * lists of four subfolders are spread in at the end.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';
import {AddCartButtonV2} from './add-to-cart/add-cart-button-v2';
import {headerBlocks} from './header/blocks';
import {informationBlocks} from './information/blocks';
import {mediaBlocks} from './media/blocks';
import {MetafieldsPageState} from './metafields-page-state';
import {VariantsAndCouponsWithEdd} from './middle-card/variants-and-coupons-with-edd';
import {trustSealBlocks} from './trust-seal/blocks';

export const productBlocks = [
  blockType('theme-velmora/use-metafields', () => MetafieldsPageState),
  blockType('theme-velmora/variants-and-coupons-with-edd', () => VariantsAndCouponsWithEdd),
  blockType('corvana/buttons', () => AddCartButtonV2),
  blockType('shopify/product-options', later('ProductVariation')),
  blockType('theme-velmora/product-coupons', later('ProductCoupons')),
  ...informationBlocks,
  ...headerBlocks,
  ...mediaBlocks,
  ...trustSealBlocks,
];
