import type {Action} from '#/corvana-core/types';
import type {Attribute, Edges, Money} from '../types';

export interface OrderAddress {
  firstName?: string | null;
  lastName?: string | null;
  address1?: string | null;
  address2?: string | null;
  city?: string | null;
  country?: string | null;
  zip?: string | null;
  phone?: string | null;
}

export interface OrderLine {
  title?: string;
  quantity: number;
  /** What is left after returns and changes. */
  currentQuantity?: number;
  /** Both totals are those of the whole line. */
  originalTotalPrice?: Money;
  discountedTotalPrice?: Money;
  discountAllocations?: {allocatedAmount: Money}[];
  customAttributes?: Attribute[];
  /** Null once the shop has deleted the variant. */
  variant?: {
    id?: string;
    title?: string;
    sku?: string | null;
    price?: Money;
    compareAtPrice?: Money | null;
    image?: {url?: string} | null;
    product?: {id?: string; vendor?: string};
  } | null;
  /** These three only where a plugin has added them. */
  orderId?: string;
  status?: string;
  corvanaAction?: Action;
}

export interface Fulfillment {
  trackingCompany?: string | null;
  trackingInfo?: {number?: string | null; url?: string | null}[];
  fulfillmentLineItems?: {nodes: {lineItem?: Partial<OrderLine>}[]};
}

/** Plugins widen what is read, so an order may carry further fields. */
export interface OrderNode {
  id: string;
  /** The order's number behind a "#". */
  name?: string;
  processedAt?: string;
  financialStatus?: string | null;
  fulfillmentStatus?: string;
  email?: string | null;
  shippingAddress?: OrderAddress | null;
  billingAddress?: OrderAddress | null;
  subtotalPrice?: Money | null;
  totalShippingPrice?: Money;
  totalTax?: Money | null;
  totalPrice?: Money;
  successfulFulfillments?: Fulfillment[] | null;
  lineItems?: Edges<OrderLine>;
  [field: string]: unknown;
}

export interface OrderEdge {
  cursor?: string;
  node: OrderNode;
}
