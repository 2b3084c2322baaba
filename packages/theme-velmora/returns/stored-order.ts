import {useState} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {analytics} from '#/corvana-core/analytics/analytics';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useReturn} from '#/platform/navigation';
import type {ReturnKeys, ReturnProductEntry} from '../orders/hand-over/keys';
import {numericCustomerId} from '../shell/customer-id';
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

/** Of the return in front: all its pages share the record. After a reload of the browser it goes on with what is stored. */
let ownKeys: object = {};

export function storeForNextPage(keys: Partial<ReturnKeys & ClassicKeys>): void {
  Object.assign(ownKeys, keys);
  appStorageApi().setState(keys);
}

/** All keys, so that none is left from another order. */
export function handOverReturn(keys: ReturnKeys): void {
  ownKeys = {};
  storeForNextPage({...keys, orderId: shopifyIdHelper(keys.orderId, true)});
}

export function forgetStoredOrder(): void {
  ownKeys = {};
  appStorageApi().setState(noOrder);
}

/**
 * Without the rest of the storage, since a page that comes back stores its keys again. What is missing after a new sign-in, the
 * order's page has yet to store.
 */
function storedKeys(): StoredOrder {
  const stored = Object.entries(appStorageApi().getState());
  return Object.fromEntries(stored.filter(([name, value]) => name in noOrder && value !== undefined));
}

/** As it was when the page opened. Who comes back to it from another return goes on with this one. */
export function useStoredOrder(): StoredOrder {
  const [own] = useState(() => ownKeys);
  const [order] = useState(() => ({...storedKeys(), ...own}));
  const [customer] = useState(() => numericCustomerId());
  useReturn(() => {
    // Somebody else may have signed in, in another tab of the browser.
    if (numericCustomerId() !== customer) return;
    ownKeys = own;
    storeForNextPage({...order, ...own});
  });
  return order;
}

export function trackProductSelected({orderId}: StoredOrder, {id, product}: ReturnVariant): void {
  analytics.track('Return Product Selected', {
    transaction_id: orderId,
    product_id: numericId(product?.id),
    variant_id: numericId(id),
  });
}
