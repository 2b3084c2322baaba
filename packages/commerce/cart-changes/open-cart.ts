/*
 * Opens the cart page, after adding any lines that came along with the action. The check for a
 * forced sign-in comes first and ends everything for a shopper who is sent there. Then the opening
 * is tracked, the lines are added by a MANAGE_CART action, and the page is opened last, all within
 * a guard against a second run with the same lines.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {log} from '#/corvana-core/developer-log/log';
import {emitEvent} from '#/corvana-core/hooks/events';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext} from '#/corvana-core/types';
import {unlessRunning} from '#/corvana-screens/actions/second-tap';
import {tell} from '#/corvana-screens/actions/tell';
import {isSentToSignIn} from '../actions/forced-sign-in';
import {shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {withoutKey} from '../shop/ids';
import type {CartActionResult} from '../types';

function trackOpened({appStorageState = appStorageApi().getState()}: ActionContext): void {
  // Tracking comes before the page is opened, so an error here is caught and logged and the cart
  // opens regardless.
  try {
    const total_quantity = appStorageState.checkout_items_count;
    log('opened_cart_with_count', total_quantity);
    emitEvent('open.cart');
    const cart = shopifyCartToLegacyCart();
    // Without a cart the log entry and the `open.cart` event have already gone out; only
    // `view_cart` is left out.
    if (!cart.id) return;
    const {currencyCode: currency, amount: total_price} = cart.totalPrice ?? {};
    // A count of 0 or none is not added to the context, whereas the parameters carry it as it is.
    const context = {...cart, ...(total_quantity ? {total_quantity} : {})};
    analytics.track('view_cart', {id: withoutKey(cart.id), currency, total_price, total_quantity}, context);
  } catch (error) {
    console.error('error in opening cart', error);
  }
}

/** A link can bring lines along. What could not be added is told, since the cart opens all the same. */
async function addLines(lineItemsToAdd: unknown[], {handleAction}: ActionContext): Promise<void> {
  const answer = (await handleAction({action: 'MANAGE_CART', params: {lineItemsToAdd}})) as CartActionResult | undefined;
  // A message that comes with a success is not shown.
  if (answer?.message && answer.status !== 'success') {
    await tell(handleAction, answer.message);
  }
}

export async function openCart({params = {}}: Action, context: ActionContext): Promise<void> {
  const {handleAction} = context;
  if (await isSentToSignIn('enable_cart_force_login', 'Please login to Continue', context)) return;
  const lineItemsToAdd = asList(params.lineItemsToAdd);
  await unlessRunning(lineItemsToAdd, async () => {
    // Runs before the lines are added, so the event describes the cart as it was when the link was
    // tapped.
    trackOpened(context);
    // Awaited so that the page opens on a cart that already holds the lines.
    if (lineItemsToAdd.length > 0) await addLines(lineItemsToAdd, context);
    await handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'cartPageCheckout', params});
  });
}
