/*
 * Draws the customer's orders as an endless list of theme cards. useOrders supplies the orders
 * loaded so far and the state of the query; a caller's hook may change the orders before they are
 * drawn. An empty result becomes the theme's block for no items, while anything not yet known goes
 * to Layout, which shows loading or an error. Reaching the end of the list asks the same query for
 * its next page.
 */
import {type ComponentType, type ReactNode, useCallback} from 'react';
import {literalBlock} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockItemProps, OnAction} from '#/corvana-core/types';
import {Layout} from '#/corvana-screens/layout/layout';
import {RecyclingList} from '#/platform/lists';
import {StyleSheet} from '#/platform/views';
import {loadNextPage, PageEnd} from '../product-lists/next-page';
import {NO_ITEMS} from '../product-lists/tile-attributes';
import type {OrderEdge} from './types';
import {useOrders} from './use-orders';

interface OrderListProps {
  /**
   * Spread into the block of each card; orderId and gridViewListing are set after it and win over
   * entries of the same name.
   */
  attributes?: AnyRecord;
  onAction?: OnAction;
  BlockItemRender: ComponentType<BlockItemProps>;
  /** Orders a request. */
  ordersLimit?: number;
  numColumns?: number;
  loadingComponent?(): ReactNode;
  /**
   * Runs on each render, also with undefined before the first answer, and has to bear that.
   * Returning an empty list brings up the view for no items.
   */
  beforeOrderRender?(orders: OrderEdge[] | undefined): OrderEdge[] | undefined;
}

/** The customer's orders, each drawn by the theme's card. */
export function OrderList(props: OrderListProps) {
  const {attributes, onAction, BlockItemRender, ordersLimit, numColumns = 1, loadingComponent, beforeOrderRender} = props;
  const {orderList, ...query} = useOrders({limit: ordersLimit});
  const orders = typeof beforeOrderRender === 'function' ? beforeOrderRender(orderList) : orderList;

  // Stays the same function while these three values do. A parent that makes a new attributes
  // object in each render gives the list a new renderItem each time. The card's orderId is the
  // order's name, such as #1014, whereas the list's keys use node.id.
  const drawCard = useCallback(
    ({item, index}: {item: OrderEdge; index: number}) => (
      <BlockItemRender
        block={literalBlock('shopify/order-card', {...attributes, orderId: item.node.name, gridViewListing: true})}
        blockData={item}
        blocksViewItemIndex={index}
        onAction={onAction}
      />
    ),
    [BlockItemRender, attributes, onAction],
  );

  // Undefined must not end here, or a customer would read that there are no orders while they are
  // still loading. Layout gets an error only while no orders are loaded, so a failed later page
  // leaves the earlier ones on screen.
  if (orders?.length === 0) return <BlockItemRender block={NO_ITEMS} onAction={onAction} />;
  return (
    <Layout
      loading={query.isPending && !orderList}
      loadingLayout="normal"
      loadingComponent={loadingComponent}
      error={orderList ? undefined : query.error}
      onErrorRetry={() => query.refetch()}
      onAction={onAction}
      style={styles.fill}
    >
      <RecyclingList
        key="order-list-"
        data={orders ?? []}
        renderItem={drawCard}
        keyExtractor={({node}) => node.id}
        numColumns={numColumns}
        bounces={false}
        // A new order would stay above the screen.
        maintainVisibleContentPosition={{disabled: true}}
        onEndReachedThreshold={0.5}
        onEndReached={() => loadNextPage(query)}
        ListFooterComponent={<PageEnd query={query} onAction={onAction} />}
      />
    </Layout>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
