/*
 * Draws the cancel row against a local shop, first for an order whose cancellation is refused and
 * then succeeds, then for orders that must not show the row. Taps go through the real action
 * handler, so the message is checked where a customer would get it.
 */
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {openListShop} from '#/commerce/product-lists/testing';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tapTwice} from '../test-page';
import {CancelOrder} from './rows';

const shop = await openListShop();
const CANCEL = 'GET /svc/other/order-ease/order/cancel/velmora/:order';
/**
 * `cancelReason` has to be exactly null for the row to show; the cases at the end each override
 * one field of this.
 */
const open = {cancelReason: null, fulfillmentStatus: 'UNFULFILLED'};

function draw(node: object) {
  // The row builds its address from these settings when tapped, and `velmora` is the store that
  // `CANCEL` expects.
  appPluginStoreApi().setPlugins({'order-ease': {id: 'order-ease', settings: {shopifyStore: 'velmora'}}});
  render(<CancelOrder attributes={{blockItem: {node}}} onAction={handleAction} />);
}

test('a refused cancellation says so and can be tried again', async () => {
  const order = shop.context().world.orders.find(({number}) => number === 1014)!;
  draw({...open, id: `gid://shopify/Order/${order.id}?key=${order.key}`});
  shop.answer(CANCEL, {status: 409});
  fireEvent.click(screen.getByText('Cancel Order'));
  await waitFor(() => expect(heard.messages).toEqual(['Something went wrong']));
  expect(order.cancelledAt).toBeUndefined();

  await tapTwice('Cancel Order');
  await waitFor(() => expect(screen.queryByText('Cancel Order')).toBeNull());
  // Two requests: the refused one and one more, so the double tap sent a single request.
  expect([order.cancelledAt, shop.requests(CANCEL).length]).toEqual([expect.anything(), 2]);
});

test.each([{cancelReason: 'CUSTOMER'}, {cancelReason: undefined}, {fulfillmentStatus: 'FULFILLED'}])(
  'an order with %o has no row',
  (state) => {
    draw({...open, id: 'gid://shopify/Order/1', ...state});
    expect(screen.queryByText('Cancel Order')).toBeNull();
  },
);
