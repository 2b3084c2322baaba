/*
 * Drives the tab screen as a shopper would: lays out a shop's tabs, presses them by name and looks
 * at which page's text is in reach. Each page is registered with a text of its own, so that text
 * tells which page is open. A test begins with openTabs, which registers the tab layout before it
 * renders, and goes on with tap, which waits until the screen has settled. User, cart and saved
 * count live in a store that outlasts a single test and are put back before each one.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana} from '#/corvana-core/registry/corvana';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, AppStorageState, Block} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer} from '#/platform/navigation';
import {SafeAreaInsetsContext} from '#/platform/safe-area';
import {BlockScreen} from '../page/block-screen';
import {registerPage, settle} from '../page/test-shop';
import {TabScreen} from './bottom-tabs';
import type {TabItemAttributes} from './tab-items';

/** What a home page starts a second after it was drawn would outlive the tests. */
vi.mock('../start-actions/start-actions', () => ({useInitialAction() {}}));

vi.spyOn(console, 'log').mockImplementation(() => {});

const customer = {id: '1', accessToken: 'token'} as AppStorageState['user'];
const Stack = createStackNavigator();
const ran = vi.fn();

for (const [pageId, text] of Object.entries({
  home: 'Our shop',
  WishList: 'Saved for later',
  cartPageCheckout: 'In your cart',
  LoginOptions: 'Sign in here',
  MyAccount: 'Your orders',
  deals: 'Cheaper today',
}))
  registerPage(pageId, text);
corvana.actions.registerActions({CALL_THE_VET: ran});

/**
 * The client id follows the page id unless one is given, as for the account tab in the first of
 * the shop's own layouts below.
 */
const tabItem = (attributes: TabItemAttributes, clientId = attributes.pageId): Block => ({
  name: 'corvana/nav-tab-item',
  clientId,
  attributes,
});

/** Without items the shop has laid out no tabs. */
async function openTabs(items?: Block[], {insetBelow = 0, above = [] as Block[]} = {}) {
  // An empty list still makes a bar, one without tabs, whereas no list at all leaves the home page
  // without any block.
  const bar = {name: 'corvana/nav-tabs', attributes: {}, innerBlocks: items};
  registerPage('tabHome', '', {blocks: items ? [...above, bar] : []});
  await appPluginStoreApi().activatePlugins([]);
  const insets = {top: 0, bottom: insetBelow, left: 0, right: 0};
  render(
    <SafeAreaInsetsContext.Provider value={insets}>
      <AppStateProvider createStore={createAppStateStore()}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{headerShown: false}}>
            <Stack.Screen name="Home" component={TabScreen} />
            <Stack.Screen name="BlockScreen" component={BlockScreen as never} />
          </Stack.Navigator>
        </NavigationContainer>
      </AppStateProvider>
    </SafeAreaInsetsContext.Provider>,
  );
  await settle();
}

/**
 * The name is the button's whole accessible name, badge included, so a tab with a count is not
 * found by its label alone.
 */
async function tap(name: string) {
  fireEvent.click(screen.getByRole('button', {name}));
  await settle();
}

/** Tabs that were left stay drawn, but hidden. */
const shown = (text: string) => screen.queryAllByText(text).some((element) => !element.closest('[aria-hidden="true"]'));

// The store is shared by all tests here; a customer left signed in by one would change where the
// next one's account tab leads.
beforeEach(() => {
  appStorageApi().setState({user: null, saved_items_count: 0, shopifyCart: null});
});

// Runs the same steps over the built-in tabs and two layouts of the shop's own, since the account
// tab has to change its page in each, with a route name or without.
test.each<[string, Block[] | undefined]>([
  ['built-in', undefined],
  ['the shop’s own', [tabItem({label: 'Home', pageId: 'home'}), tabItem({label: 'Account', pageId: 'myAccount'}, 'account')]],
  [
    'the shop’s own with route names',
    [tabItem({label: 'Home', pageId: 'home'}), tabItem({label: 'Account', pageId: 'myAccount', routeName: 'me'})],
  ],
])('the account tab offers to sign in, and after that the account (%s)', async (_, items) => {
  await openTabs(items);
  expect(shown('Our shop')).toBe(true);
  await tap('Account');
  expect(shown('Sign in here')).toBe(true);

  act(() => appStorageApi().setState({user: customer}));
  await settle();
  // Pressed again after signing in: the same tab must now show the orders, and the sign-in page
  // must be gone from reach.
  await tap('Account');
  expect([shown('Your orders'), shown('Sign in here')]).toEqual([true, false]);
});

// In the second case the bar does hold a tab, but a heading stands before it, and the built-in
// tabs serve all the same.
test.each([
  ['a bar without tabs', [], []],
  ['another block above the bar', [tabItem({pageId: 'deals'})], [{name: 'corvana/heading'}]],
])('with %s the built-in tabs serve', async (_, items, above) => {
  await openTabs(items, {above});
  expect(shown('Our shop')).toBe(true);
  await tap('Wishlist');
  expect(shown('Saved for later')).toBe(true);
});

test('a press opens the tab, a page above the tabs, or runs what the tab is for', async () => {
  const tracked = vi.fn();
  onEvent('analytics-event-v2', tracked);
  const corvanaAction: Action = {action: 'CALL_THE_VET'};
  // Deals is second in the bar but marked as home page, so it is the one that opens. Vet and
  // Wishlist both ask for a separate page; they differ in that Vet has an action to run, while
  // Wishlist's action is an empty object and its page opens instead.
  await openTabs([
    tabItem({label: 'Home', pageId: 'home'}),
    tabItem({label: 'Deals', pageId: 'deals', isHomePage: true}),
    tabItem({label: 'Vet', pageId: 'vet', openSeperatePage: true, corvanaAction}),
    tabItem({label: 'Wishlist', pageId: 'WishList', openSeperatePage: true, corvanaAction: {} as Action}),
  ]);
  expect(shown('Cheaper today')).toBe(true);
  await tap('Vet');
  // Compares the first argument alone, as a handler is also given a context.
  expect(ran.mock.calls.map(([action]) => action)).toEqual([corvanaAction]);
  // Running an action leaves the shopper on the tab where the press was made.
  expect(shown('Cheaper today')).toBe(true);
  await tap('Home');
  expect([shown('Our shop'), shown('Cheaper today')]).toEqual([true, false]);
  await tap('Wishlist');
  expect(shown('Saved for later')).toBe(true);

  const presses = tracked.mock.calls.filter(([event]) => event === 'corvana_bottom_tab_click');
  // Deals is missing because it was opened at the start and not by a press.
  expect(presses.map(([, parameters]) => parameters.tabLabel)).toEqual(['Vet', 'Home', 'Wishlist']);
  expect(presses[1]?.[1]).toEqual({tabName: 'home', tabLabel: 'Home', tabPageId: 'home'});
});

test('a tab that was copied with its route name does not end the app', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The first tab has no route name and goes by "home", as the event in the test above shows, so
  // the copy's route name collides with it.
  await openTabs([tabItem({label: 'Home', pageId: 'home'}), tabItem({label: 'Copy', pageId: 'deals', routeName: 'home'})]);
  expect(shown('Our shop')).toBe(true);
  expect(told.mock.calls).toEqual([['There are two tabs of the name "home"']]);
  // Without this, errors that later tests print would be swallowed.
  told.mockRestore();
});

test('badges count what is in the cart and what is saved', async () => {
  await openTabs([
    tabItem({label: 'Cart', pageId: 'cartPageCheckout', count: 'cart'}),
    tabItem({label: 'Wishlist', pageId: 'WishList', count: 'wishlist'}),
  ]);
  // The badge is part of the button's name, and a count of zero is there too.
  screen.getByRole('button', {name: '0 Cart'});
  act(() =>
    appStorageApi().setState({saved_items_count: 7, shopifyCart: {lines: {nodes: [{quantity: 2}, {quantity: 3}]}} as never}),
  );
  // The cart's badge adds up quantities, 2 + 3 = 5, and does not count its two lines.
  screen.getByRole('button', {name: '5 Cart'});
  screen.getByRole('button', {name: '7 Wishlist'});
});

// The rows fit an inset less 14 that does not go below zero: 34 leaves 20, and 10 leaves 0. Where
// the phone keeps nothing for itself, the bar gets 14 of its own.
test.each([
  [0, 14],
  [10, 0],
  [34, 20],
])('above %i points that the phone keeps for itself the bar leaves %i', async (insetBelow, padding) => {
  await openTabs(undefined, {insetBelow});
  const bar = screen.getByRole('button', {name: 'Home'}).parentElement!;
  expect(getComputedStyle(bar).paddingBottom).toBe(`${padding}px`);
});

test('the bar makes room for the keyboard, and comes back where it may', async () => {
  // Takes the place of the browser's visual viewport, which shrinks when a keyboard opens. It has
  // to be there before the tabs are drawn, so that they listen to this object.
  const view = Object.assign(new EventTarget(), {height: window.innerHeight, scale: 1});
  vi.stubGlobal('visualViewport', view);
  const keyboard = (height: number) =>
    act(() => {
      // With 300 for the keyboard, the visible height is the window's height less 300; with 0 it
      // is the full height again.
      view.height = window.innerHeight - height;
      view.dispatchEvent(new Event('resize'));
    });
  await openTabs();
  const hasBar = () => screen.queryByRole('button', {name: 'Cart'}) !== null;
  keyboard(300);
  expect(hasBar()).toBe(false);
  keyboard(0);
  expect(hasBar()).toBe(true);

  // Adding a filter draws nothing by itself. The keyboard's coming and going makes the screen draw
  // again and ask it. The filter is not taken back, so a test that needs the bar belongs above
  // this one.
  addFilter('default-bottom-tab-visibility', 'test', () => false);
  keyboard(300);
  keyboard(0);
  expect(hasBar()).toBe(false);
});
