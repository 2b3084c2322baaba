/*
 * Ties four block names to the components that draw them, each wrapped in a function, so that the
 * component is looked up only when that function is called.
 */
import {blockType, registerBlockTypes, STILL} from '#/corvana-core/plugins/blocks';
import {AutoHeightWebViewBlock} from './auto-height-block';
import {ShopifyPaymentWebview} from './payment-block';
import {CorvanaShopifyWebview} from './store-block';
import {CorvanaWebView} from './web-view-block';

export function registerWebViewBlock(): void {
  registerBlockTypes([
    blockType('corvana/webview', () => CorvanaWebView),
    blockType('corvana/auto-height-webview', () => AutoHeightWebViewBlock, STILL),
    blockType('corvana/shopify-payment-webview', () => ShopifyPaymentWebview),
    blockType('corvana/shopify-webview', () => CorvanaShopifyWebview),
  ]);
}
