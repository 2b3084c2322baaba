/**
 * The steps of the store's older checkout, which older pages still name. The store refuses its changes by now; the
 * shopper goes on all the same, since the checkout on the web asks for address and shipping again.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import type {Action, ActionContext, ActionHandler, AnyRecord} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {getCart} from '../cart/stored-cart';
import {checkoutPage, checkoutSource} from '../checkout/open-checkout';
import {askShop} from '../data-source/ask';
import {withoutKey} from '../shop/ids';
import type {Edges, LegacyCart} from '../types';

/**
 * Reads the state at each call, so a handler sees the checkout as it is then. It is null once an
 * order has been completed.
 */
const storedCheckout = () => appStorageApi().getState().checkout as (LegacyCart & {checkoutUrl?: string}) | null;

/** The checkout as the store has it after the change; nothing when it was refused. */
async function changeCheckout(methodName: string, params: AnyRecord): Promise<AnyRecord | null | undefined> {
  // The answer is keyed by the name of the method that was asked. A missing answer, a null entry
  // or a null checkout all come out as nothing, which callers treat as a refusal.
  const answer = await askShop<Record<string, {checkout?: AnyRecord | null} | null>>(methodName, params);
  return answer?.[methodName]?.checkout;
}

async function openCheckout(_action: Action, {handleAction}: ActionContext): Promise<void> {
  const cart = storedCheckout();
  const lines = cart?.lineItems?.edges;
  // A missing checkout and one without lines are the same to the shopper: a message, and neither
  // an event nor a page.
  if (!cart || !lines?.length) {
    await tell(handleAction, 'Cart is empty');
    return;
  }
  const {currencyCode: currency, amount} = cart.totalPrice ?? {};
  emitEvent('beginCheckout', {cart});
  // The analytics get a short summary, with the id stripped of its key, and the whole cart beside
  // it.
  analytics.track(
    'checkout_started',
    {id: withoutKey(cart.id), currency, total_amount: Number(amount), products_count: lines.length},
    {cart},
  );
  // For a guest the token is undefined, and the source is made from the address of the checkout
  // alone.
  const source = checkoutSource(cart.checkoutUrl, getUser()?.accessToken);
  await handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'migrateCart', pageData: {source}});
}

type OlderCart = {lines: Edges<{merchandise: {id: string}; quantity: number}>};

async function checkoutFromCart(_action: Action, {handleAction, navigationRoute}: ActionContext): Promise<void> {
  // Taken before the store is asked, because the shopper may leave the page while the answer is on
  // its way. The check after the request then decides whether a page may still open.
  const isInFront = pageInFront(navigationRoute);
  const cart = appStorageApi().getState().cart as OlderCart | null | undefined;
  if (!cart) throw new Error('There is no cart to make a checkout of');
  // A line with `merchandise.id` `v1` and quantity 2 becomes `{variantId: 'v1', quantity: 2}`.
  const lineItems = cart.lines.edges.map(({node}) => ({variantId: node.merchandise.id, quantity: node.quantity}));
  const checkout = await changeCheckout('checkoutCreate', {lineItems});
  // After a refusal the stored checkout stays as it was, and no page opens.
  if (!checkout) return;
  appStorageApi().setState({checkout});
  await tell(handleAction, 'Cart Mirgrated');
  if (isInFront()) await handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'pickAddress'});
}

async function setShippingAddress({params = {}}: Action, {handleAction, navigationRoute}: ActionContext): Promise<void> {
  const isInFront = pageInFront(navigationRoute);
  const {address, setDefault, shouldGoBack = true} = params;
  // The id and the formatted text are taken off, and only the remaining fields go to the store as
  // the shipping address. The id is kept for the default address below.
  const {id: addressId, formatted: _, ...shippingAddress} = address as AnyRecord;
  const checkoutId = storedCheckout()?.id;
  if (checkoutId) {
    const checkout = await changeCheckout('checkoutShippingAddressUpdateV2', {shippingAddress, checkoutId});
    // A refused change leaves the stored checkout in place rather than emptying it.
    if (checkout) appStorageApi().setState({checkout});
  }
  // With no checkout to carry the address, it is made the customer's default even if `setDefault`
  // was not asked for. A guest has no token, so this throws and the page does not go back.
  if (setDefault || !checkoutId) {
    const customerAccessToken = getUser()?.accessToken;
    if (!customerAccessToken) throw new Error('Only a customer has a default address');
    await askShop('customerDefaultAddressUpdate', {addressId, customerAccessToken});
  }
  // Going back is the default; a caller has to pass `shouldGoBack: false` to stay. It is also left
  // out when the shopper has already moved on, since it would close some other page.
  if (shouldGoBack && isInFront()) await handleAction({action: 'GO_BACK'});
}

async function setShippingMethod(_action: Action, {pageState, handleAction, navigationRoute}: ActionContext): Promise<void> {
  const isInFront = pageInFront(navigationRoute);
  const checkout = storedCheckout();
  // The web address is needed for the last step, so its absence stops everything before the store
  // is asked.
  if (!checkout?.webUrl) throw new Error('There is no checkout to pay');
  // Read before the request, so the checkout page gets the cart as it was when the shopper chose,
  // whatever changes meanwhile.
  const cart = getCart();
  const shippingRateHandle = (pageState?._formData as AnyRecord | undefined)?.shipping_method;
  // The answer is not looked at: a refused shipping method still leads on to the checkout page.
  await changeCheckout('checkoutShippingLineUpdate', {shippingRateHandle, checkoutId: checkout.id});
  if (isInFront()) await handleAction(checkoutPage(checkout.webUrl, getUser()?.accessToken, cart));
}

/**
 * Announces the purchase while the checkout is still at hand, and then clears it. A second call
 * finds nothing stored and returns, so one checkout is not announced twice.
 */
async function showFinishedOrder(_action: Action, {handleAction}: ActionContext): Promise<void> {
  const checkout = storedCheckout();
  if (!checkout) return;
  emitEvent('purchase.complete', {id: checkout.id, checkout});
  appStorageApi().setState({checkout: null});
  await handleAction({
    action: 'OPEN_INAPP_PAGE',
    pageId: 'orderCompleteDetail',
    params: {replacePage: true, pageData: getUser()},
  });
}

export const olderCheckoutActions: Record<string, ActionHandler> = {
  OPEN_CHECKOUT: openCheckout,
  MIGRAGE_CART: checkoutFromCart,
  SET_SHIPPING_ADDRESS: setShippingAddress,
  SET_SHIPPING_METHOD: setShippingMethod,
  ORDER_COMPLETE_REDIRECT: showFinishedOrder,
};
