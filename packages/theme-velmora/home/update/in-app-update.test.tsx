/*
 * Draws the update block with a faked app store and checks that an update starts only when a newer
 * version is reported. The address query is sent to the local shop, once through the block and
 * once directly for a signed-in customer.
 */
import {waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {signInAs} from '#/commerce/customer/test-account';
import {getUser} from '#/corvana-core/state/user';
import {needsUpdate, startFlexibleUpdate} from '#/platform/app-update';
import {draw, openHomeShop} from '../testing';
import {getLastUsedShippingAddress} from './last-address';

// Vitest lifts this call above the imports, so the block itself gets the fakes.
vi.mock('#/platform/app-update', () => ({needsUpdate: vi.fn(), startFlexibleUpdate: vi.fn()}));

const shop = await openHomeShop();

test.each([true, false])('with a newer version in the store: %s, an update starts or not', async (isNewer) => {
  vi.mocked(needsUpdate).mockResolvedValue(isNewer);
  // The fake outlives a case: without this, the call from the `true` case would still count in the
  // `false` case, which expects 0.
  vi.mocked(startFlexibleUpdate).mockClear();
  await draw('theme-velmora/in-app-update');
  await waitFor(() => expect(shop.requests('LastShippingAddress')).toHaveLength(1));
  expect(startFlexibleUpdate).toHaveBeenCalledTimes(Number(isNewer));
  expect(shop.refusals()).toEqual([]);
});

test("the store tells where a customer's last order went", async () => {
  await signInAs('ravi');
  const answer = await getLastUsedShippingAddress(getUser()?.accessToken);
  expect(answer?.data.data?.customer?.orders.edges).toMatchObject([{node: {shippingAddress: {country: 'India'}}}]);
});
