/*
 * Runs the query hooks against a test store and checks their keys, the sharing of requests,
 * paging, and what comes back for things the store does not know. The store is opened once for the
 * whole file, and all views go through the app's own `queryClient`, which is why the cache has to
 * be emptied between tests.
 */
import {act, renderHook, waitFor} from '@testing-library/react';
import type {ReactNode} from 'react';
import {afterEach, expect, test} from 'vitest';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {useCartLinesRemoveMutation, useCartLinesUpdateMutation} from '../../cart/documents/lines';
import {openStore} from '../../cart/testing';
import {signIn} from '../../customer/testing';
import {useInfiniteProductByCollectionHandleQuery, useProductByCollectionHandleQuery} from './collection-products';
import {useCountryListQuery} from './countries';
import {useGetCurrentUserQuery} from './current-customer';

const shop = await openStore();
// Without this, an answer cached by one test could serve the next one, and its request would not
// reach the store.
afterEach(() => queryClient.clear());

const wrapper = ({children}: {children: ReactNode}) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;

test('keys begin with the name of the operation as the store spells it', () => {
  // A key without variables has one element and a key with `{}` has two, so the two differ
  // although they ask for the same thing.
  expect([
    useCountryListQuery.getKey(),
    useCountryListQuery.getKey({}),
    useInfiniteProductByCollectionHandleQuery.getKey({handle: 'bowls'}),
    useCartLinesRemoveMutation.getKey(),
    useCartLinesUpdateMutation.getKey(),
  ]).toEqual([
    ['CountryList'],
    ['CountryList', {}],
    ['ProductByCollectionHandle.infinite', {handle: 'bowls'}],
    ['cartLinesRemove'],
    ['CartLinesUpdate'],
  ]);
});

test('views with equal variables share one request', async () => {
  const {result} = renderHook(() => [useCountryListQuery(), useCountryListQuery()], {wrapper});
  await waitFor(() => expect(result.current[1]?.data?.localization.country).toMatchObject({isoCode: 'IN'}));
  // One entry means that one request served both views; `undefined` shows that it went out without
  // variables.
  expect(shop.requests('CountryList').map(({variables}) => variables)).toEqual([undefined]);
});

test('a collection is read page by page', async () => {
  const {handle} = shop.context().world.collections[0]!;
  const {result} = renderHook(
    () =>
      useInfiniteProductByCollectionHandleQuery(
        {handle, first: 2},
        {
          initialPageParam: undefined,
          // The param is a piece of the variables, not a bare cursor: it brings the `after` for
          // the following page.
          getNextPageParam: ({collection}) => ({after: collection?.products.pageInfo?.endCursor}),
        },
      ),
    {wrapper},
  );
  await waitFor(() => expect(result.current.data?.pages).toHaveLength(1));
  await act(() => result.current.fetchNextPage());
  await waitFor(() => expect(result.current.data?.pages).toHaveLength(2));
  const titles = result.current.data?.pages.flatMap(({collection}) => collection?.products.edges.map(({node}) => node.title));
  // Two pages of two products make four different titles. If the cursor were ignored, the first
  // page would come twice and the set would hold two.
  expect(new Set(titles).size).toBe(4);
  expect(result.current.data?.pages[0]?.collection?.products.filters).not.toEqual([]);

  // An unknown handle is an answer with a null collection, not an error.
  const unknown = renderHook(() => useProductByCollectionHandleQuery({handle: 'nothing'}), {wrapper});
  await waitFor(() => expect(unknown.result.current.data).toEqual({collection: null}));
});

test('a customer brings the metafields that were asked for', async () => {
  const customerAccessToken = await signIn(shop.address);
  // No customer has this metafield, so its place in the list must hold null.
  const identifiers = [{namespace: 'custom', key: 'unheard-of'}];
  const {result} = renderHook(() => useGetCurrentUserQuery({customerAccessToken, identifiers}), {wrapper});
  await waitFor(() => expect(result.current.data?.customer).toMatchObject({firstName: 'Asha', metafields: [null]}));
});
