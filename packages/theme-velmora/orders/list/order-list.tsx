/*
 * Draws the shopper's orders as a list of cards that grows at its end. The outer component joins
 * the customer id and the value of the change hook into a key, so a new value of either remounts
 * the inner one, which then starts again from the first page. The inner one takes its rows and
 * load callbacks from `useOrders` and chooses between loading, failure, no items and the list.
 */
import {useEffect} from 'react';
import {useUser} from '#/corvana-core/state/user';
import {Image} from '#/platform/images';
import {List, type ListRenderItem} from '#/platform/lists';
import {Spinner, StyleSheet, Text, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import noItemsPicture from '../../design/pictures/orders/no-items.svg';
import {spacing} from '../../design/tokens';
import {numericCustomerId} from '../../shell/customer-id';
import {useOrderChanges} from '../changes';
import type {OrderListEntry} from '../model/records';
import {HeaderTitle, OrderHeader} from '../parts/header';
import {ink, look} from '../parts/look';
import {Loading, NotLoaded} from '../parts/page-body';
import {OrderListCard} from './order-list-card';
import {useOrders} from './use-orders';

/** The room between two cards belongs to the upper one's row: a list loses its place where room belongs to none. */
const drawCard: ListRenderItem<OrderListEntry> = ({item}) => (
  <View style={styles.row}>
    <OrderListCard item={item} />
  </View>
);
/**
 * An id may be a number, while the list wants text for its keys.
 */
const keyOf = ({orderId}: OrderListEntry) => String(orderId);

const NoItems = () => (
  <View style={[look.fill, look.middle]}>
    <Image source={noItemsPicture} fit="contain" style={styles.noItems} />
    <Text style={look.heading}>No items</Text>
  </View>
);

function Orders({customerId}: {customerId: string}) {
  // An empty id is handed on as undefined, the hook's own form for no customer.
  const {orders, isLoading, hasFailed, handleLoadMore, loadAgain} = useOrders(customerId || undefined);
  // Without a first page, a failure fills the whole page; once there are cards, they stay and the
  // footer offers the retry instead.
  if (!orders) return hasFailed ? <NotLoaded onRetry={loadAgain} /> : <Loading />;
  if (orders.length === 0) return <NoItems />;
  return (
    <List
      testID="order-list"
      data={orders}
      renderItem={drawCard}
      keyExtractor={keyOf}
      onEndReached={handleLoadMore}
      onEndReachedThreshold={1}
      ListFooterComponent={
        hasFailed ? (
          <NotLoaded onRetry={loadAgain} />
        ) : (
          <View style={styles.foot}>{isLoading ? <Spinner color={ink.orange} /> : null}</View>
        )
      }
      style={look.ground}
      contentContainerStyle={styles.rows}
    />
  );
}

export function OrderList() {
  const customerId = numericCustomerId(useUser().user);
  // Sent once per mount. Inside `Orders` it would be sent again whenever the key changes.
  useEffect(() => trackBoth('order_list_viewed'), []);
  return (
    <View style={look.fill}>
      <OrderHeader headerComponent={<HeaderTitle title="Your Orders" />} />
      <Orders key={`${customerId} ${useOrderChanges()}`} customerId={customerId} />
    </View>
  );
}

const styles = StyleSheet.create({
  noItems: {width: 250, height: 250},
  rows: {padding: spacing.base},
  row: {paddingBottom: spacing.base},
  foot: {height: 24},
});
