/** What is read alike of every ordered line. */
import type {Amount, OrderDetailsLineItem, OrderShipmentSummary, ShipmentLineItem} from './records';

/** 1299 and "₹1,299.00" alike; 0 for what holds no number. */
export function readPrice(price: Amount | null | undefined): number {
  return typeof price === 'number' ? price : Number.parseFloat(String(price).replace(/[^\d.]/g, '')) || 0;
}

export const pictureOf = (line: OrderDetailsLineItem): string | undefined => line.image_url || line.imageUrl;

/** Two lines can have one SKU. */
export const lineKey = (line: OrderDetailsLineItem, position: number): string => `${line.sku ?? line.id ?? ''}/${position}`;

export const linesOfShipments = (shipments: OrderShipmentSummary[] = []): ShipmentLineItem[] =>
  shipments.flatMap((shipment) => shipment.line_items ?? []);

export const areAllReturned = (lines: ShipmentLineItem[]): boolean =>
  lines.every(({quantity, returnedQuantity}) => quantity === returnedQuantity);

/** A vet's visit and the like: there is no parcel to follow. */
export const hasServiceTag = (shipment: OrderShipmentSummary): boolean =>
  Boolean(shipment.line_items?.some(({variant}) => variant?.product?.tags?.includes('Services')));
