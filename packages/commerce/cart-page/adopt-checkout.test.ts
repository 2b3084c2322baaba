/*
 * Runs setCheckoutId against a local shop, first as a guest, then as a signed-in customer, and at
 * last with the shop closed. The steps share one app storage and depend on their order.
 */
import {expect, test} from 'vitest';
import {startShop} from '#/../local-shop/shop';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {leadAppTo} from '../cart/testing';
import {registerShopifyDataSource} from '../data-source/register';
import {setCheckoutId} from './adopt-checkout';

test('a checkout is taken over, by a signed-in customer in their name; a refusal changes nothing', async () => {
  const shop = await startShop();
  leadAppTo(shop);
  registerShopifyDataSource();
  const stored = () => appStorageApi().getState().checkout;
  // No answer has been prepared yet, so no checkout is found and the storage keeps its empty one.
  expect([await setCheckoutId('c1'), stored()]).toEqual([undefined, {}]);

  const checkout = {id: 'c1', lineItems: {edges: []}};
  shop.answer('getCheckoutById', {body: {data: {node: checkout}}});
  expect([await setCheckoutId('c1'), stored()]).toEqual([checkout, checkout]);

  // An access token is what makes the next call take the customer's path.
  appStorageApi().setState({user: {accessToken: 'token'}});
  const own = {...checkout, id: 'c2'};
  shop.answer('checkoutCustomerAssociateV2', {body: {data: {checkoutCustomerAssociateV2: {checkout: own}}}});
  expect([await setCheckoutId('c2'), stored()]).toEqual([own, own]);
  expect(shop.requests().at(-1)?.variables).toEqual({checkoutId: 'c2', customerAccessToken: 'token'});

  await shop.close();
  // With the shop closed the request fails, and the error arrives as the resolved value.
  expect(await setCheckoutId('c3')).toBeInstanceOf(Error);
});
