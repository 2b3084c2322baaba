/*
 * Draws the card that a closed shipment gets in place of header band and timeline: a heading, a
 * sentence about the refund and the way back to the shop. The caller decides the status; the lines
 * serve to tell a full refund from a partial one.
 */
import {Text, View} from '#/platform/views';
import {send} from '../../../shell/ways';
import {areAllReturned} from '../../model/lines';
import type {ShipmentLineItem} from '../../model/records';
import {REFUND_INITIATED, SHIPMENT_STATUS} from '../../model/status';
import {look} from '../../parts/look';
import {CardEntry, statusLook} from './look';

const texts = {
  cancelled: {
    header: 'Order cancelled',
    subText: 'Your order has been cancelled, and the refund has been processed successfully. We hope to serve you again soon',
  },
  refunded: {
    header: 'Your order has been refunded',
    subText: 'Your item has been collected, and the refund has been processed successfully. We hope to serve you again soon!',
  },
  partially_refunded: {
    header: 'Partial refund processed',
    subText: 'The returned item has been picked up, and your refund is complete. We hope to serve you again soon!',
  },
};

function textsOf(status: string, lines: ShipmentLineItem[]) {
  // Cancelled is settled first, since its text does not depend on what was returned.
  if (status === SHIPMENT_STATUS.CANCELLED) return texts.cancelled;
  // A partial refund needs both a status in REFUND_INITIATED and a line that is not fully
  // returned. Every other status that gets here reads as a full refund.
  return REFUND_INITIATED.includes(status) && !areAllReturned(lines) ? texts.partially_refunded : texts.refunded;
}

/**
 * Sends two messages in this order; the second asks for home to take the place of this page.
 */
function handleContinueShopping() {
  send({action: 'GO_TO_HOME'});
  send({action: 'OPEN_HOME', params: {replacePage: true}});
}

export function RefundAndCancelledHeader({status, lineItems = []}: {status: string; lineItems?: ShipmentLineItem[]}) {
  const {header, subText} = textsOf(status, lineItems);
  return (
    <View style={statusLook.card}>
      <View style={look.inside}>
        <Text accessibilityRole="header" style={look.heading}>
          {header}
        </Text>
        <Text style={look.small}>{subText}</Text>
      </View>
      <CardEntry title="Continue shopping" onPress={handleContinueShopping} />
    </View>
  );
}
