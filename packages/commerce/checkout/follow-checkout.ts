/** What the pages that show the store's checkout do with each address that the shopper reaches. */
import type {OnAction} from '#/corvana-core/types';
import {getActionFromURL} from '../links/url-to-action';
import {getShopifyBaseUrl, isOrderCompleted, webviewDeepLinkEnabled} from '../settings/switches';
import {getStoreDomain} from '../shop/shop-config';

/** Its own addresses read like links to the cart. */
const isCheckout = (url: string) => /\/(cart\/c|checkouts)\//.test(url);

const logFailure = (error: unknown) => console.error('A page of the checkout could not be followed:', error);

export async function followCheckout(url: string, onAction: OnAction): Promise<void> {
  try {
    if (isOrderCompleted(url)) await onAction({action: 'SET_ORDER_COMPLETE'});
    if (!webviewDeepLinkEnabled() || isCheckout(url)) return;
    const action = await getActionFromURL(url, {shopifyURL: getShopifyBaseUrl(), isWebView: true});
    if (action) await onAction(action);
  } catch (error) {
    logFailure(error);
  }
}

/** Besides, "Continue shopping" leads to the app's home page, not to the shop's. */
export async function followPayment(url: string, onAction: OnAction): Promise<void> {
  const shop = getStoreDomain();
  if (shop && (url === shop || url === `${shop}/`)) await onAction({action: 'GO_TO_HOME'}).catch(logFailure);
  await followCheckout(url, onAction);
}
