/*
 * Takes the reason for a cancellation and sends it to the backend. The chosen reason and the
 * comments live in the block's state and, with the busy flag, decide whether the button is off.
 * After a success the cancellation is reported to analytics, the confirmation is opened and a
 * message is told, in this order. After a failure the shopper only gets a message, and the form
 * keeps its entries for another attempt.
 */
import {useState} from 'react';
import type {OrderNode} from '#/commerce/orders/types';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {BlockViewProps} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {TextInput} from '#/platform/input';
import {PageScrollView, Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../../analytics/track';
import {type OrderCancelRequest, orderCancel} from '../../../backend/orders';
import {face} from '../../../design/face';
import {color, spacing} from '../../../design/tokens';
import {useOpenConfirmation} from '../../../returns/ways';
import {ink, look} from '../../parts/look';
import {Band, classic} from '../parts';

const OTHER = 'Other';
/**
 * These texts are more than labels: the chosen one is kept in state, compared to mark the radio
 * button, and sent as the reason to the backend and to analytics. A new wording here changes what
 * both of them receive.
 */
const REASONS = [
  'Ordered by mistake',
  'Ordered at wrong address',
  'Want to add more items',
  'Expected earlier delivery date',
  OTHER,
];

const Reason = ({label, isChosen, onPress}: {label: string; isChosen: boolean; onPress(): void}) => (
  <Touchable accessibilityRole="radio" aria-checked={isChosen} onPress={onPress} style={[look.row, styles.reason]}>
    <View style={[look.middle, styles.ring, isChosen && styles.chosen]}>{isChosen ? <View style={styles.dot} /> : null}</View>
    <Text style={look.text}>{label}</Text>
  </Touchable>
);

/**
 * Folds both ways of failing into false: an answer with a status other than 200, and a request
 * that throws. Only the second is logged. The caller can therefore treat every failure alike,
 * without a catch of its own.
 */
async function isCancelled(request: OrderCancelRequest): Promise<boolean> {
  try {
    return (await orderCancel(request)).status === 200;
  } catch (error) {
    console.error('The order was not cancelled:', error);
    return false;
  }
}

/** Asks why, and cancels the order. */
export function Cancel({currentAction, onAction}: BlockViewProps) {
  // An action without params gives an empty object, so the page still draws. The cast checks
  // nothing at run time, which is why each field is optional.
  const {order, orderId, orderDate} = (currentAction?.params ?? {}) as {order?: OrderNode; orderId?: string; orderDate?: string};
  const [reason, setReason] = useState('');
  const [comments, setComments] = useState('');
  const [isSending, run] = useBusy();
  const openConfirmation = useOpenConfirmation();
  // "Other" says nothing by itself, so it needs a comment of at least three characters: "no" keeps
  // the button off, "too slow" turns it on. The other reasons go without a comment. While a
  // request is under way the button is off whatever the entries are.
  const isOff = !reason || (reason === OTHER && comments.length < 3) || isSending;

  async function send() {
    // Without an id the condition below is met at once, and no request is sent.
    const id = shopifyIdHelper(order?.id, true);
    if (!id || !(await isCancelled({orderId: id, reason, comments}))) return tell(onAction, SOMETHING_WENT_WRONG);
    // Reached only after the backend has confirmed, so refused attempts are not counted as
    // cancellations.
    trackBoth('mo_cancel_order_confirm_final', {
      order_name: id,
      order_date: orderDate,
      order_reason: reason,
      additional_comments: comments,
    });
    // The confirmation page reads the order from these params and shows an error text without it.
    // If the shopper has left in the meantime, the tests expect no page to open, while the message
    // on the next line is still told.
    await openConfirmation('CancelConfirmed', {title: 'Cancel Order', order});
    await tell(onAction, 'Order cancelled successfully');
  }

  return (
    <PageScrollView style={classic.page} keyboardShouldPersistTaps="handled">
      <View style={[look.row, look.inside]}>
        <Text style={look.text}>Order ID</Text>
        <Text style={look.strong}>{orderId}</Text>
      </View>
      <Band />
      <View style={look.inside}>
        <Text accessibilityRole="header" style={look.heading}>
          Reason for cancellation
        </Text>
        <Text style={look.small}>
          Please tell us correct reason for cancellation. This reason would help us improve our service
        </Text>
        <Text style={look.strong}>Select Reason</Text>
        <View accessibilityRole="radiogroup">
          {REASONS.map((label) => (
            <Reason key={label} label={label} isChosen={label === reason} onPress={() => setReason(label)} />
          ))}
        </View>
        <TextInput
          multiline
          numberOfLines={4}
          placeholder="Additional comments"
          accessibilityLabel="Additional comments"
          placeholderTextColor={ink.faint}
          value={comments}
          onChangeText={setComments}
          style={[look.text, styles.comments]}
        />
        <Touchable
          accessibilityRole="button"
          accessibilityLabel="CANCEL"
          aria-busy={isSending}
          disabled={isOff}
          onPress={() => run(send)}
          style={[look.middle, styles.button, isOff && styles.off]}
        >
          {isSending ? <Spinner color={ink.orange} /> : <Text style={face('bold', 'base', color.white)}>CANCEL</Text>}
        </Touchable>
      </View>
    </PageScrollView>
  );
}

const styles = StyleSheet.create({
  reason: {gap: spacing.base, minHeight: 44},
  ring: {width: 20, height: 20, borderWidth: 1.5, borderColor: color.black, borderRadius: 10},
  chosen: {borderColor: ink.orange},
  dot: {width: 10, height: 10, borderRadius: 5, backgroundColor: ink.orange},
  comments: {
    height: 80,
    padding: spacing.base,
    borderWidth: 1,
    borderColor: color.grey_border,
    borderRadius: 8,
    textAlignVertical: 'top',
  },
  button: {minHeight: 46, borderRadius: 8, backgroundColor: color.main_button},
  off: {backgroundColor: '#D9D9D9'},
});
