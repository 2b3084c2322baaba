/** Gifts, limits and coupons together, as the local shop has them. */
import {beforeEach, expect, test, vi} from 'vitest';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents, variantId} from '#/commerce/cart/testing';
import {heard, letTimeBeSkipped, listed, openScreen, openTestShop, send} from '#/commerce/cart-changes/testing';
import {sortDiscountCode} from '#/commerce/coupons/judge';
import {offeredCoupons} from '#/commerce/coupons/offered-coupons';
import type {LegacyCart} from '#/commerce/types';
import {onEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {resourceStore} from '#/corvana-core/state/resource-store';
import {asConfigured, startPlugins} from '../testing';

const shop = await openTestShop();
await startPlugins({
  shopify: {enable_guest_checkout: true},
  ...asConfigured('app-only-coupons', 'corvana-free-gift', 'corvana-shopify-cart-limit', 'app-coupons-list'),
});
// The gifts are read ahead, and that answer must not come in the middle of a test.
await vi.waitUntil(() => Object.keys(resourceStore.getAll({type: 'shopify_product'})).length > 0);
// Products read in one test would otherwise answer for the next, and the tests that count, hold or
// fail those reads would see no request.
beforeEach(() => resourceStore.clear());

const add = (name: string, quantity = 1) => send('ADD_TO_CART_V2', {...listed(shop, name), quantity});
/**
 * Looks up by product handle, not by variant. The product must be in the cart, as the callers read
 * the line's id straight away.
 */
const lineOf = (handle: string) => getCart()!.lines.nodes.find(({merchandise}) => merchandise.product.handle === handle)!;
/**
 * The quantity is the new total of the line, not a difference: 12 on a line of 10 asks for 12.
 */
const setQuantity = (handle: string, quantity: number) => send('UPDATE_CART_V2', {lineItemId: lineOf(handle).id, quantity});
const lineLimit = {status: 'fail', message: 'We sell at most 10 of each product'};

test('two quick adds that each earn a gift bring it once, and the shopper cannot change its line', async () => {
  // Holding the first answer makes sure that the second add starts while the first is still under
  // way. The release is on a timer because both adds are awaited together and neither could end
  // without it.
  const release = shop.hold('CartCreate');
  const adds = [add('miolo-purr-bed'), add('jollo-sunny-bed')];
  setTimeout(release, 50);
  await Promise.all(adds);
  expect(contents(getCart())).toEqual({'miolo-purr-bed': 1, 'jollo-sunny-bed': 1, 'gift-mouse': 1, 'gift-bandana': 1});

  // Both filters start from true, so a false can only come from a plugin that forbids the change.
  // The bed shows that ordinary lines stay open to the shopper.
  const may = (handle: string) =>
    ['shopify-cart-can-remove-item', 'shopify-cart-can-update-line-item'].map((filter) =>
      applyFilters(filter, true, {lineItem: lineOf(handle)}),
    );
  expect([may('gift-mouse'), may('miolo-purr-bed')]).toEqual([
    [false, false],
    [true, true],
  ]);
  // Reads of products by id are the ones that carry ids. Both adds have to share one such read.
  expect(shop.requests().filter(({variables}) => variables?.ids)).toHaveLength(1);
});

test('the cart page learns which gift is next', async () => {
  await add('miolo-purr-bed');
  const gifts = await corvanaFunctions.runCorvanaFunction('get-free-gifts', [], {cart: shopifyCartToLegacyCart()});
  // The difference is a text, and the same 310 appears in the message. Only the named fields are
  // compared, so further fields of the product do not matter.
  const next = {difference: '310', message: 'Add ₹310 more and get a bandana', product: {handle: 'gift-bandana'}};
  expect(gifts).toMatchObject({
    freeGiftsToAdd: [],
    existingFreeGiftVariantIds: [variantId(shop, 'gift-mouse')],
    nextFreeGifts: [next],
  });
});

test('gifts that cannot be read leave the cart as it is, and do not keep the shopper from adding', async () => {
  await add('miolo-purr-bed');
  // The first add has already read the gifts, so the name of that operation can be taken from the
  // log. The known products are then dropped, which forces the next add to read them again.
  const {operation} = shop.requests().find(({variables}) => variables?.ids) as unknown as {operation: string};
  resourceStore.clear();
  shop.answer(operation, {body: '{"errors":[{"message":"Throttled"}]}'});
  // Both beds together earn the bandana as well, as the first test shows. Here it does not come,
  // and the mouse that is already there is not taken away.
  await add('jollo-sunny-bed');
  expect(contents(getCart())).toEqual({'miolo-purr-bed': 1, 'jollo-sunny-bed': 1, 'gift-mouse': 1});

  letTimeBeSkipped();
  const release = shop.hold(operation);
  // Counted before the add, so that the wait below ends with the new read and not with an earlier
  // one. Only then is the clock moved, when the add is already waiting for that read.
  const reads = shop.requests(operation).length;
  const adding = add('tug-rope');
  await vi.waitUntil(() => shop.requests(operation).length > reads);
  await vi.advanceTimersByTimeAsync(10_000);
  // The read is still held at this point: after ten seconds the add has to succeed without it.
  // Once it is released, the next add brings the bandana that was missed.
  expect(await adding).toEqual({status: 'success', message: 'Added to cart'});
  release();
  await add('tug-rope');
  expect(contents(getCart())).toMatchObject({'tug-rope': 2, 'gift-mouse': 1, 'gift-bandana': 1});
});

test('a checkout that is tapped at once opens without the gift that was just lost', async () => {
  await add('brisko-chicken/1 kg', 4);
  expect(contents(getCart())).toHaveProperty('gift-mouse');
  const ordered: unknown[] = [];
  // Records the quantities of all lines at the moment of checkout. The expected [[3]] means one
  // checkout with a single line of three; a gift that was still there would show as a further
  // number.
  onEvent('beginCheckout', ({cart}: {cart: LegacyCart}) => ordered.push(cart.lineItems?.edges?.map(({node}) => node.quantity)));
  // Both are sent without waiting in between, so the checkout has to wait for the update and for
  // the removal of the gift that follows from it.
  await Promise.all([setQuantity('brisko-chicken', 3), send('START_CHECKOUT')]);
  expect(ordered).toEqual([[3]]);
});

test('one below the limit, two quick taps add one; changes of several lines are held to it too', async () => {
  await add('cat-dog-2', 9);
  // 9 + 1 reaches the limit of 10, and the second tap would make 11. It has to be judged against
  // the cart that the first one leaves, not against the 9 that both saw when they were sent.
  expect(await Promise.all([add('cat-dog-2'), add('cat-dog-2')])).toEqual([
    {status: 'success', message: 'Added to cart'},
    lineLimit,
  ]);
  expect(await send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'cat-dog-2'), quantity: 1}]})).toEqual(
    lineLimit,
  );
  expect(await setQuantity('cat-dog-2', 12)).toEqual(lineLimit);
  // The refused change to 12 leaves the line at 10. The filter lowers the general maximum of 1000
  // to the same limit.
  expect([contents(getCart())['cat-dog-2'], applyFilters('max-quantity-cart', 1000, {})]).toEqual([10, 10]);
});

test('three of a pharmacy product leave two, and that is no success', async () => {
  const message = 'We sell at most 2 of each pharmacy product';
  // The add is cut down to what the limit allows, 2 of the 3, and still answers with a failure.
  // The shopper hears the message once.
  expect(await add('nuvvet-hairball-paste', 3)).toEqual({status: 'fail', message});
  expect([contents(getCart()), heard.messages]).toEqual([{'nuvvet-hairball-paste': 2}, [message]]);
});

test('an unknown code earns no gift that the standing code withholds; a list of codes is judged too', async () => {
  await add('brisko-chicken/3 kg');
  await add('tug-rope');
  await send('APPLY_COUPON', {couponList: ['FOOD15']});
  const before = {'brisko-chicken': 1, 'tug-rope': 1};
  expect(contents(getCart())).toEqual(before);

  const screen = openScreen({blockData: getCart()});
  await send('APPLY_COUPON', {coupon: 'NOSUCH'}, screen);
  // The unknown code must neither replace FOOD15 nor let the gift slip in while the codes are
  // being tried. The open screen has to show the same cart as the store.
  expect([contents(getCart()), getCart()?.discountCodes]).toEqual([before, [{code: 'FOOD15', applicable: true}]]);
  expect(contents(screen.pageState.blockData as never)).toEqual(before);
});

test('the cart offers its coupons, those that hold first and the best of them on top', async () => {
  await add('cat-dog-2', 5);
  // Five pieces come to 622.5. BIG1500 therefore asks for 1500 − 622.5 = 877.5 more.
  const cart = {cartSubTotalAmount: 622.5, cartTotalQuantity: 5, lineItems: shopifyCartToLegacyCart().lineItems?.edges};
  const offered = sortDiscountCode(await offeredCoupons({}, cart));
  expect(offered.map(({coupon, validMessage}) => [coupon, validMessage])).toEqual([
    ['SAVE10', ''],
    ['APP10', ''],
    ['FLAT50', ''],
    ['BIG1500', 'Add INR 877.5 for this discount'],
    ['FOOD15', 'Add some food to use this coupon'],
  ]);
});

test('a code of the app reaches the store with its ending and is shown without, however it was typed', async () => {
  await add('tug-rope');
  expect(await send('APPLY_COUPON', {coupon: 'app10'})).toHaveProperty('cart');
  const {code} = getCart()!.discountCodes![0]!;
  expect([code, applyFilters('corvana-coupon-title-display', code)]).toEqual(['app10_123456', 'app10']);
  // A code that already has its ending does not get a second one, and a code that is not one of
  // the app's passes through unchanged.
  expect([code, 'SAVE10'].map((typed) => applyFilters('corvana-app-only-coupon', typed))).toEqual([code, 'SAVE10']);
});
