/*
 * Checks the page state through its hooks, inside and outside a provider, and then the hooks that
 * tell who the customer is. The wrapper passes one creator to each provider it mounts, while the
 * customer is set in the app storage that the tests share.
 */
import {act, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {expect, test, vi} from 'vitest';
import {appStorageApi} from './app-storage';
import {
  createPageStateStore,
  PageStateProvider,
  usePageMetaDataActions,
  usePageMetaDataState,
  usePageStateApi,
} from './page-state';
import {useIsSignedIn, useUser} from './user';

const createStore = createPageStateStore({pageId: 'home'});
const wrapper = ({children}: {children: ReactNode}) => (
  <PageStateProvider createStore={createStore}>{children}</PageStateProvider>
);

test('each screen has page data of its own, which can start from nothing', () => {
  // Each `renderHook` mounts a provider of its own, which calls the creator again: two stores from
  // one creator.
  const [first, second] = [1, 2].map(() => renderHook(usePageStateApi, {wrapper}).result.current.getState);
  first!().setBlockData(null);
  // The block data is null here, and a copy of null has no members, so the result holds the cart
  // alone.
  first!().updateBlockData('cart', {id: 1});
  first!().setBlockDataSourceResponse('products', [1]);
  expect(first!()).toMatchObject({
    blockData: {cart: {id: 1}},
    blockDataSourceLoading: false,
    dataSourceResponse: {products: [1]},
  });
  expect(second!()).toMatchObject({pageId: 'home', blockData: {}, blockDataSourceLoading: true});
});

test('outside a screen the page state cannot be read', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  expect(() => renderHook(usePageStateApi)).toThrow('no page state');
});

test('what a block has not yet loaded for its page reads as an empty answer', () => {
  const {result} = renderHook(() => [usePageMetaDataState('reviews'), usePageMetaDataActions('reviews')] as const, {wrapper});
  expect(result.current[0]).toEqual({data: null, isLoading: false, isFetching: false, error: null});
  act(() => result.current[1].setState({data: [1]}));
  // The record is replaced, not merged: the flags of the empty answer are gone.
  expect(result.current[0]).toEqual({data: [1]});
});

test.each([
  [{}, false, false],
  [null, false, false],
  [{id: '7'}, true, false],
  [{id: '7', accessToken: 'token'}, true, true],
])('customer %j: has a record %j, signed in %j', (user, isLoggedin, isSignedIn) => {
  appStorageApi().setState({user});
  expect(renderHook(useUser).result.current).toEqual({user, isLoggedin});
  expect(renderHook(useIsSignedIn).result.current).toBe(isSignedIn);
});
