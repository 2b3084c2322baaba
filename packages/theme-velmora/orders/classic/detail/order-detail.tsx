/*
 * Shows an order's facts, its shipments and its bill, with an offer to buy the items again where
 * that fits. The order comes from the block's props, while the backend's record of it is read
 * separately by id; placeholders stand in until that reading has ended, well or badly. Order and
 * record are then joined into one set of props that goes to each section. The sections must
 * therefore cope with a missing record.
 */
import {useEffect} from 'react';
import {useOrderItem} from '#/commerce/orders/use-order-item';
import {analytics} from '#/corvana-core/analytics/analytics';
import type {BlockViewProps} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {usePageTitle} from '#/corvana-screens/navigation/core-routes';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {ScrollView, Skeleton, StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import {color, spacing} from '../../../design/tokens';
import {paidVia} from '../../model/payment';
import {localDate} from '../../model/texts';
import {OrderButton} from '../../parts/buttons';
import {look} from '../../parts/look';
import {reorder} from '../../reorder';
import {addressLine, paidLines} from '../lines';
import {classic, Fact, StatusChip} from '../parts';
import type {ShownOrder} from '../records';
import {useOrderStatus} from '../requests';
import {Shipments} from '../shipments/shipments';
import {isCalledOff, lowered, newOrderStatus, REFUND_ICON, statusColors} from '../status';
import {OrderSummaryCard} from './summary-card';

const OrderDetailHeader = ({label}: {label: string}) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {label}
  </Text>
);

function OrderDetailCard({order, orderId, record, total}: ShownOrder) {
  // Brought to lower case once, so that the icon and the colours do not depend on how the backend
  // writes the label. The amount further down needs both record and total; if either is missing
  // the field stays empty and does not show a price without its way of payment.
  const label = lowered(record?.orderLabel);
  return (
    <View style={look.inside}>
      <View style={classic.spread}>
        <Fact label="ORDER ID" value={orderId} />
        <StatusChip
          text={newOrderStatus(record?.orderStatus, label)}
          icon={label === 'refunded' ? REFUND_ICON : undefined}
          colors={statusColors(label)}
        />
      </View>
      <Fact label="ORDER DATE" value={localDate(order.processedAt, 'MMMM DD, YYYY')} />
      <Fact label="AMOUNT" value={record && total ? `${total} ${paidVia(record)}` : ''} />
      <Fact label="ADDRESS" value={addressLine(order.shippingAddress)} />
    </View>
  );
}

function BuyAgain({order, orderId, orderDate, onAction}: ShownOrder) {
  const [isBusy, run] = useBusy();
  // The press is reported before the outcome is known. What reorder gives is returned so that run
  // can follow it to its end; otherwise the button would be free for a second press too early. The
  // attribute marks the new cart lines as bought again from an order.
  function buy() {
    analytics.track('mo_reorder', {order_name: orderId, order_date: orderDate});
    return reorder(paidLines(order), onAction, {attribute: {key: 'ATCSource', value: 'MyOrderBuyAgain'}, confirms: true});
  }
  return (
    <View style={[look.inside, styles.again]}>
      <Text style={look.text}>Do you want to buy these items again?</Text>
      <OrderButton
        kind="filled"
        title="Add all items to cart"
        isBusy={isBusy}
        onPress={() => run(buy)}
        style={classic.wideButton}
      />
    </View>
  );
}

/**
 * The given props leave out the record because this component adds it.
 */
function OrderPage(given: Omit<ShownOrder, 'record'>) {
  // The hooks stand above the early return for loading, since React needs the same hooks in the
  // same order at every render.
  const {record, isLoading} = useOrderStatus(given.order.id);
  const [, setTitle] = usePageTitle();
  // Runs during loading as well, so the title does not wait for the backend.
  useEffect(() => setTitle(given.orderId), [setTitle, given.orderId]);
  if (isLoading) {
    return (
      <Skeleton style={look.inside}>
        {[1, 2, 3].map((box) => (
          <Skeleton key={box} style={styles.box} />
        ))}
      </Skeleton>
    );
  }
  const shown = {...given, record};
  // The offer to buy again depends on the record: it shows for an order that was called off or is
  // labelled delivered, and stays away while the order is still open, like 1014 in the tests.
  return (
    <ScrollView style={classic.page}>
      <OrderDetailHeader label="Order details" />
      <OrderDetailCard {...shown} />
      {isCalledOff(record) || lowered(record?.orderLabel) === 'delivered' ? <BuyAgain {...shown} /> : null}
      <OrderDetailHeader label="Shipment details" />
      <Shipments {...shown} />
      <OrderDetailHeader label="Total bill details" />
      <OrderSummaryCard {...shown} />
    </ScrollView>
  );
}

/** One order with its parcels and its bill. */
export function OrderDetail(props: BlockViewProps) {
  const {order, orderId, orderDate, orderTotalAmountWithCurrency: total} = useOrderItem(props);
  // Checked before OrderPage is mounted, so that its hooks have an id to ask with. Without an
  // order nothing is requested or stored.
  if (!order?.id) return <Text style={[look.text, look.centred, look.inside]}>{SOMETHING_WENT_WRONG}</Text>;
  // The key mounts a fresh page for another order, so that no state of the one before, such as a
  // busy button, is carried over.
  return <OrderPage key={order.id} {...{order, orderId, orderDate, total}} onAction={props.onAction} />;
}

const styles = StyleSheet.create({
  heading: {
    ...face('bold', 'lg'),
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.base,
    backgroundColor: color.light_grey,
  },
  again: {paddingTop: 0},
  box: {height: 200, borderRadius: 12},
});
