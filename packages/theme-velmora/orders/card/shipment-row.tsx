/*
 * Draws one shipment of an order: its status, a strip of pictures, a note on its return if there
 * is one and, while a failed delivery awaits an answer, the choice of a new date. A press on the
 * row or on the strip runs the same handler, which opens the shipment's page and then reports the
 * selection to analytics. The exported row is memoised, so it relies on its parent to hand over
 * the same objects while nothing has changed.
 */
import {memo} from 'react';
import {ScrollView, StyleSheet, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {spacing} from '../../design/tokens';
import {openPage} from '../../shell/ways';
import {ReschedulePending} from '../failed-delivery/reschedule-pending';
import {OrderStatusColors} from '../model/colors';
import {hasServiceTag, lineKey} from '../model/lines';
import {eddOf} from '../model/promise';
import type {OrderDetailsLineItem, OrderId, OrderShipmentSummary, ShipmentPageParams} from '../model/records';
import {FAILED_DELIVERY_STATUS, isRefunded, SHIPMENT_STATUS, statusOf} from '../model/status';
import {Caret, Note} from '../parts/card';
import {ink, look} from '../parts/look';
import {Thumbnail} from '../parts/thumbnail';
import {EddStatus} from './edd-status';

interface ShipmentSummaryRowProps {
  item: OrderShipmentSummary;
  /**
   * Counts from zero; the test id and the opened page get index + 1.
   */
  index: number;
  totalShipments: number;
  orderId: OrderId;
  orderName?: string;
  /** Of all shipments of the order. */
  orderLineItems: OrderDetailsLineItem[];
  contentGroup: string;
  shipmentPincode?: string;
  displayFinancialStatus?: string;
}

const InitiateReturnV2 = ({text}: {text: string}) => <Note ground={OrderStatusColors.Orange_200} text={text} />;

function Row(props: ShipmentSummaryRowProps) {
  const {item, index, totalShipments, orderId, orderName, orderLineItems, contentGroup} = props;
  // An undefined line_items becomes an empty list, so the strip stays empty and the skus below
  // become an empty text.
  const {awb, status, message, line_items: lines = []} = item;
  // A service shipment has no page to open: it gets no handler, no button role, no caret and no
  // dimming on touch.
  const isService = hasServiceTag(item);
  // The whole props go to isRefunded because the financial status belongs to the order, not to the
  // shipment. When both conditions hold, a message such as "Cancelled on Monday" is shown as
  // "Refunded on Monday"; replace changes the first match only.
  const isPaidBack = statusOf(item) === SHIPMENT_STATUS.CANCELLED && isRefunded(props);
  // Both fields must agree: a failed delivery with any other failedDeliveryStatus shows no choice.
  const awaitsChoice =
    statusOf(item) === SHIPMENT_STATUS.DELIVERY_FAILED && item.failedDeliveryStatus === FAILED_DELIVERY_STATUS.PENDING;

  // For the second of three shipments, index 1, the page gets currentShipmentNumber 2 and
  // totalShipments 3. The skus are those of this shipment alone, joined as in "A1,B2", whereas
  // orderLineItems covers the whole order.
  function redirectToShipmentDetails() {
    openPage('ShipmentDetails', {
      orderId,
      skus: lines.map(({sku}) => sku).join(','),
      currentShipmentNumber: index + 1,
      totalShipments,
      awb,
      orderName,
      returnRequestId: item.return_request_id,
      orderLineItems,
    } satisfies ShipmentPageParams);
    trackBoth('shipment_selected', {
      tracking_id: awb,
      transaction_id: orderId,
      edd: eddOf(item),
      status,
      content_group: contentGroup,
    });
  }
  // Shared by the row and the strip inside it, so that a service shipment stays still wherever it
  // is touched.
  const onPress = isService ? undefined : redirectToShipmentDetails;

  return (
    <View>
      <Touchable
        testID={`shipment-${orderName}-${index + 1}`}
        accessibilityRole={isService ? undefined : 'button'}
        activeOpacity={isService ? 1 : 0.6}
        onPress={onPress}
        style={look.inside}
      >
        <EddStatus
          eddMessage={isPaidBack ? message?.replace('Cancelled', 'Refunded') : message}
          shipmentStatus={isPaidBack ? 'Refunded' : status?.replace('Placed', 'placed')}
        />
        <View style={look.row}>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} style={look.fill}>
            {/* On phones a strip inside a button scrolls only when it takes the touch itself. */}
            <Touchable accessible={false} focusable={false} activeOpacity={1} onPress={onPress} style={styles.strip}>
              {lines.map((line, position) => (
                <Thumbnail key={lineKey(line, position)} line={line} width={35} height={44} />
              ))}
            </Touchable>
          </ScrollView>
          {isService ? null : <Caret size={20} color={ink.faint} />}
        </View>
        {item.returnInfo?.text ? <InitiateReturnV2 text={item.returnInfo.text} /> : null}
      </Touchable>
      {/* Outside the row's touch area, or taps on its drawer would open the shipment. */}
      {awaitsChoice ? (
        <View style={styles.choice}>
          <ReschedulePending
            orderId={orderId}
            contentGroup="Order List"
            shipmentDetails={item}
            reschedulePincode={props.shipmentPincode}
          />
        </View>
      ) : null}
    </View>
  );
}

export const ShipmentSummaryRow = memo(Row);

const styles = StyleSheet.create({
  strip: {flexDirection: 'row', gap: spacing.base},
  choice: {paddingHorizontal: spacing.md, paddingBottom: spacing.md},
});
