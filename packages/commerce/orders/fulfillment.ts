/*
 * Prepares what order pages show of a delivery: the name of an order's status, which is asked for
 * asynchronously, and the parts of a single parcel, which are read straight from the block's
 * attributes.
 */
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {Fulfillment, OrderNode} from './types';

interface NamedStatus {
  status?: string;
  label?: string;
}

/** An order's status as the shop's own functions name it; empty and `loading` until they have answered. */
export function useFullfillmentStatus(status: string | undefined, {order}: {order?: OrderNode} = {}) {
  async function resolve(): Promise<NamedStatus | undefined> {
    // Serves both as the value handed to the shop's function and as the fallback when that fails,
    // so a failure shows the plain status.
    const own = {status, label: status};
    try {
      // The await matters: without it a rejected promise would leave this function past the catch.
      return await corvanaFunctions.runCorvanaFunction('custom-shopify-order-fulfillment-status', own, {order});
    } catch (error) {
      console.error('The status of an order could not be named:', error);
      return own;
    }
  }
  // The order's id belongs to the key, since two orders often share a status but may be named
  // differently.
  const {answer, isLoading} = useAnswer([order?.id, status], resolve);
  return {status: answer?.status ?? '', label: answer?.label ?? '', loading: isLoading};
}

/** What is shown of the parcel in `attributes.blockItem`. */
export function useFulfillments({attributes}: {attributes: {blockItem?: unknown}}) {
  const {trackingCompany, trackingInfo = [], fulfillmentLineItems} = (attributes.blockItem ?? {}) as Fulfillment;
  // These are lines, not pieces: a line of three equal items counts once in the quantity below.
  const lines = fulfillmentLineItems?.nodes ?? [];
  return {
    trackingCompany,
    trackingInfo,
    images: lines.map(({lineItem}) => lineItem?.variant?.image?.url),
    fulfillmentLineItemsQuantity: lines.length,
  };
}
