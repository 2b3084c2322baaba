/*
 * Feeds addresses to followPayment and compares the actions it sends, in their order, with the
 * deep link setting on or off. The collected list is shared by the cases and emptied before each.
 */
import {beforeAll, beforeEach, expect, test} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {Action} from '#/corvana-core/types';
import {shopConfig} from '../shop/shop-config';
import {followPayment} from './follow-checkout';

const shop = 'https://velmora.example';
const sent: (string | undefined)[] = [];
const onAction = async (action?: Action | null) => void sent.push(action?.action);
beforeAll(async () => {
  // The domain is set after loading has ended, so that loading cannot replace it.
  await shopConfig.loaded;
  shopConfig.set({shop: {primaryDomain: {url: shop}}});
});
beforeEach(() => {
  sent.length = 0;
});

const setDeepLinks = (webview_deep_link_enabled: string) =>
  appPluginStoreApi().setPlugins({
    shopify: {id: 'shopify', settings: {webview_deep_link_enabled, shopifyStoreDomain: shop}},
  });

// The way home works with links off, as followPayment checks it first. An address of the shop
// inside another site's query, such as the cancel one, must open nothing.
test.each([
  ['', '1', []],
  [shop, '0', ['GO_TO_HOME']],
  [`${shop}/`, '0', ['GO_TO_HOME']],
  [`${shop}/products/tug-rope`, '0', []],
  [`${shop}/products/tug-rope`, '1', ['OPEN_PRODUCT']],
  [`${shop}/cart/c/a1?key=b2`, '1', []],
  [`${shop}/checkouts/cn/a1`, '1', []],
  [`https://pay.example/card?cancel=${encodeURIComponent(`${shop}/cart`)}&amount=299`, '1', []],
  [`https://pay.example/card?back=${encodeURIComponent(`${shop}/account`)}&amount=299`, '1', []],
  [`${shop}/checkouts/cn/a1/thank-you?from=app`, '1', ['SET_ORDER_COMPLETE']],
])('a checkout that comes to "%s" with links %s', async (url, links, actions) => {
  setDeepLinks(links);
  await followPayment(url, onAction);
  expect(sent).toEqual(actions);
});
