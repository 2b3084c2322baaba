/** What happens to a parcel once it is ordered. */
import type {Order, Shipment, ShopContext, World} from '../../types';

export const DAY = 24 * 60 * 60 * 1000;
const RETURN_DAYS = 7;

/** Every status but the first, with the one that usually comes before it. */
const comesAfter: Record<string, string> = {
  'Order shipped': 'Order placed',
  'Reached nearest hub': 'Order shipped',
  'Out for delivery': 'Reached nearest hub',
  Delivered: 'Out for delivery',
  'Delivery failed': 'Out for delivery',
  'Returned to velmora': 'Delivery failed',
  'Return Requested': 'Delivered',
  'Return approved': 'Return Requested',
  'Return rejected': 'Return Requested',
  'Out for pickup': 'Return approved',
  'Pick up failed': 'Out for pickup',
  'Return item picked up': 'Out for pickup',
  'Return reprocessed': 'Pick up failed',
  'Item picked up and refund initiated': 'Return item picked up',
  'No item picked up and refund initiated': 'Return approved',
  Refunded: 'Return item picked up',
  Cancelled: 'Order placed',
  Consulted: 'Order placed',
};

/** The steps after "Order placed" that lead to a status, itself included. */
export function wayTo(status: string): string[] {
  const before = comesAfter[status];
  return before ? [...wayTo(before), status] : [];
}

export const isReturn = (status: string) => wayTo(status).includes('Return Requested');

export const isOnItsWay = ({status}: Shipment) =>
  ['Order placed', 'Order shipped', 'Reached nearest hub', 'Out for delivery'].includes(status);

export const isCancellable = ({shipments}: Order) => shipments.every(({awb, status}) => !awb && status === 'Order placed');

export const returnWindowEnd = ({deliveredAt}: Shipment) => deliveredAt && new Date(deliveredAt.getTime() + RETURN_DAYS * DAY);

const waybillOf = (order: Order, shipment: Shipment) =>
  shipment.awb ?? `VELX${order.number}${order.shipments.indexOf(shipment) + 1}`;

/** By its global id, with or without a key, or by the number in that. */
export function findOrder({orders}: World, orderId: unknown) {
  const id = Number(/^(?:gid:\/\/shopify\/Order\/)?(\d+)(?:\?.*)?$/.exec(String(orderId))?.[1]);
  return orders.find((order) => order.id === id);
}

export function findParcel({orders}: World, awb: unknown) {
  for (const order of orders) {
    const shipment = order.shipments.find((one) => waybillOf(order, one) === awb);
    if (shipment) return {order, shipment};
  }
  return undefined;
}

/** A return for which no line has been marked is one of the whole parcel. */
export function moveParcel(order: Order, shipment: Shipment, status: string, at: Date): void {
  const way = wayTo(status);
  shipment.status = status;
  shipment.history = [...(shipment.history ?? []), {status, at}];
  if (way.includes('Order shipped')) {
    shipment.awb = waybillOf(order, shipment);
    shipment.shippedAt ??= at;
  }
  if (way.includes('Delivered')) shipment.deliveredAt ??= at;
  if (status === 'Delivery failed') shipment.failedDeliveryStatus = 'PENDING';
  if (isReturn(status)) {
    shipment.returnRequestId ??= `${order.number}${order.shipments.indexOf(shipment) + 1}`;
    if (shipment.lines.every(({returnedQuantity}) => !returnedQuantity)) {
      for (const line of shipment.lines) line.returnedQuantity = line.quantity;
    }
  }
}

/** Steps on the way that the parcel has not taken yet are taken at once. */
export function moveShipment(shop: ShopContext, awb: string, wanted: string): void {
  const {order, shipment} = findParcel(shop.world, awb) ?? {};
  if (!order || !shipment) throw new Error(`No parcel has the waybill ${awb}`);
  const status = Object.keys(comesAfter).find((one) => one.toLowerCase() === wanted.toLowerCase());
  if (!status) throw new Error(`A parcel cannot be moved to "${wanted}"`);
  const taken = shipment.history?.map((step) => step.status) ?? [];
  for (const step of wayTo(status)) {
    if (step === status || !taken.includes(step)) moveParcel(order, shipment, step, shop.now());
  }
}

const scanCodes: Record<string, number[]> = {
  'Order shipped': [4, 5],
  'Reached nearest hub': [1004],
  'Out for delivery': [6],
  'Delivery failed': [9],
  'Returned to velmora': [12],
};

/** What the courier has noted on the way out, oldest first. */
export function scansOf(order: Order, {history = []}: Shipment) {
  const place = (code: number) => ([1, 4, 12].includes(code) ? 'Bhiwandi Warehouse' : `${order.address?.city ?? 'City'} Hub`);
  const scan = (code: number, at: Date) => ({
    status_code: code,
    ...(code !== 5 && {scan_location: place(code)}),
    timestamp: at.toISOString(),
  });
  return [
    scan(1, order.createdAt),
    ...history.flatMap(({status, at}) => (scanCodes[status] ?? []).map((code) => scan(code, at))),
  ];
}
