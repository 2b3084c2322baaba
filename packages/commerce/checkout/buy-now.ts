/** Buys one product at once. It gets a cart of its own; the shopper's stays as it is. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {analytics} from '#/corvana-core/analytics/analytics';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext} from '#/corvana-core/types';
import {buyerIdentity} from '../cart/buyer-details';
import {createCart, identifyBuyer} from '../cart/create-cart';
import {attributesWithDetails, isShownBy} from '../cart-changes/page-details';
import {isShopifyCheckoutSheetEnabled} from '../settings/switches';
import type {Attribute, ShopifyCart} from '../types';
import {checkoutPage, otherCheckout} from './open-checkout';
import {pressInFront, shopifyCheckout} from './sheet';

interface BuyNowParams {
  variantId: string;
  quantity?: number | string;
  customAttributes?: Attribute[];
  cartCustomAttributes?: Attribute[];
  replacePage?: boolean;
}

/**
 * Undefined means that the store made no cart, which cartFor takes as the sign to try again
 * without the token.
 */
async function createFor(buyer: Storefront.CartBuyerIdentityInput, params: BuyNowParams) {
  const {variantId, quantity, customAttributes, cartCustomAttributes} = params;
  const attributes = customAttributes && {attributes: asList<Attribute>(customAttributes)};
  // Where wholeNumber gives 0, the line asks for one piece; withPageDetails counts the same way.
  const payload = await createCart({
    buyerIdentity: buyer,
    lines: [{merchandiseId: variantId, quantity: wholeNumber(quantity) || 1, ...attributes}],
    attributes: asList<Attribute>(cartCustomAttributes),
  });
  return payload?.cart;
}

async function cartFor(params: BuyNowParams): Promise<ShopifyCart | undefined> {
  const buyer = buyerIdentity();
  // The second attempt drops the token alone and keeps the buyer's other details. Without a token
  // there is none, since it would ask the same again.
  const {customerAccessToken, ...guest} = buyer;
  // The store refuses the whole cart when a sign-in has ended.
  const cart = (await createFor(buyer, params)) ?? (customerAccessToken && (await createFor(guest, params)));
  if (!cart) return undefined;
  try {
    // The cart exists by now, so a failure here is logged and the cart is returned anyway: the
    // purchase goes on.
    return (await identifyBuyer(cart.id, buyer)) ?? cart;
  } catch (error) {
    console.error('The store was not told who buys at once:', error);
    return cart;
  }
}

/** True when an extension has opened a checkout of its own, with what that answered. */
async function buyElsewhere(
  cart: ShopifyCart,
  replacePage: unknown,
  context: ActionContext,
): Promise<{webUrl?: string; isOpen?: boolean; answer?: unknown}> {
  // A failure of the extension gives an empty answer, and buy goes on to the cart's own
  // checkoutUrl.
  try {
    const {webUrl, action} = await otherCheckout(cart, {accessToken: getUser()?.accessToken, replacePage}, context);
    // isOpen is kept apart from the answer: an action that answers undefined has still been run,
    // and buy must not open a second checkout after it.
    return action ? {isOpen: true, answer: await context.handleAction(action, context)} : {webUrl};
  } catch (error) {
    console.error('ERROR - in before-open-checkout in BUY_NOW_V2 - ', error);
    return {};
  }
}

/** Absent while the product's page lacks details: a gift card must not be paid for without its recipient. */
async function withPageDetails(params: BuyNowParams, context: ActionContext): Promise<BuyNowParams | undefined> {
  const {variantId: id, quantity, customAttributes: given} = params;
  const line = {variant: {node: {id}}, quantity: wholeNumber(quantity) || 1, customAttributes: given};
  if (!isShownBy(context.pageState, line)) return params;
  const customAttributes = await attributesWithDetails(line, context);
  // Undefined stops the purchase in buy. An empty list leaves the params as they are, so the
  // attributes given with the press are not replaced by nothing.
  return customAttributes && (customAttributes.length > 0 ? {...params, customAttributes} : params);
}

async function buy(params: BuyNowParams, context: ActionContext): Promise<unknown> {
  // Taken before the first wait and asked again after the longer ones. When it says no, nothing is
  // opened, though the cart may already exist in the store.
  const isInFront = pressInFront();
  const detailed = await withPageDetails(params, context);
  const cart = detailed && (await cartFor(detailed));
  if (!cart || !isInFront()) return undefined;
  const {variantId, quantity, customAttributes: attributes} = params;
  analytics.track('buy_now', {lineItem: {variantId, quantity, ...(attributes && {attributes})}}, {cart});
  if (!cart.checkoutUrl) return undefined;

  const {webUrl, isOpen, answer} = await buyElsewhere(cart, params.replacePage, context);
  if (isOpen) return answer;
  if (!isInFront()) return undefined;
  const address = webUrl || cart.checkoutUrl;
  if (!isShopifyCheckoutSheetEnabled()) return context.handleAction(checkoutPage(address, getUser()?.accessToken, cart));
  // Stored before the sheet opens: when an order comes back, buyNowCartOrNot finds the cart here
  // by its token, and the shopper's own is left alone.
  appStorageApi().setState({buy_now_cart: cart});
  return shopifyCheckout.presentCheckout(address, cart);
}

export async function buyNow({params}: Action, context: ActionContext): Promise<unknown> {
  try {
    // The await keeps a rejection inside this try; without it the error would pass the catch and
    // reach the caller.
    return await buy(params as unknown as BuyNowParams, context);
  } catch (error) {
    console.error('The product could not be bought at once:', error);
    return undefined;
  }
}
