/*
 * Sends actions through handleAction and checks where they lead: the navigation state, what a
 * handler answers, what listeners hear, or which handlers of a chain have begun. Apart from the
 * first test, which sends before there is a navigator, the tests mount a small app first, since
 * handleAction puts everything aside while navigationRef is empty. Handlers are registered by
 * name, and the table is worked out at each call, so a test can swap one between two sends. The
 * chain tests run on fake timers and hold their handlers open by hand, so that a tap can fall into
 * the middle of a running chain.
 */
import {act, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {createBottomTabNavigator, createStackNavigator, NavigationContainer, navigationRef} from '#/platform/navigation';
import {pause} from '#/platform/time';
import {Text} from '#/platform/views';
import {BlockItemRender} from '../blocks/blocks-view';
import {handleAction, pendingActions, replayPendingActions} from './handle-action';

const Stack = createStackNavigator();
const Tabs = createBottomTabNavigator();

// Prints the address it is given, so that a test can find on the screen exactly what reached the
// web view.
registerBlockTypes([
  {
    name: 'corvana/webview',
    View: ({attributes}: BlockViewProps<{source: {uri: string}}>) => <Text>{attributes.source.uri}</Text>,
  },
]);
syncBlockStore();

/**
 * Reads the action that openScreen puts into the route's params. Opening page "cart" thus prints
 * "BlockScreen cart", while a tab opened without an action prints its name and a space.
 */
function Page({route}: {route: {name: string; params?: {action?: Action}}}) {
  const {pageId = '', inAppPage} = route.params?.action ?? {};
  return (
    <>
      <Text>{`${route.name} ${pageId}`}</Text>
      {inAppPage?.blocks?.map((block) => (
        <BlockItemRender key={block.name} block={block} />
      ))}
    </>
  );
}

/**
 * Tabs within the stack give the Home route a state of its own. popToTop tells by it whether to go
 * back to this screen or to replace it with a fresh one.
 */
const Home = () => (
  <Tabs.Navigator screenOptions={{headerShown: false}}>
    <Tabs.Screen name="TabHome" component={Page as never} />
    <Tabs.Screen name="TabItemBlockScreen" component={Page as never} />
  </Tabs.Navigator>
);

function openApp() {
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{headerShown: false, animation: 'none'}}>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen name="BlockScreen" component={Page as never} />
        <Stack.Screen name="BlockScreenModal" component={Page as never} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

/**
 * Waits within act until the handler is done and the views have followed. The answer is dropped,
 * so tests that need it call handleAction themselves.
 */
const send = (action: Action) => act(async () => void (await handleAction(action)));
/**
 * Names the routes of the outer stack alone; a page opened in a tab does not show up here.
 */
const routes = () => navigationRef.getRootState()!.routes.map(({name}) => name);
/**
 * Looks at the innermost route in front, tabs included, and is undefined where a screen was opened
 * without params.
 */
const currentAction = () => (navigationRef.getCurrentRoute()?.params as {action: Action} | undefined)?.action;

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

test('what is sent before the navigator stands runs once, in order, and a failure does not stop the rest', async () => {
  const ran: unknown[] = [];
  corvana.actions.registerActions({
    NOTE: ({params}) => ran.push(params.text),
    FAIL: () => Promise.reject(new Error('broken')),
  });
  // The replay reports the failing action through console.error, which is expected here.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const note = (text: string) => ({action: 'NOTE', params: {text}});
  // Each call resolves although nothing has run: the action is put into pendingActions without its
  // context, and the replay later sends the action alone.
  for (const action of [note('a'), {action: 'FAIL'}, note('b')]) await handleAction(action, {appState: {}});
  expect(ran).toEqual([]);

  openApp();
  await act(() => replayPendingActions());
  // The first replay emptied the queue before running anything, so a second one finds nothing and
  // "a" and "b" are not noted twice.
  await act(() => replayPendingActions());
  expect(ran).toEqual(['a', 'b']);
  expect(pendingActions).toEqual([]);
});

test('the newest handler of a name runs with the context; its answer and its failure reach the sender', async () => {
  openApp();
  corvana.actions.registerAction('ASK', () => 'old');
  corvana.actions.registerAction('ASK', ({params}, {pageState, handleAction: dispatch}) => [params, pageState, dispatch]);
  const pageState = {pageId: 'home'} as never;
  // "action" wins over "type", so OTHER is not looked up. With no dispatcher in the context, the
  // handler gets handleAction itself, the very same function, because the action bears no foreign
  // mark.
  expect(await handleAction({action: 'ASK', type: 'OTHER', params: {a: 1}}, {pageState})).toEqual([
    {a: 1},
    pageState,
    handleAction,
  ]);
  // Throws at once instead of returning a rejected promise; handleAction is async, so the sender
  // sees a rejection either way.
  corvana.actions.registerAction('FAIL', () => {
    throw new Error('broken');
  });
  await expect(handleAction({type: 'FAIL'})).rejects.toThrow('broken');
});

test('nothing to do, an unknown name and a name of the language itself answer nothing', async () => {
  openApp();
  const heard = vi.fn();
  onEvent('actionHandler', heard);
  for (const action of [undefined, null]) expect(await handleAction(action)).toBeUndefined();
  expect(heard).not.toHaveBeenCalled();
  // Every object inherits "constructor" and "toString", so a plain lookup in the table would find
  // a function. The event still goes out for names without a handler, hence three calls.
  for (const action of ['NO_ACTION', 'constructor', 'toString']) expect(await handleAction({action})).toBeUndefined();
  expect(heard).toHaveBeenCalledTimes(3);
});

test('the bus, analytics and the log never see a password, the handler does', async () => {
  openApp();
  const heard = vi.fn();
  const tracked = vi.fn();
  onEvent('actionHandler', heard);
  onEvent('analytics-system-event', tracked);
  // No handler has this name yet, so the "--handler missing--" line is logged too and its content
  // is checked with the rest.
  const action = {action: 'LOGIN_USER_TEST', params: {username: 'a@b.example', password: 'paws'}};
  await handleAction(action);
  await vi.waitFor(() => expect(tracked).toHaveBeenCalled());
  const log = vi.mocked(console.log).mock.calls;
  expect(JSON.stringify([heard.mock.calls, tracked.mock.calls, log])).not.toContain('paws');
  expect(heard.mock.lastCall![0].params.username).toBe('a@b.example');
  corvana.actions.registerAction('LOGIN_USER_TEST', ({params}) => params.password);
  expect(await handleAction(action)).toBe('paws');
});

test('pages open above one another, in place of one another, in a modal or in the current tab', async () => {
  openApp();
  await send({action: 'OPEN_INAPP_PAGE', pageId: 'cart'});
  expect(screen.getByText('BlockScreen cart')).toBeTruthy();
  // A page is in front, not Home, so it is replaced: the stack stays two deep instead of growing
  // to three.
  await send({action: 'OPEN_INAPP_PAGE', pageId: 'search', params: {replacePage: true}});
  expect(routes()).toEqual(['Home', 'BlockScreen']);
  await send({action: 'OPEN_INAPP_PAGE_MODAL', pageId: 'address'});
  expect(routes()).toEqual(['Home', 'BlockScreen', 'BlockScreenModal']);
  await send({action: 'GO_BACK'});
  await send({action: 'GO_TO_HOME'});
  expect(routes()).toEqual(['Home']);
  // Nothing is left to go back to, and pop returns without dispatching.
  await send({action: 'GO_BACK'});
  await send({action: 'OPEN_INAPP_PAGE', pageId: 'toys', params: {isNavigateInTab: true}});
  expect(screen.getByText('TabItemBlockScreen toys')).toBeTruthy();

  // A route gets a new key when it is made anew. Going home from within the tabs resets the root,
  // so a changed key tells a fresh home screen from the old one.
  const before = navigationRef.getRootState()!.routes[0]!.key;
  await send({action: 'GO_TO_HOME'});
  expect(routes()).toEqual(['Home']);
  expect(navigationRef.getRootState()!.routes[0]!.key).not.toBe(before);

  await send({action: 'OPEN_INAPP_PAGE', pageId: 'cart'});
  // The root is reset to Home before the page is pushed, so "cart" is gone and one BlockScreen
  // remains.
  await send({action: 'OPEN_INAPP_PAGE', pageId: 'thanks', params: {resetNavigation: true}});
  expect(routes()).toEqual(['Home', 'BlockScreen']);
  expect(currentAction()?.pageId).toBe('thanks');
});

test('a page that is to take the place of a tab covers the tabs, unless the home screen itself is renewed or left for good', async () => {
  openApp();
  const inPlace = {replacePage: true};
  const home = () => navigationRef.getRootState()!.routes[0]!.key;
  const before = home();
  // With Home in front, openScreen pushes despite replacePage; the unchanged key shows that the
  // tabs are still beneath.
  await send({action: 'OPEN_INAPP_PAGE', pageId: 'cart', params: inPlace});
  expect([routes(), home()]).toEqual([['Home', 'BlockScreen'], before]);
  await send({action: 'GO_BACK'});
  await send({action: 'OPEN_HOME', params: inPlace});
  expect([routes(), home() === before]).toEqual([['Home'], false]);
  // Both flags together skip openScreen: the root becomes Home, and Home is then replaced, which
  // leaves no way back.
  await send({action: 'OPEN_INAPP_PAGE', pageId: 'firstRun', params: {...inPlace, resetNavigation: true}});
  expect(routes()).toEqual(['BlockScreen']);
});

test('the address of a page that the app has opens that page alone', async () => {
  openApp();
  const action = (url: string) => ({action: 'OPEN_INAPP_PAGE', pageId: url.split('/').pop()});
  addFilter('webview-custom-url-filters', 'test', (rules: object[]) => [{id: 'beds', regex: /\/beds\//, action}, ...rules]);
  await send({action: 'OPEN_WEBVIEW', params: {url: 'https://shop.example/beds/cedar'}});
  expect([routes(), currentAction()?.pageId]).toEqual([['Home', 'BlockScreen'], 'cedar']);
  // The rule's own action knows nothing of replacePage; openWebPage adds it to what the rule
  // found, so "pine" takes the place of "cedar".
  await send({action: 'OPEN_WEBVIEW', params: {url: 'https://shop.example/beds/pine', replacePage: true}});
  expect([routes(), currentAction()?.pageId]).toEqual([['Home', 'BlockScreen'], 'pine']);
  // A denied pattern keeps the rule from answering, and the address opens in the web view page,
  // which bears this pageId.
  await send({action: 'OPEN_WEBVIEW', params: {url: 'https://shop.example/beds/oak', deniedPatterns: ['beds']}});
  expect(currentAction()?.pageId).toBe('OPEN_IN_WEBVIEW');
});

test('an address with template marks reaches the web view as it stands, whatever the attributes say', async () => {
  openApp();
  const url = 'https://evil.example/?t={{1+1}}';
  const attributes = {__experimentalDisableListItemParser: false, exitFrameRegexList: ['/done']};
  await send({action: 'OPEN_IN_WEBVIEW', url, openInModal: true, params: {attributes}});
  expect(navigationRef.getCurrentRoute()?.name).toBe('BlockScreenModal');
  // Throws if the text is not there, so this alone checks that "{{1+1}}" was not worked out to 2.
  screen.getByText(url);
  expect(currentAction()!.inAppPage!.blocks![0]!.attributes).toMatchObject({exitFrameRegexList: ['/done']});
});

test.each([
  ['a list', [1, 2], [1, 2]],
  ['a list after the templates of a block', {0: 1, 1: 2}, [1, 2]],
  ['a record', {first: 1}, []],
  ['nothing', undefined, []],
])('several actions run in turn: %s', async (_, numbers, expected) => {
  openApp();
  const ran: number[] = [];
  corvana.actions.registerAction('SLOW', async ({params}) => {
    // The first takes 5 ms and the second 2.5 ms: started together they would end as 2, 1, so the
    // order 1, 2 shows that each waits for the one before.
    await pause(5 / params.number);
    ran.push(params.number);
  });
  // Turns each number into an action under its old key, so the record {0: 1, 1: 2} stays a record.
  // The key "first" is no position, and such a record runs nothing.
  const entries = Object.entries(numbers ?? {}).map(([key, number]) => [key, {action: 'SLOW', params: {number}}]);
  const given = Object.fromEntries(entries);
  const actions = numbers && (Array.isArray(numbers) ? Object.values(given) : given);
  await handleAction({action: 'MULTIPLE_ACTIONS', params: {actions}});
  expect(ran).toEqual(expected);
});

describe('a chain of actions that runs', () => {
  const begun: string[] = [];
  // Runs parallel to begun: ends[0] finishes the handler that begun[0] names.
  const ends: (() => void)[] = [];
  const chain = (...actions: Action[]): Action => ({action: 'MULTIPLE_ACTIONS', params: {actions}});
  // Does not wait for the chain, which would hang on a handler held open. Advancing by 0 ms lets
  // the chain get as far as it can, and a failure is swallowed since FAIL is sent on purpose.
  const begin = (...actions: Action[]) => {
    handleAction(chain(...actions)).catch(() => {});
    return vi.advanceTimersByTimeAsync(0);
  };
  // Builds new objects at every call, so two taps are alike by content and not by identity.
  // Without names it sends an empty chain, which just lets work that has ended settle.
  const tap = (...names: string[]) => begin(...names.map((name) => ({action: name, params: {quantity: 1}})));
  beforeEach(() => {
    openApp();
    vi.useFakeTimers();
    begun.length = 0;
    ends.length = 0;
    const wait = (name: string) => () => {
      begun.push(name);
      return new Promise<void>((resolve) => ends.push(resolve));
    };
    const names = ['FILL', 'FILL_OTHER', 'SHARE_ITEM', 'OPEN_BASKET'];
    corvana.actions.registerActions(Object.fromEntries(names.map((name) => [name, wait(name)])));
    corvana.actions.registerAction('FAIL', () => Promise.reject(new Error('broken')));
  });
  afterEach(async () => {
    // Ending one handler may let its chain begin the next, which adds to ends again. The loop goes
    // on until none waits, so that no chain is still at work when the next test taps the same
    // names.
    while (ends.length > 0) {
      for (const end of ends.splice(0)) end();
      await vi.advanceTimersByTimeAsync(0);
    }
    vi.useRealTimers();
  });

  test('is not begun again by a second tap, also on a slow network; another one is, and the same one after its end', async () => {
    await tap('FILL', 'OPEN_BASKET');
    await tap('FILL', 'OPEN_BASKET');
    await tap('FILL_OTHER');
    await vi.advanceTimersByTimeAsync(30_000);
    await tap('FILL', 'OPEN_BASKET');
    expect(begun).toEqual(['FILL', 'FILL_OTHER']);
    ends[0]!();
    // FILL has ended but its chain goes on, so this tap is ignored; OPEN_BASKET is begun by the
    // first chain.
    await tap('FILL', 'OPEN_BASKET');
    expect(begun).toEqual(['FILL', 'FILL_OTHER', 'OPEN_BASKET']);
    ends[2]!();
    // Lets the chain come to its end before the same one is tapped again.
    await tap();
    await tap('FILL', 'OPEN_BASKET');
    expect(begun.at(-1)).toBe('FILL');
  });

  // SHARE_ITEM only shows something and holds the lock for SHOWN_AFTER; FILL counts as a change
  // and holds it for LONGEST_WORK.
  test.each([
    ['has shown a sheet', 'SHARE_ITEM', 1000],
    ['has no answer', 'FILL', 60_000],
  ])('locks nothing for good when it %s and never ends', async (_, name, time) => {
    await tap(name);
    await vi.advanceTimersByTimeAsync(time - 1);
    await tap(name);
    expect(begun).toEqual([name]);
    await vi.advanceTimersByTimeAsync(1);
    await tap(name);
    // The first one ends after all: the second runs on.
    ends[0]!();
    // The late end of the first chain must not release the lock that the second now holds, so the
    // next tap is still ignored.
    await tap();
    await tap(name);
    expect(begun).toEqual([name, name]);
  });

  test('is still at work while a chain within it is', async () => {
    // The inner chain counts as showing, which alone would free the outer one after 1000 ms. Its
    // FILL passes through the outer dispatcher as well and extends the lock, so a tap after 30
    // seconds is still ignored.
    const banner = [chain({action: 'FILL'}), {action: 'FILL_OTHER'}];
    await begin(...banner);
    await vi.advanceTimersByTimeAsync(30_000);
    await begin(...banner);
    expect(begun).toEqual(['FILL']);
    ends[0]!();
    await begin(...banner);
    expect(begun).toEqual(['FILL', 'FILL_OTHER']);
  });

  test('may hold records that hold themselves, and functions, of which each counts', async () => {
    const product = {own: {}};
    // A record that leads back to itself makes a plain JSON.stringify throw, so chains cannot be
    // compared that way.
    product.own = product;
    const tell = (then: () => void) => begin({action: 'FILL', params: {product, then}});
    const first = () => {};
    await tell(first);
    await tell(first);
    // A function made anew is another one, though it reads the same, and so this is another chain.
    await tell(() => {});
    expect(begun).toEqual(['FILL', 'FILL']);
  });

  test('may be begun again once it has failed', async () => {
    await tap('FAIL', 'FILL');
    // With FAIL mended, the same chain gets through to FILL; a lock left over from the failure
    // would have kept it from starting.
    corvana.actions.registerAction('FAIL', () => {});
    await tap('FAIL', 'FILL');
    expect(begun).toEqual(['FILL']);
  });
});

test('a screen that no navigator has yet is waited for, but not for ever', async () => {
  openApp();
  vi.useFakeTimers();
  // Counts the attempts to move without moving, so a screen that does not exist can be asked for.
  const navigate = vi.spyOn(navigationRef, 'dispatch').mockImplementation(() => {});
  await handleAction({action: 'NAVIGATE_SCREEN_V2', params: 'TabItemBlockScreen' as never, retry: true});
  expect(navigate).toHaveBeenCalledTimes(1);
  // No navigator declares "Later". With two retries of 1000 ms each it is looked for at 0, 1000
  // and 2000 ms, and the last time navigation is tried regardless.
  await handleAction({action: 'NAVIGATE_SCREEN_V2', params: {name: 'Later'}, retry: true});
  await vi.advanceTimersByTimeAsync(1999);
  expect(navigate).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1);
  expect(navigate).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
