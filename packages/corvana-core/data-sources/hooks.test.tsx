/*
 * Checks the hooks that bind data sources to views, with a source whose requests stay open until
 * the test answers or refuses them. So each test sets the order of the answers itself and can
 * stage late, failed and repeated ones. Views read one page store, which `type` changes to set off
 * new requests, and the outcome is read from the hook's result or from that store. The list of
 * requests, the page store and the query cache are shared by the file and renewed before each
 * test.
 */
import {act, renderHook, waitFor} from '@testing-library/react';
import type {ReactNode} from 'react';
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {corvana} from '#/corvana-core/registry/corvana';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {AppStorageState, DataSourceContext, DataSourceDescriptor} from '#/corvana-core/types';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {pause} from '#/platform/time';
import {useDataSourceV2, useInfiniteDataSource} from './query';
import {useDataSource, useMetaDataSource, usePageDataSource} from './use-data-source';

/** Requests wait here until a test answers them. */
let requests: {params: unknown; context: DataSourceContext; answer(data: unknown): void; refuse(error: unknown): void}[] = [];
class Store {
  search = (params: unknown, context: DataSourceContext) =>
    new Promise((answer, refuse) => requests.push({params, context, answer, refuse}));
}
corvana.dataStore.registerDataSourceClass('Store', Store as never);
corvana.dataSourceConfig.registerDataSource('store', {source: 'Store'});

let page = createPageStateStore({})();
beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  requests = [];
  page = createPageStateStore({})();
  // The rows of the paging test ask under the same query key, so without this a later row would
  // begin with the pages of an earlier one.
  queryClient.clear();
});

const wrapper = ({children}: {children: ReactNode}) => (
  <QueryClientProvider client={queryClient}>
    <AppStateProvider createStore={createAppStateStore()}>
      <PageStateProvider createStore={() => page}>{children}</PageStateProvider>
    </AppStateProvider>
  </QueryClientProvider>
);
const settle = () => act(() => pause(5));
const type = (searchKey: string) => act(() => page.getState().setPageState({searchKey}));

const search: DataSourceDescriptor = {
  source: 'store',
  attributes: {methodName: 'search', params: '{{pageState.searchKey}}'},
  dependencies: {pageState: ['searchKey']},
};

// Request 0 belongs to the empty search, 1 to "do" and 2 to "dogs". The last is answered first, so
// the answer to 1 and the refusal of 0 come too late and may change neither data nor error.
test('a slow answer to an earlier search never takes the place of the newer one', async () => {
  const {result} = renderHook(() => useDataSource({dataSource: search}), {wrapper});
  type('do');
  type('dogs');
  expect(requests.map(({params}) => params)).toEqual([undefined, 'do', 'dogs']);
  requests[2]!.answer(['lead']);
  await settle();
  requests[1]!.answer(['door']);
  requests[0]!.refuse(new Error('late'));
  await settle();
  expect(result.current[0]).toMatchObject({loading: false, error: null, data: ['lead'], response: {data: ['lead']}});

  // The same state again asks for nothing; a failure keeps what is there.
  type('dogs');
  // Only `searchKey` is among the dependencies, so the count stays at 3.
  act(() => page.getState().setPageState({unrelated: 1}));
  expect(requests).toHaveLength(3);
  act(() => result.current[1]());
  expect(requests[3]!.context.prevRawResponse).toEqual(['lead']);
  requests[3]!.refuse(new Error('offline'));
  await settle();
  expect(result.current[0]).toMatchObject({loading: false, data: ['lead'], error: new Error('offline')});
});

test('after a gap in the network the answer comes in the place of the failure, and nothing else is seen of the attempts', async () => {
  vi.useFakeTimers();
  // Runs also when the test fails, so that the faked clock does not reach later tests.
  onTestFinished(() => void vi.useRealTimers());
  const {result} = renderHook(() => useDataSource({dataSource: search}), {wrapper});
  const wait = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(1000 * seconds));
  // Each refusal leads to a new attempt, within 8 seconds the first time and within 16 the second.
  // The wait of zero lets the refusal be handled before the clock moves on. At the check the new
  // attempt is already open, yet the view still shows the failure with `loading` false.
  for (const seconds of [8, 16]) {
    requests.at(-1)!.refuse(new Error('no answer'));
    await wait(0);
    await wait(seconds);
    expect(result.current[0]).toEqual({loading: false, error: new Error('no answer')});
  }
  expect(requests).toHaveLength(3);
  requests[2]!.answer(['lead']);
  await wait(0);
  expect(result.current[0]).toMatchObject({loading: false, error: null, data: ['lead']});

  // What lacks its parameters has not failed.
  type('dogs');
  // A parameter check that says no rejects with `false` and not with an error; 100 seconds later
  // there is still no fifth request.
  requests[3]!.refuse(false);
  for (const seconds of [0, 100]) await wait(seconds);
  expect(requests).toHaveLength(4);
});

test('a source that waits for a value runs as soon as that is there', () => {
  // `runWhen` names a path in the state; a value there lets the request go although `runDefault`
  // is false.
  const dataSource = {...search, runDefault: false, attributes: {...search.attributes, runWhen: 'pageState.searchKey'}};
  renderHook(() => useDataSource({dataSource}), {wrapper});
  expect(requests).toHaveLength(0);
  type('cats');
  expect(requests).toHaveLength(1);
});

test('a steady source follows the language, and is not asked again for what else changes in the app', () => {
  const dataSource = {source: 'store', attributes: {methodName: 'search'}, readsParamsAlone: true};
  const {rerender} = renderHook(() => useDataSource({dataSource}), {wrapper});
  const change = (state: Partial<AppStorageState>) => {
    act(() => appStorageApi().setState(state));
    rerender();
    return requests.length;
  };
  // The first draw made one request; the cart adds none, the language adds the second.
  expect([change({shopifyCart: {id: 'cart'}}), change({language: 'ar'})]).toEqual([1, 2]);
  // The app storage outlives the test, so the language is set back for those that follow.
  appStorageApi().setState({language: null});
});

test('the data of a page goes to its blocks', async () => {
  renderHook(() => usePageDataSource({dataSource: search}, true), {wrapper});
  expect(page.getState().blockDataSourceLoading).toBe(true);
  requests[0]!.answer({title: 'Toys'});
  await settle();
  expect(page.getState()).toMatchObject({blockData: {title: 'Toys'}, blockDataSourceLoading: false});
});

test('several sources run side by side, each with an end of its own', async () => {
  const sources = {
    good: {source: 'store', attributes: {methodName: 'search', params: '{{1+1}}'}},
    bad: {source: 'attic'},
    none: {},
  };
  const {result} = renderHook(() => useMetaDataSource(sources as never), {wrapper});
  await settle();
  // The unregistered `attic` has already failed while `good` is still open, and an empty
  // descriptor gets no entry.
  expect(result.current[0]).toEqual({
    good: {loading: true, error: null},
    bad: {loading: false, error: expect.any(Error)},
  });
  // This hook hands the template on as it stands, and does not work it out to 2.
  expect(requests[0]!.params).toBe('{{1+1}}');
  requests[0]!.answer(1);
  await settle();
  expect(result.current[0].good).toMatchObject({loading: false, data: 1, response: {data: 1}});
});

test('views that ask for the same share one request', async () => {
  // Source, method and parameters make the query key, the extractor does not; both views take the
  // title out of the one answer.
  const dataSource = {source: 'store', methodName: 'search', params: {id: 1}, dataExtractor: ({title}: {title: string}) => title};
  const {result} = renderHook(() => [useDataSourceV2({dataSource}), useDataSourceV2({dataSource})], {wrapper});
  await waitFor(() => expect(requests).toHaveLength(1));
  requests[0]!.answer({title: 'Ball'});
  await waitFor(() => expect(result.current.map(([, {item}]) => item)).toEqual(['Ball', 'Ball']));
});

// A row holds the extractor's rule, the pages in the order they are served and the items expected.
// In the first, [1, 2], [3] and [] take three requests; in the second, [3] has a length of 1, so
// `hasNextPage` is false after two.
test.each([
  ['without a word about further pages, an empty page is the last', undefined, [[1, 2], [3], []], [1, 2, 3]],
  ['the source may say that there are no more', ({length}: unknown[]) => ({hasNextPage: length > 1}), [[1, 2], [3]], [1, 2, 3]],
  ['the source may say that there are more', ({length}: unknown[]) => ({hasNextPage: length !== 1}), [[1], [], [3]], [1]],
])('%s', async (_, pageInfoExtractor, pages, items) => {
  const dataSource = {source: 'store', methodName: 'search', mapping: {items: 'items'}};
  const extractor = pageInfoExtractor && (({items}: {items: unknown[]}) => pageInfoExtractor(items));
  const {result} = renderHook(() => useInfiniteDataSource({dataSource, enabled: true, pageInfoExtractor: extractor}), {wrapper});
  for (const page of pages) {
    // Only once the fetch has begun is the last request the new page, and not one already
    // answered.
    await waitFor(() => expect(result.current[0].isFetching).toBe(true));
    requests.at(-1)!.answer({items: page});
    await waitFor(() => expect(result.current[0].isFetching).toBe(false));
    if (!result.current[0].hasNextPage) break;
    act(() => void result.current[0].fetchNextPage());
  }
  expect(result.current[0].hasNextPage).toBe(false);
  expect(result.current[1].list).toEqual(items);
  // The first request carries no page number; the next is 2, the count of pages read plus one.
  expect(requests.map(({context}) => context.page)).toEqual([undefined, 2, 3].slice(0, requests.length));
});
