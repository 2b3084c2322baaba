/** Where the order pages lead. */
import {onShopSite} from '#/commerce/web-view/shop-origins';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {popToTop, useNavigation} from '#/platform/navigation';
import {numericCustomerId} from './customer-id';

/** For presses, which cannot wait for an action or answer its failure. */
export function send(action: Action): void {
  handleAction(action).catch((error) => console.error(`The action "${action.action}" failed:`, error));
}

/**
 * The params are copied, so the action does not share the caller's object, and the key is left out
 * altogether when there are none.
 */
export const pageAction = (pageId: string, params?: object): Action => ({
  action: 'OPEN_INAPP_PAGE',
  pageId,
  ...(params && {params: {...params}}),
});

export const openPage = (pageId: string, params?: object): void => send(pageAction(pageId, params));

/**
 * The customer's id is read on each call, so build the address when it is needed; one kept from
 * earlier could carry the id of a previous customer.
 */
export const contactPageAddress = (): string =>
  onShopSite(`/pages/contact-us?isMobileApp=true&customerId=${encodeURIComponent(numericCustomerId())}`);

export const contactPage = (): Action => ({
  action: 'OPEN_WEBVIEW',
  params: {title: 'FAQ / Contact Us', url: contactPageAddress()},
});

export const openContactPage = (): void => send(contactPage());

export const returnPolicy = (): Action => ({
  action: 'OPEN_WEBVIEW',
  params: {title: 'Return & Exchange Policy', url: onShopSite('/pages/return-policy?isMobileApp=true')},
});

export const openReturnPolicy = (): void => send(returnPolicy());

/** Ends a flow: a fresh page opens, with only the first screen beneath it. */
export function useOpenAfresh(pageId: string, beforePage?: () => void): () => Promise<void> {
  const navigation = useNavigation();
  return async () => {
    // The pop is awaited so that `beforePage` runs with the old screens gone and before the new
    // page is asked for. On the first screen, or without a navigation, there is nothing to pop.
    // The returned promise does not wait for the page to open.
    if (navigation?.canGoBack()) await popToTop();
    beforePage?.();
    openPage(pageId);
  };
}

export const useOpenOrderList = () => useOpenAfresh('OrderList');
