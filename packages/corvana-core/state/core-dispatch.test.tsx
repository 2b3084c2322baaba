/*
 * Checks that each dispatched change reaches the right one of three stores: page state, app state
 * or the storage kept on the device. A table of changes is run against all three, comparing them
 * before and after. Further tests cover edits in place, dispatching outside a screen, and which
 * views draw again. The app storage is one object for the whole module, so its content carries
 * over from test to test.
 */
import {act, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {expect, test, vi} from 'vitest';
import type {CoreDispatchAction} from '#/corvana-core/types';
import {AppStateProvider, createAppStateStore, useAppState, useAppStateApi} from './app-state';
import {appStorageApi, useAppStorage} from './app-storage';
import {useCoreDispatch} from './core-dispatch';
import {createPageStateStore, PageStateProvider, usePageState, usePageStateApi} from './page-state';

/**
 * Supplies the two stores that live in React context; the app storage needs no provider.
 */
function Screen({children}: {children: ReactNode}) {
  return (
    <AppStateProvider createStore={createAppStateStore()}>
      <PageStateProvider createStore={createPageStateStore({pageId: 'home'})}>{children}</PageStateProvider>
    </AppStateProvider>
  );
}

/**
 * The inner function runs as a hook inside `Screen` and collects the store handles and the
 * dispatcher. Reading the result once is enough, since the tests ask the handles for their state
 * afresh each time.
 */
function stores() {
  const stores = () => ({page: usePageStateApi(), app: useAppStateApi(), dispatch: useCoreDispatch()});
  return {...renderHook(stores, {wrapper: Screen}).result.current, storage: appStorageApi()};
}

/**
 * Each row holds the changes to dispatch in order, the store they belong to and the members
 * expected afterwards. Rows with several changes show how these add up: two writes under the
 * parent `form` leave both `size` and `colour`, two pushes give [1, 2], and a `SET_META_DATA`
 * without data turns {a: 1} into null. Some types are written in lower case and must work as well.
 */
const rows: [CoreDispatchAction[], 'page' | 'app' | 'storage', object][] = [
  [[{type: 'SET_APP_VAR_LOCAL', name: 'cart', value: 1}], 'storage', {cart: 1}],
  [[{type: 'SET_APP_STORAGE_STATE', value: {cart: 2, country: 'IN'}}], 'storage', {cart: 2, country: 'IN'}],
  [[{type: 'SWITCH_LANGUAGE', language: 'ar'}], 'storage', {language: 'ar'}],
  [[{type: 'ONBOARDING_SKIP'}, {type: 'ONBOARDING_COMPLETE'}], 'storage', {onboardingComplete: true, oboardingSkipped: false}],
  [[{type: 'SET_VALUE', name: 'variant', value: 1}], 'page', {variant: 1}],
  [
    [
      {type: 'set_value', parent: 'form', name: 'size', value: 'L'},
      {type: 'SET_PAGE_VAR', parent: 'form', name: 'colour', value: 'red'},
    ],
    'page',
    {form: {size: 'L', colour: 'red'}},
  ],
  [[{type: 'SET_BLOCK_DATA', blockData: [1]}], 'page', {blockData: [1]}],
  [[{type: 'SET_META_DATA', metaData: {a: 1}}, {type: 'SET_META_DATA'}], 'page', {metaData: null}],
  [
    [
      {type: 'PUSH_TO_PAGE_STATE', name: 'seen', value: 1},
      {type: 'PUSH_TO_PAGE_STATE', name: 'seen', value: 2},
    ],
    'page',
    {seen: [1, 2]},
  ],
  [
    [
      {type: 'set_all_filter', filter: {size: 'L'}},
      {type: 'set_filter', variationKey: 'colour', variationValue: 'red'},
    ],
    'page',
    {filter: {size: 'L', colour: 'red'}},
  ],
  [[{type: 'PUSH_TO_APP_STATE', name: 'queue', value: 1}], 'app', {queue: [1]}],
  [[{type: 'SET_APP_STATE', name: 'loginRedirectAction', value: 1}], 'app', {loginRedirectAction: 1}],
];

test.each(rows)('%j changes only its member of the %s state', (changes, store, expected) => {
  const all = stores();
  // These snapshots hold the state records themselves, so the comparison below works only if a
  // change replaces a record instead of altering it.
  const before = {page: all.page.getState(), app: all.app.getState(), storage: all.storage.getState()};
  for (const change of changes) all.dispatch(change);
  const after = {page: all.page.getState(), app: all.app.getState(), storage: all.storage.getState()};
  expect(after[store]).toMatchObject(expected);
  for (const name of ['page', 'app', 'storage'] as const) {
    for (const [member, value] of Object.entries(before[name])) {
      // Skips only the members that the row expects to change in its own store. `toBe` compares
      // objects by identity, so a member rebuilt with equal content would fail too, as it could
      // make its followers draw for nothing.
      if (name !== store || !(member in expected)) expect((after[name] as Record<string, unknown>)[member]).toBe(value);
    }
  }
});

test('an edit of the stored customer leaves the old record and the other members alone', () => {
  const {dispatch, storage} = stores();
  storage.setState({user: {id: '7', accessToken: 'old'}, shopifyCart: {id: 'cart'}});
  const before = storage.getState();
  // The function assigns straight into `user`, yet `before` must keep "old": the edit has to work
  // on a copy.
  dispatch({type: 'SET_STATE_FN', fn: ({user}) => Object.assign(user!, {accessToken: 'new'})});
  expect(before.user?.accessToken).toBe('old');
  expect(storage.getState().user).toEqual({id: '7', accessToken: 'new'});
  // The same object as before, not an equal one: members that the edit does not touch are carried
  // over.
  expect(storage.getState().shopifyCart).toBe(before.shopifyCart);
});

test('outside a screen the app storage can still be written, and an unknown change shows no value in the log', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const log = vi.spyOn(console, 'log').mockReturnValue();
  // Rendered without `Screen`, so there is neither a page state nor an app state to write to.
  const dispatch = renderHook(useCoreDispatch).result.current;
  dispatch({type: 'SWITCH_LANGUAGE', language: 'fr'});
  // A page change with no page around it must not throw; one warning is expected over all three
  // dispatches.
  dispatch({type: 'SET_VALUE', name: 'variant', value: 1});
  // The cast lets a type that the action union does not know past the compiler.
  dispatch({type: 'SET_TOKEN', name: 'token', value: 'secret'} as never);
  expect(appStorageApi().getState().language).toBe('fr');
  expect(warn).toHaveBeenCalledOnce();
  // The arguments are compared in full, so a logged `value` would fail the test. The message has
  // to match letter for letter.
  expect(log).toHaveBeenCalledWith('NO c111ase', {type: 'SET_TOKEN', name: 'token'});
});

/**
 * Names of the followers in the order in which they were drawn; shared by `Follower` and the test
 * below.
 */
const draws: string[] = [];

/**
 * Records every draw of itself. `useMember` is called as a hook, so a follower must get the same
 * one for its whole life.
 */
function Follower({name, useMember}: {name: string; useMember(): unknown}) {
  useMember();
  draws.push(name);
  return null;
}

test('a change draws only the views that follow its member', () => {
  // Two followers for each store, each with a change that touches its member alone. Every change
  // must bring a value that differs from the one held, or nothing would be drawn; a new {} differs
  // by identity.
  const followers: [name: string, useMember: () => unknown, change: CoreDispatchAction][] = [
    ['language', () => useAppStorage((state) => state.language), {type: 'SWITCH_LANGUAGE', language: 'de'}],
    ['cart', () => useAppStorage((state) => state.cart), {type: 'SET_APP_VAR_LOCAL', name: 'cart', value: {}}],
    ['top bar', () => useAppState((state) => state.topBar), {type: 'SET_APP_STATE', name: 'topBar', value: true}],
    ['badges', () => useAppState((state) => state.badges), {type: 'PUSH_TO_APP_STATE', name: 'badges', value: 1}],
    ['data', () => usePageState((state) => state.blockData), {type: 'SET_BLOCK_DATA', blockData: {}}],
    ['variant', () => usePageState((state) => state.variant), {type: 'SET_VALUE', name: 'variant', value: 'L'}],
  ];
  const wrapper = ({children}: {children: ReactNode}) => (
    <Screen>
      {followers.map(([name, useMember]) => (
        <Follower key={name} name={name} useMember={useMember} />
      ))}
      {children}
    </Screen>
  );
  const dispatch = renderHook(useCoreDispatch, {wrapper}).result.current;
  for (const [name, , change] of followers) {
    // Mounting has drawn all the followers, and each round adds more, so the list is emptied in
    // place before the next change.
    draws.length = 0;
    // `act` lets React finish the draws that the change causes before the list is read.
    act(() => dispatch(change));
    // One entry proves two things: the member's own follower drew exactly once, and the other five
    // did not draw.
    expect(draws).toEqual([name]);
  }
});
