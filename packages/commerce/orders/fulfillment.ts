import {useEffect, useEffectEvent, useState} from 'react';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import type {Fulfillment, OrderNode} from './types';

interface NamedStatus {
  status?: string;
  label?: string;
}

/** An order's status as the shop's own functions name it; empty and `loading` until they have answered. */
export function useFullfillmentStatus(status: string | undefined, {order}: {order?: OrderNode} = {}) {
  // Lists hand a card from one order to the next, so an answer is kept together with what it is about.
  const subject = `${order?.id} ${status}`;
  const [answer, setAnswer] = useState<NamedStatus & {subject: string}>();

  const resolve = useEffectEvent(async (): Promise<NamedStatus | undefined> => {
    const own = {status, label: status};
    try {
      return await corvanaFunctions.runCorvanaFunction('custom-shopify-order-fulfillment-status', own, {order});
    } catch (error) {
      console.error('The status of an order could not be named:', error);
      return own;
    }
  });

  useEffect(() => {
    let isWanted = true;
    resolve().then((named) => isWanted && setAnswer({...named, subject}));
    return () => {
      isWanted = false;
    };
  }, [subject]);

  const known = answer?.subject === subject ? answer : undefined;
  return {status: known?.status ?? '', label: known?.label ?? '', loading: !known};
}

/** What is shown of the parcel in `attributes.blockItem`. */
export function useFulfillments({attributes}: {attributes: {blockItem?: unknown}}) {
  const {trackingCompany, trackingInfo = [], fulfillmentLineItems} = (attributes.blockItem ?? {}) as Fulfillment;
  const lines = fulfillmentLineItems?.nodes ?? [];
  return {
    trackingCompany,
    trackingInfo,
    images: lines.map(({lineItem}) => lineItem?.variant?.image?.url),
    fulfillmentLineItemsQuantity: lines.length,
  };
}
