/*
 * Adds the order's key and number to the provider's order report and starts a login when the
 * report brings a token and an email. Other messages, and reports from outside the checkout host's
 * origin, are returned as they came.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import type {WebViewMessage} from '#/corvana-screens/web-view/messages';
import {isOnOrigin} from '#/corvana-screens/web-view/origins';
import {checkoutHost} from './settings';

export type BridgeMessage = {corvanaAction?: Action} | null | undefined;

type OrderData = {orderSuccessBody?: Partial<Record<'checkoutUrl' | 'graphqlOrderId' | 'gk_access_token' | 'email', string>>};

/** Sees the messages of every web view. To the provider's report of an order it adds what the store needs to find that order. */
export function completeOrderMessage(
  message: BridgeMessage,
  {event, onAction}: {event?: WebViewMessage; onAction: OnAction},
): BridgeMessage {
  const {action, params} = message?.corvanaAction ?? {};
  if (action !== 'SET_ORDER_COMPLETE' || !params || !isOnOrigin(event?.url ?? '', [checkoutHost()])) return message;
  const {
    checkoutUrl,
    graphqlOrderId,
    gk_access_token: gkAccessToken,
    email,
  } = (params.orderData as OrderData | undefined)?.orderSuccessBody ?? {};

  const orderKey = /[?&]key=([^&#]*)/.exec(checkoutUrl ?? '')?.[1];
  const orderID = /gid:\/\/shopify\/Order\/(\d+)(?:\/|$)/.exec(graphqlOrderId ?? '')?.[1];
  // Both or neither. The params are changed in place, so the returned message carries the
  // additions.
  if (orderKey && orderID) Object.assign(params, {orderKey, orderID});
  if (gkAccessToken && email) void onAction({action: 'KWIKPASS_LOGIN', params: {email, gkAccessToken, skipEmailOtp: true}});
  return message;
}
