/*
 * Defines the earlier orders page and its row; one order card is repeated over the shopper's
 * orders.
 */
import {block, openPage, page, type Samples} from './sample';

const title = 'Orders, first version';

/**
 * The mapping ends at the edges, so each item is an edge and the order's id is found under node.
 * Changing one path means changing the other.
 */
const orders = page('orders-classic', title, [
  block('velmora/order-header'),
  block('corvana/order-card', {
    dataSource: {
      source: 'shopify',
      attributes: {
        methodName: 'orders',
        params: {accessToken: '{{appStorageStateApi.user.accessToken}}'},
        mapping: {items: 'data.data.customer.orders.edges'},
      },
      repeatable: 'Yes',
      repeatItem: 'DataSource',
    },
    corvanaAction: {action: 'OPEN_ORDER_BY_ID', params: {orderId: '{{blockItem.node.id}}'}},
  }),
]);

export const classicOrderSamples: Samples = {
  title: 'The earlier order pages',
  rows: [{title, action: openPage('orders-classic')}],
  pages: [orders],
};
