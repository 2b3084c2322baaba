/*
 * Tests the general web view block in its browser form, where the page sits in an iframe. `tell`
 * plays the page by sending message events in the frame's name; `visit` and `say` build on it for
 * a new address and for a message to the app. Results are read from the iframe's attributes and
 * from `onAction`. The framed hosts and plugin settings are shared, so they carry over from one
 * test to the next unless set again.
 */
import {act, render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {activateHooks} from '#/corvana-screens/web-view/url-rules';
import {setFramedHosts} from '#/platform/web-view';
import {CorvanaWebView} from './web-view-block';

const askForLocation = vi.hoisted(() => vi.fn(async () => {}));
vi.mock('#/platform/permissions', () => ({askForLocation}));

activateHooks();
setFramedHosts(['shop.example', 'reviews.example']);
vi.spyOn(console, 'log').mockImplementation(() => {});

const onAction = vi.fn(async (_action?: Action | null): Promise<unknown> => undefined);
// The reset also drops answers queued with a `Once` call that a test has left unused.
beforeEach(() => {
  onAction.mockReset().mockResolvedValue(undefined);
});

const block = (attributes: object) => <CorvanaWebView {...({attributes, onAction} as unknown as BlockViewProps)} />;
const frame = () => document.querySelector('iframe');

/**
 * The frame must be on the screen already, since its window is named as the sender; `origin` has
 * to be given because no real page fills it in.
 */
function tell(data: unknown, origin: string) {
  act(() => void window.dispatchEvent(new MessageEvent('message', {data, origin, source: frame()!.contentWindow})));
}
const visit = (url: string) => tell({webView: 'page', url, title: ''}, new URL(url).origin);
/**
 * The origin is given apart from any visit, so a message can come from a site other than the one
 * visited last.
 */
const say = (message: object, origin: string) => tell({webView: 'message', data: JSON.stringify(message)}, origin);

// In the second row `source` is a word: it names the attribute that holds the address.
test.each([
  ['an address', {source: {uri: 'https://shop.example/a'}}, 'https://shop.example/a'],
  ['the name of another attribute', {source: 'uri', uri: 'https://shop.example/b'}, 'https://shop.example/b'],
])('shows %s', (_, attributes, address) => {
  render(block(attributes));
  expect(frame()?.src).toBe(address);
});

test('a text is shown between what comes before and after it, with the bridge or with a script instead', () => {
  const attributes = {source: 'html', preHtml: '<b>', html: 'Hi', postHtml: '</b>'};
  const {rerender} = render(block(attributes));
  expect(frame()?.srcdoc).toContain('<b>Hi</b>');
  expect(frame()?.srcdoc).toContain('corvanaAction');
  rerender(block({...attributes, injectedJavaScript: 'own()'}));
  expect(frame()?.srcdoc).toContain('own()');
  expect(frame()?.srcdoc).not.toContain('corvanaAction');
});

test('an address that an action answers is shown when it comes; if the action fails, the source is', async () => {
  let answer = (_url: string) => {};
  // The promise stays open until `answer` is called, which gives the test time to see the progress
  // sign and no frame.
  onAction.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const redirect = {redirectURL: '1', redirectAction: {action: 'ASK'}, source: {uri: 'https://shop.example/plain'}};
  const {unmount} = render(block(redirect));
  expect(frame()).toBeNull();
  expect(screen.getByTestId('web-view-progress')).toBeTruthy();
  answer('https://shop.example/asked');
  await waitFor(() => expect(frame()?.src).toBe('https://shop.example/asked'));
  // Without this, `frame()` could find the iframe of the first block instead of the second's.
  unmount();

  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  onAction.mockRejectedValueOnce(new Error('offline'));
  render(block(redirect));
  await waitFor(() => expect(frame()?.src).toBe('https://shop.example/plain'));
});

test('what the app answers itself is not loaded, unless the block denies the rule', () => {
  const source = {uri: 'https://www.instagram.com/velmora'};
  // The host is allowed in a frame here, so that a missing iframe can only be due to the rule.
  setFramedHosts(['www.instagram.com']);
  const {unmount} = render(block({source}));
  expect(onAction).toHaveBeenCalledExactlyOnceWith({action: 'OPEN_URL', params: {url: source.uri}});
  expect(frame()).toBeNull();
  unmount();
  render(block({source, deniedPatterns: {0: 'social-media-filters'}}));
  expect(frame()).not.toBeNull();
  // The later tests need these hosts again.
  setFramedHosts(['shop.example', 'reviews.example']);
});

test('the page is followed: listeners hear of it, and an exit closes the screen once', () => {
  const urlListener = vi.fn();
  const navigationFilter = vi.fn();
  const attributes = {
    source: {uri: 'https://shop.example/a'},
    urlListener,
    navigationFilter,
    exitFrameRegexList: {0: '(', 1: '/done'},
  };
  // The lone bracket in the list is no valid expression. It is warned about and passed over, and
  // '/done' must still work.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  render(block(attributes));
  visit('https://shop.example/b');
  visit('https://shop.example/done?1');
  // This address matches as well, but the block has asked to leave already, so GO_BACK is sent
  // once.
  visit('https://shop.example/done?2');
  expect(urlListener.mock.calls.map(([url]) => url)).toEqual([
    '',
    'https://shop.example/b',
    'https://shop.example/done?1',
    'https://shop.example/done?2',
  ]);
  // One call fewer than the listener had, whose first came before any visit.
  expect(navigationFilter).toHaveBeenCalledTimes(3);
  expect(onAction).toHaveBeenCalledExactlyOnceWith({action: 'GO_BACK', params: {}});
});

test('the shop may send actions, the first page some, and a site that a link led to none', () => {
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {shopifyStoreDomain: 'shop.example'}}});
  render(block({source: {uri: 'https://reviews.example/form'}}));
  const message = {corvanaAction: {action: 'OPEN_CART'}};
  // Neither the shop nor the page that the block was opened with, so its message leads to no
  // action at all.
  visit('https://evil.example/');
  say(message, 'https://evil.example');
  expect(onAction).not.toHaveBeenCalled();
  visit('https://shop.example/');
  say(message, 'https://shop.example');
  // The first page may still speak after the visits, but its action is marked `isForeign`; the
  // shop's goes through unmarked.
  say(message, 'https://reviews.example');
  expect(onAction.mock.calls).toEqual([[message.corvanaAction], [{...message.corvanaAction, isForeign: true}]]);
});

test("a text's buttons go on working when one of its links has opened a tab of its own", () => {
  vi.spyOn(window, 'open').mockReturnValue(null);
  render(block({source: {html: '<a href="https://bank.example/">Pay</a>'}}));
  // A text's frame reports its origin as 'null', which tells nothing about the sender, so its
  // messages carry this key from the page's own script.
  const pageKey = /pageKey: '(.+?)'/.exec(frame()!.srcdoc)?.[1];
  const corvanaAction = {action: 'OPEN_CART'};
  tell({webView: 'link', url: 'https://bank.example/', pageKey}, 'null');
  tell({webView: 'message', data: JSON.stringify({corvanaAction}), pageKey}, 'null');
  expect(onAction.mock.calls).toEqual([[corvanaAction]]);
});

test('a page learns where the phone is only when both the app and the page definition provide for it', () => {
  const announced = vi.fn();
  onEvent('ensure-permissions', announced);
  const source = {uri: 'https://shop.example/vets'};
  const permissionsRequired = {0: {value: 'location'}};
  render(block({source, permissionsRequired}));
  // The need is announced with the page's address even though the app does not provide for the
  // permission yet.
  expect(announced.mock.calls).toEqual([[[{value: 'location'}], {url: source.uri}]]);
  expect(frame()?.getAttribute('allow')).not.toContain('geolocation');
  expect(askForLocation).not.toHaveBeenCalled();

  // Only the plugin settings change here; the block must take notice by itself, without being
  // rendered again by the test.
  act(() =>
    appPluginStoreApi().setPlugins({'app-permissions': {id: 'app-permissions', settings: {list: [{permission: 'location'}]}}}),
  );
  expect(frame()?.getAttribute('allow')).toContain('geolocation');
  expect(askForLocation).toHaveBeenCalledTimes(1);
});
