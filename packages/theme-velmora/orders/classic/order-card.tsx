/*
 * Draws one order of a list: its facts, status, pictures and the buttons that fit its state. The
 * order is resolved from the block's props and handed to an inner card, which asks for the status
 * and shows a skeleton until that request has ended. The label in the answer picks colours, icon
 * and buttons. A button either opens the order through the block's own action or starts a reorder,
 * during which a spinner takes the footer's place.
 */
import type {OrderNode} from '#/commerce/orders/types';
import {useOrderItem} from '#/commerce/orders/use-order-item';
import {onShopSite} from '#/commerce/web-view/shop-origins';
import {analytics} from '#/corvana-core/analytics/analytics';
import type {Action, BlockViewProps, OnAction} from '#/corvana-core/types';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {Skeleton, Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {isPaidOnline} from '../model/payment';
import {localDate} from '../model/texts';
import {ink, look} from '../parts/look';
import {reorder} from '../reorder';
import {linesOf, paidLines} from './lines';
import {classic, Fact, Footer, type FooterAction, ImageView, StatusChip} from './parts';
import {useOrderStatus} from './requests';
import {isCalledOff, lowered, newOrderStatus, statusColors, statusIcon} from './status';

interface CardProps {
  order: OrderNode;
  orderId?: string;
  orderDate?: string;
  /**
   * Dispatched by the card's head, View Details and Track order alike. Without it a press is still
   * tracked but leads nowhere.
   */
  opening?: Action;
  onAction: OnAction;
}

function Card({order, orderId, orderDate, opening, onAction}: CardProps) {
  const {record, isLoading} = useOrderStatus(order.id, 'Error in API response in order card');
  const [isReordering, run] = useBusy();
  // Stands after both hooks, since React needs the same hooks to run on each render. A failed
  // request ends the waiting too, so below this line `record` may be undefined.
  if (isLoading) return <Skeleton style={[styles.card, styles.waiting]} />;

  const label = lowered(record?.orderLabel);
  const about = {order_name: orderId, order_date: orderDate};
  function open(event: string, more = {}) {
    analytics.track(event, {...about, ...more});
    if (opening) onAction(opening);
  }
  const details = {title: 'View Details', icon: 'file-text', onPress: () => open('mo_view_details')};
  // Free lines stay out of the new order. What `reorder` gives back is returned, so that `run`
  // receives it.
  function orderAgain() {
    analytics.track('mo_reorder', about);
    return reorder(paidLines(order), onAction, {confirms: true});
  }
  // Orders under way offer tracking alone, though a press on the card's head still opens them.
  // Labels not named here, 'partial delivered' among them, fall through to Reorder and View
  // Details.
  function actions(): FooterAction[] {
    if (label === 'consultation confirmed' || label === 'yet to be shipped') return [details];
    if (label === 'shipped' || label === 'partially shipped')
      return [
        {title: 'Track order', icon: 'map-pin', onPress: () => open('mo_track_order', {order_status: record?.orderStatus})},
      ];
    return [{title: 'Reorder', icon: 'repeat', onPress: () => run(orderAgain)}, details];
  }

  // Both conditions must hold: an order that was called off but not paid online passes undefined,
  // as does one that still stands.
  const payment = isCalledOff(record) && isPaidOnline(record) ? 'refunded' : undefined;
  return (
    <View testID={`classic-order-${orderId}`} style={[look.card, styles.card]}>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={`Order ${orderId}`}
        onPress={details.onPress}
        style={[classic.spread, styles.head]}
      >
        <View style={styles.facts}>
          <Fact label="ORDER ID " value={orderId} />
          <Fact label="ORDER DATE" value={localDate(order.processedAt, 'DD MMMM YYYY')} />
        </View>
        <StatusChip text={newOrderStatus(record?.orderStatus, payment)} icon={statusIcon(label)} colors={statusColors(label)} />
      </Touchable>
      <View style={styles.pictures}>
        <ImageView lines={linesOf(order)} />
      </View>
      {isReordering ? (
        <View style={[look.middle, styles.busy]}>
          <Spinner color={ink.orange} />
        </View>
      ) : (
        <Footer actions={actions()} />
      )}
    </View>
  );
}

/** One order of a list. Lists hand a card on to another order, which then starts anew. */
export function OrderCard(props: BlockViewProps<{corvanaAction?: Action}>) {
  // The key makes React mount a new card when the order's id changes, so neither the busy flag nor
  // the earlier order's fetched state carries over. Without an order nothing is drawn.
  const {order, orderId, orderDate, corvanaAction} = useOrderItem(props);
  return order ? (
    <Card key={order.id} {...{order, orderId, orderDate}} opening={corvanaAction} onAction={props.onAction} />
  ) : null;
}

export const OrderHeaderIcon = ({onAction}: BlockViewProps) => (
  <Touchable
    accessibilityRole="link"
    accessibilityLabel="Help"
    onPress={() => onAction({action: 'OPEN_URL', params: {url: onShopSite('/pages/contact-us-page')}})}
    style={styles.help}
  >
    <Icon name="help-circle" size={22} color={ink.text} />
  </Touchable>
);

const styles = StyleSheet.create({
  card: {marginHorizontal: spacing.base, marginBottom: spacing.base},
  waiting: {height: 140, borderRadius: 16},
  head: {alignItems: 'flex-start', padding: spacing.md, paddingBottom: spacing.small},
  facts: {gap: spacing.small},
  pictures: {paddingHorizontal: spacing.md, paddingBottom: spacing.base},
  busy: {height: 49},
  help: {alignSelf: 'flex-end', padding: spacing.base},
});
