/*
 * Places the active order's tile on the page for the signed-in customer and says what its buttons
 * do. OrderTileComponent finds the customer and clears the tile's mark when that one leaves or
 * changes. TileOfCustomer gets the order from useActiveOrder; both buttons dismiss it, and "Track
 * now" then opens it.
 */
import {useEffect, useRef, useState} from 'react';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {getSettings} from '../../settings/settings';
import {numericCustomerId} from '../../shell/customer-id';
import {localDate} from '../model/texts';
import {trackingAction} from './active-order';
import {ClosedOrderTile, OrderTile} from './order-tile';
import {markTile, trackTile, useActiveOrder} from './use-active-order';

function TileOfCustomer({customerId, onAction}: {customerId: string; onAction: OnAction}) {
  // This runs before the returns below, so the polling and the mark go on even where nothing is
  // drawn.
  const {order, dismiss} = useActiveOrder(customerId);
  const [closedHeight, setClosedHeight] = useState<number>();
  // The one-rupee store stands in the same place.
  if (isLooselyTrue(getSettings().isOneRupeeDealsEnabled)) return null;
  // Only the close button sets a height, so after "Track now" nothing is left standing here.
  if (!order) return closedHeight === undefined ? null : <ClosedOrderTile height={closedHeight} />;

  const dismissOrderTile = (height: number) => {
    setClosedHeight(height);
    dismiss(order);
    trackTile('tracking_tile_dismissed', order);
  };
  const trackOrderFromTile = () => {
    trackTile('tracking_tile_track_clicked', order);
    dismiss(order);
    return onAction(trackingAction(order));
  };
  const description = `Ordered on ${localDate(order.created_at, 'Do MMMM')}`;
  return <OrderTile description={description} onPressButton={trackOrderFromTile} onPressClose={dismissOrderTile} />;
}

/** Each customer gets a tile of their own, so nothing of the one before stays. */
export function OrderTileComponent({onAction}: BlockViewProps) {
  const customerId = numericCustomerId(useUser().user);
  const previous = useRef(customerId);
  useEffect(() => {
    // At the first drawing the ref already holds the same id, so a mark set earlier stays unless
    // nobody is signed in.
    if (!customerId || customerId !== previous.current) markTile(false);
    previous.current = customerId;
  }, [customerId]);
  return customerId ? <TileOfCustomer key={customerId} customerId={customerId} onAction={onAction} /> : null;
}
