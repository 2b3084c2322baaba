/** The shop's own answers to addresses of its web site. The first row that matches counts. */
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import type {Action, WebViewUrlFilter} from '#/corvana-core/types';

export interface RedirectUrlRow {
  /** For links a pattern that is searched for anywhere; in web views plain text. */
  url?: string;
  exact_match?: boolean;
  disable_in_webview?: boolean;
  corvana_action?: {corvanaAction?: Action};
}

type Rows = (RedirectUrlRow | null)[];

function configuredRows(): Rows {
  const rows = getExtensionConfig('deep-linking', 'redirect_urls');
  return Array.isArray(rows) ? rows : [];
}

function matcherOf(row: RedirectUrlRow | null): (link: string) => boolean {
  const {url, exact_match} = row ?? {};
  if (exact_match === true) return (link) => link === url;
  try {
    const pattern = url ? new RegExp(url) : undefined;
    return (link) => pattern?.test(link) ?? false;
  } catch (error) {
    console.warn('A redirect row is left out, its address is no pattern:', error);
    return () => false;
  }
}

/** A shop has some two hundred rows: their patterns are compiled once. */
const matchers = new WeakMap<Rows, ReturnType<typeof matcherOf>[]>();

export function getActionFromSettingsRedirectUrls({url}: {url: string}): Action | false {
  const rows = configuredRows();
  const ofRows = matchers.get(rows) ?? rows.map(matcherOf);
  matchers.set(rows, ofRows);
  return rows[ofRows.findIndex((matches) => matches(url))]?.corvana_action?.corvanaAction ?? false;
}

const WEB_VIEW_ACTIONS = ['OPEN_WEBVIEW', 'OPEN_IN_WEBVIEW', 'OPEN_IN_WEB_VIEW'];

/** The new web view would ask the rules about its first page, and open the next one, without end. */
function claimsItsOwnPage({action = '', url, params}: Action, claimed: string): boolean {
  return WEB_VIEW_ACTIONS.includes(action) && String(url || params?.value || params?.url || '').includes(claimed);
}

export function getActionForWebviewUrl(rules: WebViewUrlFilter[]): WebViewUrlFilter[] {
  const ofRows = configuredRows().flatMap((row, place) => {
    const action = row?.corvana_action?.corvanaAction;
    if (!row?.url || !action || row.disable_in_webview === true || claimsItsOwnPage(action, row.url)) return [];
    return [{id: `deep-linking-extension-${place}`, regex: row.url, action}];
  });
  return [...ofRows, ...rules.filter(Boolean)];
}
