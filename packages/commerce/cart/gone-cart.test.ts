/*
 * Runs changes against a test shop whose cart has just been forgotten, while the app still keeps
 * its copy. The first test expects a new cart with the old lines and the change on it; the second
 * expects an error where no new cart comes about.
 */
import {beforeEach, expect, test} from 'vitest';
import {heard, openTestShop} from '../cart-changes/testing';
import {signIn} from '../customer/testing';
import type {ShopifyCart} from '../types';
import {addCartDeliveryAddress, cartBuyerIdentityUpdate, cartDiscountCodesUpdate} from './buyer';
import {CART_HAS_CHANGED} from './gone-cart';
import {rememberCheckout} from './in-checkout';
import {manageShopifyCartMutation} from './queue';
import {getCart} from './stored-cart';
import {adding, contents, variantId} from './testing';

const shop = await openTestShop();
beforeEach(async () => {
  await manageShopifyCartMutation(adding(variantId(shop, 'tug-rope'), 2));
  // Only the shop forgets it. The stored cart stays, so the change under test is sent with an id
  // that the shop no longer knows.
  shop.forgetCart(getCart()!.id);
});

const address = {address1: '1 Lake Road', city: 'Pune', countryCode: 'IN', provinceCode: 'MH', zip: '411001'};

// Each row has a name, the change, how to read its effect from the stored cart, and the value
// expected there.
test.each<[string, () => Promise<unknown>, (cart: ShopifyCart) => unknown, string]>([
  [
    'an address',
    () => addCartDeliveryAddress(address),
    ({delivery}) => delivery?.addresses.find(({selected}) => selected)?.address.address1,
    '1 Lake Road',
  ],
  [
    'a list of codes',
    () => cartDiscountCodesUpdate({discountCodeList: ['SAVE10']}),
    ({discountCodes}) => discountCodes?.[0]?.code,
    'SAVE10',
  ],
  [
    'its customer',
    async () => cartBuyerIdentityUpdate({customerAccessToken: await signIn(shop.address), email: 'asha@velmora.example'}),
    ({buyerIdentity}) => buyerIdentity?.email,
    'asha@velmora.example',
  ],
])('a cart that the store has forgotten is made again for %s', async (_, change, read, expected) => {
  // The change is awaited before `getCart` is read, so the id compared is that of the cart stored
  // afterwards.
  expect(await change()).toMatchObject({cart: {id: getCart()?.id}});
  // The list of messages is compared whole: the shopper is told exactly once.
  expect([contents(getCart()), read(getCart()!), heard.messages]).toEqual([{'tug-rope': 2}, expected, [CART_HAS_CHANGED]]);
});

test('an address is no success when the cart cannot be made again, or was ordered', async () => {
  // With no new cart to be had, `restoreCart` puts the former one back, hence the unchanged id
  // below.
  shop.answer('CartCreate', {status: 500});
  const {id} = getCart()!;
  expect(await addCartDeliveryAddress(address)).toEqual({error: 'The cart has ended meanwhile'});
  expect(getCart()?.id).toBe(id);

  // A cart that was in checkout counts as ordered once it is gone, so it is cleared and no new one
  // is tried.
  rememberCheckout(getCart());
  expect(await addCartDeliveryAddress(address)).toEqual({error: 'The cart has ended meanwhile'});
  expect(getCart()).toBeNull();
});
