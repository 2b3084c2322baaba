/** The warehouse's words for where a parcel is. They arrive in mixed case and are compared in lower case. */
import type {OrderShipmentSummary} from './records';

export const SHIPMENT_STATUS = {
  ORDER_PLACED: 'order placed',
  ORDER_SHIPPED: 'order shipped',
  REACHED_NEAREST_HUB: 'reached nearest hub',
  OUT_FOR_DELIVERY: 'out for delivery',
  DELIVERED: 'delivered',
  OUT_FOR_PICKUP: 'out for pickup',
  DELIVERY_FAILED: 'delivery failed',
  RETURN_REQUESTED: 'return requested',
  RETURN_APPROVED: 'return approved',
  RETURN_REJECTED: 'return rejected',
  RETURN_ITEM_PICKED_UP: 'return item picked up',
  ITEM_NOT_PICKED_UP: 'pick up failed',
  ITEM_PICKED_UP_AND_REFUND_INITIATED: 'item picked up and refund initiated',
  NO_ITEM_PICKED_UP_AND_REFUND_INITIATED: 'no item picked up and refund initiated',
  RETURNED_TO_VELMORA: 'returned to velmora',
  RETURN_REPROCESSED: 'return reprocessed',
  CANCELLED: 'cancelled',
  CONSULTED: 'consulted',
  REFUNDED: 'refunded',
} as const;

export const SHIPMENT_STATUS_TO_TEXT: Record<string, string> = {
  [SHIPMENT_STATUS.ORDER_PLACED]: 'Order confirmed',
  [SHIPMENT_STATUS.ORDER_SHIPPED]: 'Shipped',
  [SHIPMENT_STATUS.OUT_FOR_DELIVERY]: 'Out for delivery',
  [SHIPMENT_STATUS.DELIVERED]: 'Delivered',
  [SHIPMENT_STATUS.OUT_FOR_PICKUP]: 'Out for pickup',
  [SHIPMENT_STATUS.DELIVERY_FAILED]: 'Not delivered',
  [SHIPMENT_STATUS.RETURN_REQUESTED]: 'Return requested',
  [SHIPMENT_STATUS.RETURN_APPROVED]: 'Request approved',
  [SHIPMENT_STATUS.RETURN_REJECTED]: 'Request rejected',
  [SHIPMENT_STATUS.RETURN_ITEM_PICKED_UP]: 'Return item picked up',
  [SHIPMENT_STATUS.ITEM_NOT_PICKED_UP]: 'Pick up failed',
  [SHIPMENT_STATUS.ITEM_PICKED_UP_AND_REFUND_INITIATED]: 'Pick up completed',
  [SHIPMENT_STATUS.NO_ITEM_PICKED_UP_AND_REFUND_INITIATED]: 'Item not picked up',
  [SHIPMENT_STATUS.RETURNED_TO_VELMORA]: 'Returned to Velmora',
  [SHIPMENT_STATUS.REFUNDED]: 'Refunded',
};

/** The status to compare; empty when there is none. */
export const statusOf = (shipment?: {status?: string}): string => shipment?.status?.toLowerCase() ?? '';

/** From the order to the door, while nothing has gone wrong. */
export const ON_ITS_WAY: string[] = [
  SHIPMENT_STATUS.ORDER_PLACED,
  SHIPMENT_STATUS.ORDER_SHIPPED,
  SHIPMENT_STATUS.REACHED_NEAREST_HUB,
  SHIPMENT_STATUS.OUT_FOR_DELIVERY,
];

export const REFUND_INITIATED: string[] = [
  SHIPMENT_STATUS.ITEM_PICKED_UP_AND_REFUND_INITIATED,
  SHIPMENT_STATUS.NO_ITEM_PICKED_UP_AND_REFUND_INITIATED,
];

/** Nothing more will happen to such a shipment. */
export const isClosed = (status: string): boolean => status === SHIPMENT_STATUS.CANCELLED || status.includes('refund');

export const isRefunded = (order?: {displayFinancialStatus?: string}): boolean => order?.displayFinancialStatus === 'REFUNDED';

/** Unlike the statuses, these two sets are compared exactly. */
export const DELAY_STATUS = {
  ON_TIME: 'ON TIME',
  EARLY_DELIVERY: 'EARLY DELIVERY',
  DELAYED: 'DELAYED',
  RUNNING_DELAYED: 'RUNNING DELAYED',
} as const;

export const EddStatus = {
  onTime: DELAY_STATUS.ON_TIME,
  earlyDelivery: DELAY_STATUS.EARLY_DELIVERY,
  delayed: DELAY_STATUS.DELAYED,
  runningDelayed: DELAY_STATUS.RUNNING_DELAYED,
} as const;

/** After a failed delivery: the shopper has not chosen yet, has chosen another day, or has sent the parcel back. */
export const FAILED_DELIVERY_STATUS = {PENDING: 'PENDING', RESCHEDULED: 'RESCHEDULED', RTO: 'RTO'} as const;

export const FAILED_ATTEMPT_CODE = 9;
const RETURNED = 'Your items have been returned to velmora';

const SCAN_TEXTS: Record<number, string> = {
  1: 'Your order has been confirmed',
  4: 'Your items have been shipped',
  5: 'Your items are on their way',
  6: 'Your items are out for delivery',
  [FAILED_ATTEMPT_CODE]: 'Your items could not be delivered',
  12: RETURNED,
  1004: 'Your items have reached the nearest warehouse',
};

export const getStatusText = (statusCode: number): string => SCAN_TEXTS[statusCode] ?? RETURNED;

export const EDD_TYPE = {
  STANDARD_DELIVERY: 'STANDARD',
  NEXT_DAY_DELIVERY: 'NDD',
  SAME_DAY_DELIVERY: 'SDD',
  SUPER_FAST_DELIVERY: 'SUPERFAST',
} as const;

export function getEDDType(dayCount: string | undefined, isSuperFast?: boolean): string {
  if (isSuperFast) return EDD_TYPE.SUPER_FAST_DELIVERY;
  if (dayCount === '0') return EDD_TYPE.SAME_DAY_DELIVERY;
  return dayCount === '1' ? EDD_TYPE.NEXT_DAY_DELIVERY : EDD_TYPE.STANDARD_DELIVERY;
}

/** How fast a shipment was promised, as analytics name it. */
export const eddOf = (shipment?: OrderShipmentSummary): string =>
  getEDDType(shipment?.dayCount?.toString(), shipment?.isSuperFastDelivery);

const GROUPS = ['Delivered', 'Cancelled', 'Refunded'] as const;
export type OrderStatus = (typeof GROUPS)[number] | 'Others';

/** What all of an order's shipments have in common, in exactly these words. */
export const findOrderStatus = (shipments?: {status?: string}[]): OrderStatus =>
  GROUPS.find((group) => shipments?.every(({status}) => status === group)) ?? 'Others';
