/*
 * Loads the project's configuration from a local shop server and checks what the app's packages
 * hear and what appConfig holds. The tests start a fresh app, choose what the server answers,
 * load, and compare the list of events heard. They cover the first and later loads, failed loads,
 * loads that fail around a time in the background, and a sync of settings alone.
 */
import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {type Shop, startShop} from '../../../local-shop/shop';
import type {RemoteAppConfig} from '../types';

const ROUTE = 'GET /svc/project/v2/app-config';
const CONFIGURATION = {projectId: '1001', plugins: [{id: 'treats', settings: {size: 'S'}}]};

let shop: Shop;
beforeAll(async () => {
  shop = await startShop();
});
afterAll(() => shop.close());
beforeEach(() => {
  // The modules remember whether the shop has started, so they are loaded anew for each test;
  // otherwise only the first test would see a first configuration.
  vi.resetModules();
  for (const method of ['log', 'error', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
});

/**
 * Text is sent as it stands, which allows bodies that are not JSON; other values are turned into
 * JSON.
 */
const serve = (body: unknown) => shop.answer(ROUTE, {body: typeof body === 'string' ? body : JSON.stringify(body)});

/** A freshly started app, and what its packages hear. */
async function startApp() {
  // Imported here and not at the top, so that the app gets the modules made after the reset. The
  // build configuration is adopted before the loading modules are imported, and the listeners are
  // in place before anything loads.
  const {adoptBuildConfig} = await import('../settings/build-config');
  adoptBuildConfig({projectApiBaseUrl: `${shop.address}/svc/project`, app_version_code: '7', sdk_id: 's', sdk_version: '2'});
  const {onEvent} = await import('../hooks/events');
  const {registerPlugin} = await import('../plugins/plugins');
  const heard: string[] = [];
  registerPlugin({id: 'treats', activate: () => heard.push('activated')});
  onEvent('theme-default-activated', () => heard.push('theme'));
  // Records the status if there is one, else the project id, so a failure reads "app-load error"
  // and a success "app-load 1001".
  onEvent('app-load', ({status, projectId}: RemoteAppConfig) => heard.push(`app-load ${status ?? projectId}`));
  return {heard, ...(await import('./app-config')), ...(await import('./project')), ...(await import('../plugins/settings'))};
}

test('the first configuration starts the shop, a later one only replaces it', async () => {
  const app = await startApp();
  serve(CONFIGURATION);
  const loading = app.setProject({id: '1001'});
  // Checked before the load is awaited: the status must be there while the request is under way.
  expect(app.appConfig.get()).toEqual({status: 'loading'});
  await loading;
  expect(app.appConfig.get()).toEqual(CONFIGURATION);
  expect(shop.requests(ROUTE).at(-1)).toMatchObject({
    query: {platform: 'web', app_version_code: '7', sdk_id: 's', sdk_version: '2'},
    headers: {'cache-control': 'no-cache', pragma: 'no-cache', expires: '0'},
  });

  serve({...CONFIGURATION, config: {color: 'red'}});
  await app.loadInititalConfig();
  expect(app.appConfig.get().config).toEqual({color: 'red'});
  app.setAppForceUpdateStatus(true);
  expect(app.appConfig.get()).toMatchObject({projectId: '1001', forceUpdate: true});
  // Two loads give one activation and one theme event but two app-load events; the forced update
  // adds none.
  expect(app.heard).toEqual(['activated', 'theme', 'app-load 1001', 'app-load 1001']);
});

// A readable answer can fail too: it needs a project id and plugins. Text that is no JSON fails on
// the project id, an empty body on the plugins.
test.each([
  ['an error page', {status: 500}, /500/],
  ['no answer', {drop: 'request' as const}, /no answer/],
  ['a page of text', {body: '<html>'}, /^ProjectId is empty$/],
  ['an empty project id', {body: '{"projectId":"","plugins":[]}'}, /^ProjectId is empty$/],
  ['no plugins', {body: '{"projectId":"1001"}'}, /no plugins/],
  ['an empty body', {body: ''}, /no plugins/],
])('%s is a failed load, and the next one starts the shop', async (_, answer, message) => {
  const app = await startApp();
  shop.answer(ROUTE, answer);
  await app.loadInititalConfig();
  expect(app.appConfig.get()).toMatchObject({
    status: 'error',
    errorType: 'network-issue',
    url: expect.stringContaining('/app-config?'),
  });
  expect((app.appConfig.get().errorStack as Error).message).toMatch(message);
  serve(CONFIGURATION);
  await app.loadInititalConfig();
  // The failed load is told as an error but does not use up the first start: activation and theme
  // still follow with the next load.
  expect(app.heard).toEqual(['app-load error', 'activated', 'theme', 'app-load 1001']);
});

test('what failed while nobody saw the app is asked for again when it is opened, and no failure is shown', async () => {
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  const app = await startApp();
  shop.answer(ROUTE, {drop: 'request'});
  // The server is shared by all tests in the file, so requests are counted from here.
  const asked = shop.requests(ROUTE).length;
  vi.mocked(console.log).mockClear();
  const loading = app.loadInititalConfig();
  // The log is the sign that the request has failed; without waiting for it, the next check could
  // pass too early.
  await vi.waitFor(() => expect(console.log).toHaveBeenCalledWith('config load error', expect.anything()));
  // The failure stays hidden: the status is still loading, and no second request goes out while
  // the page is hidden.
  expect([app.appConfig.get(), shop.requests(ROUTE).length]).toEqual([{status: 'loading'}, asked + 1]);

  // The good answer must be ready before the page turns visible, since that sets off the new
  // request.
  serve(CONFIGURATION);
  visibility.mockReturnValue('visible');
  document.dispatchEvent(new Event('visibilitychange'));
  await loading;
  expect([app.appConfig.get(), app.heard]).toEqual([CONFIGURATION, ['activated', 'theme', 'app-load 1001']]);
  visibility.mockRestore();
});

test('so is what broke off because the shopper had gone to another app, although it is told only once they are back', async () => {
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('visible');
  const turnTo = (state: 'hidden' | 'visible') => {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const app = await startApp();
  shop.answer(ROUTE, {drop: 'request'});
  // Holds back the answer until breakOff is called, so the failure can be timed.
  const breakOff = shop.hold(ROUTE);
  const loading = app.loadInititalConfig();
  // The page is left and opened again while the request is still held. When it breaks off, the
  // page is visible, so looking at the visibility at that moment would not be enough to excuse the
  // failure.
  turnTo('hidden');
  turnTo('visible');
  serve(CONFIGURATION);
  breakOff();
  await loading;
  expect([app.appConfig.get(), app.heard]).toEqual([CONFIGURATION, ['activated', 'theme', 'app-load 1001']]);
  visibility.mockRestore();
});

test('changed settings are taken over without starting anything', async () => {
  const app = await startApp();
  serve(CONFIGURATION);
  await app.loadInititalConfig();
  serve({...CONFIGURATION, plugins: [{id: 'treats', settings: {size: 'XL'}}]});
  await app.syncPluginAndThemeSettings();
  expect(app.getExtensionConfig('treats', 'size')).toBe('XL');
  // The new size is found through getExtensionConfig, while appConfig still holds the
  // configuration first loaded.
  expect(app.appConfig.get()).toEqual(CONFIGURATION);
  // The three events of the first load; the sync has added none.
  expect(app.heard).toHaveLength(3);
});
