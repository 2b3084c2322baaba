/*
 * Checks the switches against settings written straight into the plugin store. Each test sets its
 * own before it asks, as the store outlives a single test.
 */
import {expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {isOrderCompleted, isShopifyCheckoutSheetEnabled, shouldDeleteEmptyCart, webviewDeepLinkEnabled} from './switches';

/**
 * Settings of the call before do not linger: the second call in the switches test leaves out
 * "advanced", and its switch is back at its default.
 */
const set = (settings: object) => appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {...settings}}});

const thanks = 'https://shop.example/checkouts/cn/abc/thank-you';

// The default pattern needs "checkouts/" and something behind it, so "/thank_you" alone ends no
// order. A shop's own pattern replaces it and then refuses even the usual page. The broken "("
// falls back to the default.
test.each([
  [{}, thanks, true],
  [{}, 'https://shop.example/checkouts/abc/thank_you?x=1', true],
  [{}, 'https://shop.example/checkouts/abc', false],
  [{}, 'https://shop.example/thank_you', false],
  [{override_thankyou_page: '1', thankyou_page_regex: 'order-done$'}, 'https://pay.example/order-done', true],
  [{override_thankyou_page: '1', thankyou_page_regex: 'order-done$'}, thanks, false],
  [{override_thankyou_page: '1', thankyou_page_regex: ''}, 'https://shop.example/checkouts/abc', false],
  [{override_thankyou_page: '1', thankyou_page_regex: '('}, thanks, true],
])('with %j the page %s ends an order: %s', (settings, url, expected) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  set(settings);
  expect(isOrderCompleted(url)).toBe(expected);
});

test('switches read their settings each in its own way, at each call', () => {
  // The text '0' counts as set and so keeps the empty cart, while true is not the '1' that deep
  // links ask for.
  set({webview_deep_link_enabled: true, advanced: {disable_delete_empty_cart: '0'}});
  expect([webviewDeepLinkEnabled(), shouldDeleteEmptyCart()]).toEqual([false, false]);
  set({webview_deep_link_enabled: '1'});
  expect([webviewDeepLinkEnabled(), shouldDeleteEmptyCart()]).toEqual([true, true]);
});

test('a plugin can take the place of the checkout sheet', () => {
  set({});
  expect(isShopifyCheckoutSheetEnabled()).toBe(true);
  // The filter has the last word over the setting.
  addFilter('shopify-checkout-sheet-enabled', 'test', () => false);
  expect(isShopifyCheckoutSheetEnabled()).toBe(false);
});
