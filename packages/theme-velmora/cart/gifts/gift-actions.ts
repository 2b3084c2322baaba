/** The backend names products by their numbers, and leaves it to the app to put them into the cart or take them out. */
import {productGid, shopifyIdHelper, variantGid} from '#/commerce/shop/ids';
import type {Action, OnAction} from '#/corvana-core/types';

type Id = string | number;

export interface LineToRemove {
  pId?: Id;
  vId?: Id;
  lineItemId?: Id;
}

export const numberOf = (id: Id | undefined): string => String(shopifyIdHelper(id, true));

const nodes = (productId: Id | undefined, variantId: Id | undefined) => ({
  product: {node: {id: productGid(numberOf(productId))}},
  variant: {node: {id: variantGid(numberOf(variantId))}},
});

/** `source` tells on the order's line what has put it there. */
export function addAction(productId: Id, variantId: Id, {quantity = 1, source}: {quantity?: number; source?: string}): Action {
  const attributes = source ? {customAttributes: [{key: 'ATCSource', value: source}]} : {};
  return {
    action: 'ADD_TO_CART_V2',
    params: {...nodes(productId, variantId), quantity, ...attributes, updateCartPageStateRequired: true},
  };
}

export const removeAction = ({pId, vId, lineItemId}: LineToRemove, updateCartPageStateRequired = true): Action => ({
  action: 'UPDATE_CART_V2',
  params: {lineItemId: String(lineItemId), ...nodes(pId, vId), quantity: 0, updateCartPageStateRequired},
});

/** The cart's page opens anew, unless the shopper has left it. */
export async function clearCartAndReopen(onAction: OnAction, isInFront: () => boolean): Promise<void> {
  await onAction({action: 'CLEAR_CART'});
  if (isInFront())
    await onAction({action: 'OPEN_INAPP_PAGE', pageId: 'cartPageCheckout', params: {title: 'Cart', replacePage: true}});
}
