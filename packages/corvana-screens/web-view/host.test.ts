import {act, renderHook} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {useWebViewHost, type WebViewHostOptions} from './host';
import {activateHooks} from './url-rules';

activateHooks();
adoptBuildConfig({trusted_web_origins: ['https://shop.example']});

const text = {html: '<a href="tel:1">Call</a>'};
const shop = {uri: 'https://shop.example/'};

test.each<[string, Partial<WebViewHostOptions>, string[], boolean]>([
  ['a text of the shop', {source: text}, [], true],
  ['a text of the shop, once the phone has told of it', {source: text}, ['about:blank'], true],
  ['a text that anybody may have written', {source: text, withoutBridge: true}, [], false],
  ['a page of the shop', {source: shop}, [shop.uri], true],
  ['a site behind the text', {source: text}, ['https://evil.example/'], false],
  ['a page that such a site has made up', {source: text}, ['https://evil.example/', 'blob:https://evil.example/1'], false],
  ['an empty page behind the shop', {source: shop}, [shop.uri, 'about:blank'], false],
])('%s may lead to what changes something: %#', (_, options, visited, mayChange) => {
  const onAction = vi.fn(async () => undefined);
  const {result} = renderHook(() =>
    useWebViewHost({source: undefined, opening: undefined, onAction, shopOrigins: () => [], ...options}),
  );
  const step = {title: '', canGoBack: false, canGoForward: false};
  for (const url of visited) act(() => result.current.hosted.onNavigate({...step, url}));
  act(() => void result.current.hosted.onBeforeLoad({...step, url: 'tel:1'}));
  const call = {action: 'OPEN_URL', params: {url: 'tel:1'}};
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
  act(() => void result.current.hosted.onBeforeLoad({...step, url: 'upi://pay?pa=thank_you'}));
  expect([result.current.page.url, urlListener.mock.lastCall?.[0]]).toEqual([shop.uri, shop.uri]);
});
