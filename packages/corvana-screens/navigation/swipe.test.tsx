import {act, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana, customPages} from '#/corvana-core/registry/corvana';
import type {DataSourceContext, DataSourceInstance, SwipePage} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer} from '#/platform/navigation';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {Text} from '#/platform/views';
import {settle} from '../page/test-shop';
import {SwipeNavigationContainer} from './swipe';
import {SWIPE_NAVIGATION_PAGE_TYPE, useSwipeNavigationActions} from './swipe-store';
// Loaded here, so that no test waits for it.
import './flings.later';

vi.spyOn(console, 'log').mockImplementation(() => {});

type Flings = {left?(): void; right?(): void};
const {flings} = vi.hoisted(() => ({flings: {current: {} as Flings}}));
vi.mock('#/platform/motion', async (original) => ({
  ...(await original<typeof import('#/platform/motion')>()),
  useFling: (now: Flings) => {
    flings.current = now;
  },
  GestureDetector: ({children}: {children: React.ReactNode}) => children,
}));

const PAGE_SIZE = 20;
const PAGES = 3;
const asked: (number | undefined)[] = [];
let failing = false;

/** Three pages of numbered toys. */
class Toys implements DataSourceInstance {
  type = 'async';
  async toys(_: unknown, {page = 1}: DataSourceContext) {
    asked.push(page);
    if (failing) throw new Error('no network');
    if (page > PAGES) return {items: []};
    return {items: Array.from({length: PAGE_SIZE}, (_, place) => `toy ${(page - 1) * PAGE_SIZE + place}`)};
  }
}
corvana.dataStore.registerDataSourceClass('Toys', Toys);
corvana.dataSourceConfig.registerDataSource('toys', {source: 'Toys'});

function Toy({name}: {name: string}) {
  const {setSwipeStatus} = useSwipeNavigationActions();
  hold = (held) => setSwipeStatus(!held);
  return <Text>{name}</Text>;
}
let hold: (held: boolean) => void;

const Stack = createStackNavigator();

async function open(initialIndex: number, page: Partial<SwipePage> = {}) {
  queryClient.clear();
  asked.length = 0;
  failing = false;
  const onItemChange = vi.fn();
  const swipePage: SwipePage = {
    getInitialItemIndex: () => initialIndex,
    renderInitialItem: ({currentItem}) => <Toy name={(currentItem as string) ?? 'the toy that was tapped'} />,
    getFilterParams: () => ({}),
    getDataSourceConfig: () => ({source: 'toys', methodName: 'toys', mapping: {items: 'items'}}),
    onItemChange,
    ...page,
  };
  customPages.registerPage({type: SWIPE_NAVIGATION_PAGE_TYPE, name: 'toys', page: swipePage});
  await appPluginStoreApi().activatePlugins([]);
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen
            name="SwipeNavigation"
            component={SwipeNavigationContainer as never}
            initialParams={{action: {pageId: 'toys'}}}
          />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  await settle();
  return onItemChange;
}

async function fling(side: keyof Flings, times = 1) {
  for (let done = 0; done < times; done++) await act(async () => flings.current[side]?.());
  await settle();
}

test('flings lead through the list and back to the item that was tapped', async () => {
  const onItemChange = await open(1);
  await screen.findByText('the toy that was tapped');
  await fling('left');
  screen.getByText('toy 2');
  await fling('right', 2);
  screen.getByText('toy 0');
  expect(onItemChange.mock.calls.map(([change]) => change)).toEqual([
    {index: 2, currentItem: 'toy 2', direction: 'left'},
    {index: 1, currentItem: 'toy 1', direction: 'right'},
    {index: 0, currentItem: 'toy 0', direction: 'right'},
  ]);
  await fling('right');
  screen.getByText('toy 0');

  act(() => hold(true));
  await fling('left');
  screen.getByText('toy 0');
});

test.each([
  [0, [1]],
  [13, [1]],
  [14, [1, 2]],
  [19, [1, 2]],
  [20, [1, 2]],
  [45, [1, 2, 3]],
])('opened on item %i, pages %j are loaded', async (initialIndex, pages) => {
  await open(initialIndex);
  await waitFor(() => expect(asked).toHaveLength(pages.length));
  await settle();
  expect(asked).toEqual(pages);
});

test('a page that fails is asked for again by the next fling, not for ever', async () => {
  await open(12);
  vi.useFakeTimers({shouldAdvanceTime: true});
  failing = true;
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await fling('left', 2);
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  const tries = asked.length;
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(asked.length).toBe(tries);

  failing = false;
  await fling('left');
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(asked.length).toBe(tries + 1);
  vi.useRealTimers();
});

test('without a list only the tapped item is shown', async () => {
  await open(0, {getDataSourceConfig: undefined});
  await fling('left');
  screen.getByText('the toy that was tapped');
  expect(asked).toEqual([]);
});
