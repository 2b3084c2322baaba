/*
 * Checks when a browser tab may load itself anew for a newer release, and what it keeps over that
 * load. `site` plays the server, the scripts in the document are the tab's own version, and
 * `restartApp` is a mock, so the tab lives on and can be asked again. What the module waits for
 * outlasts a test, as does the history's entry, so `beforeEach` sets both afresh.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {navigationRef} from '../navigation/ref';
import {awaitScripts, screenToOpen, takeNewVersion} from './new-version';

/**
 * `vi.mock` is moved above the imports, so the mock it hands out must be hoisted too.
 */
const restartApp = vi.hoisted(() => vi.fn(async () => {}));
vi.mock('../app', () => ({restartApp}));

const SCRIPTS = '/_expo/static/js/web/';
const pageWith = (...names: string[]) => names.map((name) => `<script src="${SCRIPTS}${name}.js" defer></script>`).join('');
/**
 * A new Response for each call, since a body can be read only once.
 */
const answer =
  (type: string, text = '') =>
  async () =>
    new Response(text, {headers: {'content-type': type}});

/** The site's page, and what the server answers for a script. */
function site(page: string, script = answer('text/javascript')) {
  // HEAD is how `isThere` asks for a script; any other request gets the page.
  const ask = vi.fn((_: string, {method}: RequestInit = {}) => (method === 'HEAD' ? script() : answer('text/html', page)()));
  vi.stubGlobal('fetch', ask);
  return ask;
}

const touch = () => window.dispatchEvent(new Event('pointerdown'));
const orders = {key: 'o', name: 'BlockScreen', params: {action: {pageId: 'OrderList'}}};

let now = Date.now();
beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  now += 3_600_000;
  restartApp.mockClear();
  // Without `opened`, `awaitScripts('start')` would return at once, and no test could get as far
  // as a load.
  history.replaceState({opened: true}, '', '/products/tug-rope');
  document.body.innerHTML = pageWith('index-1');
  // With the navigator ready, a load is allowed only while something is awaited.
  navigationRef.current = {isReady: () => true, getCurrentRoute: () => orders} as never;
  awaitScripts('start');
});

test('a page whose later scripts are gone is loaded anew once, however many of them fail, and again only after ten minutes', async () => {
  site(pageWith('index-2'));
  // The second call finds `isLooking` set and returns.
  await Promise.all([takeNewVersion(), takeNewVersion()]);
  // 590 seconds are within the pause of 600; the 20 added below make it 610.
  now += 590_000;
  await takeNewVersion();
  expect(restartApp).toHaveBeenCalledTimes(1);
  now += 20_000;
  await takeNewVersion();
  expect(restartApp).toHaveBeenCalledTimes(2);
  expect([location.pathname, screenToOpen()]).toEqual(['/products/tug-rope', undefined]);
});

test.each<[string, () => unknown]>([
  ['its version is still the newest', () => site(pageWith('index-1'))],
  ['something on the way answers in place of the site', () => site('Sign in to this Wi-Fi')],
  ['the new scripts are not there yet', () => site(pageWith('index-2'), answer('text/html'))],
  ['the network is gone', () => vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))],
  [
    'the tab can keep nothing',
    () => {
      site(pageWith('index-2'));
      // The time of the load is kept before `restartApp` is called, so where it cannot be kept, no
      // load follows.
      vi.spyOn(history, 'replaceState').mockImplementation(() => {
        throw new DOMException('Too many calls', 'SecurityError');
      });
    },
  ],
  ['the shopper has begun something', () => [site(pageWith('index-2')), touch()]],
  [
    'the shopper begins something meanwhile',
    () =>
      site(pageWith('index-2'), () => {
        // The first `mayLoad` has already passed here; the one after the requests has to notice
        // the press.
        touch();
        return answer('text/javascript')();
      }),
  ],
])('a page stays where %s', async (_, begin) => {
  begin();
  await takeNewVersion();
  expect(restartApp).not.toHaveBeenCalled();
});

test('a link that is followed for the first time is not cut off: it may be filling the cart', async () => {
  // This ends the waiting that `beforeEach` began. With the history's state empty, the next
  // `awaitScripts` does not begin it again.
  touch();
  history.replaceState(null, '');
  awaitScripts('start');
  site(pageWith('index-2'));
  await takeNewVersion();
  expect(restartApp).not.toHaveBeenCalled();
});

test('who asks again for what is missing finds the same screen afterwards, and not that of the link, as often as it takes', async () => {
  site(pageWith('index-2'));
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('No storage', 'SecurityError');
  });
  // The clock stands still between the rounds: a press that asks again is not held back by the ten
  // minutes.
  for (const times of [1, 2]) {
    touch();
    awaitScripts('screen');
    await takeNewVersion();
    expect(restartApp).toHaveBeenCalledTimes(times);
    // The path is "/" so that the link does not cover the screen. The route's `key` is not kept,
    // and the first reading removes the screen from the history, so the second finds none.
    expect([location.pathname, screenToOpen(), screenToOpen()]).toEqual([
      '/',
      {name: orders.name, params: orders.params},
      undefined,
    ]);
  }
});
