/**
 * The warehouse's words for where a parcel is, and what the order pages show for each. The local shop moves its parcels through
 * them in `local-shop/backend/orders/warehouse.ts`.
 */
import {OrderStatusColors} from './colors';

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

type ShipmentStatus = (typeof SHIPMENT_STATUS)[keyof typeof SHIPMENT_STATUS];

/** Where a status stands on its timeline of four steps. */
interface TimelinePlace {
  /** To the shopper, or back to the shop. */
  way: 'out' | 'back';
  /** From 0. The steps before it are done. */
  at: number;
  icon: string;
  /** The step's name, where it is not the status's text. */
  name?: string;
  /** Per cent of the line to the next step. */
  onwards?: number;
  /** "after a red line": the line that leads to the failed step is red too. */
  fails?: 'after a red line' | 'after a green line';
  /** So many steps show their dates. */
  dates?: number;
  height: number;
}

interface StatusFacts {
  /** Lies on a returned item, and names the step of the timeline. */
  text: string;
  /** Of the status in the row of its shipment. Without one it is written like all text, or the row's message says it already. */
  color?: string;
  /** Stands beside the promised day. Without one, the page promises none. */
  picture?: 'confirmed' | 'shipped' | 'scooter' | 'delivered';
  timeline?: TimelinePlace;
}

const {Blue, Green, Red, Green_100, Orange_100, Red_100} = OrderStatusColors;

const FACTS: Record<ShipmentStatus, StatusFacts> = {
  'order placed': {
    text: 'Order confirmed',
    color: Green,
    picture: 'confirmed',
    timeline: {way: 'out', at: 0, icon: 'shopping-bag', onwards: 20, height: 52},
  },
  'order shipped': {
    text: 'Shipped',
    color: Blue,
    picture: 'shipped',
    timeline: {way: 'out', at: 1, icon: 'package', height: 52},
  },
  'reached nearest hub': {
    text: '',
    picture: 'shipped',
    timeline: {way: 'out', at: 1, icon: 'package', name: 'Shipped', onwards: 75, height: 52},
  },
  'out for delivery': {
    text: 'Out for delivery',
    color: Blue,
    picture: 'scooter',
    timeline: {way: 'out', at: 2, icon: 'truck', height: 52},
  },
  delivered: {text: 'Delivered'},
  'delivery failed': {
    text: 'Not delivered',
    color: Red,
    timeline: {way: 'out', at: 3, icon: 'x', fails: 'after a red line', height: 52},
  },
  'returned to velmora': {
    text: 'Returned to Velmora',
    timeline: {way: 'out', at: 3, icon: 'corner-up-left', fails: 'after a red line', height: 65},
  },
  'return requested': {
    text: 'Return requested',
    picture: 'delivered',
    timeline: {way: 'back', at: 0, icon: 'rotate-ccw', onwards: 20, dates: 4, height: 90},
  },
  'return approved': {
    text: 'Request approved',
    timeline: {way: 'back', at: 1, icon: 'thumbs-up', onwards: 40, dates: 4, height: 90},
  },
  'return rejected': {
    text: 'Request rejected',
    timeline: {way: 'back', at: 1, icon: 'x', fails: 'after a red line', dates: 2, height: 65},
  },
  'out for pickup': {
    text: 'Out for pickup',
    timeline: {way: 'back', at: 2, icon: 'truck', dates: 4, height: 90},
  },
  'return item picked up': {
    text: 'Return item picked up',
    timeline: {way: 'back', at: 2, icon: 'truck', name: 'Pick up completed', dates: 4, height: 90},
  },
  'pick up failed': {
    text: 'Pick up failed',
    timeline: {way: 'back', at: 2, icon: 'x', name: 'Item(s) not picked up', fails: 'after a green line', dates: 3, height: 90},
  },
  'item picked up and refund initiated': {text: 'Pick up completed'},
  'no item picked up and refund initiated': {text: 'Item not picked up'},
  'return reprocessed': {text: ''},
  refunded: {text: 'Refunded'},
  cancelled: {text: ''},
  consulted: {text: ''},
};

/** The backend sends a status in any case; this one is compared. Empty when there is none. */
export const statusOf = (shipment?: {status?: string}): string => shipment?.status?.toLowerCase() ?? '';

/** Nothing for a status that the app does not know. */
export function factsOf(status: string | undefined): StatusFacts | undefined {
  const known = statusOf({status}) as ShipmentStatus;
  return Object.hasOwn(FACTS, known) ? FACTS[known] : undefined;
}

/** A status is coloured only where it is written as the shop writes it, with one capital at its beginning. */
export const colorOf = (status: string): string | undefined =>
  /^[A-Z][a-z ]+$/.test(status) ? factsOf(status)?.color : undefined;

/** From the order to the door, while nothing has gone wrong. */
export const ON_ITS_WAY: string[] = Object.values(SHIPMENT_STATUS).filter((status) => {
  const {timeline} = FACTS[status];
  return timeline?.way === 'out' && !timeline.fails;
});

export const REFUND_INITIATED: string[] = [
  SHIPMENT_STATUS.ITEM_PICKED_UP_AND_REFUND_INITIATED,
  SHIPMENT_STATUS.NO_ITEM_PICKED_UP_AND_REFUND_INITIATED,
];

/** Nothing more will happen to such a shipment. */
export const isClosed = (status: string): boolean => status === SHIPMENT_STATUS.CANCELLED || status.includes('refund');

export const isRefunded = (order?: {displayFinancialStatus?: string}): boolean => order?.displayFinancialStatus === 'REFUNDED';

/** After a failed delivery: the shopper has not chosen yet, has chosen another day, or has sent the parcel back. */
export const FAILED_DELIVERY_STATUS = {PENDING: 'PENDING', RESCHEDULED: 'RESCHEDULED', RTO: 'RTO'} as const;

const GROUPS = ['Delivered', 'Cancelled', 'Refunded'] as const;
export type OrderStatus = (typeof GROUPS)[number] | 'Others';

/** What all of an order's shipments have in common, in exactly these words. */
export const findOrderStatus = (shipments?: {status?: string}[]): OrderStatus =>
  GROUPS.find((group) => shipments?.every(({status}) => status === group)) ?? 'Others';

/** Behind the head of its card. */
export const STATUS_TO_HEADER_COLOR: Record<OrderStatus, string> = {
  Cancelled: Red_100,
  Delivered: Green_100,
  Refunded: Red_100,
  Others: Orange_100,
};
