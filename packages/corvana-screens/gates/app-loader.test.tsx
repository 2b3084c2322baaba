/*
 * Checks which page `AppLoader` shows as configuration, plugins and splash time change. The real
 * stores are driven directly, and the splash is replaced through filters by a plain text, so that
 * looking for three texts tells which page stands. Tests about time use a fake clock, which must
 * be in place before `open` so that the page's timers run on it. Tests about loading talk to a
 * local shop, whose answers can be made to fail or be held back.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {setProject} from '#/corvana-core/configuration/project';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana} from '#/corvana-core/registry/corvana';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import type {Block} from '#/corvana-core/types';
import {type OsName, setBrowserOs} from '#/platform/device';
import {SafeAreaInsetsContext} from '#/platform/safe-area';
import {Text} from '#/platform/views';
import {startShop} from '../../../local-shop/shop';
import {AppLoader} from './app-loader';

/**
 * `vi.mock` is moved above the imports, so its factory can use only what `vi.hoisted` has made
 * before them.
 */
const {openUrl} = vi.hoisted(() => ({openUrl: vi.fn(async (_url: string) => {})}));
vi.mock('#/platform/links', () => ({openUrl}));
vi.spyOn(console, 'log').mockImplementation(() => {});
/**
 * Kept by name, since the last test looks at what was reported.
 */
const failures = vi.spyOn(console, 'error').mockImplementation(() => {});

let splashTime = 0;
const Splash = () => <Text>Splash</Text>;
addFilter('corvana-splash-screen-component', 'test', () => Splash);
// The filter reads `splashTime` when it is applied, so a test can set the time after this
// registration but before `open`.
addFilter('corvana-splash-screen-timeout', 'test', () => splashTime);

const plugins = appPluginStoreApi();
/**
 * What is in `more` lies beside `extensions` at the top of the configuration, as
 * `projectApiBaseUrl` does below.
 */
const build = (enable_custom_splash: boolean, more = {}) =>
  adoptBuildConfig({extensions: {'app-settings': {enable_custom_splash}}, ...more});

async function open() {
  render(
    <SafeAreaInsetsContext.Provider value={{top: 0, bottom: 0, left: 0, right: 0}}>
      <AppLoader>
        <Text>The shop</Text>
      </AppLoader>
    </SafeAreaInsetsContext.Provider>,
  );
  // What the device has stored is read first.
  await act(async () => {});
}

/**
 * The order of the list is fixed, whatever the order on the page. An empty list means that none of
 * the three stands, as with the page for a too old app.
 */
const shown = () => ['Splash', 'The shop', 'Reload'].filter((text) => screen.queryByText(text));

// The configuration and the plugin store outlive a test, so each one begins with no failure, no
// active plugins and a splash of no length.
beforeEach(() => {
  appConfig.set({});
  plugins.setState((state) => {
    state.allPluginsActivated = false;
  });
  splashTime = 0;
  build(true);
});
afterEach(() => {
  vi.useRealTimers();
});

// The end is the later of the two times: ready at 300 with a splash of 2000 ends at 2000, ready at
// 2500 ends at 2500.
test.each([
  ['the plugins are ready early', 300, 2000],
  ['the plugins take longer', 2500, 2500],
])('the splash page stays for its time and until the shop is ready: %s', async (_, readyAfter, end) => {
  vi.useFakeTimers();
  splashTime = 2000;
  await open();
  setTimeout(() => plugins.activatePlugins([]), readyAfter);
  // One millisecond before the end the splash must still stand; the next one brings the shop.
  await act(() => vi.advanceTimersByTimeAsync(end - 1));
  expect(shown()).toEqual(['Splash']);
  await act(() => vi.advanceTimersByTimeAsync(1));
  expect(shown()).toEqual(['The shop']);
});

test('the splash page has its time again after a start that failed slowly: the shop sends its pages meanwhile', async () => {
  vi.useFakeTimers();
  splashTime = 2000;
  await open();
  // The splash has had its time here but stays, because the plugins are not active.
  await act(() => vi.advanceTimersByTimeAsync(2000));
  act(() => appConfig.set({status: 'error'}));
  expect(shown()).toEqual(['Reload']);
  act(() => appConfig.set({}));
  // Everything but the time is ready now. The splash was mounted anew after the page of errors and
  // has set its end back to false; without that the shop would show at once.
  await act(() => plugins.activatePlugins([]));
  await act(() => vi.advanceTimersByTimeAsync(1999));
  expect(shown()).toEqual(['Splash']);
  await act(() => vi.advanceTimersByTimeAsync(1));
  expect(shown()).toEqual(['The shop']);
});

test('while the splash stands, the first blocks of the home page ask for what they will show, and none is drawn', async () => {
  vi.useFakeTimers();
  splashTime = 2000;
  const [draw, askAhead] = [vi.fn(() => null), vi.fn(async (_: Block) => {})];
  registerBlockTypes([blockType('test/shelf', () => draw, {askAhead})]);
  const shelf = (title: string, more = {}) => ({name: 'test/shelf', attributes: {title, ...more}});
  // Thirteen blocks in all, of which the first ten count: these four and six of those far below.
  // The one with `__display` and the one with a template in its title do not ask, which leaves 10
  // - 2 = 8 calls.
  const blocks = [shelf('Toys'), shelf('Beds', {__display: '{{isSummer}}'}), shelf('{{name}}'), shelf('Food')];
  corvana.pages.registerPage('home', {blocks: [...blocks, ...Array(9).fill(shelf('Far below'))]});
  await plugins.activatePlugins([]);
  await open();
  // Still short of the 2000 of the splash, so all the asking has happened behind it.
  await act(() => vi.advanceTimersByTimeAsync(1500));
  expect(shown()).toEqual(['Splash']);
  expect(new Set(askAhead.mock.calls.map(([{attributes}]) => attributes?.title))).toEqual(new Set(['Toys', 'Food', 'Far below']));
  expect(askAhead).toHaveBeenCalledTimes(8);
  expect(draw).not.toHaveBeenCalled();
});

test('a build without a splash page goes straight to the shop, which waits for its plugins behind the launch screen', async () => {
  // No plugins are active at this point, and the shop is drawn all the same: without a splash only
  // the stored data is waited for.
  build(false);
  await open();
  expect(shown()).toEqual(['The shop']);
});

test('a failed configuration can be loaded again, whatever else is wrong', async () => {
  const shop = await startShop();
  build(true, {projectApiBaseUrl: `${shop.address}/svc/project`});
  const route = 'GET /svc/project/v2/app-config';
  // Two failures: one for the load that `setProject` starts, one for the first press on Reload.
  // The second press gets a proper answer.
  shop.answer(route, {status: 500}, 2);
  await act(() => setProject({id: '1001'}));
  // The page of errors goes before the one for a too old app, so Reload must show even with this
  // set.
  act(() => appConfig.set((config) => ({...config, forceUpdate: true})));
  await open();
  expect(shown()).toEqual(['Reload']);

  for (const outcome of ['Reload', 'The shop']) {
    // The answer is held back so that the splash can be seen while the request is under way.
    const release = shop.hold(route);
    fireEvent.click(screen.getByText('Reload'));
    expect(shown()).toEqual(['Splash']);
    release();
    await waitFor(() => expect(shown()).toEqual([outcome]));
  }
  await shop.close();
});

test.each([
  ['the app comes back to the front', () => fireEvent(document, new Event('visibilitychange'))],
  ['the browser has a network again', () => fireEvent(window, new Event('online'))],
])('a failed configuration is loaded again when %s, behind the page that says so', async (_, happen) => {
  const shop = await startShop();
  build(true, {projectApiBaseUrl: `${shop.address}/svc/project`});
  const route = 'GET /svc/project/v2/app-config';
  shop.answer(route, {drop: 'request'}, 2);
  await act(() => setProject({id: '1001'}));
  await plugins.activatePlugins([]);
  await open();
  const changes = vi.fn();
  // Sees every node that is added or removed, so an empty list of changes proves that the page of
  // errors stood still through the second failed load.
  const observer = new MutationObserver(changes);
  observer.observe(document.body, {childList: true, subtree: true});
  happen();
  await waitFor(() => expect([shop.requests(route).length, appConfig.get().status]).toEqual([2, 'error']));
  await act(async () => {});
  expect([shown(), changes.mock.calls]).toEqual([['Reload'], []]);
  observer.disconnect();

  const release = shop.hold(route);
  happen();
  await act(async () => {});
  // The load is already under way, so a second sign starts no other. The press then only brings
  // the splash to the front, and the count stays at three requests.
  happen();
  fireEvent.click(screen.getByText('Reload'));
  expect(shown()).toEqual(['Splash']);
  release();
  await waitFor(() => expect([shown(), appConfig.get().projectId]).toEqual([['The shop'], '1001']));
  expect(shop.requests(route)).toHaveLength(3);
  await shop.close();
});

test('without any sign of a network, a failed configuration is asked for less and less often, and nothing moves', async () => {
  // The clock starts at 0, so the times noted below are seconds since the start.
  vi.useFakeTimers({now: 0});
  const asked: number[] = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    asked.push(Date.now() / 1000);
    throw new TypeError('Failed to fetch');
  });
  appConfig.set({status: 'error'});
  await open();
  const changes = vi.fn();
  const observer = new MutationObserver(changes);
  observer.observe(document.body, {childList: true, subtree: true});
  await act(() => vi.advanceTimersByTimeAsync(200_000));
  observer.disconnect();
  // The pauses are 2, 4, 8, 16 and 32 seconds, then 60 each time: 62 + 60 = 122, and 122 + 60 =
  // 182. The next would come after the 200 seconds.
  expect(asked).toEqual([2, 6, 14, 30, 62, 122, 182]);
  expect([shown(), changes.mock.calls]).toEqual([['Reload'], []]);
  vi.mocked(fetch).mockRestore();
});

test.each<[OsName, string[]]>([
  ['android', ['market://velmora']],
  ['ios', ['itms://velmora']],
  ['web', []],
])('a too old app leads to the store of %s', async (os, opened) => {
  // The three cases share one mock, and calls of the case before would count.
  openUrl.mockClear();
  setBrowserOs(os);
  const settings = {android_app_link: 'market://velmora', ios_app_link: 'itms://velmora'};
  await plugins.activatePlugins([{id: 'app-force-update', settings}]);
  appConfig.set({forceUpdate: true});
  await open();
  expect(shown()).toEqual([]);
  // The page is a picture without text, so its touch area is found by its place in the tab order.
  fireEvent.click(document.querySelector('[tabindex="0"]')!);
  await act(async () => {});
  expect(openUrl.mock.calls.flat()).toEqual(opened);
  expect(failures).not.toHaveBeenCalledWith(expect.stringContaining('store page'), expect.anything());
});
