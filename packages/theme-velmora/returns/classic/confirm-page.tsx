/*
 * Shows what will be refunded and where the item is picked up, and files the return once the
 * condition is ticked. The action's parameters, the stored order and the user are turned into form
 * fields, which are sent on a tap on CONFIRM. After success the return id is stored for the next
 * page and the confirmation opens. A failure leaves the page as it was, with a message.
 */
import {useEffect, useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {pause} from '#/platform/time';
import {Text, View} from '#/platform/views';
import {look} from '../../orders/parts/look';
import {BottomButton} from '../parts/bottom-button';
import {ConditionRow} from '../parts/choices';
import {form} from '../parts/look';
import {Picture} from '../parts/product';
import {Screen} from '../parts/screen';
import {SUBMITTED} from '../parts/submitted';
import {storeForNextPage, useStoredOrder} from '../stored-order';
import {paramsOf, RETURN_TITLE, useOpenConfirmation} from '../ways';
import {Address} from './address';
import {type ConfirmParams, refundAmountOf, returnForm, sendReturnForm} from './return-form';
import {trackStep} from './use-return-steps';

const PAUSE_MS = 500;

/** The refund and the pickup address of a classic return, and the button that files it. */
export function ConfirmReturn({currentAction}: BlockViewProps) {
  const params = paramsOf<ConfirmParams>(currentAction);
  const order = useStoredOrder();
  const {user} = useUser();
  const [isConfirmed, setConfirmed] = useState(false);
  // Set only after a successful send and not reset here, so a filed return keeps the button off
  // even when nothing is being sent any more.
  const [isFiled, setFiled] = useState(false);
  const [isSending, oneAtATime] = useBusy();
  const openConfirmation = useOpenConfirmation();
  const isSubmitting = isSending || isFiled;
  // Undefined when no amount can be given. The sentence then reads "A refund will be initiated",
  // and with 500 it reads "A refund of ₹500 will be initiated".
  const refund = refundAmountOf(params, order);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it is told again with each change of the screen
  useEffect(() => {
    trackStep('Return Confirmation Screen Viewed', {page_name: 'Return Confirmation'});
  }, [isConfirmed, isSubmitting]);

  async function handlePress(): Promise<void> {
    const fields = returnForm(params, order, user);
    try {
      // The id is stored only after the backend has answered, and before the next page opens. If
      // sending throws, nothing is stored and isFiled stays false, so the shopper can press
      // CONFIRM again.
      storeForNextPage({returnId: (await sendReturnForm(fields)).returnId});
    } catch (error) {
      console.error('Error initiating refund', error);
      return tell(handleAction, SOMETHING_WENT_WRONG);
    }
    // Comes before the pause, so that the button is already locked during the half second until
    // the confirmation opens.
    setFiled(true);
    await pause(PAUSE_MS);
    const {reason, issueDetail} = params;
    // The variant id is taken from the fields that were sent, so the confirmation speaks of the
    // very item that was filed.
    const filed = {title: RETURN_TITLE, reason, issueDetail, variantId: fields.variantId, awbNumber: order.awbNumber};
    await openConfirmation('ReturnRequestSubmitted', filed, SUBMITTED);
  }

  return (
    <Screen
      footer={
        <BottomButton
          title="CONFIRM"
          disabled={!isConfirmed || isSubmitting}
          isConfirmReturnButton={isSubmitting}
          onPress={isConfirmed && !isFiled ? () => oneAtATime(handlePress) : undefined}
        />
      }
    >
      <View style={[form.section, form.beside]}>
        <Picture url={params.variant?.image?.url} size={50} inset={4} />
        <Text style={[form.sentence, look.fill]}>
          {refund === undefined ? 'A refund' : 'A refund of '}
          {refund === undefined ? null : <Text style={look.strong}>₹{refund}</Text>} will be initiated after your return request
          is approved and the item is picked up.
        </Text>
      </View>
      <View style={form.band} />
      <Address />
      <View style={form.band} />
      <ConditionRow isTicked={isConfirmed} onPress={() => setConfirmed(!isConfirmed)} />
    </Screen>
  );
}
