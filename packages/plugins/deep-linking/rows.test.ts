/*
 * Checks how one list of configured rows serves both links and web views. The plugin is activated
 * once and its rows are put into the store, after which the tests ask through the filters, as the
 * app would.
 */
import {expect, test, vi} from 'vitest';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {Action, WebViewUrlFilter} from '#/corvana-core/types';
import {deepLinkingPlugin} from './plugin';

vi.spyOn(console, 'warn').mockImplementation(() => {});
const SITE = 'https://shop.example';
const row = (url: string, corvanaAction?: Action, more = {}) => ({url, corvana_action: {corvanaAction}, ...more});
const to = (title: string) => ({action: 'OPEN_INAPP_PAGE', title});

/**
 * The order is part of the test, since the first match decides. A link to pages/sale-dogs already
 * matches s.le and never reaches the row written for it.
 */
const redirect_urls = [
  row('pages/(broken', to('broken')),
  row('', to('empty')),
  row('pages/silent'),
  row('pages/s.le', to('sale')),
  row('pages/sale-dogs', to('dogs'), {disable_in_webview: true}),
  row(`${SITE}/stores`, to('stores'), {exact_match: true}),
  row('blogs/care', {action: 'OPEN_IN_WEBVIEW', title: 'blog', url: `${SITE}/blogs/care?app=1`}),
  row('blogs/old', {action: 'OPEN_WEBVIEW', title: 'moved', params: {url: `${SITE}/blogs/new`}}),
  row('pages/si', to('later')),
];
deepLinkingPlugin.activate({id: 'deep-linking'});
appPluginStoreApi().setPlugins({'deep-linking': {id: 'deep-linking', settings: {redirect_urls}}});

const actionOf = (path: string, earlier: Action | false = false) =>
  applyFilters<Action | false>('deeplink-url-custom-action', earlier, {url: `${SITE}${path}`});

// pages/silent matches a row without an action and ends there with false, although pages/si
// further down would match too. The slash in /stores/ defeats the exact match.
test.each([
  ['/pages/sale-dogs', 'sale'],
  ['/stores', 'stores'],
  ['/stores/', false],
  ['/blogs/care', 'blog'],
  ['/pages/silent', false],
  ['/other', false],
])('the link %s leads to %j', (path, title) => {
  const action = actionOf(path);
  expect(action ? action.title : false).toBe(title);
});

test('an action that another package has found stays', () => {
  expect(actionOf('/stores', to('earlier'))).toEqual(to('earlier'));
});

test('rows stand before the other rules of web views, but none claims the page that it opens', () => {
  const rules = applyFilters<WebViewUrlFilter[]>('webview-custom-url-filters', [{id: 'other', regex: 'x', action: to('x')}]);
  // Left out are 1 without an address, 2 without an action, 4 that is disabled in web views and 6,
  // which opens the page it claims. Row 0 stays, as its address is not compiled as a pattern here.
  expect(rules.map(({id}) => id.replace('deep-linking-extension-', ''))).toEqual(['0', '3', '5', '7', '8', 'other']);
});
