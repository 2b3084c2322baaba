/*
 * Ties the cart page's block names to their components in one call. Some components are imported
 * here and handed over through a function; others are only named to later(), so this module does
 * not import theirs.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {TextNotice} from '#/corvana-ui/notices/text-notice';
import {later} from '../later-views';
import {ShopifyCartLineItems} from './cart-lines';
import {CartMessage} from './cart-message';
import {CartNotLoaded} from './cart-not-loaded';
import {NewerCartListener} from './newer-cart';
import {CartFreeGiftNotice} from './parts/free-gift-notice';

/** The blocks of the cart's page. */
export function registerCartPageBlocks(): void {
  // The block names and the names given to later() are plain strings, so renaming a component
  // means checking its entry here. CartCard, for instance, serves shopify/cart-line-item.
  registerBlockTypes([
    blockType('shopify/cart-line-items', () => ShopifyCartLineItems),
    blockType('shopify/cart-line-item', later('CartCard')),
    blockType('shopify/cart-summary-table', later('SummaryTable')),
    blockType('shopify/cart-message', () => CartMessage),
    blockType('shopify/cart-not-loaded', () => CartNotLoaded),
    blockType('shopify/newer-cart-listener', () => NewerCartListener),
    blockType('shopify/checkout-button', later('CheckoutButtonContainer')),
    blockType('corvana/checkout-button', later('CheckoutButton')),
    blockType('corvana/order-notes', later('OrderNotes')),
    blockType('shopify/cart-free-gift-notice', () => CartFreeGiftNotice),
    blockType('corvana/text-notice', () => TextNotice),
  ]);
}
