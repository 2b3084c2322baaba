/*
 * Renders the bar with a plain tab, a counting tab and a hidden one, then changes the cart and
 * presses the tabs to see the count, the navigation and the note for the sign-up.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {BottomTabBarProps} from '#/corvana-screens/navigation/tab-bar';
import {SafeAreaInsetsContext} from '#/platform/safe-area';
import {cartOf} from '#/plugins/cart-rules/testing';
import {BottomTabBar} from './tab-bar';

vi.mock('#/corvana-screens/actions/use-action', () => ({useAction: () => vi.fn()}));

test('the cart tab counts what the cart holds, and only a change of tabs notes where a sign-up began', () => {
  // An event that is not prevented lets the press go on to `navigate`.
  const navigation = {emit: vi.fn(() => ({defaultPrevented: false})), navigate: vi.fn()};
  const options = {Home: {}, Cart: {count: 'cart'}, Hidden: {hideTabBar: true}};
  const bar = {
    navigation,
    state: {index: 0, routes: Object.keys(options).map((name) => ({key: name, name}))},
    descriptors: Object.fromEntries(Object.entries(options).map(([key, own]) => [key, {options: own}])),
  } as unknown as BottomTabBarProps;
  render(
    <SafeAreaInsetsContext.Provider value={{top: 0, bottom: 0, left: 0, right: 0}}>
      <BottomTabBar {...bar} />
    </SafeAreaInsetsContext.Provider>,
  );
  const tabs = () => screen.getAllByRole('button').map(({textContent}) => textContent);
  expect(tabs()).toEqual(['Home', '0Cart']);
  // Two of variant a and one of b, whose quantity is left out, make 3.
  act(() => appStorageApi().setState({checkout: {...cartOf([{variant: 'a', quantity: 2}, {variant: 'b'}])}}));
  expect(tabs()).toEqual(['Home', '3Cart']);

  // Home is already the focused tab, so this press neither notes anything nor navigates; the calls
  // checked at the end hold the cart alone.
  fireEvent.click(screen.getByTestId('tab-Home'));
  expect(appStorageApi().getState().onboardingStartPage).toBeUndefined();
  fireEvent.click(screen.getByTestId('tab-Cart'));
  expect([appStorageApi().getState().onboardingStartPage, navigation.navigate.mock.calls]).toEqual(['My Account', [['Cart']]]);
});
