/*
 * Checks the order hooks against a running test shop: paging and signing out, the prices of an
 * order line, and the naming of a status. The tests share that shop, the app storage and the app's
 * query client, and run in order. The first one signs a customer in and ends signed out.
 */
import {act, fireEvent, renderHook, waitFor} from '@testing-library/react';
import type {ReactNode} from 'react';
import {expect, test} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {openTestShop} from '../cart-changes/testing';
import {signIn} from '../customer/testing';
import {shopConfig} from '../shop/shop-config';
import {useFullfillmentStatus} from './fulfillment';
import {orderLineValues} from './use-order-line-item';
import {useOrders} from './use-orders';

const shop = await openTestShop();
/**
 * Uses the app's own query client, not a fresh one, so answers stay cached between renders and
 * tests.
 */
const wrapper = ({children}: {children: ReactNode}) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;

test('pages through the orders, newest first, and shows none of them after the sign-out', async () => {
  appStorageApi().setState({user: {accessToken: await signIn(shop.address)}});
  const {result} = renderHook(() => useOrders({limit: 10}), {wrapper});
  // Undefined means that the orders are not known yet; an empty list means that there are none.
  // OrderList tells loading from emptiness by this.
  expect(result.current.orderList).toBeUndefined();
  await waitFor(() => expect(result.current.orderList).toHaveLength(10));
  await act(() => result.current.fetchNextPage());
  await waitFor(() => expect(result.current.hasNextPage).toBe(false));
  const names = result.current.orderList?.map(({node}) => node.name) ?? [];
  // Fourteen orders at ten a request make two pages, the second with four. The size of the set
  // shows that no order comes twice where the pages meet.
  expect([names.length, new Set(names).size, names[0], names.at(-1)]).toEqual([14, 14, '#1014', '#1001']);
  const asked = shop.requests().length;
  fireEvent(document, new Event('visibilitychange', {bubbles: true}));
  // Two pages are loaded, and coming back to the app asks for each again, hence two more requests.
  await waitFor(() => expect(shop.requests().length, 'back in the app').toBe(asked + 2));

  // The earlier customer's orders must be gone in the same render, before any new answer arrives.
  act(() => appStorageApi().setState({user: {}}));
  expect(result.current.orderList).toBeUndefined();
  await waitFor(() => expect(result.current.orderList).toEqual([]));
});

test("a line's prices are those after its discounts", () => {
  shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
  const money = (amount: string) => ({amount, currencyCode: 'INR'});
  // The numbers hang together: 350 less the discounts of 49.9 and 0.1 is 300, and 300 for two
  // pieces is 150 each. The discount must not be taken off the 300 again.
  const line = {quantity: 2, discountedTotalPrice: money('300.0'), originalTotalPrice: money('350.0')};
  const discountAllocations = [{allocatedAmount: money('49.9')}, {allocatedAmount: money('0.1')}];
  expect(orderLineValues({...line, discountAllocations, variant: {title: 'Default Title'}})).toMatchObject({
    lineItemPrice: '₹150',
    singleProductPriceDiscount: 50,
    singleProductPriceWithDiscountWithCurrency: '₹300',
    singleRegularPriceWithCurrency: undefined,
    variantTitle: '',
  });
});

test("a card that goes on to another order never shows the first one's status", async () => {
  // Holds back the answer for each order under its id, so the test decides when and in which order
  // they arrive.
  const answers: Record<string, () => void> = {};
  addFilter(
    'custom-shopify-order-fulfillment-status',
    'test',
    ({status}: {status: string}, {order}: {order: {id: string}}) =>
      new Promise((resolve) => {
        answers[order.id] = () => resolve({status, label: `Order ${order.id}`});
      }),
  );
  const {result, rerender} = renderHook((id: string) => useFullfillmentStatus('FULFILLED', {order: {id}}), {initialProps: 'a'});
  await act(async () => answers.a?.());
  expect(result.current).toEqual({status: 'FULFILLED', label: 'Order a', loading: false});
  // The status is the same for all three orders; just the id changes, and that alone must clear
  // the label.
  rerender('b');
  expect(result.current).toEqual({status: '', label: '', loading: true});
  rerender('c');
  // The answers come in the wrong order on purpose: b's arrives after c's, when the card has
  // already moved on, and must not replace it.
  await act(async () => answers.c?.());
  await act(async () => answers.b?.());
  expect(result.current.label).toBe('Order c');
});
