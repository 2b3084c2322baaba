/** What the backend tells the classic order pages. The order itself is the store's. */
import type {OrderNode} from '#/commerce/orders/types';
import type {OnAction} from '#/corvana-core/types';
import type {ReturnProductEntry} from '../hand-over/keys';

interface ShipmentState {
  /** The expected day, as it is shown. */
  edd?: string;
  shipmentStatus?: string;
  shipmentLabel?: string;
}

export interface PendingShipmentEntry extends ShipmentState {
  skus?: (string | number)[];
}

export interface ShippedShipmentEntry extends ShipmentState {
  trackingNumber?: string;
  tracking_url?: string;
}

export interface WebOrderPageDataRecord {
  /** The words that are shown. */
  orderStatus?: string;
  /** Picks colours, sections and actions. */
  orderLabel?: string;
  codCharges?: string;
  sub_total_price?: string;
  discount?: {amount?: string | number};
  shippingCharges?: string;
  unfulfilled?: PendingShipmentEntry[];
  fulfilled?: ShippedShipmentEntry[];
  isReturnWindowExpired?: boolean;
  returnWindowExpiryDate?: string;
  returnProducts?: ReturnProductEntry[];
}

/** What every card of the order's page is given. */
export interface ShownOrder {
  order: OrderNode;
  /** Absent when the backend has not answered. */
  record: WebOrderPageDataRecord | undefined;
  /** The order's name without its "#". */
  orderId: string | undefined;
  orderDate: string | undefined;
  total: string | undefined;
  onAction: OnAction;
}
