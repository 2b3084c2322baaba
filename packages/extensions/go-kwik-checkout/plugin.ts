/*
 * Registers a page that shows a provider's checkout and sends the store's checkout there.
 * Activation stores the settings first, because the campaign tracking and the checkout address
 * read them later. A function triggered before the checkout opens then answers with an action that
 * leads to the page, and two filters add payment links and the handling of the page's messages to
 * the web view.
 */
import {rememberCheckoutPage} from '#/commerce/checkout/ordered-cart';
import {block, FULL_SCREEN} from '#/commerce/pages/parts';
import type {ShopifyCart} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockType} from '#/corvana-core/plugins/blocks';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import type {InAppPageDefinition, PluginDefinition, WebViewUrlFilter} from '#/corvana-core/types';
import {later} from '../later-views';
import {completeOrderMessage} from './order-message';
import {setSettings} from './settings';
import {initializeUTMTracking} from './utm';

const OneClickCheckout: InAppPageDefinition = {
  id: 'checkout',
  status: 'active',
  title: 'Checkout',
  attributes: {renderType: 'normal', headerShown: false, insideSafeAreaView: true, ...FULL_SCREEN},
  blocks: [block('gokwik/checkout'), block('corvana/bottom-tabs-handler', {isVisible: false})],
};

const paymentApps: WebViewUrlFilter = {
  id: 'oneclick-payment-schema',
  regex: [/phonepe:\/\/pay\?/i, /paytm:\/\/upi\/pay?/i, /paytmmp:\/\/pay?/i, /upi:\/\/pay?/i, /tez:\/\/upi\/pay?/i],
  action: (url) => ({action: 'OPEN_URL', params: {url}}),
};

/**
 * Without a cart nothing is remembered and the page still opens, with an undefined `cartId`.
 */
function getCheckout({cart}: {cart?: ShopifyCart | null}) {
  // It may be that of a product which is bought at once.
  if (cart) rememberCheckoutPage(cart.id, cart);
  // `pageId` has to match the key under which the plugin lists the page in `pages`.
  return {action: {action: 'OPEN_INAPP_PAGE', pageId: 'OneClickCheckout', pageData: {cartId: cart?.id}}};
}

/** Puts a provider's one-click checkout in place of the store's. */
export const oneClickCheckoutPlugin: PluginDefinition = {
  id: 'go-kwik-checkout',
  pages: {OneClickCheckout},
  blocks: [blockType('gokwik/checkout', later('OneClickCheckoutBlock'))],
  activate({settings}) {
    setSettings(settings ?? {});
    initializeUTMTracking();
    corvanaFunctions.registerCorvanaFn({trigger: 'before-open-checkout', namespace: 'gokwik-checkout', fn: getCheckout});
    // The rules already gathered are copied in front of the new one, so those of other extensions
    // stay in force.
    addFilter('webview-custom-url-filters', 'gokwik-payment-url-filters', (rules: WebViewUrlFilter[]) => [...rules, paymentApps]);
    addFilter('corvana-webview-message-data', 'gokwik-checkout-complete-action', completeOrderMessage);
  },
};
