/*
 * Loads the support tickets for an order's returns and draws the pickup address with one card per
 * return in the parcel. The stored order supplies the ids to ask for, pickupsOf picks the returns
 * to show, and each card finds its ticket by variant id.
 */
import {useEffect} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {useQuery} from '#/platform/query';
import {Screen} from '../../parts/screen';
import {useStoredOrder} from '../../stored-order';
import {paramsOf} from '../../ways';
import {Address} from '../address';
import {trackStep} from '../use-return-steps';
import {Pickup} from './pickup';
import {fetchReturnReason, pickupsOf, type ReturnDetailsParams} from './pickups';

/** The returns of one parcel. When the support desk does not answer, the cards go without ticket, reason and activity. */
export function ReturnDetails({currentAction}: BlockViewProps) {
  const params = paramsOf<ReturnDetailsParams>(currentAction);
  const order = useStoredOrder();
  // These are the returns of the whole order, not just of this parcel. They are part of the query
  // key, so a different order or a new return gets its own answer.
  const variantIds = (order.refundedItems ?? []).map(({variantId}) => variantId);
  const {
    data: tickets,
    isFetched,
    error,
  } = useQuery({
    queryKey: ['fetchReturnReason', order.orderId, variantIds],
    queryFn: () => fetchReturnReason(order.orderId, variantIds),
    // Waiting for the network would leave the page empty.
    networkMode: 'always',
  });

  useEffect(() => trackStep('Return Details Page Viewed', {page_name: 'Return Details'}), []);

  useEffect(() => {
    if (error) console.error('The status of the returns did not come:', error);
  }, [error]);

  // isFetched also turns true after a failed read, so an error still leads to the cards. Before
  // that the page stays empty.
  if (!isFetched || !params.lineItems) return null;
  return (
    <Screen>
      <Address />
      {pickupsOf(params, order).map((pickup) => (
        <Pickup key={pickup.number} {...pickup} ticket={tickets?.[pickup.entry.variantId]} order={order} />
      ))}
    </Screen>
  );
}
