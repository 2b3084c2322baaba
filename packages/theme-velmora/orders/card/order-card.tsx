/*
 * Draws one order as a card: a head tinted by the overall status of its shipments, then a row for
 * each shipment with a divider between rows. The lines of all shipments are gathered once here and
 * handed whole to the rows, which pass them on to the page that they open. Without an order the
 * title is just "Order #" and no rows follow.
 */
import {Fragment, memo, type ReactNode, useMemo} from 'react';
import {StyleSheet, Text, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {linesOfShipments} from '../model/lines';
import type {OrderListEntry} from '../model/records';
import {findOrderStatus, STATUS_TO_HEADER_COLOR} from '../model/status';
import {Divider, IconTile} from '../parts/card';
import {ink, look} from '../parts/look';
import {ShipmentSummaryRow} from './shipment-row';

interface OrderShipmentsCardProps {
  item: OrderListEntry | undefined;
  /**
   * The rows send it to analytics as content_group when a shipment is opened.
   */
  contentGroup: 'Order List' | 'Order Details';
  /** At the end of its head. */
  link?: ReactNode;
}

/** An order with a row for each shipment, in the list and on the order's own page. */
export const OrderShipmentsCard = memo(({item, contentGroup, link}: OrderShipmentsCardProps) => {
  const shipments = item?.shipments;
  // A missing order counts as zero shipments. Three shipments read "Items will come in 3
  // deliveries", unless the first one is 'Cancelled'; the status of the others plays no part in
  // that sentence.
  const count = shipments?.length ?? 0;
  // Kept for as long as the shipments array is the same one. The rows are memoised, and a new
  // array at each render would make them all draw again.
  const lines = useMemo(() => linesOfShipments(shipments), [shipments]);
  return (
    <View style={look.card}>
      <View style={[look.row, styles.head, {backgroundColor: STATUS_TO_HEADER_COLOR[findOrderStatus(shipments)]}]}>
        <IconTile name="package" color={ink.link} ground={color.white} />
        <View style={look.fill}>
          <Text accessibilityRole="header" style={look.strong}>{`Order #${item?.orderName ?? ''}`}</Text>
          {count > 1 && shipments?.[0]?.status !== 'Cancelled' ? (
            <Text style={look.small}>{`Items will come in ${count} deliveries`}</Text>
          ) : null}
        </View>
        {link}
      </View>
      {item?.shipments?.map((shipment, index) => (
        <Fragment key={index}>
          {index > 0 ? <Divider /> : null}
          <ShipmentSummaryRow
            item={shipment}
            index={index}
            totalShipments={count}
            orderId={item.orderId}
            orderName={item.orderName}
            orderLineItems={lines}
            contentGroup={contentGroup}
            shipmentPincode={item.pincode}
            displayFinancialStatus={item.displayFinancialStatus}
          />
        </Fragment>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({head: {gap: spacing.base, paddingHorizontal: spacing.md, paddingVertical: spacing.base}});
