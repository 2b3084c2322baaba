/**
 * The return pages learn their order and parcel from the app's storage. Several order pages can be open at once, also in other
 * tabs of the browser, and all write there: so each press that opens a return page first hands over all keys of its own order
 * and parcel (`handOverReturn`), and the return pages of this tab keep to those.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import type {Amount, OrderId} from '../model/records';

export interface ReturnKeys {
  /** Stored as the numeric id, however it is given. */
  orderId: OrderId | undefined;
  orderName: string | undefined;
  orderNumber: string | number | undefined;
  /** One line of text from the shipment page, the store's address record from the classic order page. */
  address: string | AnyRecord | null | undefined;
  /** Where the items are picked up. */
  userAddress: string | undefined;
  awbNumber: string | undefined;
  /** All lines of the order, as the store's line edges. */
  allItems: readonly PricedEdge[] | undefined;
  /** Global id of a variant → the price of one unit. */
  priceMap: Record<string, Amount | undefined>;
  /** From the shipment page the lines that can still be returned; from the classic page those that have been. */
  refundedItems: readonly object[] | undefined;
  /** Numeric ids of the products that cannot be returned. */
  freeGifts: Record<string, boolean>;
  /** The last day of the return window as it is shown; empty while unknown. */
  expiryDate: string;
  expired: boolean;
  modeOfPayment: 'Online' | 'COD' | undefined;
}

/** An item of an order for which a return has been asked. Its ids are numeric. */
export interface ReturnProductEntry {
  variantId: string;
  productId: string;
  quantity?: number;
  refundAmount?: Amount;
  returnStatus?: string;
  createdAt?: string;
}

interface PricedEdge {
  node: {variant?: {id?: string; price?: {amount?: Amount}} | null};
}

/** Lines without a variant are skipped. */
export const priceMapOf = (edges: readonly PricedEdge[] = []): ReturnKeys['priceMap'] =>
  Object.fromEntries(edges.flatMap(({node: {variant}}) => (variant?.id ? [[variant.id, variant.price?.amount]] : [])));

/** Some of the keys, as a page comes to know them. */
export function storeOrderKeys(keys: Partial<ReturnKeys>): void {
  appStorageApi().setState('orderId' in keys ? {...keys, orderId: shopifyIdHelper(keys.orderId, true)} : keys);
}
