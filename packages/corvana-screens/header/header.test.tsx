/*
 * Opens made-up pages in a test shop and looks at what the header shows: title, logo, buttons,
 * icons and the height of the scrolling bar. Screen tests register their pages first, open the
 * shop on one of them and then read the rendered tree. The smaller rules are called straight as
 * functions or hooks. Build settings and plugins are shared state, so both are set anew before
 * each test.
 */
import {act, fireEvent, renderHook, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana} from '#/corvana-core/registry/corvana';
import {adoptBuildConfig, type BuildConfig} from '#/corvana-core/settings/build-config';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import type {AnyRecord, InAppPageDefinition} from '#/corvana-core/types';
import {buildSettings} from '../../../settings/build';
import {open, openShop, registerPage, settle, textBlock} from '../page/test-shop';
import {useToolBarIcons, useTopBar} from './header';
import {existingImage} from './header-icon';
import {scrollingHeaderHeight} from './scrolling-header';

/**
 * The spy is registered once for the file and nothing here resets it; the expected single call
 * holds because just one test clicks the menu button.
 */
const toggled = vi.fn();
corvana.actions.registerAction('TOGGLE_DRAWER', toggled);

const configure = (settings: BuildConfig = {}) => adoptBuildConfig({...buildSettings, ...settings});
/**
 * Takes settings by plugin id and wraps them as the store holds them: {'advanced-styles': {width:
 * 80}} becomes {'advanced-styles': {id: 'advanced-styles', settings: {width: 80}}}.
 */
const plugins = (settings: Record<string, AnyRecord>) =>
  appPluginStoreApi().setPlugins(Object.fromEntries(Object.entries(settings).map(([id, own]) => [id, {id, settings: own}])));

beforeEach(() => {
  configure();
  plugins({});
});

/**
 * The query throws when it finds two headings, so it fits only while one screen is in the tree.
 * With an earlier screen still mounted, the tests take the last match instead.
 */
const title = () => screen.queryByRole('heading')?.textContent;

test('the first screen has the menu button, a later one the way back', async () => {
  registerPage('shelf', 'Bowls', {title: 'Shelf'});
  registerPage('bowl', 'A bowl', {title: 'Bowl'});
  await openShop({pageId: 'shelf'});
  expect(title()).toBe('Shelf');
  fireEvent.click(screen.getByTestId('home-drawer-button'));
  expect(toggled).toHaveBeenCalledOnce();

  // The title in the action's params goes before the page's own 'Bowl'.
  await open({pageId: 'bowl', params: {title: 'Blue bowl'}});
  expect(screen.getAllByRole('heading').at(-1)?.textContent).toBe('Blue bowl');
  fireEvent.click(screen.getByLabelText('Shelf, back'));
  await settle();
  expect(title()).toBe('Shelf');
});

// A null showTitle still counts as shown, while '0' makes fillHeader return before it sets any
// options, so the blank title does not come from there. A tab and the page 'home' stay without a
// header even where the page asks for one.
test.each<[string, object, AnyRecord, string | undefined]>([
  ['sale', {}, {}, 'Sale'],
  ['sale', {}, {showTitle: null}, 'Sale'],
  ['sale', {}, {showTitle: '0'}, ' '],
  ['sale', {}, {headerShown: false}, undefined],
  ['sale', {fromTab: true}, {headerShown: true}, undefined],
  ['home', {}, {headerShown: true}, undefined],
])('page "%s" opened with %j and with attributes %j has the title %j', async (pageId, params, attributes, shown) => {
  registerPage(pageId, 'Offers', {title: 'Sale', attributes});
  await openShop({pageId, ...params});
  screen.getByText('Offers');
  expect(title()).toBe(shown);
});

const logo = () => screen.queryByTestId('header-logo');

test('the logo takes the place of the title where the shop wants it', async () => {
  registerPage('DrawerMenu', 'Menu');
  registerPage('sale', 'Offers', {attributes: {showToolbarLogo: true}});
  configure({hide_wishlist: '1', go_back_to_home_when_click_on_logo: '1'});
  plugins({'advanced-styles': {custom_topbar_image_width: 80}});
  await openShop({pageId: 'DrawerMenu'});
  expect(title()).toBeUndefined();
  // Hiding the wishlist gives the logo the wide 150, and the plugin's width of 80 is not
  // consulted.
  expect((logo()!.firstChild as HTMLElement).style.width).toBe('150px');
  // On DrawerMenu the logo leads nowhere, so this click must leave the screen as it is.
  fireEvent.click(logo()!);

  await open({pageId: 'sale'});
  fireEvent.click(screen.getAllByTestId('header-logo').at(-1)!);
  await settle();
  expect(screen.queryByText('Offers')).toBeNull();
  screen.getByText('Menu');
});

// Nothing in this file takes the registrations or the filter back, so they also hold for the tests
// further down.
test('icons registered for a page come before its own, and these before those for all pages', () => {
  const icons = (name: string) => ({icons: [textBlock(name)]});
  corvana.toolBarIcons.registerToolBarIconForPage('*', icons('all'));
  corvana.toolBarIcons.registerToolBarIconForPage('cart', icons('cart'));
  corvana.toolBarIcons.registerToolBarIconForPage('login', icons('login'));
  addFilter('corvana-hide-toolbar-icons-on-pages', 'test', (pages: string[]) => [...pages, 'login']);
  const own = {toolBarItems: [textBlock('own')]};
  // The page comes in as an argument and keeps its identity between renders; a page built inside
  // the callback would set off the hook's layout effect after each render.
  const shown = (pageId: string, inAppPage: InAppPageDefinition | false) => {
    const {result} = renderHook(() => useToolBarIcons({pageId, inAppPage}));
    return result.current[0].map(({attributes}) => (attributes as {text?: string}).text).join();
  };
  expect(shown('cart', own)).toBe('cart');
  expect(shown('sale', own)).toBe('own');
  expect(shown('sale', {toolBarItems: []})).toBe('all');
  expect(shown('sale', false)).toBe('all');
  expect(shown('login', own)).toBe('');
  expect(shown('cart', {attributes: {showToolbarIcons: false}})).toBe('');
});

// On iOS the shape decides: 844 / 390 is about 2.16, above 1.8, and gives 108, while 667 / 375 is
// about 1.78 and gives 72. Android adds the bar to 56, so 24 gives 80.
test.each([
  ['ios', 390, 844, 47, 108],
  ['ios', 375, 667, 20, 72],
  ['android', 412, 915, 0, 56],
  // The newest phones draw the page behind their own bar.
  ['android', 412, 915, 24, 80],
] as const)('on %s, %i × %i, with a bar of %i, a header that moves is %i high', (os, width, height, bar, expected) => {
  expect(scrollingHeaderHeight(os, {width, height}, bar)).toBe(expected);
});

// Only the boolean true switches the movement on, not the text 'true'. A transparent header takes
// no room, so its page begins at 0.
test.each<[AnyRecord, boolean, string]>([
  [{hideHeaderOnScroll: true}, true, '56px'],
  [{hideHeaderOnScroll: true, transparentHeaderOnScroll: true}, true, '0px'],
  [{hideHeaderOnScroll: 'true'}, false, '0px'],
])('with %j the header moves: %s, and the page begins at %s', async (headerAttributes, isMoving, top) => {
  registerPage('sale', '', {title: 'Sale', attributes: {headerAttributes}, blocks: [textBlock('Bed'), textBlock('Bowl')]});
  await openShop({pageId: 'sale'});
  expect(Boolean(screen.queryByTestId('moving-header'))).toBe(isMoving);
  expect(title()).toBe('Sale');
  // Climbs through the parents, so the test does not depend on which element carries the padding.
  // An unset padding reads as an empty string and does not pass for '0px'.
  const isPadded = (element: HTMLElement | null): boolean =>
    Boolean(element) && (element!.style.paddingTop === top || isPadded(element!.parentElement));
  expect(isPadded(screen.getByText('Bed'))).toBe(true);
});

test('a picture without a version for the theme is found without the ending', () => {
  expect(existingImage('APP_TITLE_IMAGE_DARK')).toBe('APP_TITLE_IMAGE');
  expect(existingImage('APP_TITLE_IMAGE')).toBe('APP_TITLE_IMAGE');
});

// The provider gets the very store the test listens to, so the count covers each change the hook
// makes. The second call finds true already there and must not write again.
test("the shop's own bar is shown and hidden once for each change", () => {
  const store = createAppStateStore()();
  const changed = vi.fn();
  store.subscribe(changed);
  const {result} = renderHook(useTopBar, {
    wrapper: ({children}) => <AppStateProvider createStore={() => store}>{children}</AppStateProvider>,
  });
  act(() => result.current.setTopBarVisibility(true));
  act(() => result.current.setTopBarVisibility(true));
  expect([result.current.isVisible, result.current.getTopBarVisibility(), changed.mock.calls.length]).toEqual([true, true, 1]);
});
