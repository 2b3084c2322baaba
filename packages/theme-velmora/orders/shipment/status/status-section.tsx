/*
 * Draws the card that says where an open shipment stands. A delivered one gets a heading and its
 * address, a status without steps gets its bare name, and the rest get the timeline. Below the
 * timeline, the status adds what applies to it: a rejected return, a missed pick-up, a failed
 * delivery or the address. The entry at the foot opens the timeline drawer through the page's
 * shared drawer context.
 */
import {useContext} from 'react';
import {Text, View} from '#/platform/views';
import {trackBoth} from '../../../analytics/track';
import {face} from '../../../design/face';
import {ReschedulePending} from '../../failed-delivery/reschedule-pending';
import {DELAY_STATUS} from '../../model/promise';
import {FAILED_DELIVERY_STATUS, factsOf, ON_ITS_WAY, SHIPMENT_STATUS, statusOf} from '../../model/status';
import {Note} from '../../parts/card';
import {ink, look} from '../../parts/look';
import {BottomSheetContext, PAGE, type SectionProps} from '../context';
import {AddressLine, CardEntry, statusLook} from './look';
import {ReturnRejected} from './return-rejected';
import {HorizontalTimeline} from './timeline';

/**
 * Statuses that offer the tracking updates. The address list below is built on this one, so a
 * status added here shows the address as well.
 */
const HAS_SCANS = [...ON_ITS_WAY, SHIPMENT_STATUS.DELIVERY_FAILED, SHIPMENT_STATUS.RETURNED_TO_VELMORA];
const HAS_ADDRESS = [
  ...HAS_SCANS,
  SHIPMENT_STATUS.RETURN_REQUESTED,
  SHIPMENT_STATUS.RETURN_APPROVED,
  SHIPMENT_STATUS.RETURN_REJECTED,
  SHIPMENT_STATUS.ITEM_NOT_PICKED_UP,
];

/**
 * Looked up by delay status; one that is not listed gives no heading, and the card then shows just
 * the address.
 */
const deliveredHeadings: Record<string, string> = {
  [DELAY_STATUS.DELAYED]: 'Your order has been delivered',
  [DELAY_STATUS.EARLY_DELIVERY]: 'Yayy! Order delivered early',
  [DELAY_STATUS.ON_TIME]: 'Your order arrived just on time!',
};

/**
 * Also serves a status without steps, which passes its name as the heading and no address.
 */
const DeliveredTimeline = ({heading, address}: {heading?: string; address?: string}) => (
  <View style={[statusLook.card, statusLook.overBand, look.inside]}>
    {heading ? (
      <Text accessibilityRole="header" style={look.heading}>
        {heading}
      </Text>
    ) : null}
    <AddressLine address={address} />
  </View>
);

const PickUpFailed = () => (
  <Note text="Your item could not be picked up today. ">
    <Text style={face('bold', 'mini')}>We will try again tomorrow</Text>
  </Note>
);

const Rescheduled = () => (
  <Note
    icon="check-circle"
    iconColor={ink.green}
    text="Your delivery has been rescheduled, and we will make another attempt to deliver it as planned."
  />
);

const RescheduleRTO = () => (
  <Note text="We are trying to cancel your order. Otherwise, you can reject it at the time of delivery" />
);

/**
 * Used for a failed delivery alone. What is shown depends on how far the new attempt has come, and
 * an unknown or missing state adds nothing to the card.
 */
function RescheduleComponent({shipmentDetails}: SectionProps) {
  const {orderId, pincode, shipment} = shipmentDetails ?? {};
  switch (shipment?.failedDeliveryStatus) {
    case FAILED_DELIVERY_STATUS.PENDING:
      return <ReschedulePending orderId={orderId} contentGroup={PAGE} shipmentDetails={shipment} reschedulePincode={pincode} />;
    case FAILED_DELIVERY_STATUS.RESCHEDULED:
      return <Rescheduled />;
    case FAILED_DELIVERY_STATUS.RTO:
      return <RescheduleRTO />;
    default:
      return null;
  }
}

/** Where the shipment stands, unless it is cancelled or refunded. */
export function ShipmentStatusSection({shipmentDetails}: SectionProps) {
  // The hook stands before the early return because React needs the same hooks in every render,
  // with or without a shipment.
  const {setOpenTimelineDrawer} = useContext(BottomSheetContext);
  const {orderId, shipment} = shipmentDetails ?? {};
  if (!shipment) return null;
  const status = statusOf(shipment);
  const {awb, deliveryAddress, rescheduleDeliveryAddress, delayStatus = ''} = shipment;
  // Delivered is settled before the check for steps, so it keeps this card whatever its facts say
  // about a timeline.
  if (status === SHIPMENT_STATUS.DELIVERED)
    return <DeliveredTimeline heading={deliveredHeadings[delayStatus]} address={deliveryAddress} />;
  // A status without steps is at least named.
  if (!factsOf(status)?.timeline) return <DeliveredTimeline heading={shipment.status} />;

  // The null check above does not reach into a function declaration, which is hoisted, so the
  // shipment is read with a question mark here.
  function showUpdates() {
    setOpenTimelineDrawer(true);
    trackBoth('tracking_updates_viewed', {
      transaction_id: orderId,
      content_group: PAGE,
      tracking_id: awb,
      status: shipment?.status,
    });
  }

  // An address given for the new attempt goes first. A blank one, even if it is only spaces, falls
  // back to the delivery address.
  const address = rescheduleDeliveryAddress?.trim() ? rescheduleDeliveryAddress : deliveryAddress;
  // The parts in the card are tested one by one and not as alternatives: a rejected return shows
  // both its note and the address.
  return (
    <View style={[statusLook.card, statusLook.overBand]}>
      <View style={look.inside}>
        <HorizontalTimeline status={shipment.status} trackingData={shipment.trackingData ?? undefined} />
        {status === SHIPMENT_STATUS.RETURN_REJECTED ? <ReturnRejected shipment={shipment} /> : null}
        {HAS_ADDRESS.includes(status) ? <AddressLine address={address} /> : null}
        {status === SHIPMENT_STATUS.ITEM_NOT_PICKED_UP ? <PickUpFailed /> : null}
        {status === SHIPMENT_STATUS.DELIVERY_FAILED ? <RescheduleComponent shipmentDetails={shipmentDetails} /> : null}
      </View>
      {HAS_SCANS.includes(status) ? <CardEntry title="View tracking updates" onPress={showUpdates} /> : null}
    </View>
  );
}
