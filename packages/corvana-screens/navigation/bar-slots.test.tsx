/*
 * Draws both custom bars around a stack of two screens and moves between these to see which bars
 * stay. The bars come from filters, while the handlers inside each screen state what that screen
 * wants. The outcome is read from the texts on the page. The last part calls the operations that
 * the bottom bar got from its hook, so it relies on Home being in front again with its bar drawn.
 */
import {act, render, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {Text} from '#/platform/views';
import {BottomBarHandler, TopBarHandler} from '../core-blocks/bars/bar-handlers';
import {registerPage, settle} from '../page/test-shop';
import {BottomBar, TopBar, useBottomBar} from './bar-slots';

const Stack = createStackNavigator();
const handler = (isVisible?: unknown) => ({attributes: {isVisible}}) as BlockViewProps<{isVisible?: unknown}>;

const Home = () => (
  <>
    <TopBarHandler {...handler(true)} />
    <BottomBarHandler {...handler('yes')} />
  </>
);
/**
 * Leaves the top bar's visibility undefined, which hides that bar, and has no handler for the
 * bottom bar, which therefore stays as Home left it.
 */
const Product = () => <TopBarHandler {...handler()} />;

/**
 * Refilled at each draw of the bar, so the test can call the hook's operations from outside React.
 */
let bottomBar: ReturnType<typeof useBottomBar>;
let draws = 0;
function TrackOrder() {
  draws += 1;
  bottomBar = useBottomBar();
  return <Text>Track your order</Text>;
}

const shown = () => ['Free delivery today', 'Track your order'].filter((text) => screen.queryByText(text));

test('a shop’s own bars follow the screen that is seen, and stay where a screen has no wish', async () => {
  registerPage('tabHome', '', {blocks: []});
  addFilter('custom-top-block', 'test', () => () => <Text>Free delivery today</Text>);
  addFilter('custom-bottom-block', 'test', () => TrackOrder);
  render(
    <AppStateProvider createStore={createAppStateStore()}>
      <NavigationContainer>
        <TopBar />
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
          <Stack.Screen name="Product" component={Product} />
        </Stack.Navigator>
        <BottomBar />
      </NavigationContainer>
    </AppStateProvider>,
  );
  await settle();
  expect(shown()).toEqual(['Free delivery today', 'Track your order']);
  act(() => push('Product'));
  await settle();
  expect(shown()).toEqual(['Track your order']);
  act(() => navigationRef.goBack());
  await settle();
  expect(shown()).toEqual(['Free delivery today', 'Track your order']);

  // The bar may draw the shop's tabs itself.
  expect(bottomBar.tabBlocks?.map(({attributes}) => attributes.title)).toEqual(['Home', 'Wishlist', 'Cart', 'Account']);
  const before = draws;
  // Home's handler already asked for 'yes', so the setter finds no difference, writes nothing and
  // causes no draw.
  act(() => bottomBar.setBottomBarVisibility('yes'));
  expect(draws).toBe(before);
  // The value is kept as it was given: 0 hides the bar because it is falsy, yet reads back as 0
  // and not as false.
  act(() => bottomBar.setBottomBarVisibility(0));
  expect([bottomBar.getBottomBarVisibility(), shown()]).toEqual([0, ['Free delivery today']]);
});
