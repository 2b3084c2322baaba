import {useState} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {analytics} from '#/corvana-core/analytics/analytics';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {ReturnKeys, ReturnProductEntry} from '../orders/hand-over/keys';
import {type ByVariant, numericId, type OrderEdge, type ReturnVariant} from './lines';

/** What the pages of the classic flow leave for the next one. */
interface ClassicKeys {
  parsedProductId: string;
  returnable: boolean;
  skus: ByVariant<string>;
  clickpostReasonId: string | number;
  returnReasonId: string | number;
  returnId: string | number;
}

/** After a link or a restart any key can be missing. */
export type StoredOrder = Partial<
  Omit<ReturnKeys, 'allItems' | 'refundedItems'> & ClassicKeys & {allItems: OrderEdge[]; refundedItems: ReturnProductEntry[]}
>;

const noOrder: Record<keyof StoredOrder, undefined> = {
  ...{orderId: undefined, orderName: undefined, orderNumber: undefined, address: undefined, userAddress: undefined},
  ...{awbNumber: undefined, allItems: undefined, priceMap: undefined, refundedItems: undefined, freeGifts: undefined},
  ...{expiryDate: undefined, expired: undefined, modeOfPayment: undefined, parsedProductId: undefined, skus: undefined},
  ...{returnable: undefined, clickpostReasonId: undefined, returnReasonId: undefined, returnId: undefined},
};

/** Of the return that was begun in this tab of the browser. After a reload it goes on with what is stored. */
let ownKeys: object = {};

export function storeForNextPage(keys: Partial<ReturnKeys & ClassicKeys>): void {
  ownKeys = {...ownKeys, ...keys};
  appStorageApi().setState(keys);
}

/** All keys, so that none is left from another order. */
export const handOverReturn = (keys: ReturnKeys): void =>
  storeForNextPage({...keys, orderId: shopifyIdHelper(keys.orderId, true)});

export function forgetStoredOrder(): void {
  ownKeys = {};
  appStorageApi().setState(noOrder);
}

/** As it was when the page opened: the shopper may go back to it from another return. */
export const useStoredOrder = (): StoredOrder =>
  useState(() => ({...(appStorageApi().getState() as StoredOrder), ...ownKeys}))[0];

export function trackProductSelected({orderId}: StoredOrder, {id, product}: ReturnVariant): void {
  analytics.track('Return Product Selected', {
    transaction_id: orderId,
    product_id: numericId(product?.id),
    variant_id: numericId(id),
  });
}
