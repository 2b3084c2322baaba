/*
 * Confirms a return that has been filed: its number, the three steps that follow and a button to
 * the orders. All it shows about the return comes from the params that the review page passes on,
 * and nothing is loaded or stored here. The refund step is the one whose text depends on them.
 */
import type {ReactNode} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import type {Amount} from '../../orders/model/records';
import {ink, look} from '../../orders/parts/look';
import {BottomButton} from '../parts/bottom-button';
import {form} from '../parts/look';
import {ReturnHeader, Screen} from '../parts/screen';
import {Submitted} from '../parts/submitted';
import {Heading} from '../parts/texts';
import {paramsOf, useLeaveForOrders} from '../ways';

const BADGE = ['#FEA963', '#EF6C00'];

/**
 * Without an icon the badge shows a rupee sign, as in the refund step. `text` may be a node, so
 * that a sentence can have a part in bold.
 */
const Step = ({icon, text}: {icon?: string; text: ReactNode}) => (
  <View style={form.beside}>
    <Gradient aria-hidden colors={BADGE} style={[look.middle, styles.badge]}>
      {icon ? <Icon name={icon} size={17} color={color.white} /> : <Text style={face('bold', 'semiMd', color.white)}>₹</Text>}
    </Gradient>
    <Text style={[form.sentence, look.fill]}>{text}</Text>
  </View>
);

function ReturnStep({refundAmount}: {refundAmount: Amount | undefined}) {
  // Built as nested `Text`, which keeps the bold amount flowing within the sentence when `Step`
  // puts it into its own `Text`.
  const refund = (
    <Text>
      A <Text style={look.strong}>₹{refundAmount} refund</Text> will be approved after the returned product is received
    </Text>
  );
  return (
    <View>
      <Step icon="file-text" text="Request under review. Pickup will be scheduled upon approval." />
      <View style={styles.joint} />
      <Step icon="tag" text="Keep items ready with receipts, packaging, and tags intact." />
      <View style={styles.joint} />
      <Step text={refund} />
    </View>
  );
}

export function ReturnDoneV2({currentAction}: BlockViewProps) {
  // In spite of its name, `orderId` is the parcel's waybill.
  const {price, orderId} = paramsOf<{price: Amount; orderId: string}>(currentAction);
  const leave = useLeaveForOrders();
  // The header is told to lead to the order list, since the page beneath this one is the review
  // that has already been filed.
  return (
    <Screen
      header={<ReturnHeader orderId={orderId} isRedirectToOrderList />}
      footer={<BottomButton title="Go to my orders" onPress={leave} />}
    >
      <View style={[form.box, styles.card]}>
        <Submitted>
          <Text selectable style={face('medium', 'small', ink.quiet)}>
            RETURN ID: {orderId}
          </Text>
        </Submitted>
        <View style={look.divider} />
        <Heading title="Next steps" />
        <ReturnStep refundAmount={price} />
      </View>
    </Screen>
  );
}

/**
 * The joint lines up with the middle of the badges: (36 - 2) / 2 = 17 is its start margin. Another
 * badge width needs another margin.
 */
const styles = StyleSheet.create({
  card: {gap: spacing.md, margin: spacing.md},
  badge: {width: 36, height: 36, borderRadius: 18},
  joint: {width: 2, height: 18, marginVertical: 2, marginStart: 17, borderRadius: 1, backgroundColor: color.lightOrange},
});
