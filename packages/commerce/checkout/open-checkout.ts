/** The ways into the checkout of a cart: an extension's own, or the store's. */
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import type {Action, ActionContext, AnyRecord} from '#/corvana-core/types';
import {editableLegacyCart} from '../cart/legacy-cart';
import type {ShopifyCart} from '../types';
import {rememberCheckoutPage} from './ordered-cart';

interface OtherCheckout {
  /** In place of the cart's own address. */
  webUrl?: string;
  /** In place of the store's checkout. */
  action?: Action;
}

/** What an extension wants to open instead; nothing for most carts. */
export async function otherCheckout(
  cart: ShopifyCart | null | undefined,
  {accessToken, replacePage}: {accessToken?: string; replacePage?: unknown},
  context: ActionContext,
): Promise<OtherCheckout> {
  const value: OtherCheckout & AnyRecord = {
    currentCart: editableLegacyCart(cart ?? undefined),
    ...(accessToken && {accessToken}),
    cart,
  };
  const answer = await corvanaFunctions.runCorvanaFunction<OtherCheckout>('before-open-checkout', value, {...context});
  const {webUrl, action} = answer ?? {};
  if (webUrl || !action) return {webUrl};
  return {action: replacePage ? {...action, params: {replacePage: true, ...action.params}} : action};
}

/** What a web view loads for a checkout: with a token, the store knows the customer. */
export function checkoutSource(uri: string | undefined, accessToken: string | undefined): AnyRecord {
  return {uri, ...(accessToken && {headers: {'X-Shopify-Customer-Access-Token': accessToken}})};
}

/** The store's checkout on a page of the app. */
export function checkoutPage(uri: string, accessToken: string | undefined, cart: ShopifyCart | null | undefined): Action {
  if (cart) rememberCheckoutPage(uri, cart);
  return {action: 'OPEN_INAPP_PAGE', pageId: 'CheckoutPaymentWebview', pageData: {source: checkoutSource(uri, accessToken)}};
}
