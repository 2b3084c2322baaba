/*
 * Shows a note on a failed delivery whose button opens the drawer with the choices. A press
 * reports the attempt, stores the order's id and then opens the drawer. The open flag lives here
 * and its setter is lent to the drawer, which is mounted only while the flag is true and so starts
 * with fresh state each time.
 */
import {useState} from 'react';
import {trackBoth} from '../../analytics/track';
import {storeOrderKeys} from '../hand-over/keys';
import {eddOf} from '../model/promise';
import type {OrderId, OrderShipmentSummary} from '../model/records';
import {OrderButton} from '../parts/buttons';
import {Note} from '../parts/card';
import {RescheduleDrawer} from './reschedule-drawer';

interface ReschedulePendingProps {
  orderId?: OrderId;
  contentGroup: string;
  shipmentDetails: OrderShipmentSummary;
  reschedulePincode?: string;
}

/** The delivery has failed, and the shop waits for the shopper's choice. */
export function ReschedulePending({orderId, contentGroup, shipmentDetails, reschedulePincode}: ReschedulePendingProps) {
  const [isOpen, setOpen] = useState(false);
  const {awb, status} = shipmentDetails;

  function handleShowRescheduleDrawer() {
    trackBoth('reschedule_attempt', {
      tracking_id: awb,
      transaction_id: orderId,
      content_group: contentGroup,
      status,
      edd: eddOf(shipmentDetails),
    });
    // Done at the press and not on drawing: a list can hold several such notes, and all of them
    // write to the same key.
    storeOrderKeys({orderId});
    setOpen(true);
  }

  return (
    <>
      <Note
        lines={2}
        end={<OrderButton kind="small" title="Reschedule" onPress={handleShowRescheduleDrawer} />}
        text="We were not able to deliver your items."
      />
      {isOpen ? (
        <RescheduleDrawer
          showRescheduleDrawer
          setShowRescheduleDrawer={setOpen}
          awb={awb}
          reschedulePincode={reschedulePincode}
        />
      ) : null}
    </>
  );
}
