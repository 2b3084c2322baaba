import type {ComponentType} from 'react';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {CartCard} from '#/corvana-ui/cart/cart-card';
import {CheckoutButton} from '#/corvana-ui/cart/checkout-button';
import {OrderNotes} from '#/corvana-ui/cart/order-notes';
import {SummaryTable} from '#/corvana-ui/cart/summary-table';
import {TextNotice} from '#/corvana-ui/notices/text-notice';
import {ShopifyCartLineItems} from './cart-lines';
import {CartMessage} from './cart-message';
import {CartNotLoaded} from './cart-not-loaded';
import {CheckoutButtonContainer} from './checkout-bar';

// biome-ignore lint/suspicious/noExplicitAny: each view declares the attributes that it reads
const block = (name: string, view: () => ComponentType<any>): NamedBlockType => ({
  name,
  get View() {
    return view();
  },
});

/** The blocks of the cart's page. */
export function registerCartPageBlocks(): void {
  registerBlockTypes([
    block('shopify/cart-line-items', () => ShopifyCartLineItems),
    block('shopify/cart-line-item', () => CartCard),
    block('shopify/cart-summary-table', () => SummaryTable),
    block('shopify/cart-message', () => CartMessage),
    block('shopify/cart-not-loaded', () => CartNotLoaded),
    block('shopify/checkout-button', () => CheckoutButtonContainer),
    block('corvana/checkout-button', () => CheckoutButton),
    block('corvana/order-notes', () => OrderNotes),
    block('corvana/text-notice', () => TextNotice),
  ]);
}
