/** The store's checkout on a page of the app, for shops that have switched the sheet off. */
import type {InAppPageDefinition, OnAction} from '#/corvana-core/types';
import type {WebViewHandle} from '#/platform/web-view';
import {getActionFromURL} from '../links/url-to-action';
import {getShopifyBaseUrl, isOrderCompleted, webviewDeepLinkEnabled} from '../settings/switches';
import {getStoreDomain} from '../shop/shop-config';

/** Its own addresses read like links to the cart. */
const isCheckout = (url: string) => /\/(cart\/c|checkouts)\//.test(url);

/** Told each address that the shopper reaches. */
export async function followCheckout(url: string, onAction: OnAction): Promise<void> {
  try {
    const shop = getStoreDomain();
    if (shop && (url === shop || url === `${shop}/`)) await onAction({action: 'GO_TO_HOME'});
    if (isOrderCompleted(url)) await onAction({action: 'SET_ORDER_COMPLETE'});
    if (!webviewDeepLinkEnabled() || isCheckout(url)) return;
    const action = await getActionFromURL(url, {shopifyURL: getShopifyBaseUrl(), isWebView: true});
    if (action) await onAction(action);
  } catch (error) {
    console.error('A page of the checkout could not be followed:', error);
  }
}

interface Back {
  webview: WebViewHandle | null;
  canGoBack: boolean;
  currentUrl: string;
  onAction: OnAction;
}

/** Behind the page that thanks for an order there is nothing but the shop. */
const leaveOrGoBack =
  ({webview, canGoBack, currentUrl, onAction}: Back) =>
  () => {
    if (isOrderCompleted(currentUrl)) onAction({action: 'RESET'});
    else if (canGoBack) webview?.goBack();
    else onAction({action: 'GO_BACK'});
    return true;
  };

export const paymentPage: InAppPageDefinition = {
  title: 'Checkout',
  attributes: {renderType: 'normal', contentContainerStyle: {flex: 1}, rootContainerStyle: {flex: 1}},
  blocks: [
    {
      name: 'corvana/webview',
      clientId: 'f496b61a-56c9-4862-b4a5-d5438bb530aa',
      attributes: {
        source: '{{blockData.source}}',
        urlListener: followCheckout,
        getOnBackButtonPressFunction: leaveOrGoBack,
      },
    },
  ],
};
