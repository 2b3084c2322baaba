import {useRef, useState} from 'react';
import {Modal} from '#/platform/overlays';
import {type OrderStatus, useAttempt} from '../attempt/state';
import {NotPlaced, Placed, VERIFYING, Waiting} from './status-views';

const UNVERIFIED = ['We could not verify your payment. Please try again to place your order.'];
const MISMATCH = [
  'The paid amount does not match the order amount.',
  'A full refund of the paid amount will be credited to the source account within 3-5 days',
];

function Success({hasTitle}: {hasTitle: boolean}) {
  const [isAtOnce] = useState(hasTitle);
  return <Placed hasTitle={hasTitle} isAtOnce={isAtOnce} />;
}

function Status({status}: {status: OrderStatus}) {
  if (status === 'error') return <NotPlaced title="Waiting for your payment..." lines={UNVERIFIED} />;
  if (status === 'mismatch') return <NotPlaced title="Order could not be placed" lines={MISMATCH} />;
  if (status === 'success' || status === 'celebrating') return <Success hasTitle={status === 'celebrating'} />;
  return (
    <Waiting title={status === 'verifying' ? VERIFYING : 'Placing your order'} stepMs={status === 'placing fast' ? 30 : 100} />
  );
}

/** Only the attempt takes it away; the back button does not. */
const stay = () => {};

/** Stands in the app's root: an order can come about on any page, also with an empty cart. */
export function OrderStatusModal() {
  const status = useAttempt((state) => state.status);
  // While it fades out, its last view stays.
  const shown = useRef(status);
  if (status !== 'hidden') shown.current = status;
  return (
    <Modal visible={status !== 'hidden'} onClose={stay} place="full" backdrop={0} testID="order-status" name="Order status">
      <Status status={shown.current} />
    </Modal>
  );
}
