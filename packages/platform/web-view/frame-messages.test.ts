import {expect, test} from 'vitest';
import {readFrameMessage, visit} from './frame-messages';
import {allowsFrames, setFramedHosts} from './framed-hosts';
import {inlinePage} from './inline-page';

const shop = 'https://shop.example';

test.each([
  [
    {webView: 'message', data: 'hello'},
    {kind: 'message', data: 'hello'},
  ],
  [
    {webView: 'page', url: `${shop}/cart`, title: 'Cart'},
    {kind: 'page', url: `${shop}/cart`, title: 'Cart'},
  ],
  [{webView: 'page', url: 'https://bank.example/', title: 'Bank'}, undefined],
  [{webView: 'page', url: 'https://shop.example.bank.example/'}, undefined],
  [{webView: 'message', data: {}}, undefined],
  ['hello', undefined],
  [null, undefined],
])('a page of the shop that posts %j tells %j', (sent, message) => {
  expect(readFrameMessage(sent, shop)).toEqual(message);
});

test('a page without an origin cannot claim an address that runs code', () => {
  expect(readFrameMessage({webView: 'page', url: 'javascript:alert(1)'}, 'null')).toBeUndefined();
});

test('a frame can go back as often as it went on', () => {
  const steps = ['/a', '/b', '/b', '/c', '/b', '/a', '/d'];
  const depths: number[] = [];
  steps.reduce<string[]>((pages, url) => {
    const next = visit(pages, url);
    depths.push(next.length);
    return next;
  }, []);
  expect(depths).toEqual([1, 2, 2, 3, 2, 1, 2]);
});

test('only pages of listed hosts are framed', () => {
  setFramedHosts(['localhost:4010']);
  expect(['http://localhost:4010/cart', 'http://localhost:4011/', 'javascript:alert(1)', 'x'].map(allowsFrames)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

test('the bridge stands before the scripts of a page and behind its document type', () => {
  const page = inlinePage('<!doctype html><title>$& </title><script>own()</script>', {pageKey: 'k', script: 'a("</script>")'});
  expect(page).toMatch(/^<!doctype html><script>/);
  expect(page.indexOf('ReactNativeWebView')).toBeLessThan(page.indexOf('own()'));
  expect(page.match(/<\/script>/g)).toHaveLength(3);
  expect(inlinePage('<p>$1</p>', {pageKey: 'k'})).toMatch(/<\/script><p>\$1<\/p>$/);
});
