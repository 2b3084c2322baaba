/*
 * Checks what a screen can learn about the stack it lies in, how the app's paths become actions,
 * and when a list's column number is written. The first two parts run in a small navigator whose
 * two routes draw the same page. That page prints the titles it sees and collects its dispatcher.
 * Actions are registered as recorders, so what was run can be compared as plain data.
 */
import {act, render, renderHook, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {corvana} from '#/corvana-core/registry/corvana';
import {handleRoute} from '#/corvana-core/routes/routes';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Action, ActionContext, OnAction} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer, push} from '#/platform/navigation';
import {Text} from '#/platform/views';
import {useAction} from '../actions/use-action';
import {registerCoreRoutes, useAppScreen, useCollectionList} from './core-routes';

vi.spyOn(console, 'log').mockImplementation(() => {});

const Stack = createStackNavigator();
/**
 * Keeps each distinct function once, so a dispatcher that was made anew on a redraw would raise
 * the number above one for each screen.
 */
const dispatchers = new Set<OnAction>();

function Page() {
  dispatchers.add(useAction());
  return <Text>{useAppScreen().screenNames.join(' > ')}</Text>;
}

function openApp() {
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{headerShown: false, animation: 'none'}}>
        <Stack.Screen name="Home" component={Page} />
        <Stack.Screen name="BlockScreen" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

test('a screen knows the titles below it, and its dispatcher tells the state of the moment', async () => {
  openApp();
  expect(screen.getByText('Home')).toBeTruthy();
  // The three pushes cover the places a title can come from: the action's params, none at all, and
  // the route's own params. The untitled screen is left out of the list and leaves no gap.
  act(() => push('BlockScreen', {action: {params: {title: 'Toys'}}}));
  act(() => push('BlockScreen', {action: {pageId: 'untitled'}}));
  act(() => push('BlockScreen', {title: 'Ball'}));
  // Pages lower in the stack follow the same navigator state, so the text may be found more than
  // once.
  expect(screen.getAllByText('Home > Toys > Ball').length).toBeGreaterThan(0);

  // One for each screen, however often it was drawn.
  expect(dispatchers.size).toBe(4);
  const heard: Partial<ActionContext>[] = [];
  corvana.actions.registerAction('HEAR', (_: Action, context) => heard.push(context));
  // A Set keeps the order of insertion, so the last dispatcher belongs to the screen on top,
  // "Ball".
  const [dispatch] = [...dispatchers].reverse();
  // Set after the dispatcher was made: the action must hear of 'IN' all the same, so the state has
  // to be read when it is dispatched.
  appStorageApi().setState({country: 'IN'});
  await dispatch!({action: 'HEAR'});
  expect(heard[0]).toMatchObject({appStorageState: {country: 'IN'}, navigationRoute: {params: {title: 'Ball'}}});
});

test('the paths of the app lead to its actions', async () => {
  openApp();
  registerCoreRoutes();
  const ran: Action[] = [];
  for (const name of ['OPEN_INAPP_PAGE', 'OPEN_WEBVIEW', 'GO_TO_HOME']) {
    corvana.actions.registerAction(name, (action) => ran.push(action));
  }
  await handleRoute('/corvana/in-app-page/vet');
  // The address arrives percent-encoded and must reach the action decoded.
  await handleRoute('/corvana/webview?url=https%3A%2F%2Fshop.example%2Fa');
  await handleRoute({path: '/corvana/home'});
  expect(ran).toEqual([
    {action: 'OPEN_INAPP_PAGE', params: {pageId: 'vet'}},
    {action: 'OPEN_WEBVIEW', params: {url: 'https://shop.example/a'}},
    {action: 'GO_TO_HOME'},
  ]);
});

test('the columns of a list change only when another number is chosen', () => {
  // Made outside the render, so that the test can watch the very store that the hook writes to.
  const store = createPageStateStore({})();
  const written = vi.fn();
  store.subscribe(({numColumns}) => written(numColumns));
  const {result} = renderHook(() => useCollectionList({defaultColumnNumber: 2}), {
    wrapper: ({children}) => <PageStateProvider createStore={() => store}>{children}</PageStateProvider>,
  });
  // 2 equals the default and '1' is no number, so both are ignored. The first 1 is written, and
  // the second equals the current number. Each call has its own act, so the hook is drawn again
  // before the next one compares.
  for (const count of [2, '1', 1, 1]) act(() => result.current.setColumnNumber(count));
  expect(written.mock.calls).toEqual([[1]]);
  expect(result.current.currentColumnNumber).toBe(1);
});
