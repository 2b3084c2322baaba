/*
 * Lays out the shipment page from one loaded record. The status decides the top: a closed shipment
 * gets the refund card, and others get a header band with the status card over its edge. Amount,
 * delivery partner, items and order facts follow for every status. The return keys are worked out
 * once here and shared through context, so that parts further down can start a return. The drawers
 * stand after the cards.
 */
import {asList} from '#/corvana-core/templates/values';
import {View} from '#/platform/views';
import {CannotCancelContainer} from '../cancel-entry/cancel-entry';
import {OrderDetailContainer} from '../card/order-facts';
import type {OrderDetailsLineItem, ShipmentPageParams} from '../model/records';
import {factsOf, isClosed, isRefunded, ON_ITS_WAY, SHIPMENT_STATUS, statusOf} from '../model/status';
import {look} from '../parts/look';
import {AmoundVisualizer} from './amount';
import {CancelOrder, CancelOrderDrawer} from './cancellation';
import {PAGE, type SectionProps} from './context';
import {DeliveryPartener} from './delivery-partner';
import {ItemSummaryDrawer} from './items/item-summary-drawer';
import {ItemsList} from './items/items-list';
import {OrderDetails} from './order-link';
import {EddHeader, EddHeaderWithoutTime} from './promise/edd-header';
import {ReturnKeysContext, useReturnKeys} from './return-keys';
import {RefundAndCancelledHeader} from './status/refund-header';
import {ShipmentStatusSection} from './status/status-section';
import {TimelineDrawer} from './updates/timeline-drawer';

/**
 * A failed delivery is not on its way, but it has not arrived either, so it still gets the
 * cancellation entry.
 */
const NOT_DELIVERED_YET = [...ON_ITS_WAY, SHIPMENT_STATUS.DELIVERY_FAILED];

/** What the page shows of a shipment, by its status. */
export function Sections({params, shipmentDetails: record}: SectionProps & {params: ShipmentPageParams}) {
  const {shipment} = record ?? {};
  // A page opened without a count is taken as the order's single shipment, and so shows the
  // order's facts in place of a link to the order.
  const {totalShipments = 1} = params;
  const status = statusOf(shipment);
  const returnKeys = useReturnKeys(params, shipment);
  // Statuses with a picture in their facts also have a promise to show; the others get the plain
  // band.
  const Header = factsOf(status)?.picture ? EddHeader : EddHeaderWithoutTime;
  // Settles which entry is shown, while the status list above settles whether one is shown: a
  // record that is not cancellable gets the explanation instead of the button.
  const Cancellation = record?.cancellable ? CancelOrder : CannotCancelContainer;

  // When isRefunded holds, the refund card is given REFUNDED whatever the closed status was, so a
  // cancelled shipment can read as refunded. The order id of the record goes before that of the
  // params where both are at hand.
  return (
    <ReturnKeysContext value={returnKeys}>
      {isClosed(status) ? null : <Header shipmentDetails={record} />}
      <View style={look.cards}>
        {isClosed(status) ? (
          <RefundAndCancelledHeader
            status={isRefunded(record) ? SHIPMENT_STATUS.REFUNDED : status}
            lineItems={shipment?.line_items}
          />
        ) : (
          <ShipmentStatusSection shipmentDetails={record} />
        )}
        <AmoundVisualizer
          total={shipment?.total}
          refundedAmount={shipment?.returnInfo?.refundedAmount}
          status={status}
          paymentMode={shipment?.paymentMode}
          isCodToprepaid={record?.codToprepaid}
        />
        <DeliveryPartener shipmentDetails={record} />
        <ItemsList orderId={params.orderId} shipmentDetails={record} trackingNumber={shipment?.awb} />
        {totalShipments > 1 ? (
          <OrderDetails orderId={record?.orderId ?? params.orderId} />
        ) : (
          <OrderDetailContainer
            orderName={record?.orderName}
            orderDate={record?.orderDate}
            total={shipment?.total}
            paymentMode={shipment?.paymentMode}
          />
        )}
        {NOT_DELIVERED_YET.includes(status) ? <Cancellation /> : null}
      </View>
      <ItemSummaryDrawer items={shipment?.line_items} />
      <CancelOrderDrawer
        shipmentDetails={record}
        contentGroup={PAGE}
        totalShipments={totalShipments}
        orderLineItems={asList<OrderDetailsLineItem>(params.orderLineItems)}
      />
      <TimelineDrawer
        awb={shipment?.awb}
        trackingId={shipment?.awb}
        orderId={record?.orderId ?? params.orderId}
        shipmentStatus={status}
      />
    </ReturnKeysContext>
  );
}
