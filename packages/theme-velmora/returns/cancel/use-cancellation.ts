/*
 * Holds the state and the actions of the cancellation page. The reasons are loaded once the page
 * asks for them, a choice sets the selected reason together with asksWhy, and a cancellation is
 * sent from that state before the confirmation opens. A ref remembers success, so later taps on
 * the same page send nothing more.
 */
import {useEffect, useRef, useState} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {tryTwice} from '#/platform/http/try-twice';
import {trackBoth} from '../../analytics/track';
import {type CancellationReason, cancellationReasons, orderCancel} from '../../backend/orders';
import type {OrderDetailsLineItem, OrderId} from '../../orders/model/records';
import {send} from '../../shell/ways';
import {useOpenConfirmation} from '../ways';

export interface CancelParams {
  orderId: OrderId;
  orderName: string;
  orderLineItems: OrderDetailsLineItem[];
  /** The page from which the shopper came, as analytics name it. */
  contentGroup: string;
}

/**
 * Added on the client and recognised by its id, not its text. The backend gets "Other" for it,
 * while the bubble reads "Others".
 */
const OTHERS: CancellationReason = {id: 9999, reason: 'Others', status: 'active'};

/**
 * Anything but a list counts as a failure, and the page then falls back to no reasons at all. An
 * empty list is valid and still leaves the shopper with OTHERS.
 */
async function loadReasons(): Promise<CancellationReason[]> {
  const {response} = await tryTwice(() => cancellationReasons.getCancellationReasons());
  if (!Array.isArray(response)) throw new Error('The answer holds no reasons');
  return [...response, OTHERS];
}

export function useCancellation({orderId = '', orderLineItems, contentGroup}: Partial<CancelParams>) {
  useEffect(() => {
    trackBoth('cancel_screen_view', {
      transaction_id: orderId,
      firebase_screen_class: 'Cancel order reason',
      content_group: contentGroup,
    });
  }, [orderId, contentGroup]);

  const {answer: reasons = []} = useAnswer([], loadReasons, 'The reasons for cancelling did not come:');
  const [selected, setSelected] = useState<CancellationReason>();
  const [asksWhy, setAsksWhy] = useState(false);
  const [comment, setComment] = useState('');
  const [, oneAtATime] = useBusy();
  // A ref rather than state, because a handler from an earlier render must see the new value at
  // once.
  const isCancelled = useRef(false);
  const openConfirmation = useOpenConfirmation();
  const isOthers = selected?.id === OTHERS.id;

  // A tap on the chosen reason takes the choice back, which makes isComplete false. Choosing
  // OTHERS starts with an empty comment.
  function handleReasonSelect(reason: CancellationReason): void {
    setSelected(reason.id === selected?.id ? undefined : reason);
    setAsksWhy(reason.id === OTHERS.id);
    if (reason.id === OTHERS.id) setComment('');
  }

  async function cancel(): Promise<void> {
    // The page still takes taps while it slides away.
    if (!selected || isCancelled.current) return;
    // With OTHERS and the comment "Too late", this sends "Other" and "Too late". A listed reason
    // sends its own text and no comment. The ref is set only after this call succeeds, so a failed
    // attempt can be repeated.
    await orderCancel({orderId, reason: isOthers ? 'Other' : selected.reason, comments: isOthers ? comment : ''});
    isCancelled.current = true;
    const params = {orderId, selectedReason: selected.id, orderLineItems, contentGroup};
    await openConfirmation('CancelOrderSuccessV2', params, 'Your order has been cancelled');
  }

  function handleDontCancel(): void {
    setSelected(undefined);
    setComment('');
    send({action: 'GO_BACK', params: {orderId, replacePage: true}});
  }

  return {
    reasons,
    selectedId: selected?.id,
    asksWhy,
    comment,
    setComment,
    isComplete: selected !== undefined && (!isOthers || comment.trim() !== ''),
    handleReasonSelect,
    handleCancelSuccess: () => oneAtATime(cancel).catch((error) => console.error('The order was not cancelled:', error)),
    handleDontCancel,
  };
}
