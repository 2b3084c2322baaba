/*
 * Draws the card of one returned item from three sources: the entry of the return, the ordered
 * line and the support ticket. The card reads for itself whether the product is returnable, and
 * that answer decides both the mark and the kind of status display below. Status, creation time
 * and the ticket's activity are handed on to RenderRefundStatus.
 */
import {useAnswer} from '#/corvana-core/state/use-answer';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import {spacing} from '../../../design/tokens';
import {ink, look} from '../../../orders/parts/look';
import {getSettings} from '../../../settings/settings';
import {NonReturnableMark} from '../../eligibility/notices';
import {fetchProductReturnable, isReturnableValue} from '../../eligibility/service';
import {form} from '../../parts/look';
import {Heading} from '../../parts/texts';
import type {StoredOrder} from '../../stored-order';
import {ReturnedItemDetails} from '../item-details';
import type {PickupRecord, ReturnStatusRecord} from './pickups';
import {RenderRefundStatus} from './refund-status';

/**
 * A missing value leaves the label standing alone, so a card without a ticket still has its RETURN
 * REASON row.
 */
const Fact = ({label, value}: {label: string; value: string | undefined}) => (
  <View style={look.row}>
    <Text style={styles.label}>{label}</Text>
    <Text selectable style={[face('medium', 'small'), styles.value]}>
      {value}
    </Text>
  </View>
);

const NeedHelp = () => (
  <View style={styles.help}>
    <Text style={styles.label}>NEED HELP?</Text>
    <Text style={form.paragraph}>
      If you'd like further assistance on this return request, please write to us at{' '}
      <Text selectable style={styles.address}>
        {getSettings().supportEmailAddress}
      </Text>
    </Text>
  </View>
);

interface PickupProps extends PickupRecord {
  /**
   * Undefined while the support desk gave no answer for this variant. The return id then ends
   * after the underscore, as in "#1007_".
   */
  ticket: ReturnStatusRecord | undefined;
  order: StoredOrder;
}

/** One returned item: its refund, its reason and how far it has come. */
export function Pickup({number, entry, item, ticket, order}: PickupProps) {
  // The hooks run before the early return below, because React needs them in the same order on
  // each render. The item can therefore still be missing here.
  const productId = item?.variant?.product?.id;
  const {answer: terms} = useAnswer(productId, () => fetchProductReturnable(productId!), 'The returnable flag did not come:');
  // A failed read counts as not returnable, which gives the item the mark and a single status.
  const isReturnable = isReturnableValue(terms);
  const imageUrl = item?.variant?.image?.url;
  // Without an ordered line or its picture there is no card. The number was already given out in
  // pickupsOf, so the cards that remain can skip one: PICKUP 1, then PICKUP 3.
  if (!item || !imageUrl) return null;

  const {returnStatus: status, createdAt} = entry;
  // Rules out only the two outcomes without a refund. Any other status, even a return just
  // requested, shows the line about the source account.
  const isRefunded = status !== 'return_rejected' && status !== 'return_reprocessed';
  return (
    <>
      <View style={form.band} />
      <View style={form.section}>
        <Heading title={`PICKUP ${number}`} />
        <Fact label="RETURN ID" value={`${order.orderName ?? ''}_${ticket?.freshdeskTicketId ?? ''}`} />
        {isReturnable ? null : <NonReturnableMark title="Non - returnable item" />}
        <ReturnedItemDetails imageUrl={imageUrl} name={item.title} size={item.variant?.title} quantity={entry.quantity} />
        <View style={look.divider} />
        <Fact label="REFUND AMOUNT" value={`₹${entry.refundAmount ?? ''}`} />
        <Fact label="ORIGINAL PAYMENT METHOD:" value={order.modeOfPayment?.toUpperCase()} />
        {isRefunded ? <Text style={look.small}>Refund will be initiated to your source account</Text> : null}
        <Fact label="RETURN REASON:" value={ticket?.returnReason} />
        <View style={look.divider} />
        <RenderRefundStatus
          status={status}
          isReturnable={isReturnable}
          createdAt={createdAt}
          activity={ticket?.request_activity ?? []}
        />
        {status === 'return_rejected' ? <NeedHelp /> : null}
      </View>
    </>
  );
}

/**
 * The label may shrink and the value takes the remaining width, but at least 30% of the row, so a
 * long label cannot squeeze it out.
 */
const styles = StyleSheet.create({
  label: {...face('medium', 'mini', ink.faint), flexShrink: 1},
  value: {flex: 1, minWidth: '30%', textAlign: 'right'},
  help: {gap: spacing.nano, padding: spacing.base, borderRadius: 10, backgroundColor: ink.ground},
  address: {textDecorationLine: 'underline'},
});
