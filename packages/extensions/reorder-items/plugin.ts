import {blockType} from '#/corvana-core/plugins/blocks';
import {cartStripExtension} from '#/plugins/cart-strip/extension';
import {ReorderItems} from './reorder-items';
import {getSettings, setSettings} from './settings';

/** Offers in the cart what the customer has been sent before. */
export const reorderItemsPlugin = cartStripExtension(
  'reorder-items',
  blockType('corvana/reorder-product-scroller', () => ReorderItems),
  {setSettings, getSettings},
);
