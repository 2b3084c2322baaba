/** How far a return has come. All returns of one parcel travel together, so each follows the parcel from its own first step. */
import type {Order, Shipment, ShopContext} from '../../types';
import {moveShipment} from '../orders/warehouse';

/** The warehouse's words, and what the support desk calls them. */
const deskWords: Record<string, string> = {
  'Return Requested': 'return_requested',
  'Return approved': 'return_approved',
  'Return rejected': 'return_rejected',
  'Return item picked up': 'return_picked_up',
  'Return reprocessed': 'return_reprocessed',
  'Item picked up and refund initiated': 'refund_initiated_item_picked_up',
  'No item picked up and refund initiated': 'refund_initiated_no_item_picked_up',
  Refunded: 'refunded',
};

const WHY_REJECTED = 'The photos show that the item has been used.';
const SEEDED_REASON = 'My pet does not like it';

/** The latest return of a variant from a parcel. The seeded returns, and those of `moveShipment`, have no request. */
export function progressOf({returns = [], history = [], returnRequestId}: Shipment, variantId: number) {
  const request = returns.filter(({items}) => items.some((item) => item.variantId === variantId)).at(-1);
  const activity = history.slice(request?.firstStep).flatMap(({status, at}) => {
    const action = deskWords[status];
    return action ? [{action, comment: action === 'return_rejected' ? WHY_REJECTED : '', createdAt: at.toISOString()}] : [];
  });
  return {
    ticket: request?.id ?? returnRequestId,
    reason: request?.items.find((item) => item.variantId === variantId)?.reason ?? SEEDED_REASON,
    status: activity.at(-1)?.action,
    createdAt: activity[0]?.createdAt,
    activity,
  };
}

export function ticketOf({shipments}: Order, variantId: number) {
  const shipment = shipments.find(({lines}) => lines.some((line) => line.variantId === variantId && line.returnedQuantity));
  if (!shipment) return {};
  const {ticket, reason, activity} = progressOf(shipment, variantId);
  return {freshdeskTicketId: ticket, returnReason: reason, request_activity: activity};
}

export function decideReturn(shop: ShopContext, id: string | number, status: string): void {
  const isWanted = ({returnRequestId, returns}: Shipment) =>
    returnRequestId === String(id) || returns?.some((request) => request.id === String(id));
  const awb = shop.world.orders.flatMap(({shipments}) => shipments).find(isWanted)?.awb;
  if (!awb) throw new Error(`No return has the id ${id}`);
  moveShipment(shop, awb, Object.keys(deskWords).find((words) => deskWords[words] === status) ?? status);
}
