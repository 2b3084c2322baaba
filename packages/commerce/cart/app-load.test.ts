/*
 * Checks what the app does with an old cart, an old checkout and missing shop details when it
 * starts. The two handlers are registered once for the whole module, and each 'app-load' event
 * then runs both, as a start of the app would. Most of the work goes on after the event has
 * returned, so the tests wait for its outcome in the storage, the shop configuration or the
 * requests.
 */
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {emitEvent} from '#/corvana-core/hooks/events';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {pause} from '#/platform/time';
import {registerShopifyDataSource} from '../data-source/register';
import {currencyHelper} from '../money/price';
import {shopConfig} from '../shop/shop-config';
import type {LegacyCart, ShopifyCart} from '../types';
import {checkShopifyCartValidity, loadShopConfigAtAppLoad, migrateCheckoutToCart} from './app-load';
import {manageShopifyCartMutation} from './queue';
import {getCart} from './stored-cart';
import {adding, contents, forgetShopper, openStore, variantId} from './testing';

const day = 24 * 60 * 60 * 1000;

const shop = await openStore();
registerShopifyDataSource();
checkShopifyCartValidity();
loadShopConfigAtAppLoad();
for (const method of ['warn', 'log', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
beforeEach(() => {
  localStorage.clear();
});

const add = (name: string) => manageShopifyCartMutation(adding(variantId(shop, name)));
/**
 * Sets back the date of the stored cart. It has to come after the last change of the cart and
 * before the event, which compares this date with the present.
 */
const startOf = (age: number) =>
  appStorageApi().setState({
    shopifyCart: {...(getCart() as ShopifyCart), updatedAt: new Date(Date.now() - age).toISOString()},
  });

test('a cart that the store has forgotten is made again after eight days', async () => {
  const {id} = (await add('tug-rope'))!.cart!;
  shop.forgetCart(id);
  // One minute short of eight days is seven whole days, which is still too young to be looked up.
  startOf(8 * day - 60_000);
  emitEvent('app-load');
  // A request that must not happen cannot be waited for. The shop's name comes from the same
  // event, so its arrival shows that the start has run before the requests are counted.
  await vi.waitFor(() => expect(shopConfig.get()?.shop?.name).toBe('Velmora'));
  expect(shop.requests('CurrentCart')).toEqual([]);

  startOf(8 * day);
  emitEvent('app-load');
  await vi.waitFor(() => expect(getCart()?.id).not.toBe(id));
  await vi.waitFor(() => expect(contents(getCart())).toEqual({'tug-rope': 1}));
  expect(appStorageApi().getState().shopifyCartRestore).toBeNull();
});

test('what is added while the old cart is looked up is not lost', async () => {
  const {id} = (await add('tug-rope'))!.cart!;
  shop.forgetCart(id);
  startOf(9 * day);
  const release = shop.hold('CurrentCart');
  emitEvent('app-load');
  // The look-up has to be under way before the bowl is added, or the two would not overlap.
  await vi.waitFor(() => expect(shop.requests('CurrentCart')).toHaveLength(1));
  const added = await add('plain-bowl');
  release();
  // Gives the late answer time to do harm: it says that the old cart is gone, and acting on it now
  // would replace the cart that add has just made.
  await pause(50);
  expect(getCart()?.id).toBe(added?.cart?.id);
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'plain-bowl': 1});
});

test('an older checkout becomes a cart, once on each device', async () => {
  const checkout = {
    id: 'gid://shopify/Checkout/1',
    lineItems: {edges: [{node: {variant: {id: variantId(shop, 'tug-rope')}, quantity: 2}}]},
    customAttributes: [{key: 'gift', value: 'yes'}],
    discountApplications: {
      edges: [
        {node: {__typename: 'AutomaticDiscountApplication', title: 'Toys'}},
        {node: {__typename: 'DiscountCodeApplication', code: 'FLAT50'}},
        {node: {__typename: 'DiscountCodeApplication', code: 'SAVE10'}},
      ],
    },
    note: '',
  } as unknown as LegacyCart;
  // Both calls end before any step is queued: '1' counts as a set switch, and an id of the cart
  // form is not a checkout.
  expect(await migrateCheckoutToCart({checkout, settings: {advanced: {disable_checkout_migration: '1'}}})).toBeNull();
  expect(await migrateCheckoutToCart({checkout: {...checkout, id: 'gid://shopify/Cart/1'}})).toBeNull();

  // A store that makes no cart is asked again at the next start.
  shop.answer('CartCreate', {body: {data: {cartCreate: {cart: null, userErrors: [{code: 'INVALID', message: 'Refused'}]}}}});
  expect(await migrateCheckoutToCart({checkout})).toBeNull();
  // The steps run one after the other, so the second finds the cart of the first and returns null.
  // Of the discounts, the automatic one is passed over and the first code, FLAT50, is taken.
  const [first, second] = await Promise.all([migrateCheckoutToCart({checkout}), migrateCheckoutToCart({checkout})]);
  expect(first?.cart).toMatchObject({totalQuantity: 2, attributes: checkout.customAttributes, discountCodes: [{code: 'FLAT50'}]});
  expect(second).toBeNull();
  forgetShopper();
  // With no stored cart to stop it, the migration is held back by the mark in deviceStore, which
  // is set after a cart was made.
  expect(await migrateCheckoutToCart({checkout})).toBeNull();
});

const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));
/**
 * Moves the faked timeouts on at once, so it works only after useFakeTimers.
 */
const wait = () => vi.advanceTimersByTime(2000);
test.each([
  ['could not be asked', 'when the app comes back', {drop: 'request'}, comeBack],
  ['could not be asked', 'by itself after a moment', {drop: 'request'}, wait],
  ['had too much to do', 'by itself after a moment', {body: {data: null, errors: [{message: 'Throttled'}]}}, wait],
] as const)('a shop that %s at the first start is asked again %s', async (_, __, answer, happen) => {
  // Just these two are faked; dates and intervals stay real. The real timers come back even when a
  // row fails.
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']});
  onTestFinished(() => void vi.useRealTimers());
  shopConfig.set({});
  // The spy is shared by the module, and a call from an earlier row would satisfy the wait below
  // too soon.
  vi.mocked(console.error).mockClear();
  shop.answer('shopDetails', answer, 2);
  emitEvent('app-load');
  await vi.waitFor(
    () => expect(console.error).toHaveBeenCalledWith("The shop's details were not loaded:", expect.anything()),
    3000,
  );
  // Without a money format the currency code stands before the amount, so the sign in the last
  // line proves that the details have arrived.
  expect(currencyHelper('250.50', 'INR')).toBe('INR 250.50');
  happen();
  await vi.waitFor(() => expect(currencyHelper('250.50', 'INR')).toBe('₹250.50'));
});
