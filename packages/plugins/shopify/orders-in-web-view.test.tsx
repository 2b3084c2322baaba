/*
 * Taps the row for a customer's orders and checks what it hands to `onAction`, in a test shop that
 * can hold back or fail the request for the address. `tapOrders` signs a customer in, draws the
 * row and returns the spy. Tests in which nothing may open wait with `untilIdle` before they look.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {giveToken} from '#/../local-shop/storefront/tokens';
import {openTestShop} from '#/commerce/cart-changes/testing';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {OrdersInWebview} from './orders-in-web-view';

const shop = await openTestShop();
// The project id is part of the route below, so the two must agree for a test to hold or answer
// the request.
adoptBuildConfig({...shop.settings, project_id: '1001'});
const route = 'POST /svc/helper/1001/shopify/multipass/redirect-login';

/**
 * The customer is signed in before the row is drawn, with a token that the test shop has issued.
 */
function tapOrders() {
  const onAction = vi.fn();
  appStorageApi().setState({user: {accessToken: giveToken(shop.context(), shop.context().world.customers[0]!).token}});
  render(<OrdersInWebview onAction={onAction} />);
  fireEvent.click(screen.getByText('Orders'));
  return onAction;
}
/**
 * The progress bar goes after a success and after a failure alike, so this tells only that the
 * request has ended.
 */
const untilIdle = () => waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());

test('the orders open signed in, at an address that analytics do not get to see', async () => {
  const onAction = tapOrders();
  await waitFor(() => expect(onAction).toHaveBeenCalled());
  const [action] = onAction.mock.lastCall!;
  expect(action).toMatchObject({
    action: 'OPEN_IN_WEB_VIEW',
    params: {title: 'Orders', url: expect.stringMatching(/multipass\/\w+/)},
  });
  // The last part of the address signs the customer in, so the analytics get it masked while the
  // rest stays readable.
  expect(redactAction(action).params.url).toBe(`${shop.address}/account/login/multipass/***`);
});

test('nothing opens for a customer who has signed out meanwhile', async () => {
  // Holding the answer back makes sure that the customer signs out between the request and its
  // answer. The progress bar shows that the request is under way.
  const release = shop.hold(route);
  const onAction = tapOrders();
  await screen.findByRole('progressbar');
  act(() => appStorageApi().setState({user: null}));
  release();
  // Checked any earlier, the spy would be unused simply because the answer was not there yet.
  await untilIdle();
  expect(onAction).not.toHaveBeenCalled();
});

test('after a failure the row can be tapped again', async () => {
  shop.answer(route, {status: 500});
  const onAction = tapOrders();
  await untilIdle();
  fireEvent.click(screen.getByText('Orders'));
  // Exactly one call: the first tap met the failure and opened nothing, and the second one
  // succeeded.
  await waitFor(() => expect(onAction).toHaveBeenCalledTimes(1));
});
