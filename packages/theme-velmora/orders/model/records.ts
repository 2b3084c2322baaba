/** Orders and shipments as the shop's backend tells of them. */

export type OrderId = string | number;
export type Amount = string | number;

export interface OrderDetailsLineItem {
  id?: string | number;
  sku?: string;
  title?: string;
  variantTitle?: string;
  quantity: number;
  /** Of one unit, as are the two below. */
  price?: Amount;
  /** The MRP; it may come as "₹1,299.00". */
  compareAtPrice?: Amount | null;
  discount?: number;
  /** A line carries one of the two. */
  image_url?: string;
  imageUrl?: string;
  variant?: {
    id?: string;
    title?: string;
    sku?: string;
    price?: Amount;
    compareAtPrice?: Amount | null;
    product?: {id?: string; tags?: string[]};
  } | null;
}

export interface ShipmentLineItem extends OrderDetailsLineItem {
  returnedQuantity?: number;
  returnStatus?: string;
}

export interface OrderShipmentSummary {
  /** A display text, in any case. */
  status?: string;
  /** "Arriving by Tue, 5 Mar" */
  message?: string;
  /** The courier's waybill; absent until the parcel is packed. */
  awb?: string;
  line_items?: ShipmentLineItem[];
  returnInfo?: {text?: string; refundedAmount?: Amount | null};
  failedDeliveryStatus?: string;
  return_request_id?: string | number;
  dayCount?: string | number;
  isSuperFastDelivery?: boolean;
}

export interface OrderListEntry {
  orderId: OrderId;
  /** The order's number, without "#". */
  orderName?: string;
  created_at?: string;
  pincode?: string;
  displayFinancialStatus?: string;
  shipments?: OrderShipmentSummary[];
}

export interface OrderListPage {
  orderData?: OrderListEntry[];
  pageData?: {hasNextPage?: boolean; endCursor?: string};
}

export interface OrderDetailsRecord extends OrderListEntry {
  orderDate?: string;
  paymentMode?: string;
  total?: string;
  subTotal?: Amount;
  discount?: Amount;
  /** In spite of its name, the fee for paying on delivery. */
  delivery_fee?: Amount | null;
  shippingLines?: {code?: string; amount?: Amount}[];
  deliveryAddress?: string[];
  cancellable?: boolean;
}

/** When a step was taken, or else when it is expected. */
export interface StepDates {
  date?: string | null;
  expectedDate?: string | null;
}

export interface ShipmentDetailsShipment extends OrderShipmentSummary {
  rescheduleDeliveryMessage?: string;
  rescheduleDeliveryAddress?: string | null;
  delayStatus?: string;
  deliveryAddress?: string;
  total?: Amount;
  paymentMode?: string;
  deliveryPartner?: {contactNumber?: string};
  trackingData?: StepDates[];
  isReturnable?: boolean;
  returnWindowExpiryDate?: string;
}

export interface ShipmentDetailsRecord {
  orderId?: OrderId;
  orderName?: string;
  orderDate?: string;
  cancellable?: boolean;
  /** It was to be paid on delivery, and has since been paid online. */
  codToprepaid?: boolean;
  displayFinancialStatus?: string;
  pincode?: string;
  shipment?: ShipmentDetailsShipment;
}

export interface TrackingScan {
  status_code?: string | number;
  scan_location?: string;
  timestamp?: string;
}

/** The params of the page "ShipmentDetails". */
export interface ShipmentPageParams {
  orderId: OrderId;
  orderName?: string;
  awb?: string;
  /** Joined with ",": they find a shipment that has no waybill yet. */
  skus?: string;
  currentShipmentNumber?: number;
  totalShipments?: number;
  orderLineItems?: OrderDetailsLineItem[];
  returnRequestId?: string | number;
}
