/*
 * Checks which site the shop's own pages are opened on, depending on which sources of its domain
 * are known. Build option, plugin setting and shop record outlive a row, so each row writes all
 * three again.
 */
import {expect, test} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {setOption} from '#/corvana-core/settings/build-config';
import {isOnOrigin} from '#/corvana-screens/web-view/origins';
import {onShop} from '../links/relative';
import {shopConfig} from '../shop/shop-config';
import {onShopSite, shopOrigins} from './shop-origins';

const OLD_BUILD = 'https://old.example';

test.each([
  ['where the store has moved to', 'old.example', 'https://paws.example/', 'https://paws.example'],
  ['on the configured domain until the store has told', 'paws.example', undefined, 'https://paws.example'],
  ["on the build's address when nothing else is known", undefined, undefined, OLD_BUILD],
])('the pages of the shop open %s', (_, shopifyStoreDomain, url, site) => {
  setOption('URL', OLD_BUILD);
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {shopifyStoreDomain}}});
  shopConfig.set({shop: {primaryDomain: {url}}});
  const page = onShopSite('/policies/refund-policy');
  expect([page, onShop('/policies/refund-policy')]).toEqual(Array(2).fill(`${site}/policies/refund-policy`));
  // Else its buttons would do nothing in the app.
  expect(isOnOrigin(page, shopOrigins())).toBe(site !== OLD_BUILD);
});
