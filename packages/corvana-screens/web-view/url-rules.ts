/** Addresses that the app answers itself when a page in a web view leads to them. */
import {addFilter, applyFilters} from '#/corvana-core/hooks/hooks';
import type {AnyRecord, OnAction, UrlMatcher, WebViewUrlFilter} from '#/corvana-core/types';
import {coreUrlRules} from './core-url-rules';

function matches(matcher: UrlMatcher | UrlMatcher[], url: string): boolean {
  if (Array.isArray(matcher)) return matcher.some((one) => matches(one, url));
  if (typeof matcher === 'string') return url.includes(matcher);
  if (typeof matcher === 'function') return Boolean(matcher(url));
  // Unlike `test`, `search` does not go on where the last address ended.
  return matcher instanceof RegExp && url.search(matcher) >= 0;
}

/** True when a rule has claimed the address and its action is on its way: the web view must not load it then. */
export function webViewCanHandleCurrentUrl(
  {url}: {url: string},
  onAction: OnAction,
  {allowedPatterns = [], deniedPatterns = []}: {allowedPatterns?: string[]; deniedPatterns?: string[]} = {},
  context: AnyRecord = {},
): boolean {
  const rule = applyFilters<WebViewUrlFilter[]>('webview-custom-url-filters', []).find(
    ({id, regex}) =>
      !deniedPatterns.includes(id) && (allowedPatterns.length === 0 || allowedPatterns.includes(id)) && matches(regex, url),
  );
  if (!rule) return false;
  const {action} = rule;
  if (typeof action === 'function') onAction(action(url, context));
  else onAction(action.action === 'OPEN_URL' ? {...action, params: {...action.params, url}} : action);
  return true;
}

/** The core's rules come last: those of the shop stand in front of them. */
export function activateHooks(): void {
  addFilter('webview-custom-url-filters', 'core', (rules: WebViewUrlFilter[]) => [...rules, ...coreUrlRules]);
}
