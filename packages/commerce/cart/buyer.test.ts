/*
 * Tests what is done to a cart for its buyer: identity, discount codes, delivery addresses and
 * reading it by id. The tests drive these functions against a test store that can hold back, drop
 * or replace an answer, then compare what the call returned with the cart that is stored. Nearly
 * all begin with an add, since without a stored cart the functions have nothing to work on.
 */
import {expect, test, vi} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {signIn} from '../customer/testing';
import {
  addCartDeliveryAddress,
  cartBuyerIdentityUpdate,
  cartBuyerIdentityUpdateLite,
  cartDiscountCodesUpdate,
  type DeliveryAddressResult,
  syncCartById,
} from './buyer';
import {rememberCheckout} from './in-checkout';
import {manageShopifyCartMutation} from './queue';
import {clearCart, getCart} from './stored-cart';
import {adding, contents, openStore, variantId} from './testing';

const shop = await openStore();
vi.spyOn(console, 'error').mockImplementation(() => {});

const add = (name: string) => manageShopifyCartMutation(adding(variantId(shop, name)));

// Each function has its own way to say that there is no cart: undefined, an object with an error,
// or null. Callers have to know which one they get.
test('without a cart nothing is sent', async () => {
  const identity = {customerAccessToken: 'token'};
  expect(await cartBuyerIdentityUpdate(identity)).toBeUndefined();
  expect(await cartBuyerIdentityUpdateLite(identity)).toBeUndefined();
  expect(await cartDiscountCodesUpdate({discountCode: '', discountCodeList: []})).toBeUndefined();
  expect(await addCartDeliveryAddress({})).toEqual({error: 'Cart ID not found'});
  expect(await syncCartById(undefined)).toBeNull();
  expect(shop.requests()).toEqual([]);
});

test('a sign-in and a change started together do not undo each other', async () => {
  await add('tug-rope');
  const customerAccessToken = await signIn(shop.address);
  const release = shop.hold('cartBuyerIdentityUpdate');
  const signedIn = cartBuyerIdentityUpdate({customerAccessToken, email: 'asha@velmora.example'});
  const added = add('plain-bowl');
  // Released by a timer because signedIn cannot settle while its request is held; awaiting it
  // first would never end. The delay lets the add start meanwhile. If both worked from the same
  // old cart, the later answer could overwrite the email or the bowl.
  setTimeout(release, 50);
  await Promise.all([signedIn, added]);
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'plain-bowl': 1});
  expect(getCart()?.buyerIdentity?.email).toBe('asha@velmora.example');
});

test('for the checkout the buyer is told without changing the stored cart', async () => {
  await add('tug-rope');
  const stored = getCart();
  const answer = await cartBuyerIdentityUpdateLite({customerAccessToken: await signIn(shop.address)});
  expect(answer).toEqual({cart: {id: stored?.id, checkoutUrl: stored?.checkoutUrl}});
  // toBe asks for the very same object, so even storing an equal copy would fail.
  expect(getCart()).toBe(stored);
});

test('a cart that has had many addresses takes another, and selects again what it has', async () => {
  await add('tug-rope');
  const street = (number: number) => ({address1: `${number} Lake Road`, city: 'Pune', countryCode: 'IN', zip: '411001'});
  // Gives a list, so that a second address left selected fails the comparison as well.
  const selected = (answer: DeliveryAddressResult) =>
    answer.cart?.delivery?.addresses.filter((one) => one.selected).map(({address}) => address.address1);
  // Kept from before the first address. Put back below, it makes the stored cart list none of the
  // addresses that the store already holds.
  const early = getCart();
  for (let number = 1; number <= 22; number++) {
    expect(selected(await addCartDeliveryAddress(street(number)))).toEqual([`${number} Lake Road`]);
  }
  // Another device can have changed the cart since it was stored.
  appStorageApi().setState({shopifyCart: {...early}});
  expect(selected(await addCartDeliveryAddress(street(23)))).toEqual(['23 Lake Road']);
  // Street 22 is in the cart already, so it has to be selected without another add; the unchanged
  // count shows this.
  const changes = shop.requests('cartDeliveryAddressesAdd').length;
  expect(selected(await addCartDeliveryAddress(street(22)))).toEqual(['22 Lake Road']);
  expect(shop.requests('cartDeliveryAddressesAdd')).toHaveLength(changes);
});

test('a list of codes replaces all codes, also when the answer is lost', async () => {
  await add('tug-rope');
  // When both are given, the list wins and FOOD15 is not applied.
  await cartDiscountCodesUpdate({discountCode: 'FOOD15', discountCodeList: ['FLAT50', 'SAVE10']});
  expect(getCart()?.discountCodes?.map(({code}) => code)).toEqual(['FLAT50', 'SAVE10']);

  shop.answer('cartDiscountCodesUpdate', {drop: 'answer'});
  // The store has taken the code and just its answer is missing, so the call still has to end with
  // the changed cart. With the request itself dropped, nothing has changed: the call rejects and
  // the stored cart keeps its code.
  expect(await cartDiscountCodesUpdate({discountCode: 'food15'})).toMatchObject({cart: {discountCodes: [{code: 'food15'}]}});
  shop.answer('cartDiscountCodesUpdate', {drop: 'request'});
  await expect(cartDiscountCodesUpdate({discountCode: 'FLAT50'})).rejects.toThrow();
  expect(getCart()?.discountCodes).toMatchObject([{code: 'food15'}]);
});

test("a cart read by its id is stored, in the shopper's country", async () => {
  const cart = (await add('tug-rope'))!.cart!;
  // The country is set after the cart was made, so AE in the answer shows that syncCartById tells
  // the store of it.
  appStorageApi().setState({shopifyCart: null, country: 'AE'});
  expect(await syncCartById(cart.id)).toMatchObject({id: cart.id, buyerIdentity: {countryCode: 'AE'}});
  expect(getCart()?.buyerIdentity?.countryCode).toBe('AE');

  shop.forgetCart(cart.id);
  // Null says that the store no longer has the cart. The stored one stays, and it is not for this
  // function to remove it.
  expect(await syncCartById(cart.id)).toBeNull();
  expect(getCart()?.id).toBe(cart.id);
});

test('an address goes to the cart as the selected one, also when the first try fails', async () => {
  await add('tug-rope');
  shop.answer('cartDeliveryAddressesAdd', {status: 500});
  // The id belongs to the app's record of the address: deliveryAddressInput copies named fields
  // and leaves it out.
  const address = {id: 'kept-out', address1: '1 Lake Road', city: 'Pune', countryCode: 'IN', provinceCode: 'MH', zip: '411001'};
  const {cart, userErrors} = await addCartDeliveryAddress(address);
  expect(cart?.delivery?.addresses).toMatchObject([{selected: true, address: {address1: '1 Lake Road', city: 'Pune'}}]);
  expect(userErrors).toEqual([]);
  // A refusal by the store comes back in userErrors and does not reject, so a caller that just
  // catches errors would miss it.
  expect((await addCartDeliveryAddress({...address, zip: '1'})).userErrors).toMatchObject([
    {code: 'INVALID_ZIP_CODE_FOR_COUNTRY'},
  ]);
});

const nothing = () => {};

// The first action of a row runs before the address is sent, the second while its answer is held
// back. In both cases the outcome has to be an error and no stored cart, not an address reported
// as taken.
test.each([
  ['has become an order that the app does not know of', () => shop.forgetCart(getCart()!.id), nothing],
  ['is told to be ordered while the address is on its way', nothing, clearCart],
])('an address is not told as taken by a cart that %s', async (_, before, meanwhile) => {
  await add('tug-rope');
  rememberCheckout(getCart());
  before();
  const release = shop.hold('cartDeliveryAddressesAdd');
  const outcome = addCartDeliveryAddress({address1: '1 Lake Road', city: 'Pune', countryCode: 'IN', zip: '411001'});
  // The cart may be cleared only after the request has left; earlier, the call would find no cart
  // and end with another error.
  await vi.waitFor(() => expect(shop.requests('cartDeliveryAddressesAdd')).toHaveLength(1));
  meanwhile();
  release();
  // The outcome is awaited first and the storage read after it, since the members of an array are
  // evaluated in order.
  expect([await outcome, getCart()]).toEqual([{error: 'The cart has ended meanwhile'}, null]);
});
