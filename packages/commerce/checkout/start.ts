/** What happens when the shopper taps a checkout button. */

import {analytics} from '#/corvana-core/analytics/analytics';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {emitEvent} from '#/corvana-core/hooks/events';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {getUser} from '#/corvana-core/state/user';
import type {Action, ActionContext, AppUser} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {toolkit} from '#/platform/script';
import {cartBuyerIdentityUpdateLite} from '../cart/buyer';
import {rememberCheckout} from '../cart/in-checkout';
import {editableLegacyCart, shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {getCurrentCart, getLegacyCart, isStored} from '../cart/stored-cart';
import {isCartBuyerIdentityUpdateOnCheckoutEnabled, isShopifyCheckoutSheetEnabled} from '../settings/switches';
import {withoutKey} from '../shop/ids';
import type {LegacyCart, ShopifyCart} from '../types';
import {isCartAsShown, isPriceAsShown} from './cart-as-shown';
import {checkoutPage, otherCheckout} from './open-checkout';
import {autoSelectShippingMethod, isGuestCheckoutAllowed, isNativeCheckout, isNativeShippingMethodChooser} from './options';
import {cartOfPage} from './ordered-cart';
import {pressInFront, shopifyCheckout} from './sheet';

/**
 * The action's params are cast to this shape without a check, and a missing params object counts
 * as an empty one, so each field may be absent.
 */
interface StartParams {
  /** Runs after the sign-in that a guest is asked for. */
  loginRedirectAction?: Action;
  /** Leaves the checkouts of extensions aside. */
  forceNativeCheckout?: boolean;
  replacePage?: boolean;
}

/**
 * What is left of the page state after validation. Only canCheckout === false stops the checkout;
 * undefined lets it go on. missingStep judges blockData, not the stored cart.
 */
interface Validated {
  blockData?: LegacyCart | null;
  canCheckout?: boolean;
}

/** Extensions may refuse the cart as it is; they tell the shopper why. */
async function validate(cart: ShopifyCart | null | undefined, context: ActionContext): Promise<Validated> {
  // The cart goes in as currentCart, in its editable legacy form and over the page state's own
  // currentCart. Without a cart the page state is passed on as it is.
  const value = {...context.pageState, ...(cart && {currentCart: editableLegacyCart(cart)})} as Validated;
  try {
    // An answer of null or undefined keeps the value that was handed in, so a function with
    // nothing to say does not refuse the checkout.
    return (await corvanaFunctions.runCorvanaFunction('validate-checkout', value, context)) ?? value;
  } catch (error) {
    console.error('A function on "validate-checkout" failed:', error);
    // A failing function does not block the sale: the checkout goes on with the same value that
    // the function was given.
    return value;
  }
}

function reportStart(stored: ShopifyCart | null | undefined): void {
  const cart = shopifyCartToLegacyCart(stored ?? undefined);
  emitEvent('beginCheckout', {cart});
  const {currencyCode: currency, amount} = stored?.estimatedCost?.totalAmount ?? {};
  // The amount is parsed from text, so "12.50" is tracked as 12.5. A missing amount stays
  // undefined instead of becoming NaN.
  const total_amount = amount === undefined ? undefined : Number.parseFloat(amount);
  // Counts the cart's lines, not the pieces: two lines of three pieces give 2.
  const params = {id: withoutKey(stored?.id), currency, total_amount, products_count: stored?.lines?.nodes.length};
  analytics.track('checkout_started', params, {cart});
}

/** Where address and way of shipping are chosen in the app: the action for what is still missing. */
async function missingStep(checkout: LegacyCart | null | undefined): Promise<string | undefined> {
  // Undefined means that nothing is missing. Only a cart whose requiresShipping is exactly true is
  // held up, so a missing blockData passes too.
  if (!isNativeCheckout() || checkout?.requiresShipping !== true) return undefined;
  // The address is asked for before the way of shipping; with both missing, this tap leads to the
  // address alone.
  if (!checkout.shippingAddress) return 'OPEN_ADDRESS_MODAL';
  if (!isNativeShippingMethodChooser() || checkout.shippingLine) return undefined;
  // A truthy result of the automatic choice spares the shopper the chooser.
  return (await autoSelectShippingMethod(checkout, {runDataSource})) ? undefined : 'OPEN_CHOOSE_SHIPPING_METHOD';
}

/** The address at which the checkout knows the customer. It opens without, when the store does not answer. */
async function addressFor({accessToken, email, phone}: Partial<AppUser>, known: string | undefined) {
  if (!accessToken || !isCartBuyerIdentityUpdateOnCheckoutEnabled()) return known;
  try {
    const answer = await cartBuyerIdentityUpdateLite({customerAccessToken: accessToken, email, phone});
    // With || an empty checkoutUrl also falls back to the known address, as a missing answer does.
    return answer?.cart?.checkoutUrl || known;
  } catch (error) {
    console.error('The checkout opens without the customer:', error);
    return known;
  }
}

/**
 * Runs its checks in a fixed order: cart and prices as shown, extensions, sign-in, empty cart,
 * then the report, missing steps, other checkouts and at last the sheet or page. Each stage may
 * end the run.
 */
export async function startCheckout({params}: Action, context: ActionContext): Promise<unknown> {
  const {loginRedirectAction, forceNativeCheckout, replacePage} = (params ?? {}) as StartParams;
  const {handleAction, navigationRoute} = context;
  // Taken before the first await, so that it belongs to this tap. It is asked again after the
  // waits, and goOn drops its action once the answer is no.
  const isInFront = pressInFront();
  const goOn = (action: Action) => (isInFront() ? handleAction(action, context) : undefined);
  // A quantity that was changed just before the tap is to be ordered as it was changed.
  if (!(await isCartAsShown(context)) || !(await isPriceAsShown(context))) return undefined;
  // Read after both waits above, so that changes stored in the meantime are part of what is
  // validated and ordered.
  const cart = getCurrentCart();
  const {blockData, canCheckout} = await validate(cart, context);

  const user = getUser() ?? {};
  // Comes before the check for an empty cart, so a guest is sent to sign in even with nothing in
  // it. Without a loginRedirectAction, the sign-in is given the current route to return to.
  if (!isGuestCheckoutAllowed() && toolkit.isEmpty(user)) {
    const redirectAction = loginRedirectAction ?? {action: 'NAVIGATE_SCREEN', params: navigationRoute};
    return handleAction({action: 'OPEN_LOGIN_PAGE', params: {redirectAction}}, context);
  }
  if (!cart?.lines?.nodes.length && !getLegacyCart()?.lineItems?.edges?.length) {
    await tell(handleAction, 'Cart is empty');
    return undefined;
  }
  // Stands before reportStart, so a refused or abandoned tap is not reported as a begun checkout.
  if (canCheckout === false || !isInFront()) return undefined;

  reportStart(cart);
  rememberCheckout(cart);
  // The start has been reported by now, even if the shopper must first choose an address or a way
  // of shipping.
  const step = await missingStep(blockData);
  if (step) return goOn({action: step});

  const {accessToken} = user;
  const asked = forceNativeCheckout ? undefined : otherCheckout(cart, {accessToken, replacePage}, context);
  // A rejection is logged and leaves other undefined, so the shop's own checkout opens instead.
  // With forceNativeCheckout there is nothing to wait for.
  const other = await asked?.catch((error) => console.error('error in before-open-checkout', error));
  // An action from the other checkout ends the run here; a mere webUrl goes on below and takes the
  // place of the cart's checkoutUrl.
  if (other?.action) return goOn(other.action);

  const address = await addressFor(user, other?.webUrl || cart?.checkoutUrl);
  // addressFor may have waited for the store, so the question is put once more before anything
  // opens.
  if (!isInFront()) return undefined;
  if (isShopifyCheckoutSheetEnabled()) return shopifyCheckout.presentCheckout(address);
  return handleAction(checkoutPage(address ?? '', accessToken, cart));
}

/** The checkout's page at once, whatever the shop has set. */
export async function openCheckoutPage({params}: Action, {handleAction, pageState}: ActionContext): Promise<unknown> {
  // Another checkout may hand over a product that is bought at once.
  const ofPage = cartOfPage(pageState);
  // A page's cart that is also the stored one counts as no other cart, and takes the ordinary path
  // below.
  const other = ofPage && !isStored(ofPage) ? ofPage : undefined;
  const webUrl = other ? other.checkoutUrl : getLegacyCart()?.webUrl;
  if (!webUrl) return undefined;
  const cart = other ?? getCurrentCart();
  // A cart handed over by the page is not remembered, since it stands apart from the stored one.
  if (!other) rememberCheckout(cart);
  const page = checkoutPage(webUrl, getUser()?.accessToken, cart);
  return handleAction({...page, params: {replacePage: Boolean(params?.replacePage)}});
}
