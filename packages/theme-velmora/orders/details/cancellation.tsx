/*
 * Shows at the foot of the order page a way to cancel, a note that this is not possible, or
 * nothing. Order and open flag both come from BottomSheetContext, so the entry that opens the
 * drawer and the drawer itself follow one state. Confirming only opens the page of reasons with
 * the order's lines; no cancel request is sent from here.
 */
import {useContext} from 'react';
import {openPage} from '../../shell/ways';
import {CancelDrawer, CancelEntry, CannotCancelContainer} from '../cancel-entry/cancel-entry';
import {linesOfShipments} from '../model/lines';
import {ON_ITS_WAY, SHIPMENT_STATUS, statusOf} from '../model/status';
import {BottomSheetContext} from './context';

const CANCELLABLE_STAGES = [...ON_ITS_WAY, SHIPMENT_STATUS.CONSULTED];

function OrderCancelDrawer() {
  const {showCancelOrderDrawer, setShowCancelOrderDrawer, orderDetails} = useContext(BottomSheetContext);
  const {orderId, orderName, shipments = []} = orderDetails ?? {};
  const orderLineItems = linesOfShipments(shipments);
  return (
    <CancelDrawer
      visible={showCancelOrderDrawer}
      totalShipments={shipments.length}
      lines={orderLineItems}
      onClose={() => setShowCancelOrderDrawer(false)}
      onConfirm={() => openPage('CancelOrderReasonsV2', {orderLineItems, orderId, orderName, contentGroup: 'Order details'})}
    />
  );
}

function CancelOrderContainer() {
  const {setShowCancelOrderDrawer} = useContext(BottomSheetContext);
  return (
    <>
      <CancelEntry onOpen={() => setShowCancelOrderDrawer(true)} />
      <OrderCancelDrawer />
    </>
  );
}

export function CancelOrCannotCancelComponent() {
  const {shipments, cancellable} = useContext(BottomSheetContext).orderDetails ?? {};
  // One parcel outside the cancellable stages hides the whole foot. Without shipments the test
  // gives undefined, which the negation turns into a hidden foot as well.
  if (!shipments?.every((shipment) => CANCELLABLE_STAGES.includes(statusOf(shipment)))) return null;
  if (cancellable) return <CancelOrderContainer />;
  return statusOf(shipments[0]) === SHIPMENT_STATUS.CONSULTED ? null : <CannotCancelContainer />;
}
