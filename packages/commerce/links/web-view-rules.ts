import type {WebViewUrlFilter} from '#/corvana-core/types';
import {getStoreDomain} from '../shop/shop-config';
import {openAccount, plainText, productAction, regexCollection} from './shop-links';

/** Pages of the shop that the app shows itself when a web view leads to them. Made anew for each address. */
export function shopUrlRules(): WebViewUrlFilter[] {
  const shop = getStoreDomain();
  return [
    {
      id: 'shopify-product-page',
      regex: /products\/.+/,
      action: (url) => productAction(plainText(url)) ?? {},
    },
    {
      id: 'shopify-collection-page',
      regex: /\/collections\/.+/,
      action: (url) => ({action: 'OPEN_COLLECTION', params: {collectionHandle: regexCollection.exec(plainText(url))?.[1] ?? ''}}),
    },
    {id: 'shopify-login-page', regex: shop ? `${shop}/account/login` : [], action: openAccount()},
  ];
}
