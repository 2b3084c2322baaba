/*
 * Draws the whole app on test pages and checks which screen a shopper ends up on. The pages, the
 * skip action and the replay of early actions are registered once for the module, and start() then
 * sets build options, storage and plugins before it renders. The tests share those stores and the
 * navigation reference, so start() writes the values it depends on afresh. From there they act
 * through clicks, actions, storage changes or the browser's history, wait for things to settle and
 * look at the texts that are left.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana} from '#/corvana-core/registry/corvana';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, AppStorageState} from '#/corvana-core/types';
import {getDrawerStatusFromState, navigationRef} from '#/platform/navigation';
import {SafeAreaProvider} from '#/platform/safe-area';
import {pause} from '#/platform/time';
import {shopifyBasePlugin} from '#/plugins/shopify/plugin';
import {handleAction} from '../actions/handle-action';
import {ONBOARDING_SKIP} from '../actions/onboarding';
import {registerPage, settle, textBlock} from '../page/test-shop';
import {App} from './navigators';
import {registerPendingReplay} from './pending-replay';

/** What a home page starts a second after it was drawn would outlive the tests. */
vi.mock('../start-actions/start-actions', () => ({useInitialAction() {}}));

vi.spyOn(console, 'log').mockImplementation(() => {});

const customer = {id: '1', accessToken: 'token'} as AppStorageState['user'];
const metrics = {frame: {x: 0, y: 0, width: 390, height: 844}, insets: {top: 0, bottom: 0, left: 0, right: 0}};

// The text "Start" carries the skip action, so a click on it ends the welcome the way a shopper
// would.
registerPage('Onboarding', 'Welcome', {
  blocks: [textBlock('Start', {corvanaAction: {action: 'ONBOARDING_SKIP'}}), textBlock('Welcome')],
});
registerPage('home', 'Hello again');
registerPage('vet', 'Ask a vet');
registerPage('DrawerMenu', 'All that we sell');
registerPage('tabHome', '', {blocks: []});
corvana.actions.registerActions({ONBOARDING_SKIP});
registerPendingReplay();

interface Start {
  build?: Record<string, boolean>;
  stored?: Partial<AppStorageState>;
}

/**
 * A build that is passed replaces the default one whole, while stored values are laid over a
 * signed-out, unwelcomed state. The default names app_force_login as false because isOnboardingDue
 * takes a missing value for true.
 */
async function start({build = {enable_onboarding_screen: true, app_force_login: false}, stored = {}}: Start = {}) {
  adoptBuildConfig({extensions: {'app-settings': build}} as never);
  appStorageApi().setState({user: null, onboardingComplete: false, settings: {}, ...stored});
  // App draws nothing until the plugin store reports activation, so this comes before the render,
  // even with no plugins to activate.
  await appPluginStoreApi().activatePlugins([]);
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <AppStateProvider createStore={createAppStateStore()}>
        <App />
      </AppStateProvider>
    </SafeAreaProvider>,
  );
  await settle();
}

const shows = (text: string) => screen.queryAllByText(text).length > 0;

// Relies on no App having become ready yet, so it has to run ahead of the tests that call start();
// afterwards an action would no longer be held back.
test('what was asked for before the first screen runs once, in order, one after the other', async () => {
  const ran: unknown[] = [];
  // The pause between the two entries would let a second action begin in between if the replay did
  // not wait for the first. The error thrown for "link" shows that a failure does not keep "push"
  // from running.
  corvana.actions.registerAction('SLOW', async ({params}: Action) => {
    ran.push(`${params?.name} begins`);
    await pause(5);
    ran.push(`${params?.name} ends`);
    if (params?.name === 'link') throw new Error('no such product');
  });
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  for (const name of ['link', 'push']) await handleAction({action: 'SLOW', params: {name}});
  // Awaiting handleAction above does not mean that the action ran: with no screen there, both are
  // still waiting.
  expect(ran).toEqual([]);

  const loaded = vi.fn();
  onEvent('app-loaded', loaded);
  await start();
  expect(loaded).toHaveBeenCalledTimes(1);
  await vi.waitFor(() => expect(ran).toEqual(['link begins', 'link ends', 'push begins', 'push ends']));
});

// Each row gives the build and storage to start with and the one text that may show. In the last
// row app_force_login is missing and counts as true, so a signed-out shopper gets the welcome
// although onboardingComplete is set.
test.each<[string, Start, string]>([
  ['a new shopper is welcomed', {}, 'Welcome'],
  ['whoever has been welcomed sees the shop', {stored: {onboardingComplete: true}}, 'Hello again'],
  ['a customer is not welcomed', {stored: {user: customer}}, 'Hello again'],
  ['a build without a welcome', {build: {}}, 'Hello again'],
  [
    'signing in is a must unless the build says otherwise',
    {build: {enable_onboarding_screen: true}, stored: {onboardingComplete: true}},
    'Welcome',
  ],
])('%s', async (_, given, text) => {
  await start(given);
  // Filtering both texts also catches the case where the two bottom pages show at once, which a
  // check for the expected text alone would miss.
  expect(['Welcome', 'Hello again'].filter(shows)).toEqual([text]);
});

test('the welcome makes room for the shop, for good', async () => {
  await start();
  fireEvent.click(screen.getByText('Start'));
  await settle();
  expect([shows('Welcome'), shows('Hello again')]).toEqual([false, true]);
});

// Signing out changes two things at once: the stack swaps Home for the welcome page, and
// AuthStateManager clears what lay on top. The vet page is opened first so that there is something
// to clear.
test('an app that insists on signing in goes back to its beginning at sign-out', async () => {
  await start({build: {enable_onboarding_screen: true, app_force_login: true}, stored: {user: customer}});
  await act(() => handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'vet'}) as Promise<void>);
  await settle();
  expect(shows('Ask a vet')).toBe(true);

  act(() => appStorageApi().setState({user: null}));
  await settle();
  expect(['Welcome', 'Ask a vet', 'Hello again'].filter(shows)).toEqual(['Welcome']);
});

test('the shop chooses whether its home screen has tabs', async () => {
  await start({stored: {onboardingComplete: true}});
  expect(screen.queryAllByRole('button', {name: 'Account'})).toEqual([]);
  // The setting arrives after the home screen was drawn without tabs, so this also checks that a
  // later change of settings reaches it.
  await act(async () => shopifyBasePlugin.activate({id: 'shopify', settings: {home_nav_type: 'tab'}}));
  await settle();
  screen.getByRole('button', {name: 'Account'});
});

test('"back" closes the menu, and leads to the first tab only then', async () => {
  await start({stored: {onboardingComplete: true, settings: {home_nav_type: 'tab'}}});
  fireEvent.click(screen.getByRole('button', {name: 'Account'}));
  await act(() => handleAction({action: 'OPEN_DRAWER'}) as Promise<void>);
  // The first root route is Home, whose nested state belongs to the drawer; the drawer's first
  // route in turn holds the tabs. The pair is the drawer's status and the index of the selected
  // tab.
  function place() {
    const drawer = navigationRef.getRootState()?.routes[0]?.state;
    return [getDrawerStatusFromState(drawer as never), drawer?.routes[0]?.state?.index];
  }
  const places = [place()];
  // Settles at the next popstate event and then drops its listener, so two awaits in a row count
  // two separate events.
  const step = () => new Promise((resolve) => addEventListener('popstate', resolve, {once: true}));
  for (const _ of ['menu', 'tab']) {
    // What is answered leads forward again.
    await act(async () => {
      // The browser goes back asynchronously, so a listener added right after this call still
      // hears it. The first step is the move back, the second the move forward that answers it.
      history.back();
      await step();
      await step();
    });
    await settle();
    places.push(place());
  }
  // The first "back" changes only the drawer and leaves tab 3 selected; the second, with the menu
  // closed, goes from tab 3 to tab 0.
  expect(places).toEqual([
    ['open', 3],
    ['closed', 3],
    ['closed', 0],
  ]);
});
