/** The order that the home page's tile shows, and those that it must not show again. */
import type {Action} from '#/corvana-core/types';
import {getFromBackend, type Wrapped} from '../../backend/client';
import {getAsyncStorageValue, setAsyncStorageValue} from '../../stores/device-values';
import type {OrderDetailsLineItem, OrderId, ShipmentPageParams} from '../model/records';

const DISMISSED = 'orderTileDismissedList';

export interface OrderTrackingTileRecord {
  orderId: OrderId;
  orderName: string;
  name?: string;
  created_at: string;
  line_items: OrderDetailsLineItem[];
  shipments: {awb?: string; line_items?: OrderDetailsLineItem[]}[];
  isMultishipment: boolean;
}

/**
 * Whatever is stored that is not a list, such as null, counts as no dismissals.
 */
async function dismissedOrders(): Promise<unknown[]> {
  const list = await getAsyncStorageValue(DISMISSED);
  return Array.isArray(list) ? list : [];
}

/**
 * An empty id or one already listed writes nothing. The list is stored whole: with [1013] kept,
 * adding 1014 writes [1013, 1014].
 */
export async function rememberDismissedOrder(orderId: OrderId): Promise<void> {
  const list = await dismissedOrders();
  if (orderId && !list.includes(orderId)) await setAsyncStorageValue(DISMISSED, [...list, orderId]);
}

/** The newest active order, unless its tile has been closed. Rejects when the backend does not tell. */
export async function findActiveOrder(customerId: string): Promise<OrderTrackingTileRecord | undefined> {
  const path = `/order/v2/get-order-tracking/${encodeURIComponent(customerId)}`;
  const {response} = await getFromBackend<Wrapped<Partial<OrderTrackingTileRecord>[]>>(path);
  // Throwing sets a malformed answer apart from an empty list, which is a proper answer that no
  // order is active. The caller keeps its tile after the first and drops it after the second.
  if (!response) throw new Error('The answer holds no list of orders');
  const [order] = response;
  // The first order alone counts. Where it was dismissed, the second does not take its place.
  if (!order || (await dismissedOrders()).includes(order.orderId)) return undefined;
  // The backend may leave fields out, so each one that the tile or trackingAction reads gets a
  // value here. An order without a date counts as placed now.
  return {
    ...order,
    orderId: order.orderId || '',
    orderName: order.orderName || order.name || '',
    created_at: order.created_at || new Date().toISOString(),
    line_items: order.line_items ?? [],
    shipments: order.shipments ?? [],
    isMultishipment: Boolean(order.isMultishipment),
  };
}

/** Opens the order where it has several shipments, else its one shipment. */
export function trackingAction({orderId, orderName, line_items, shipments, isMultishipment}: OrderTrackingTileRecord): Action {
  if (isMultishipment) return {action: 'OPEN_INAPP_PAGE', pageId: 'OrderDetailsV2', params: {orderId}};
  const [first] = shipments;
  // The order's own items stand in only where there is no shipment at all; a shipment that lists
  // none gives an empty list.
  const orderLineItems = first ? (first.line_items ?? []) : line_items;
  // Items without a SKU drop out of the joined text: "A", none and "B" give "A,B". An order
  // without shipments still counts as 1 of 1, with an empty waybill.
  const params = {
    orderId,
    skus: orderLineItems.flatMap(({sku}) => sku || []).join(','),
    currentShipmentNumber: 1,
    totalShipments: shipments.length || 1,
    awb: first?.awb || '',
    orderName,
    orderLineItems,
  } satisfies ShipmentPageParams;
  return {action: 'OPEN_INAPP_PAGE', pageId: 'ShipmentDetails', params};
}
