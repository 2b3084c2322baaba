import {CartCard} from '#/commerce/cart-page/parts/cart-card';
import {CheckoutButton} from '#/commerce/cart-page/parts/checkout-button';
import {OrderNotes} from '#/commerce/cart-page/parts/order-notes';
import {SummaryTable} from '#/commerce/cart-page/parts/summary-table';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {TextNotice} from '#/corvana-ui/notices/text-notice';
import {ShopifyCartLineItems} from './cart-lines';
import {CartMessage} from './cart-message';
import {CartNotLoaded} from './cart-not-loaded';
import {CheckoutButtonContainer} from './checkout-bar';
import {NewerCartListener} from './newer-cart';
import {CartFreeGiftNotice} from './parts/free-gift-notice';

/** The blocks of the cart's page. */
export function registerCartPageBlocks(): void {
  registerBlockTypes([
    blockType('shopify/cart-line-items', () => ShopifyCartLineItems),
    blockType('shopify/cart-line-item', () => CartCard),
    blockType('shopify/cart-summary-table', () => SummaryTable),
    blockType('shopify/cart-message', () => CartMessage),
    blockType('shopify/cart-not-loaded', () => CartNotLoaded),
    blockType('shopify/newer-cart-listener', () => NewerCartListener),
    blockType('shopify/checkout-button', () => CheckoutButtonContainer),
    blockType('corvana/checkout-button', () => CheckoutButton),
    blockType('corvana/order-notes', () => OrderNotes),
    blockType('shopify/cart-free-gift-notice', () => CartFreeGiftNotice),
    blockType('corvana/text-notice', () => TextNotice),
  ]);
}
