/*
 * Ties the names that page definitions use for small blocks to the components that draw them. Most
 * entries hand over an imported component through a function, while `later` takes the component's
 * name as a string. Nothing is registered on import: the list goes to the core in one call when
 * `registerSmallBlocks` runs.
 */
import {blockType, registerBlockTypes, STILL_UNLESS_FILLING} from '#/corvana-core/plugins/blocks';
import {later} from '../../later-views';
import {AddressDisplay} from './address-display';
import {ShopifyAddAddressWrapper} from './address-form';
import {FreeGiftMessageWrapper, ShopifyHeaderNotice} from './cart-notices';
import {DataNotLoaded} from './data-not-loaded';
import {LayoutBlock} from './layout-block';
import {PageNotFound} from './page-not-found';

/** The small blocks that the built-in pages need besides those of cart, products and account. */
export function registerSmallBlocks(): void {
  // These names are keys: page definitions write them out as strings, as `notLoaded` does with
  // `shopify/data-not-loaded`, so a rename has to be made there too.
  registerBlockTypes([
    blockType('shopify/edit-address', () => ShopifyAddAddressWrapper),
    blockType('corvana/address-display', () => AddressDisplay),
    blockType('shopify/header-notice', () => ShopifyHeaderNotice),
    blockType('shopify/cart-free-gift-notice-wrapper', () => FreeGiftMessageWrapper),
    blockType('shopify/product-options', later('ShopifyProductOptions')),
    blockType('shopify/page-not-found', () => PageNotFound),
    blockType('shopify/data-not-loaded', () => DataNotLoaded),
    blockType('corvana/LanguageChooser', later('LanguageChooser')),
    blockType('corvana/layout', () => LayoutBlock, STILL_UNLESS_FILLING),
    blockType('shopify/video-full-screen', later('FullScreenVideo')),
  ]);
}
