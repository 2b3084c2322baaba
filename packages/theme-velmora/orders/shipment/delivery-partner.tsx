/*
 * Shows a card with a button that calls the delivery partner. The number comes from the shipment's
 * details, and a tap hands it to the phone's dialler through a `tel:` link.
 */
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {Icon} from '#/platform/icons';
import {openUrl} from '#/platform/links';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {color} from '../../design/tokens';
import {Card, IconTile} from '../parts/card';
import {ink, look} from '../parts/look';
import {PAGE, type SectionProps} from './context';

export function DeliveryPartener({shipmentDetails}: SectionProps) {
  const {orderId, shipment} = shipmentDetails ?? {};
  const phone = shipment?.deliveryPartner?.contactNumber;
  // Without a number there is nobody to call, so the whole card is left out. The same goes for
  // details that are not there yet.
  if (!phone) return null;

  function call() {
    // Not awaited, so the tap is tracked at once and counts even when the dialler fails to open.
    // The failure is caught here, since nothing above waits for this promise; the shopper gets a
    // message.
    openUrl(`tel:${phone}`).catch((error) => {
      console.error('The dialler did not open:', error);
      tell(handleAction, SOMETHING_WENT_WRONG);
    });
    trackBoth('delivery_partner_contacted', {transaction_id: orderId, content_group: PAGE, tracking_id: shipment?.awb});
  }

  return (
    <Card title="Delivery partner">
      <View style={look.row}>
        <IconTile name="user" color={ink.quiet} ground={ink.ground} />
        <Text style={[look.small, look.fill]}>A delivery partner has been assigned for your delivery.</Text>
        <Touchable
          accessibilityRole="button"
          accessibilityLabel="Call the delivery partner"
          onPress={call}
          style={[look.middle, styles.call]}
        >
          <Icon name="phone" size={18} color={color.white} />
        </Touchable>
      </View>
    </Card>
  );
}

/**
 * The radius is half the side, which makes the button a circle.
 */
const styles = StyleSheet.create({call: {width: 44, height: 44, borderRadius: 22, backgroundColor: color.main_button}});
