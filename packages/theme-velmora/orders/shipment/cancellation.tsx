/*
 * Holds the two ends of cancelling from the shipment page: the entry that opens the drawer, and
 * the drawer itself. They share nothing but the flag in `BottomSheetContext`, so both must stand
 * under the same provider.
 */
import {useContext} from 'react';
import {trackBoth} from '../../analytics/track';
import {openPage} from '../../shell/ways';
import {CancelDrawer, CancelEntry} from '../cancel-entry/cancel-entry';
import type {OrderDetailsLineItem} from '../model/records';
import {BottomSheetContext, type SectionProps} from './context';

export function CancelOrder() {
  const {setCancelOrderDrawer} = useContext(BottomSheetContext);
  return <CancelEntry onOpen={() => setCancelOrderDrawer(true)} />;
}

interface CancelOrderDrawerProps extends SectionProps {
  totalShipments: number;
  orderLineItems: OrderDetailsLineItem[];
  contentGroup: string;
}

export function CancelOrderDrawer({shipmentDetails, totalShipments, orderLineItems, contentGroup}: CancelOrderDrawerProps) {
  const {cancelOrderDrawer, setCancelOrderDrawer} = useContext(BottomSheetContext);
  // The drawer can be drawn before there is a shipment; both values are then undefined.
  const {orderId, orderName} = shipmentDetails ?? {};

  // Confirming cancels nothing by itself. It reports the choice and opens the page of reasons,
  // which takes this page's place and gets the lines and the order along.
  function askForReason() {
    trackBoth('order_cancel_selected', {transaction_id: orderId, content_group: contentGroup});
    openPage('CancelOrderReasonsV2', {orderLineItems, orderId, orderName, replacePage: true, contentGroup});
  }

  return (
    <CancelDrawer
      visible={cancelOrderDrawer}
      totalShipments={totalShipments}
      lines={orderLineItems}
      onClose={() => setCancelOrderDrawer(false)}
      onConfirm={askForReason}
    />
  );
}
