/*
 * Shows in the cart a horizontal strip of products from the customer's fulfilled orders. The
 * product ids are gathered from the orders, stripped of repeats and given to ProductList, which
 * shows at most ten.
 */
import {useMemo} from 'react';
import type {OrderEdge} from '#/commerce/orders/types';
import {useOrders} from '#/commerce/orders/use-orders';
import {ProductList} from '#/commerce/product-lists/product-list';
import type {BlockViewProps} from '#/corvana-core/types';
import {CartStrip} from '#/plugins/cart-strip/strip';
import {getSettings} from './settings';

/** Each product once, at the place of the newest order that has delivered it. */
function fulfilledProductIds(orders: OrderEdge[] = []): string[] {
  // Each missing level counts as an empty list, so an order without fulfilments adds nothing.
  const ids = orders
    .flatMap(({node}) => node.successfulFulfillments ?? [])
    .flatMap(({fulfillmentLineItems}) => fulfillmentLineItems?.nodes ?? [])
    .flatMap(({lineItem}) => lineItem?.variant?.product?.id ?? []);
  // A Set keeps the first place of each id: A, B, A becomes A, B.
  return [...new Set(ids)];
}

export function ReorderItems({onAction, BlockItemRender}: BlockViewProps) {
  const {orderList} = useOrders({});
  // Keeps the same array until the orders change.
  const productIds = useMemo(() => fulfilledProductIds(orderList), [orderList]);
  // Leaves out the title as well when there is nothing to offer.
  if (productIds.length === 0) return null;
  return (
    <CartStrip settings={getSettings()} title="From your previous orders">
      <ProductList
        productIds={productIds}
        horizontal
        limit={10}
        useFlatlist
        disablePagination
        flashListProps={{showsHorizontalScrollIndicator: false}}
        loadingLayout="product-scroller"
        blockAttributes={{isInsideCartPage: true}}
        onAction={onAction}
        BlockItemRender={BlockItemRender}
      />
    </CartStrip>
  );
}
