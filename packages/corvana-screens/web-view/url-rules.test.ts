/*
 * Runs addresses through the rules and checks which action claims each, or whether the page loads.
 * The core's rules and three lines of test rules are registered once for all tests; `check` turns
 * each result into one word. Further tests cover the choice of rules by id and the address put
 * into the action.
 */
import {expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {WebViewUrlFilter} from '#/corvana-core/types';
import {activateHooks, webViewCanHandleCurrentUrl} from './url-rules';

activateHooks();
// The test's rules stand before the core's. 'silent' claims an address though its action answers
// nothing; 'product' mixes a function with an expression whose `g` flag would make `test` remember
// its position.
addFilter('webview-custom-url-filters', 'test', (rules: WebViewUrlFilter[]) => [
  {id: 'silent', regex: '/silent', action: () => undefined},
  {id: 'product', regex: [(url: string) => url.endsWith('/toy'), /\/products\//g], action: {action: 'OPEN_PRODUCT'}},
  ...rules,
]);

const check = (url: string, patterns?: Parameters<typeof webViewCanHandleCurrentUrl>[2]) => {
  const onAction = vi.fn();
  const claimed = webViewCanHandleCurrentUrl({url}, onAction, patterns);
  // 'silence' means claimed, with undefined handed to `onAction`; 'loads' means that no rule
  // matched.
  return claimed ? (onAction.mock.calls[0]![0]?.action ?? 'silence') : 'loads';
};

// The near misses matter most: "tel:" counts only at the start of an address, and
// "twitter.community" fails because a letter follows "twitter.com". Embedded maps load on
// google.com, but the rule for google.co.in makes no such exception.
test.each([
  ['tel:+911234567890', 'OPEN_URL'],
  ['MAILTO:a@b.example', 'OPEN_URL'],
  ['https://shop.example/?call=tel:1', 'loads'],
  ['whatsapp://send?text=a', 'OPEN_URL'],
  ['https://api.whatsapp.com/send', 'OPEN_URL'],
  ['https://www.instagram.com/velmora', 'OPEN_URL'],
  ['https://m.facebook.com/velmora', 'OPEN_URL'],
  ['http://facebook.com/velmora', 'loads'],
  ['https://twitter.community.example/', 'loads'],
  ['http://maps.google.com/?q=vet', 'OPEN_URL'],
  ['https://www.google.com/maps/place/x', 'OPEN_URL'],
  ['https://www.google.com/maps?q=vet&output=embed', 'loads'],
  ['https://www.google.com/maps/embed?pb=1', 'loads'],
  ['https://www.google.co.in/maps?output=embed', 'OPEN_URL'],
  ['https://maps.app.goo.gl/aB3', 'OPEN_URL'],
  ['https://shop.example/products/ball', 'OPEN_PRODUCT'],
  ['https://shop.example/a/toy', 'OPEN_PRODUCT'],
  ['https://shop.example/silent', 'silence'],
  ['https://shop.example/pages/about', 'loads'],
])('%s: %s', (url, expected) => {
  // Twice: an expression that remembers its last match would miss the second.
  expect([check(url), check(url)]).toEqual([expected, expected]);
});

// A denied rule is skipped; a list of allowed ones that is not empty shuts out every rule not
// named in it.
test('a block chooses the rules that it denies or allows', () => {
  expect(check('https://www.instagram.com/a', {deniedPatterns: ['social-media-filters']})).toBe('loads');
  expect(check('https://shop.example/products/ball', {allowedPatterns: ['core-custom-schema']})).toBe('loads');
});

// The core's rules share one action record, so the address must go into a copy: written into the
// record itself, "tel:2" would show up in both calls.
test('each address goes with its own action', () => {
  const onAction = vi.fn();
  for (const url of ['tel:1', 'tel:2']) webViewCanHandleCurrentUrl({url}, onAction);
  expect(onAction.mock.calls).toEqual([
    [{action: 'OPEN_URL', params: {url: 'tel:1'}}],
    [{action: 'OPEN_URL', params: {url: 'tel:2'}}],
  ]);
});
