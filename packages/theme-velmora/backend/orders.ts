/*
 * Reads orders and changes them through the shop's backend. Reads of lists, details and shipments
 * go through one helper that keeps the whole response, so callers find the payload under
 * `data.response`. The two calls that change an order also report to the order-change module: a
 * cancellation hands over its promise, while a reschedule reports only after looking into its
 * reply.
 */
import type {AnyRecord} from '#/corvana-core/types';
import {changingOrder, noteOrderChange} from '../orders/changes';
import type {OrderDetailsRecord, OrderId, OrderListPage, ShipmentDetailsRecord, TrackingScan} from '../orders/model/records';
import {askBackend, Config, getFromBackend, postToBackend, type Wrapped} from './client';

const BASE = '/order/post-order';

export type NdrStatus = Wrapped<{ndr_status_code?: number; cp_id?: string | number; account_code?: string}>;

export interface RescheduleDeliveryRequest {
  action: 'INITIATE_RTO' | 'REATTEMPT';
  waybill: string;
  cp_id: number | null;
  account_code?: string | null;
  address?: string;
  landmark?: string;
  drop_pincode?: string;
  phone_number?: string;
  preferred_date?: string;
  comment?: string;
}

export const rescheduleDelivery = {
  getNdrStatus: (awb: string) => getFromBackend<NdrStatus>(`${BASE}/ndr-status`, {awb}),
  /** It has worked when `meta.status` is 200. */
  async rescheduleDelivery(wish: RescheduleDeliveryRequest) {
    type Reply = Wrapped<{meta?: {status?: number; message?: string}}>;
    const reply = await postToBackend<Reply>(`${BASE}/reschedule-delivery`, wish);
    // A request that succeeds can still carry a refusal in its body, so the HTTP status is not
    // enough. Any other `meta.status`, or none, returns the reply without noting a change; the
    // caller has to check it too.
    if (reply.response?.meta?.status === 200) noteOrderChange();
    return reply;
  },
};

export interface CancellationReason {
  id: number | string;
  reason: string;
  status?: unknown;
}

export const cancellationReasons = {
  getCancellationReasons: () => getFromBackend<Wrapped<CancellationReason[]>>(`${BASE}/cancellation-reasons`),
};

export interface OrderCancelRequest {
  orderId: OrderId;
  reason: string;
  comments: string;
}

/** Answers with the whole response, and rejects when the shop refuses. */
export const orderCancel = (body: OrderCancelRequest) =>
  changingOrder(askBackend<unknown>('POST', `/${Config.ORDER_CANCEL}`, {body}));

type Optional = string | number | null | undefined;

/**
 * Uses `askBackend` rather than `getFromBackend`, which would strip the response down to its body.
 */
const read = <Payload>(path: string, query: AnyRecord) => askBackend<Wrapped<Payload>>('GET', `${BASE}${path}`, {query});

/**
 * Fixes the path first and returns the function that asks for a page, so both list versions take
 * the same arguments. For a further page the caller passes on `endCursor` and `hasNext`; without
 * them both are undefined in the query.
 */
const list = (path: string) => (pageSize: number, customerId: Optional, endCursor?: Optional, hasNext?: boolean) =>
  read<OrderListPage>(path, {pageSize, customerId, endCursor, hasNext});

/** These answer with the whole response. */
export const postOrderRevamp = {
  getOrderList: list('/list'),
  getOrderListV2: list('/list/v2'),
  getOrderDetails: (orderId: OrderId) => read<OrderDetailsRecord>('/details', {orderId}),
  getOrderDetailsV2: (orderId: OrderId) => read<OrderDetailsRecord>('/details/v2', {orderId}),
  getShipmentDetails: (orderId: OrderId, awb: Optional, skus: Optional) =>
    read<ShipmentDetailsRecord>('/shipment', {orderId, awb, skus}),
  getShipmentDetailsV2: (orderId: OrderId, awb: Optional, skus: Optional, return_request_id?: Optional) =>
    read<ShipmentDetailsRecord>('/shipment/v2', {orderId, awb, skus, return_request_id}),
  getTrackingDetails: (orderId: OrderId, awb: Optional) => read<TrackingScan[]>('/shipment/journey', {orderId, awb}),
};
