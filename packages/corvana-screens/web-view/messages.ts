/** What pages in web views tell the app: an action to run, or news for whoever listens. */
import {CoreEvents, emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, OnAction} from '#/corvana-core/types';
import {INLINE_URL} from '#/platform/web-view/types';
import {asForeign, markForeign} from '../actions/foreign';
import {isOnOrigin} from './origins';

export interface WebViewMessage {
  data: string;
  /** The page that posted it, "about:blank" for the text that the web view was opened with. */
  url: string;
}

/** Whom a web view listens to. */
interface Trust {
  /** Where it began; absent when it was opened with a text. */
  startUrl?: string;
  /** Further addresses whose pages may send messages. */
  trustedOrigins?: readonly (string | undefined)[];
  /** The shop's own domains: trusted as well, and their pages may even bring page definitions. */
  shopOrigins?: readonly (string | undefined)[];
  /** The app itself has opened it as a part of its own: the page of a sign-in or a checkout, or a text of the shop. */
  isOwn?: boolean;
}

export interface MessageBridge extends Trust {
  onAction: OnAction;
  url: string;
  [member: string]: unknown;
}

/**
 * Blocks hold templates, which see the customer's token, a script could run in a page of the shop, and a page asks its data
 * source whatever that names, changes too: no other site may bring any.
 */
const CODE = new Set([
  ...['inAppPage', 'toolBarItems', '___corvanacustomblock', 'OPEN_IN_WEBVIEW_extraStyle', 'injectedJavaScript'],
  ...['dataSource', 'customDataSource', 'listDataSource', 'metaDataSource'],
]);

function withoutCode(name: string, value: unknown): unknown {
  if (CODE.has(name)) return undefined;
  // These become the attributes of a web-view block.
  const {attributes} = (name === 'params' && (value as {attributes?: {exitFrameRegexList?: unknown}} | null)) || {};
  return attributes ? {...(value as object), attributes: {exitFrameRegexList: attributes.exitFrameRegexList}} : value;
}

/** Nor may a page that does not speak for the shop choose any attributes: one regular expression can stop the whole app. */
function asOfAnotherSite(name: string, value: unknown): unknown {
  return name === 'attributes' ? undefined : markForeign(name, withoutCode(name, value));
}

export function isTrustedSender(page: string, trust: Trust): boolean {
  const {startUrl, trustedOrigins = [], shopOrigins = []} = trust;
  if (page === INLINE_URL) return !startUrl;
  return isOnOrigin(page, [startUrl, ...trustedOrigins, ...shopOrigins]);
}

/** Whether a trusted page may ask for all that the shopper can do. The others may only show something. */
export const speaksForShop = (page: string, {isOwn, shopOrigins = []}: Trust): boolean => isOwn || isOnOrigin(page, shopOrigins);

function read(text: string, reader?: (name: string, value: unknown) => unknown): unknown {
  try {
    return JSON.parse(text, reader);
  } catch {
    // Pages post what they like; what is no JSON still counts as a sign of life.
    return {};
  }
}

export function webViewHandleOnMessage(event: WebViewMessage, bridge: MessageBridge): void {
  if (!isTrustedSender(event.url, bridge)) return;
  const {url} = bridge;
  const isOfShop = isOnOrigin(event.url, bridge.shopOrigins ?? []);
  const mayChange = speaksForShop(event.url, bridge);
  const onAction = mayChange ? bridge.onAction : asForeign(bridge.onAction);
  const sent = read(event.data, isOfShop ? undefined : mayChange ? withoutCode : asOfAnotherSite);
  const data = applyFilters<unknown>('corvana-webview-message-data', sent, {...bridge, onAction, event});
  const action = (data as {corvanaAction?: Action} | null | undefined)?.corvanaAction;
  // Messages carry tokens and orders, which no log may show.
  console.log('corvana webview event parsedData', action ? action.action || action.type : Object.keys(data ?? {}));
  if (action) onAction(action);
  else emitEvent(CoreEvents.WEBVIEW_MESSAGE, {event, data, url, onAction});
}
