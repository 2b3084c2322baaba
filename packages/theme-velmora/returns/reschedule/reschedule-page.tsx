/*
 * Shows a form for another delivery attempt, with just those fields that the courier's status for
 * the parcel calls for, and sends it. `useReschedule` loads that status by waybill, holds what is
 * typed in one `Attempt` record, and gives the component the fields to draw, a setter for each and
 * the submit function. A success opens the confirmation in place of the form. A failed request is
 * told to the shopper, and what was typed stays for another press.
 */
import {useState} from 'react';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Spinner, StyleSheet, Text, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {rescheduleDelivery} from '../../backend/orders';
import {RoundIcon} from '../../design/round-icon';
import {spacing} from '../../design/tokens';
import {OrderStatusColors} from '../../orders/model/colors';
import {ContactButton, HeaderTitle, OrderHeader} from '../../orders/parts/header';
import {ink, look} from '../../orders/parts/look';
import {NotLoaded} from '../../orders/parts/page-body';
import {TRY_LATER, useRecord} from '../../orders/use-record';
import {openContactPage} from '../../shell/ways';
import {ActionBar, ActionButton} from '../parts/action-bar';
import {form} from '../parts/look';
import {Screen} from '../parts/screen';
import {paramsOf, useOpenConfirmation} from '../ways';
import {type Attempt, attemptRequest, EMPTY_ATTEMPT, isButtonDisabled, neededFields} from './attempt';
import {AddressContainer, DateContainer, PhoneNumberContainer, ReviewContainer} from './boxes';
import {RESCHEDULED} from './rescheduled-page';

/**
 * Wraps the bare answer in `data`, the shape in which it is handed to `useRecord`.
 */
const askCourier = async (awb: string) => ({data: await rescheduleDelivery.getNdrStatus(awb)});

function useReschedule(awb: string) {
  const {record: courier, isLoading, reload} = useRecord(() => askCourier(awb), TRY_LATER);
  const [attempt, setAttempt] = useState(EMPTY_ATTEMPT);
  const [isSending, oneAtATime] = useBusy();
  const openConfirmation = useOpenConfirmation();
  // Worked out again on each render from the status and the answers, so the button follows the
  // typing without any state of its own.
  const isDisabled = isButtonDisabled(courier, attempt);

  async function handleReschedule(): Promise<void> {
    // The same condition greys out the button; here it also keeps an incomplete attempt from being
    // sent should `submit` be called in another way. Past this line `courier` is known to be
    // there.
    if (!courier || isDisabled) return console.warn('Required fields are missing.');
    try {
      const {response} = await rescheduleDelivery.rescheduleDelivery(attemptRequest(awb, courier, attempt));
      // A refusal can come inside an answer that arrived normally, so the status in the body
      // decides. The comparison is strict: the text '200' or a missing `meta` is a refusal too.
      // The error is thrown to reach the `catch` below, which treats it like a failed request.
      if (response?.meta?.status !== 200) throw new Error(`The courier has refused the attempt: ${response?.meta?.message}`);
      // The last argument is what a shopper is told who has left the form before the answer came;
      // no page is opened then.
      await openConfirmation('RescheduleDeliverySuccess', {}, RESCHEDULED);
    } catch (error) {
      console.error('Error rescheduling delivery:', error);
      tell(handleAction, TRY_LATER);
    }
  }

  // `isMissing` needs the loading to be over as well, so that the retry notice does not show while
  // the first answer is on its way.
  return {
    needs: neededFields(courier),
    isMissing: !courier && !isLoading,
    reload,
    attempt,
    // Takes the field first and gives back its change handler. The new record is built from the
    // latest one, not from the one of this render, so two changes in quick succession both
    // survive.
    setter: (field: keyof Attempt) => (text: string) => setAttempt((before) => ({...before, [field]: text})),
    isDisabled,
    isSending,
    // Two presses before the spinner has replaced the button still send one request.
    submit: () => oneAtATime(handleReschedule),
  };
}

/** Asks the courier to bring a parcel again that could not be delivered. */
export function RescheduleDelivery({currentAction}: BlockViewProps) {
  // The waybill falls back to an empty text because a link may open the page without it; the
  // pincode may stay undefined.
  const {awb = '', reschedulePincode} = paramsOf<{awb: string; reschedulePincode: string}>(currentAction);
  // As the press has stored it: `useStoredOrder` tells of a return.
  const [{orderId}] = useState(appStorageApi().getState);
  const {needs, isMissing, reload, attempt, setter, isDisabled, isSending, submit} = useReschedule(awb);

  function contact() {
    openContactPage();
    trackBoth('contact_us_clicked', {transaction_id: orderId, content_group: 'shipment_reschedule', tracking_id: awb});
  }

  // The comment box comes with the other fields: as long as nothing is needed, neither it nor they
  // are drawn.
  return (
    <Screen
      liftOnIos={320}
      header={
        <OrderHeader
          headerComponent={<HeaderTitle title="Reschedule delivery" />}
          endComponent={<ContactButton onPress={contact} />}
        />
      }
      footer={
        <ActionBar height={100}>
          {isSending ? (
            <Spinner color={ink.orange} />
          ) : (
            <ActionButton title="Reschedule delivery" disabled={isDisabled} onPress={submit} />
          )}
        </ActionBar>
      }
    >
      <View style={form.section}>
        <View style={[form.beside, styles.banner]}>
          <RoundIcon name="calendar" size={36} />
          <Text style={look.strong}>Yes, reschedule my delivery</Text>
        </View>
        {isMissing ? <NotLoaded onRetry={reload} /> : null}
        {needs.includes('preferred_date') ? (
          <DateContainer date={attempt.preferred_date} onDateChange={setter('preferred_date')} />
        ) : null}
        {needs.includes('phone_number') ? (
          <PhoneNumberContainer phoneNumber={attempt.phone_number} onPhoneNumberChange={setter('phone_number')} />
        ) : null}
        {needs.includes('address') ? (
          <AddressContainer
            address={attempt.address}
            landmark={attempt.landmark}
            defaultPincode={reschedulePincode}
            onAddressChange={setter('address')}
            onLandmarkChange={setter('landmark')}
          />
        ) : null}
        {needs.length > 0 ? <ReviewContainer comment={attempt.comment} onCommentChange={setter('comment')} /> : null}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  banner: {padding: spacing.base, borderRadius: 12, backgroundColor: OrderStatusColors.Orange_100},
});
