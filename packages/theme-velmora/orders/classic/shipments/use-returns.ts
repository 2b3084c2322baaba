/*
 * Gathers what the order's cards and the return pages need to know about returns. Three requests
 * supply the entries and window, the samples among the shipped products, and whether self-service
 * is offered. Their answers are merged with the order into one set of keys, which is returned and
 * also stored by an effect.
 */
import {useEffect, useMemo} from 'react';
import {priceMapOf, type ReturnKeys, type ReturnProductEntry, storeOrderKeys} from '../../hand-over/keys';
import {isPaidOnline} from '../../model/payment';
import {localDate} from '../../model/texts';
import {addressLine} from '../lines';
import type {ShownOrder} from '../records';
import {useNonReturnable, useReturnState, useSelfServe} from '../requests';
import {type Parcel, productIdsOf} from './parcels';

export interface Returns {
  isOffered: boolean;
  /** Of the whole order. */
  entries: ReturnProductEntry[];
  /** What the return pages must know, but for the parcel's waybill. */
  keys: Omit<ReturnKeys, 'awbNumber'>;
}

/**
 * One shared array, because a new `[]` on each render would change the memo's inputs, and the keys
 * would be rebuilt and stored every time.
 */
const NO_ENTRIES: ReturnProductEntry[] = [];

/** What of the order is going back, and what still can. The keys are also stored whenever they change. */
export function useReturns({order, record}: ShownOrder, parcels: Parcel[]): Returns {
  const state = useReturnState(order.id);
  const freeGifts = useNonReturnable(productIdsOf(parcels.flatMap(({nodes}) => nodes)));
  // The flag is not requested while no parcel has left.
  const isOffered = useSelfServe(parcels.length > 0);
  const entries = state?.returnProducts ?? NO_ENTRIES;
  const keys = useMemo(
    (): Returns['keys'] => ({
      orderId: order.id,
      orderName: order.name,
      orderNumber: order.orderNumber as number | undefined,
      address: order.shippingAddress && {...order.shippingAddress},
      userAddress: addressLine(order.shippingAddress),
      allItems: order.lineItems?.edges,
      priceMap: priceMapOf(order.lineItems?.edges),
      refundedItems: entries,
      freeGifts,
      expiryDate: localDate(state?.returnWindowExpiryDate, 'D MMMM'),
      expired: Boolean(state?.isReturnWindowExpired),
      modeOfPayment: record && (isPaidOnline(record) ? 'Online' : 'COD'),
    }),
    [order, record, state, entries, freeGifts],
  );
  // Of several parcels, the last one's waybill is stored.
  const awbNumber = parcels.at(-1)?.trackingNumber;
  useEffect(() => {
    // Payment mode and waybill are left out while unknown, so neither is passed on as an undefined
    // or empty value.
    const {modeOfPayment, ...known} = keys;
    storeOrderKeys({...known, ...(modeOfPayment && {modeOfPayment}), ...(awbNumber && {awbNumber})});
  }, [keys, awbNumber]);
  return {isOffered, entries, keys};
}
