/*
 * Calls the callbacks of `useWebViewHost` by hand, with no web view on the screen, and looks at
 * what reaches `onAction` and `urlListener`. The first test sends a "tel:" link with different
 * askers and checks whether the action arrives plain or marked as foreign. The second checks that
 * an address for another app leaves the current page as it was. Both need the rules and the
 * trusted origins that are set up first.
 */
import {act, renderHook} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {useWebViewHost, type WebViewHostOptions} from './host';
import {activateHooks} from './url-rules';

// Without the core's rules nothing would claim "tel:1", and `onAction` would stay uncalled.
activateHooks();
// Makes the start address `shop` count as the app's own; the hook gets no `shopOrigins` here that
// could do so instead.
adoptBuildConfig({trusted_web_origins: ['https://shop.example']});

const text = {html: '<a href="tel:1">Call</a>'};
const shop = {uri: 'https://shop.example/'};

const SHOP = 'https://shop.example';
const EVIL = 'https://evil.example';

// A text has no start address, so only "about:blank" speaks for it, while behind a start address
// "about:blank" is refused. Each asker must pass: in the last case SHOP alone would do, but EVIL
// beside it makes the action foreign.
test.each<[string, Partial<WebViewHostOptions>, string[], boolean]>([
  ['a text of the shop', {source: text}, ['about:blank'], true],
  ['a text that anybody may have written', {source: text, withoutBridge: true}, ['about:blank'], false],
  ['a page of the shop', {source: shop}, [SHOP], true],
  ['a site behind the text', {source: text}, [EVIL], false],
  ['a page that such a site has made up', {source: text}, [''], false],
  ['an empty page behind the shop', {source: shop}, ['about:blank'], false],
  ['a page of the shop, or the site that it leads to', {source: shop}, [SHOP, EVIL], false],
])('%s may lead to what changes something: %#', (_, options, askers, mayChange) => {
  const onAction = vi.fn(async () => undefined);
  const {result} = renderHook(() =>
    useWebViewHost({source: undefined, opening: undefined, onAction, shopOrigins: () => [], ...options}),
  );
  act(() => void result.current.hosted.onBeforeLoad({url: 'tel:1', canGoBack: false, canGoForward: false, askers}));
  const call = {action: 'OPEN_URL', params: {url: 'tel:1'}};
  // Compares the whole list of calls, so the hook's own question about the first address must not
  // have led to an action.
  expect(onAction.mock.calls).toEqual([[mayChange ? call : {...call, isForeign: true}]]);
});

test('a link for another app is no step of the page', () => {
  const urlListener = vi.fn();
  const onAction = vi.fn(async () => undefined);
  const {result} = renderHook(() =>
    useWebViewHost({source: shop, opening: undefined, onAction, shopOrigins: () => [], urlListener}),
  );
  const step = {title: '', canGoBack: false, canGoForward: false};
  act(() => result.current.hosted.onNavigate({...step, url: shop.uri}));
  // No rule claims this address and it is no web page, so `onBeforeLoad` lets it go before `visit`
  // could store it.
  act(() => void result.current.hosted.onBeforeLoad({...step, url: 'upi://pay?pa=thank_you', askers: [SHOP]}));
  expect([result.current.page.url, urlListener.mock.lastCall?.[0]]).toEqual([shop.uri, shop.uri]);
});
