/** What the page "CartLoader" does: it brings in a cart from the web site, or else asks once about a pending payment. */
import {productGid, variantGid} from '#/commerce/shop/ids';
import type {CartActionResult} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {runsInSomeTab} from '#/platform/tabs';
import {completeOrder} from '../attempt/complete-order';
import {createPaidOrder} from '../attempt/paid-order';
import {isOwn, type PendingOrder, pendingOrder} from '../attempt/pending';
import {goHome, runAlone, useAttempt} from '../attempt/state';
import {ask, reportNoOrder} from '../backend';

const TIME_LIMIT = 15_000;

interface SavedCheckout {
  line_items?: {product_id?: number; variant_id?: number; quantity?: number}[];
  applied_discount?: {title?: string} | null;
}

/** The token comes as it stood in the link. */
function decoded(token: string): string {
  try {
    return decodeURIComponent(token);
  } catch {
    return token;
  }
}

/** After a failure nothing is in the cart yet: the same link may then be followed again at once. */
async function readSavedCheckout(token: string): Promise<SavedCheckout | undefined> {
  try {
    return await ask<SavedCheckout>('/app/get-checkout', {method: 'GET', query: {token: decoded(token)}}, 1);
  } catch (error) {
    appStorageApi().setState({checkoutTokenFetched: null, checkoutTokenList: null});
    throw error;
  }
}

/** `refuse` hears why a line did not come into the cart as it was saved. */
async function addSavedCheckout(token: string, onAction: OnAction, refuse: (why: string) => void): Promise<void> {
  const saved = await readSavedCheckout(token);
  for (const {product_id, variant_id, quantity} of saved?.line_items ?? []) {
    if (!product_id || !variant_id || !quantity) continue;
    const answer = (await onAction({
      action: 'ADD_TO_CART_V2',
      params: {
        product: {node: {id: productGid(product_id)}},
        variant: {node: {id: variantGid(variant_id)}},
        quantity,
        customAttributes: [{key: 'ATCSource', value: 'AutoAddFromCartToken'}],
        updateCartPageStateRequired: false,
      },
    })) as CartActionResult | undefined;
    if (answer && answer.status !== 'success' && answer.message) refuse(answer.message);
  }
  const coupon = saved?.applied_discount?.title?.trim();
  if (coupon) await onAction({action: 'APPLY_COUPON', params: {coupon}});
}

/** Ends on the cart's page, whatever could be brought in. */
async function restoreCheckout(token: string, onAction: OnAction): Promise<void> {
  appStorageApi().setState({checkoutTokenFetched: token});
  const refusals = new Set<string>();
  await addSavedCheckout(token, onAction, (why) => refusals.add(why)).catch((error) => {
    console.warn('The saved checkout was not restored:', error);
    refusals.add(SOMETHING_WENT_WRONG);
  });
  await onAction({action: 'GO_TO_HOME'});
  await onAction({action: 'OPEN_INAPP_PAGE', pageId: 'cartPageCheckout', params: {title: 'Cart'}});
  if (refusals.size > 0) await tell(onAction, [...refusals].join('\n'));
}

async function verifyOnce(pending: PendingOrder): Promise<void> {
  let hasLeft = false;
  const leave = async (reason?: string) => {
    if (hasLeft) return;
    hasLeft = true;
    if (reason) reportNoOrder(reason);
    await goHome().catch((error) => console.error('The cart loader could not be left:', error));
  };
  // The limit only lets the shopper go: a later answer still counts.
  const limit = setTimeout(leave, TIME_LIMIT, 'Order creation timed out');
  const verdict = pending.order ? {outcome: 'order' as const, ordered: pending} : await createPaidOrder(pending, {plain: true});
  clearTimeout(limit);
  if (verdict.outcome !== 'order') {
    return leave(verdict.outcome === 'no answer' ? verdict.reason : 'Order creation failed or timed out');
  }
  if (!(await completeOrder(verdict.ordered, 'cart loader'))) await leave();
}

export async function loadCart(token: unknown, onAction: OnAction, onChecking: () => void): Promise<unknown> {
  const isNew = typeof token === 'string' && token && token !== appStorageApi().getState().checkoutTokenFetched;
  if (isNew) return restoreCheckout(token, onAction);
  const isOpenElsewhere = await runsInSomeTab(pendingOrder()?.gatewayOrderId);
  const pending = pendingOrder();
  // The attempt that is under way will tell. This page would stay for good, as it would with nothing to do.
  if (!pending || isOpenElsewhere || useAttempt.getState().isRunning) return goHome();
  if (isOwn(pending)) onChecking();
  return runAlone(() => verifyOnce(pending));
}
