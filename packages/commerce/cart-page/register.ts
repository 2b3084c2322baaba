import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {CartCard} from '#/corvana-ui/cart/cart-card';
import {CheckoutButton} from '#/corvana-ui/cart/checkout-button';
import {OrderNotes} from '#/corvana-ui/cart/order-notes';
import {SummaryTable} from '#/corvana-ui/cart/summary-table';
import {TextNotice} from '#/corvana-ui/notices/text-notice';
import {ShopifyCartLineItems} from './cart-lines';
import {CartMessage} from './cart-message';
import {CartNotLoaded} from './cart-not-loaded';
import {CheckoutButtonContainer} from './checkout-bar';
import {NewerCartListener} from './newer-cart';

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
    blockType('corvana/text-notice', () => TextNotice),
  ]);
}
