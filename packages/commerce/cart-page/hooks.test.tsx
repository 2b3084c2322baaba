/*
 * Draws the cart hooks without a page around their blocks and feeds them through the app storage,
 * the plugin settings or the state of a page. The tests cover the older cart shape, the total
 * before savings, the order of late gift answers and the attributes collected for a next line.
 */
import {act, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {beforeEach, expect, test} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider, usePageStateApi} from '#/corvana-core/state/page-state';
import {shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {useFreeGift} from './free-gift';
import {useCartLineItemAttributes, useLineItemAttributes} from './line-attributes';
import {useLocalCart, useShopifyCart} from './local-cart';

/**
 * Only for hooks that use the state of a page; the others read the app storage and are drawn
 * without it.
 */
const wrapper = ({children}: {children: ReactNode}) => (
  <PageStateProvider createStore={createPageStateStore({pageId: 'cart'})}>{children}</PageStateProvider>
);
const money = (amount: string) => ({amount, currencyCode: 'INR'});

beforeEach(() => appStorageApi().setState({shopifyCart: null, checkout: {}}));

test('the stored cart is seen in the older shape, and none as null', () => {
  const {result} = renderHook(useLocalCart);
  expect(result.current).toEqual({cart: null});
  act(() => appStorageApi().setState({shopifyCart: {id: 'c', checkoutUrl: 'https://shop.example/c', lines: {nodes: []}}}));
  expect(result.current.cart).toMatchObject({id: 'c', webUrl: 'https://shop.example/c'});
});

test.each([
  [undefined, 1026],
  [true, 1025.75],
])('the price before savings, with decimals: %j', (display_decimals_in_cart_page, cartTotal) => {
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {display_decimals_in_cart_page}}});
  const line = (quantity: number, price: string, compareAt?: string, discounts: string[] = []) => ({
    node: {
      quantity,
      variant: {price: money(price), compareAtPrice: compareAt && money(compareAt)},
      discountAllocations: discounts.map((amount) => ({allocatedAmount: money(amount)})),
    },
  });
  // The first line saves 2 x (450 - 400) = 100 and 0.50 by its discount. The second has a lower
  // compare price and saves nothing. 925.25 + 100.50 = 1025.75, shown as 1026 without decimals.
  const edges = [line(2, '400', '450', ['0.50']), line(1, '300', '200')];
  appStorageApi().setState({checkout: {totalPrice: money('925.25'), lineItems: {edges}}});
  expect(renderHook(useShopifyCart).result.current).toMatchObject({totalQuantity: 3, cartTotal, lineItems: edges});
  appStorageApi().setState({checkout: null});
  expect(renderHook(useShopifyCart).result.current).toMatchObject({totalQuantity: 0, cartTotal: 0});
});

test('only the gifts of the newest cart are shown', async () => {
  const {result, rerender} = renderHook(() => ({gifts: useFreeGift(), page: usePageStateApi()}), {wrapper});
  // Lets the first answer arrive. No function is registered yet, so the empty default adds nothing
  // to the state.
  await act(async () => {});
  expect(result.current.gifts).toEqual({loading: false});

  // The answers are kept open by cart id, so the test can give them in any order.
  const answers = new Map<string, (gifts: object) => void>();
  corvanaFunctions.registerCorvanaFn({
    trigger: 'get-free-gifts',
    functionName: 'test',
    fn(_: unknown, {cart}: {cart: {id: string; note?: string}}) {
      // Edits the cart it was given, so that the last check can prove that the page's own record
      // was not touched.
      cart.note = 'edited';
      return new Promise((resolve) => answers.set(cart.id, resolve));
    },
  });
  const showCart = (id: string) => act(async () => result.current.page.getState().setBlockData({id}));
  await showCart('old');
  await showCart('new');
  // The newer cart is answered first; the late answer about the old one must then be dropped.
  await act(async () => answers.get('new')?.({nextFreeGifts: ['bowl']}));
  await act(async () => answers.get('old')?.({nextFreeGifts: ['leash']}));
  const shown = result.current.gifts;
  expect(shown).toEqual({loading: false, nextFreeGifts: ['bowl']});
  // An effect of a plugin that follows them must not run at each draw.
  rerender();
  // Checks for the same record, not just an equal one, since effects compare by identity.
  expect(result.current.gifts).toBe(shown);
  expect(shopifyCartToLegacyCart(result.current.page.getState().blockData as object).note).toBeUndefined();
});

test('details for the next line are kept side by side', () => {
  const {result} = renderHook(
    () => ({
      engraving: useLineItemAttributes('engraving'),
      colour: useLineItemAttributes('colour'),
      all: useCartLineItemAttributes(),
    }),
    {wrapper},
  );
  expect(result.current.engraving[0]).toBe('');
  // All three writes happen before the next draw, so each must build on the one before it. Blue
  // replaces red, and the engraving stays.
  act(() => {
    result.current.engraving[1]('Rex');
    result.current.colour[1]('red');
    result.current.all.setAttributes({colour: 'blue'});
  });
  expect([result.current.engraving[0], result.current.all.lineItemAttributes]).toEqual([
    'Rex',
    {engraving: 'Rex', colour: 'blue'},
  ]);
});
