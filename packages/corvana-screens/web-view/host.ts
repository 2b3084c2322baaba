/** What every block with a web view shares: which pages it may load, whom it listens to, and where it stands. */
import {type RefObject, useEffect, useMemo, useRef, useState} from 'react';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action, AnyRecord, OnAction} from '#/corvana-core/types';
import {sameMembers} from '#/platform/state';
import type {WebViewHandle, WebViewProps, WebViewSource} from '#/platform/web-view';
import {isWebPage} from '#/platform/web-view/to-system';
import {asAskedBy, asForeign} from '../actions/foreign';
import {isTrustedSender, speaksForShop, webViewHandleOnMessage} from './messages';
import {isOnOrigin} from './origins';
import {webViewCanHandleCurrentUrl} from './url-rules';

interface VisitedPage {
  url: string;
  canGoBack: boolean;
  canGoForward: boolean;
}

export interface WebViewHostOptions {
  source: WebViewSource | undefined;
  onAction: OnAction;
  /** What opened the page around the web view. */
  opening: Action | undefined;
  /** The page is that of a sign-in or a checkout, which speaks for the shopper. */
  isProvider?: boolean;
  /** The shop's own domains, whose pages are trusted wherever the web view began. Asked at each message. */
  shopOrigins(): readonly (string | undefined)[];
  deniedPatterns?: string[];
  /** Anybody may have written its page: nothing that it posts is heard, and its links may only show something. */
  withoutBridge?: boolean;
  /** Told each new address, and the empty text at first. */
  urlListener?(url: string, onAction: OnAction, webView: WebViewHandle | null): unknown;
  /** Told each load and each step, also to the same address. */
  navigationFilter?(page: VisitedPage, onAction: OnAction): unknown;
  /** Told each step before the filter is. */
  onVisit?(page: VisitedPage): void;
  /** Told each address that is about to load, before the rules are asked. */
  onRequest?(url: string): void;
  /** What the rules' actions get besides the web view. */
  ruleContext?: AnyRecord;
  /** Sees each trusted message first, and keeps it from the app by answering false. `moveTo` tells of a step that the web view has not reported. */
  readMessage?(message: string, moveTo: (url: string) => void): boolean;
}

type HostedProps = Required<Pick<WebViewProps, 'handle' | 'onBeforeLoad' | 'onNavigate' | 'onMessage'>>;

export interface WebViewHost {
  webView: RefObject<WebViewHandle | null>;
  page: VisitedPage;
  /** What may be shown: nothing while the source is unknown, or when the app has answered its address by itself. */
  source: WebViewSource | undefined;
  /** For the web view; the same record for the life of the block. */
  hosted: HostedProps;
}

const NOWHERE: VisitedPage = {url: '', canGoBack: false, canGoForward: false};

/** Another site can open any page of the app with an address or a text of its own: that makes it none of the app's. */
function trustOf({source, opening, isProvider, shopOrigins, page}: WebViewHostOptions & {page: VisitedPage}) {
  const startUrl = source && 'uri' in source ? source.uri : undefined;
  const isOfShop = isProvider || !startUrl || isOnOrigin(startUrl, getOption<string[]>('trusted_web_origins', []));
  return {startUrl, url: page.url, shopOrigins: shopOrigins(), isOwn: isOfShop && !opening?.isForeign};
}

export function useWebViewHost(options: WebViewHostOptions): WebViewHost {
  const {source, opening, urlListener} = options;
  const onAction = useMemo(() => asAskedBy(opening, options.onAction), [opening, options.onAction]);
  const webView = useRef<WebViewHandle>(null);
  const [page, setPage] = useState(NOWHERE);
  const [allowed, setAllowed] = useState<WebViewSource>();
  const latest = useRef({...options, page, asked: onAction});
  latest.current = {...options, page, asked: onAction};

  const [{isClaimed, hosted}] = useState(() => {
    // The rules' actions run for the page that leads there. Nobody has asked for the first one but the app.
    const isClaimed = (url: string, askers: readonly string[] = []) => {
      const {asked, deniedPatterns, onRequest, ruleContext, withoutBridge} = latest.current;
      if (isWebPage(url)) onRequest?.(url);
      const trust = trustOf(latest.current);
      const mayChange = askers.every((page) => isTrustedSender(page, trust) && speaksForShop(page, trust));
      const onAction = withoutBridge || !mayChange ? asForeign(asked) : asked;
      return webViewCanHandleCurrentUrl({url}, onAction, {deniedPatterns}, {webViewRef: webView, ...ruleContext});
    };
    const visit = ({url, canGoBack, canGoForward}: VisitedPage) => {
      const next = {url, canGoBack, canGoForward};
      setPage((current) => (sameMembers(current, next) ? current : next));
    };
    const moveTo = (url: string) => {
      const {page, urlListener, asked} = latest.current;
      visit({...page, url});
      urlListener?.(url, asked, webView.current);
    };
    const hosted: HostedProps = {
      handle: webView,
      onBeforeLoad(request) {
        if (isClaimed(request.url, request.askers)) return false;
        // The system opens it, and the page stays where it is.
        if (!isWebPage(request.url)) return true;
        visit(request);
        latest.current.navigationFilter?.(request, latest.current.asked);
        return true;
      },
      onNavigate(state) {
        if (!isWebPage(state.url)) return;
        visit(state);
        latest.current.onVisit?.(state);
        latest.current.navigationFilter?.(state, latest.current.asked);
      },
      onMessage(event) {
        const {onAction, readMessage, withoutBridge} = latest.current;
        if (withoutBridge) return;
        const trust = trustOf(latest.current);
        if (!isTrustedSender(event.url, trust) || readMessage?.(event.data, moveTo) === false) return;
        webViewHandleOnMessage(event, {onAction, ...trust});
      },
    };
    return {isClaimed, hosted};
  });

  // Phones don't all ask about the first page, so it is asked about here, before there is a web view.
  useEffect(() => {
    setAllowed(source && 'uri' in source && isClaimed(source.uri) ? undefined : source);
  }, [source, isClaimed]);

  useEffect(() => {
    urlListener?.(page.url, onAction, webView.current);
  }, [page.url, urlListener, onAction]);

  return {webView, page, source: allowed, hosted};
}
