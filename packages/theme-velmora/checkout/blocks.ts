/*
 * Pairs the names of the checkout's blocks with functions that return their views. Most views are
 * imported along with this list; the web view page is instead named to later() and not imported
 * here.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';
import {CheckoutButton} from './bar/checkout-button';
import {CartLoader} from './cart-loader/cart-loader';
import {CartRunnerGif} from './header/cart-runner-gif';
import {StickyCheckoutHeader} from './header/sticky-checkout-header';
import {PaymentStatusCheck} from './status/payment-status-check';

export const checkoutBlocks = [
  blockType('corvana/checkout-button', () => CheckoutButton),
  blockType('corvana/cart-loader', () => CartLoader),
  blockType('corvana/cart-runner-gif', () => CartRunnerGif),
  blockType('theme-velmora/sticky-checkout-header', () => StickyCheckoutHeader),
  blockType('theme-velmora/payment-status-check', () => PaymentStatusCheck),
  blockType('theme-velmora/web-view-page', later('WebViewPage')),
];
