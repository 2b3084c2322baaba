/*
 * Confirms that the return request was submitted and lists what happens next. The event for the
 * request joins two sources: the reason and variant come from the page's parameters, the order,
 * parcel, product and return ids from the stored order. The button runs the function that
 * useLeaveForOrders returns.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {BottomButton} from '../parts/bottom-button';
import {form} from '../parts/look';
import {Note} from '../parts/note';
import {Screen} from '../parts/screen';
import {Submitted} from '../parts/submitted';
import {Heading} from '../parts/texts';
import {useStoredOrder} from '../stored-order';
import {paramsOf, useLeaveForOrders} from '../ways';

export function ReturnRequestSubmitted({currentAction}: BlockViewProps) {
  const {variantId, reason, issueDetail} = paramsOf<Record<'variantId' | 'reason' | 'issueDetail', string>>(currentAction);
  // The product id was stored when the item was picked, not passed along as a parameter, so this
  // page depends on the stored order still being that of the same return.
  const {orderId, awbNumber, parsedProductId, returnId} = useStoredOrder();
  // The tracking is handed over as a callback, so useLeaveForOrders decides when the event is
  // sent.
  const moveToNewPage = useLeaveForOrders(() =>
    trackBoth('Return Requested', {
      transaction_id: orderId,
      awb_no: awbNumber,
      product_id: parsedProductId,
      variant_id: variantId,
      return_id: returnId,
      reason,
      sub_reason: issueDetail,
    }),
  );
  return (
    <Screen footer={<BottomButton title="Track return request" onPress={moveToNewPage} />}>
      <View style={form.section}>
        <Submitted />
      </View>
      <View style={form.band} />
      <View style={form.section}>
        <Heading title="Next Steps" />
        <Note icon="file-text" text="Your request is under review, on successful approval pickup will be scheduled." />
        <Note icon="package" text="Keep everything ready to be picked up with receipts, original packaging and tags intact." />
        <Note icon="credit-card" text="Refund will be approved post the returned product is received" />
      </View>
      <View style={form.band} />
    </Screen>
  );
}
