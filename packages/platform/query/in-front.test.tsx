/*
 * Draws a stack of product pages on a fake clock and checks which queries ask again when a page is
 * covered, uncovered, refocused or back online. Each query function notes its name in `asked`;
 * `askedAfter` empties that list, lets one thing happen and returns what was asked in the time
 * after it. The test is one long sequence: each step builds on the pages, the cache and the clock
 * that the steps before it have left.
 */
import {focusManager, onlineManager} from '@tanstack/react-query';
import {act, render} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createStackNavigator, NavigationContainer, navigationRef, push, useRoute} from '../navigation';
import {QueryClientProvider, queryClient, useInfiniteQuery, useQuery} from './index';

const MINUTE = 60_000;
const Stack = createStackNavigator();
let asked: string[] = [];

function ask(what: string) {
  asked.push(what);
  return Promise.resolve(what);
}

/**
 * A view of its own for the query that repeats: covering the page draws this view again, but not
 * `Product`, whose drawings are counted.
 */
function DeliveryDate({title}: {title: string}) {
  useQuery({queryKey: [title, 'date'], queryFn: () => ask(`date of ${title}`), refetchInterval: MINUTE, staleTime: 10_000});
  return null;
}

const drawn: string[] = [];

function Product() {
  const {title} = useRoute()!.params as {title: string};
  const pages = {initialPageParam: 0, getNextPageParam: () => undefined};
  useInfiniteQuery({queryKey: [title, 'reviews'], queryFn: () => ask(`reviews of ${title}`), ...pages});
  drawn.push(title);
  return <DeliveryDate title={title} />;
}

/**
 * Sorted, because the order in which a page's queries ask does not matter here. The usual wait of
 * a second stays below the 10 seconds for which a date is fresh.
 */
async function askedAfter(happens: () => void, wait = 1000) {
  asked = [];
  await act(async () => {
    happens();
    await vi.advanceTimersByTimeAsync(wait);
  });
  return asked.sort();
}

/**
 * The manager tells its listeners only of a change, so it has to lose the focus before it can gain
 * it.
 */
function comeBackToTheApp() {
  focusManager.setFocused(false);
  focusManager.setFocused(true);
}

function findNetworkAgain() {
  onlineManager.setOnline(false);
  onlineManager.setOnline(true);
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('only the page in front renews its answers; a covered one makes up for it when it is in front again', async () => {
  const screens = (
    <QueryClientProvider client={queryClient}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Product" component={Product} initialParams={{title: 'ball'}} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>
  );
  const back = () => navigationRef.goBack();
  const openRope = () => push('Product', {title: 'rope'});
  const ofBall = ['date of ball', 'reviews of ball'];
  const ofRope = ['date of rope', 'reviews of rope'];

  expect(await askedAfter(() => render(screens))).toEqual(ofBall);
  expect(await askedAfter(openRope)).toEqual(ofRope);
  // The date is about two seconds old and so still fresh, and the reviews have missed nothing
  // while they were covered.
  expect(await askedAfter(back)).toEqual([]);
  // As it came, and with its answer: neither the way to the other page nor the way back has drawn it again.
  expect(drawn.filter((title) => title === 'ball')).toHaveLength(2);

  await askedAfter(openRope);
  // A whole minute makes only the date in front repeat. The covered one has stopped its interval,
  // and asks once on the way back.
  expect(await askedAfter(() => {}, MINUTE)).toEqual(['date of rope']);
  expect(await askedAfter(back)).toEqual(['date of ball']);

  // Half a minute makes the date older than its 10 seconds but does not reach its next repeat, so
  // what follows comes from the return alone.
  await askedAfter(openRope, MINUTE / 2);
  expect(await askedAfter(comeBackToTheApp)).toEqual(ofRope);
  expect(await askedAfter(back)).toEqual(ofBall);

  await askedAfter(openRope, MINUTE / 2);
  expect(await askedAfter(findNetworkAgain)).toEqual(ofRope);
  expect(await askedAfter(back)).toEqual(ofBall);
  expect(await askedAfter(() => {}, MINUTE)).toEqual(['date of ball']);
});
