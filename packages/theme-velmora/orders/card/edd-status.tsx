/*
 * Shows a delivery message in two tones, with the shipment's status beneath unless that would add
 * nothing. `splitPromise` cuts the message into a quiet lead and a stressed promise, and
 * `ShipmentStatusText` decides by itself whether to draw.
 */
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import {colorOf, isClosed, SHIPMENT_STATUS, statusOf} from '../model/status';
import {splitPromise} from '../model/texts';
import {ink} from '../parts/look';

/** Their messages name the status already. */
const SELF_TELLING: string[] = [
  SHIPMENT_STATUS.RETURN_REQUESTED,
  SHIPMENT_STATUS.RETURN_APPROVED,
  SHIPMENT_STATUS.RETURN_REJECTED,
  SHIPMENT_STATUS.RETURN_ITEM_PICKED_UP,
  SHIPMENT_STATUS.RETURNED_TO_VELMORA,
  SHIPMENT_STATUS.CONSULTED,
  SHIPMENT_STATUS.DELIVERED,
  SHIPMENT_STATUS.OUT_FOR_PICKUP,
  SHIPMENT_STATUS.ITEM_NOT_PICKED_UP,
];

function ShipmentStatusText({shipmentStatus}: {shipmentStatus: string}) {
  const status = statusOf({status: shipmentStatus});
  // Draws nothing when `statusOf` gives no status, when the status is a closed one, or when the
  // message names it already.
  if (!status || isClosed(status) || SELF_TELLING.includes(status)) return null;
  // The test above uses the status as read by `statusOf`, but the words and the colour come from
  // the text as received.
  return <Text style={face('bold', 'small', colorOf(shipmentStatus))}>{shipmentStatus}</Text>;
}

export function EddStatus({eddMessage, shipmentStatus = ''}: {eddMessage?: string; shipmentStatus?: string}) {
  const {lead, promise} = splitPromise(eddMessage);
  return (
    <View style={styles.lines}>
      <Text style={styles.lead}>
        {`${lead} `}
        <Text style={styles.promise}>{promise}</Text>
      </Text>
      <ShipmentStatusText shipmentStatus={shipmentStatus} />
    </View>
  );
}

const styles = StyleSheet.create({lines: {gap: 2}, lead: face('book', 'base', ink.quiet), promise: face('medium', 'semiMd')});
