/*
 * Draws a box with an amount of money for a shipment: cash still to be paid, a refund, or nothing
 * at all. `AmoundVisualizer` picks the case from the payment and the status, and `Box` sets the
 * amount in bold into the sentence.
 */
import {StyleSheet, Text, View} from '#/platform/views';
import {CurrencyFormatter} from '../../design/currency';
import {face} from '../../design/face';
import {OrderStatusColors} from '../model/colors';
import {type CashOrder, isCashDue} from '../model/payment';
import type {Amount} from '../model/records';
import {ON_ITS_WAY, REFUND_INITIATED, SHIPMENT_STATUS} from '../model/status';
import {look} from '../parts/look';

/**
 * The fields of `CashOrder` are gathered by the rest parameter and passed to `isCashDue` as they
 * come.
 */
interface AmountProps extends CashOrder {
  total?: Amount;
  refundedAmount?: Amount | null;
  /** In lower case. */
  status: string;
}

/**
 * The coin's sign is hidden from screen readers, as the sentence already gives the amount. Its
 * growth with the system's text size is capped, because the coin around it has a fixed size.
 */
const Box = ({before, amount, after, hint}: {before: string; amount?: Amount; after: string; hint?: string}) => (
  <View style={[look.card, look.row, look.inside]}>
    <View style={[look.middle, styles.coin]}>
      <Text aria-hidden maxFontSizeMultiplier={1.4} style={styles.rupee}>
        ₹
      </Text>
    </View>
    <View style={look.fill}>
      <Text style={look.text}>
        {before} <Text style={look.strong}>{CurrencyFormatter(amount)}</Text> {after}
      </Text>
      {hint ? <Text style={look.small}>{hint}</Text> : null}
    </View>
  </View>
);

/** The cash to have ready, or what has been paid back. */
export function AmoundVisualizer({total, refundedAmount, status, ...payment}: AmountProps) {
  // Cash is looked at first, so a status that is in `ON_ITS_WAY` with cash due never reaches the
  // refund check.
  if (isCashDue(payment) && ON_ITS_WAY.includes(status)) {
    return <Box before="Payment of" amount={total} after="pending" hint="Pay in cash at the time of delivery" />;
  }
  if (status !== SHIPMENT_STATUS.REFUNDED && !REFUND_INITIATED.includes(status)) return null;
  // With a total of 500, a refund of 200 shows 200; with null or no refunded amount the box shows
  // 500.
  return <Box before="A refund of" amount={refundedAmount ?? total} after="has been processed successfully" />;
}

const styles = StyleSheet.create({
  coin: {width: 36, height: 36, borderRadius: 18, backgroundColor: OrderStatusColors.Green_100},
  rupee: face('bold', 'lg', OrderStatusColors.Green),
});
