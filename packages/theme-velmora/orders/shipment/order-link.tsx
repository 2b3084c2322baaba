/*
 * Draws a card with a single link that leads from a shipment to the order it belongs to.
 */
import {Text, Touchable} from '#/platform/views';
import {openPage} from '../../shell/ways';
import type {OrderId} from '../model/records';
import {Card, Caret} from '../parts/card';
import {ink, look} from '../parts/look';

/** The order's page takes the place of the shipment's. */
export function OrderDetails({orderId}: {orderId: OrderId}) {
  // Since the pages change places, going back from the order does not come through this shipment
  // again.
  const handleRedirect = () => openPage('OrderDetailsV2', {orderId, replacePage: true});
  return (
    <Card title="Order details">
      <Touchable accessibilityRole="button" hitSlop={12} onPress={handleRedirect} style={look.row}>
        <Text style={[look.text, look.fill]}>View order details</Text>
        <Caret size={20} color={ink.faint} />
      </Touchable>
    </Card>
  );
}
