/** The end of a purchase, and the ways to an order. */
import type {Action, ActionContext, ActionHandler} from '#/corvana-core/types';
import {completeOrder, completeOrderAndThank} from '../checkout/order-complete';
import {PageId} from '../navigation/page-ids';
import {opening} from './open-page';

/**
 * Hands over only the order's id, never a record of it, so the page has to load the order itself.
 */
const loadingOrder = ({params}: Action) => ({orderId: params?.orderId, runDataSourceByDefault: true, showLoadingTillData: true});

/**
 * Only the address is passed on; other params of the action are dropped.
 */
async function trackOrder({params}: Action, {handleAction}: ActionContext): Promise<void> {
  await handleAction({action: 'OPEN_IN_WEBVIEW', params: {url: params?.url}});
}

/**
 * The thank-you page also replaces the page before it, while an order opened by its id keeps the
 * way back.
 */
export const orderActions: Record<string, ActionHandler> = {
  SET_ORDER_COMPLETE: completeOrder,
  SET_ORDER_COMPLETE_V2: completeOrderAndThank,
  OPEN_THANK_YOU_PAGE: opening('thankYou', (action) => ({replacePage: true, ...loadingOrder(action)})),
  OPEN_ORDER_BY_ID: opening(PageId.customer.order.detail, loadingOrder),
  TRACK_ORDER: trackOrder,
};
