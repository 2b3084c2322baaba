/*
 * Polls the backend for a customer's active order and keeps the page informed about it. Each poll
 * ends in up to three places: the order for the tile, the orderTile mark for whatever floats
 * beside it, and the flag that a tile is still awaited. Polls are numbered, so a late answer
 * cannot overwrite a newer one. Dismissing hides the order at once and stores it for later visits.
 */
import {useEffect, useState} from 'react';
import {readsAsZero} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {onAppState} from '#/platform/app';
import {isUnseen} from '#/platform/app/in-front';
import {useIsFocused} from '#/platform/navigation';
import {trackBoth} from '../../analytics/track';
import {getSettings} from '../../settings/settings';
import {findActiveOrder, type OrderTrackingTileRecord, rememberDismissedOrder} from './active-order';
import {useTellTileAwaited} from './awaited';

const POLL_MS = 30_000;

/** Other floating things of the home page place themselves by it. */
export function markTile(orderTile: boolean): void {
  // Setting the same value again would wake those who listen to the storage for nothing.
  if (appStorageApi().getState().orderTile !== orderTile) appStorageApi().setState({orderTile});
}

export const trackTile = (event: string, {orderId, orderName, created_at}: OrderTrackingTileRecord) =>
  trackBoth(event, {order_id: orderId, order_name: orderName, order_date: created_at});

/** Asks while somebody looks at the page. Once dismissed it answers no order again, not even a newer one. */
export function useActiveOrder(customerId: string) {
  const [order, setOrder] = useState<OrderTrackingTileRecord>();
  const [dismissed, setDismissed] = useState(false);
  const [isAwaited, setIsAwaited] = useState(true);
  useTellTileAwaited(isAwaited);
  const isFocused = useIsFocused();

  useEffect(() => {
    if (!isFocused) return;
    // Holds the number of the latest poll. If poll 1 answers after poll 2 has begun, 1 is no
    // longer the newest and its answer is dropped.
    let newest = 0;
    async function refreshOrderTile() {
      if (readsAsZero(getSettings().ShowOrderTrackingTile)) {
        setIsAwaited(false);
        return markTile(false);
      }
      const poll = ++newest;
      try {
        const found = await findActiveOrder(customerId);
        if (poll !== newest) return;
        setOrder(found);
        if (found) trackTile('tracking_tile_viewed', found);
        // A dismissal starts the effect afresh, so the value read here is current and a later poll
        // cannot mark a hidden tile.
        markTile(Boolean(found) && !dismissed);
      } catch (error) {
        console.error('123 Error fetching order data:', error);
        // The order is left as it was, so one failed poll does not take the tile away.
        if (poll === newest) markTile(false);
      }
      if (poll === newest) setIsAwaited(false);
    }
    let timer: ReturnType<typeof setInterval> | undefined;
    function askFromNowOn() {
      // Android runs at once what has become due while the app rested.
      clearInterval(timer);
      // An unseen page skips its turn, but the interval runs on.
      timer = setInterval(() => isUnseen() || refreshOrderTile(), POLL_MS);
      void refreshOrderTile();
    }
    askFromNowOn();
    // Coming back asks at once and counts the 30 seconds from then.
    const stop = onAppState((state) => state === 'active' && askFromNowOn());
    return () => {
      clearInterval(timer);
      stop();
      // Makes a poll that is still open out of date, so its answer changes nothing after the
      // customer, the focus or the dismissal has changed.
      newest++;
    };
  }, [customerId, dismissed, isFocused]);

  // The tile goes before the id is stored. If storing fails, it stays hidden until the component
  // is mounted anew.
  function dismiss({orderId}: OrderTrackingTileRecord) {
    setDismissed(true);
    markTile(false);
    rememberDismissedOrder(orderId).catch((error) => console.error('Error dismissing tile:', error));
  }

  return {order: dismissed ? undefined : order, dismiss};
}
