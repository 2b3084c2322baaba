/*
 * Draws one order of the list as its shipments card, with a link to the order's page where
 * hasDetailsLink grants one. The card is memoised on its item, so an order has to be replaced and
 * not changed in place for the card to be drawn anew.
 */
import {memo} from 'react';
import {trackBoth} from '../../analytics/track';
import {openPage} from '../../shell/ways';
import {OrderShipmentsCard} from '../card/order-card';
import type {OrderListEntry} from '../model/records';
import {isRefunded, SHIPMENT_STATUS, statusOf} from '../model/status';
import {OrderLink} from '../parts/buttons';

/** Of other orders, the page of their shipment tells all. */
export function hasDetailsLink(order: OrderListEntry): boolean {
  const {shipments = []} = order;
  // The first shipment decides, and their number only at the end: two parcels on their way give a
  // link, a single one does not. A refunded order gets none, however many parcels it has.
  const first = statusOf(shipments[0]);
  if (first === SHIPMENT_STATUS.CONSULTED) return true;
  if (first === SHIPMENT_STATUS.CANCELLED) return !isRefunded(order);
  return shipments.length > 1 && first !== SHIPMENT_STATUS.REFUNDED;
}

export const OrderListCard = memo(({item}: {item: OrderListEntry}) => {
  function redirectToOrderDetails() {
    trackBoth('view_order_details_selected', {transaction_id: item.orderId, content_group: 'Order list'});
    openPage('OrderDetailsV2', {orderId: item.orderId});
  }
  const link = hasDetailsLink(item) ? <OrderLink title="View Details" onPress={redirectToOrderDetails} /> : null;
  return <OrderShipmentsCard item={item} contentGroup="Order List" link={link} />;
});
