/*
 * Draws two rows from the order at `blockItem.node`, with addresses made of a build option, a
 * path, the plugin's store and the order's number. One row opens its address in a web view; the
 * other sends the request itself and disappears once that succeeds.
 */
import {useState} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {emitEvent} from '#/corvana-core/hooks/events';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {getOption} from '#/corvana-core/settings/build-config';
import type {BlockViewProps} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {ActionBar} from '#/corvana-ui/rows/action-bar';
import {request} from '#/platform/http';

type Props = Pick<BlockViewProps, 'attributes' | 'onAction'>;

interface Order {
  id?: string;
  cancelReason?: string | null;
  fulfillmentStatus?: string;
}

/**
 * Without an order this gives an empty object, for which `CancelOrder` draws nothing, as its
 * `cancelReason` is undefined and not null.
 */
const orderOf = (attributes: Props['attributes']): Order =>
  (attributes.blockItem as {node?: Order} | null | undefined)?.node ?? {};

/**
 * Order 8009 of the store `velmora` gives `order/cancel/velmora/8009` behind the base address. The
 * path keeps its own slash, so only the last two steps are encoded.
 */
function addressFor(path: string, {id = ''}: Order): string {
  const steps = [getExtensionConfig('order-ease', 'shopifyStore', ''), shopifyIdHelper(id, true)].map(encodeURIComponent);
  return [getOption('orderEaseBaseUrl', ''), path, ...steps].join('/');
}

export function Reorder({attributes, onAction}: Props) {
  const title = 'Re order';
  const corvanaAction = {action: 'OPEN_IN_WEB_VIEW', params: {title, url: addressFor('reorder', orderOf(attributes))}};
  return <ActionBar attributes={{title, corvanaAction}} onAction={onAction} />;
}

export function CancelOrder({attributes, onAction}: Props) {
  const order = orderOf(attributes);
  const [loading, run] = useBusy();
  // The order is not read again, so its data goes on saying that it is open.
  const [cancelledId, setCancelledId] = useState<string>();

  async function cancel(): Promise<void> {
    emitEvent('cancelOrder', {orderId: order.id});
    try {
      await request('GET', addressFor('order/cancel', order));
      // Reached only when the request succeeds; a refusal goes to the catch, which leaves the row
      // in place for another try.
      setCancelledId(order.id);
    } catch (error) {
      console.error('The order was not cancelled:', error);
      tell(onAction, SOMETHING_WENT_WRONG);
    }
  }

  // Comparing ids instead of keeping a flag lets the row return when the component is given
  // another order. An order without an id has no row either, since `cancelledId` starts as
  // undefined too.
  const isOpen = order.cancelReason === null && order.fulfillmentStatus !== 'FULFILLED' && order.id !== cancelledId;
  return isOpen ? <ActionBar attributes={{title: 'Cancel Order', loading}} onPress={() => run(cancel)} /> : null;
}
