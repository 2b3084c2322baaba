/** What the return pages must know of this shipment and its order. */
import {createContext, useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {readTime} from '#/platform/time';
import {postOrderRevamp} from '../../backend/orders';
import {priceMapOf, type ReturnKeys, storeOrderKeys} from '../hand-over/keys';
import {mapOrderLineItems, mapShipmentLineItems} from '../hand-over/lines';
import {isOnDelivery} from '../model/payment';
import type {OrderDetailsRecord, OrderId, ShipmentDetailsShipment, ShipmentPageParams} from '../model/records';
import {localDate} from '../model/texts';

interface KnownReturn {
  keys: ReturnKeys;
  /** With the lines of the whole order: those are asked for again where they have not come. */
  readKeys(): Promise<ReturnKeys>;
}

export const ReturnKeysContext = createContext<KnownReturn | undefined>(undefined);

/** For the lines of the order's other shipments. Without them, only a new return cannot be started. */
function useWholeOrder(orderId: OrderId) {
  const [order, setOrder] = useState<OrderDetailsRecord>();
  // Holds the request under way, so that a tap during the first load joins it and does not send a
  // second one.
  const running = useRef<Promise<OrderDetailsRecord | undefined>>(undefined);
  const read = useCallback(() => {
    // The catch turns a failure into undefined, so callers never see a rejection. Clearing the ref
    // at the end is what lets a later call ask again after a failure.
    running.current ??= postOrderRevamp
      .getOrderDetailsV2(orderId)
      .then(({data}) => {
        setOrder(data.response);
        // The answer is returned as well as kept in state, because a waiting caller cannot see the
        // new state before the next render.
        return data.response;
      })
      .catch((error) => void console.warn("The order's lines could not be read:", error))
      .finally(() => {
        running.current = undefined;
      });
    return running.current;
  }, [orderId]);
  useEffect(() => void read(), [read]);
  return {order, read};
}

function returnWindowOf(shipment?: ShipmentDetailsShipment) {
  // A shipment that cannot be returned is treated like one without an end date: it has no day to
  // show and counts as expired.
  const end = shipment?.isReturnable ? shipment.returnWindowExpiryDate : undefined;
  return {expiryDate: localDate(end, 'dddd, MMMM D'), expired: !end || readTime(end).isBefore(Date.now())};
}

/** The keys are also stored whenever they change. */
export function useReturnKeys({orderId, orderName}: ShipmentPageParams, shipment?: ShipmentDetailsShipment): KnownReturn {
  const {order, read} = useWholeOrder(orderId);
  const known = useMemo((): KnownReturn => {
    // Takes the order as an argument, so the same keys can be built from the order in state or
    // from one that has just been read.
    const keysWith = (order?: OrderDetailsRecord): ReturnKeys => {
      const allItems = mapOrderLineItems(order?.shipments);
      return {
        orderId,
        orderName,
        orderNumber: orderName,
        address: shipment?.deliveryAddress,
        userAddress: shipment?.deliveryAddress,
        awbNumber: shipment?.awb,
        allItems,
        priceMap: priceMapOf(allItems),
        refundedItems: mapShipmentLineItems(shipment?.line_items),
        freeGifts: {},
        modeOfPayment: shipment && (isOnDelivery(shipment) ? 'COD' : 'Online'),
        ...returnWindowOf(shipment),
      };
    };
    // An order already held is used without a request. If the read fails, the promise still
    // resolves, with keys built without an order, and the caller has to check for missing lines.
    return {keys: keysWith(order), readKeys: async () => keysWith(order ?? (await read()))};
  }, [orderId, orderName, shipment, order, read]);
  // This runs first without the order's lines and again when they arrive. Another shipment page
  // writes to the same place, so a return must hand over its own keys when it starts.
  useEffect(() => storeOrderKeys(known.keys), [known]);
  return known;
}
