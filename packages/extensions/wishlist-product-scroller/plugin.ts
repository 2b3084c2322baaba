import {blockType} from '#/corvana-core/plugins/blocks';
import {cartStripExtension} from '#/plugins/cart-strip/extension';
import {WishlistProductScroller} from './scroller';
import {getSettings, setSettings} from './settings';

/** Offers in the cart what is on the wishlist. */
export const wishlistScrollerPlugin = cartStripExtension(
  'wishlist-product-scroller',
  blockType('corvana/wishlist-product-scroller', () => WishlistProductScroller),
  {setSettings, getSettings},
);
