/** What the return pages must know of this shipment and its order. */
import {createContext, useEffect, useMemo, useState} from 'react';
import {readTime} from '#/platform/time';
import {postOrderRevamp} from '../../backend/orders';
import {handOverReturn, priceMapOf, type ReturnKeys} from '../hand-over/keys';
import {mapOrderLineItems, mapShipmentLineItems} from '../hand-over/lines';
import type {OrderDetailsRecord, OrderId, ShipmentDetailsShipment, ShipmentPageParams} from '../model/records';
import {localDate} from '../model/texts';

export const ReturnKeysContext = createContext<ReturnKeys | undefined>(undefined);

/** For the lines of the order's other shipments. Without them, only a new return cannot be started. */
function useWholeOrder(orderId: OrderId) {
  const [order, setOrder] = useState<OrderDetailsRecord>();
  useEffect(() => {
    postOrderRevamp
      .getOrderDetailsV2(orderId)
      .then(({data}) => setOrder(data.response))
      .catch((error) => console.warn("The order's lines could not be read:", error));
  }, [orderId]);
  return order;
}

function returnWindowOf(shipment?: ShipmentDetailsShipment) {
  const end = shipment?.isReturnable ? shipment.returnWindowExpiryDate : undefined;
  return {expiryDate: localDate(end, 'dddd, MMMM D'), expired: !end || readTime(end).isBefore(Date.now())};
}

/** The keys are also stored whenever they change. */
export function useReturnKeys({orderId, orderName}: ShipmentPageParams, shipment?: ShipmentDetailsShipment): ReturnKeys {
  const order = useWholeOrder(orderId);
  const keys = useMemo((): ReturnKeys => {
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
      modeOfPayment: shipment && (shipment.paymentMode?.toUpperCase() === 'COD' ? 'COD' : 'Online'),
      ...returnWindowOf(shipment),
    };
  }, [orderId, orderName, shipment, order]);
  useEffect(() => handOverReturn(keys), [keys]);
  return keys;
}
