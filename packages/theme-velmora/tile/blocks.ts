/*
 * Ties four block names to this theme's components, each handed over in a function and so read
 * only when that is called.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {PinChooser} from '../delivery/pin-chooser';
import {ProductPrice} from '../product/price/product-price';
import {OfferBadge} from './offer-badge';
import {ProductListItem} from './product-tile';

export const tileBlocks = [
  blockType('corvana/product-grid-item', () => ProductListItem),
  blockType('corvana/product-price', () => ProductPrice),
  blockType('corvana/super-badge', () => OfferBadge),
  blockType('corvana/pin-chooser', () => PinChooser),
];
