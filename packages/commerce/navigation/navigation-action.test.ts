/*
 * Checks the records the builders make, and then one whole search from the hook's step to the
 * opened page. The first part needs no dispatch, as builders return plain records; the second
 * reads what the test shop has heard and tracked.
 */
import {renderHook} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard, openTestShop, quietMoment, trackedEvents} from '../cart-changes/testing';
import {NavigationAction} from './navigation-action';
import {useNavigationActions} from './use-navigation-actions';

await openTestShop();

// Only the named fields are compared. An initialState of false counts as empty, so the product is
// loaded by its handle. The number 7 counts as empty too: an order id has to come as text to open
// anything.
test.each([
  [
    NavigationAction.openProduct({handle: 'bed', initialState: false, extraParams: {showLoadingTillData: false}}),
    {pageId: 'productDetail', params: {productHandle: 'bed', showLoadingTillData: false}},
  ],
  [
    NavigationAction.openProduct({initialState: {node: {id: '1'}}}),
    {action: 'OPEN_PRODUCT_DETAIL', params: {pageData: {node: {id: '1'}}}},
  ],
  [NavigationAction.openOrderDetailById({orderId: 7}), {action: 'NO_ACTION'}],
  [NavigationAction.openWebview(), {action: 'NO_ACTION'}],
])('%j', (action, expected) => {
  expect(action).toMatchObject(expected);
});

test('a search is reported once and opens its results; a false among its params stays', async () => {
  const {result} = renderHook(useNavigationActions);
  // This step builds undefined, so the opened list below must hold the search alone.
  await result.current.openCheckout();
  await result.current.openSearchResult({query: 'ball', pageTitle: 'Results', params: {replacePage: false, title: 'Balls'}});
  await quietMoment();
  const search = {search: 'ball', searchQuery: 'ball', title: 'Balls', showSearch: true, searchResult: true};
  const params = {title: 'Results', replacePage: false, isSearch: true, showSearch: true, params: search, pageData: search};
  expect(heard.opened).toEqual([{action: 'OPEN_INAPP_PAGE', pageId: 'productList', params}]);
  expect(trackedEvents().filter((event) => event === 'product_search')).toHaveLength(1);
});
