/*
 * Follows failed queries through their later tries on a fake clock. `ask` notes the second of each
 * call and returns whatever `answer` gives at that moment, so a test can change the outcome
 * between two tries. The expectations then compare those seconds, or what the views drew. The
 * tests share one `queryClient` and often the same key, so it is cleared after each of them.
 */
import {focusManager} from '@tanstack/react-query';
import {act, render, renderHook, screen} from '@testing-library/react';
import type {ReactNode} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {HttpError} from '../http/request';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '../navigation';
import {QueryClientProvider, queryClient, useInfiniteQuery, useQuery} from './index';

/**
 * Without a status this counts as a gap in the network and is tried again, unlike the 404 further
 * down.
 */
const gap = new HttpError('GET shop.example/flavours: no answer');
let begin = 0;
/** The seconds at which something was asked. */
let asked: number[] = [];
let answer: () => Promise<unknown>;

function ask() {
  // `seconds` runs a millisecond over at each call; rounding down keeps that out of the numbers.
  asked.push(Math.floor((Date.now() - begin) / 1000));
  return answer();
}

/** And a moment in which the views hear of it. */
const seconds = (count: number) => act(() => vi.advanceTimersByTimeAsync(1000 * count + 1));
const wrapper = ({children}: {children: ReactNode}) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
const comeBackToTheApp = () =>
  act(async () => {
    // The focus manager tells its listeners only of a change, so it has to pass through false
    // first.
    focusManager.setFocused(false);
    focusManager.setFocused(true);
  });

beforeEach(() => {
  vi.useFakeTimers();
  begin = Date.now();
  asked = [];
  answer = () => Promise.reject(gap);
});
afterEach(() => {
  queryClient.clear();
  vi.useRealTimers();
});

const draws: string[] = [];

function Flavours({place}: {place: string}) {
  const {data, isLoading, error} = useQuery({queryKey: ['flavours'], queryFn: ask});
  draws.push(`${place}: ${isLoading ? 'loading' : error ? 'RETRY' : data}`);
  return null;
}

test('what has failed is asked for again once for all its views, and none is drawn before there is an answer', async () => {
  const views = (
    <>
      <Flavours place="page" />
      <Flavours place="sheet" />
    </>
  );
  render(views, {wrapper});
  await seconds(7);
  // `splice` also empties the list, so the later check for no draws covers everything since this
  // point.
  expect(draws.splice(0)).toEqual(['page: loading', 'sheet: loading', 'page: RETRY', 'sheet: RETRY']);
  await seconds(3600);
  // The waits double: 1, 2 and 4 seconds while the views still load, then 8, 16 and 32 behind the
  // error. After second 63 the rest of the hour stays quiet.
  expect(asked).toEqual([0, 1, 3, 7, 15, 31, 63]);

  await comeBackToTheApp();
  // Seven tries from before and one made at once on the return, which still fails. The next
  // follows eight seconds later and gets the new answer.
  expect(asked.splice(0)).toHaveLength(8);
  answer = async () => 'chicken, fish';
  await seconds(7);
  expect(draws).toEqual([]);
  await seconds(1);
  expect(draws).toEqual(['page: chicken, fish', 'sheet: chicken, fish']);
  await seconds(3600);
  expect(asked).toHaveLength(1);
});

// The first try fails after 1 second and the next starts at 9. So 2 falls into the wait between
// them, and 9.5 into a try under way, whose failure at 10 must not start another timer.
test.each([2, 9.5])('a view that goes after %d seconds leaves no timer behind', async (left) => {
  answer = () => new Promise((_, fail) => void setTimeout(fail, 1000, gap));
  // With `gcTime` 0 the cache keeps no timer of its own that would spoil the count.
  const {unmount} = renderHook(() => useQuery({queryKey: ['flavours'], queryFn: ask, retry: false, gcTime: 0}), {wrapper});
  await seconds(left);
  unmount();
  await seconds(1);
  expect(vi.getTimerCount()).toBe(0);
});

test("the shopper's own attempts in a gap leave it all its tries", async () => {
  const {result} = renderHook(() => useQuery({queryKey: ['flavours'], queryFn: ask, retry: false}), {wrapper});
  for (const _press of [1, 2, 3]) {
    await seconds(1);
    act(() => void result.current.refetch());
  }
  await seconds(3600);
  // The presses at 1, 2 and 3 use up none of the later tries: after the last one the waits are
  // still 8, 16 and 32 seconds.
  expect(asked).toEqual([0, 1, 2, 3, 11, 27, 59]);
});

test.each([
  ['a refusal', async () => Promise.reject(new HttpError('GET shop.example/flavours: 404', 404)), {}],
  ['a view that no longer asks', () => Promise.reject(gap), {enabled: false}],
  ['a view that asks for something else', () => Promise.reject(gap), {queryKey: ['toys'], queryFn: async () => 'ball'}],
])('%s ends it', async (_, fail, change) => {
  answer = fail;
  const options = {queryKey: ['flavours'], queryFn: ask, retry: false};
  const {rerender} = renderHook(useQuery, {wrapper, initialProps: options});
  await seconds(1);
  // Comes well before the try that would be due at second 8. For the refusal nothing changes here,
  // so the 404 alone must end it.
  rerender({...options, ...change});
  await seconds(3600);
  expect(asked).toEqual([0]);
});

test('an answer that comes late replaces no newer one', async () => {
  const {result} = renderHook(() => useQuery({queryKey: ['price'], queryFn: ask, retry: false}), {wrapper});
  let say = (_price: string) => {};
  // Set after the first try has met the gap, so only the try at second 8 hangs until `say` is
  // called.
  answer = () =>
    new Promise((resolve) => {
      say = resolve;
    });
  await seconds(8);
  // The query has data from here on, and `askBehind` stores its answer only where there is none.
  queryClient.setQueryData(['price'], '₹900');
  say('₹100');
  await seconds(0);
  expect(result.current.data).toBe('₹900');
});

test('a list gets its first page; only the shopper asks again for a later one', async () => {
  const pages = {initialPageParam: 1, getNextPageParam: (last: unknown) => Number(last) + 1};
  // The page's number serves as its content, so what `answer` resolves to does not matter.
  const list = {queryKey: ['toys'], queryFn: ({pageParam}: {pageParam: number}) => ask().then(() => pageParam), retry: false};
  const {result} = renderHook(() => useInfiniteQuery({...list, ...pages}), {wrapper});
  await seconds(1);
  answer = async () => {};
  await seconds(7);
  expect(result.current.data).toEqual({pages: [1], pageParams: [1]});
  answer = () => Promise.reject(gap);
  void result.current.fetchNextPage();
  await seconds(3600);
  // The first try, the one at second 8 that brought page 1, and the shopper's own for page 2. Its
  // failure leaves page 1 in place, so the query lacks no answer and is not tried again.
  expect(asked).toHaveLength(3);
});

const Stack = createStackNavigator();
const Cart = () => null;

function Product() {
  const {isLoading, data} = useQuery({queryKey: ['flavours'], queryFn: ask, retry: false});
  // A failed query without data shows as 'undefined' here, so 'Loading' appears only if the query
  // really goes back to loading.
  return isLoading ? 'Loading' : String(data);
}

test('nothing is asked for a page behind another one; it makes up for that in front, and shows nothing of it', async () => {
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Product" component={Product} />
        <Stack.Screen name="Cart" component={Cart} />
      </Stack.Navigator>
    </NavigationContainer>,
    {wrapper},
  );
  await seconds(1);
  act(() => push('Cart'));
  await seconds(100);
  expect(asked).toEqual([0]);
  answer = () => new Promise((resolve) => void setTimeout(resolve, 1000, 'chicken'));
  act(() => navigationRef.goBack());
  await seconds(0.5);
  // Half a second in, the new try is still under way, yet the query stands as failed and the page
  // does not fall back to 'Loading'.
  expect([asked.length, screen.queryByText('Loading')]).toEqual([2, null]);
  await seconds(1);
  screen.getByText('chicken');
});
