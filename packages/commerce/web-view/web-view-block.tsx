/*
 * Shows a web page or a text inside a screen. `CorvanaWebView` settles the source, then hands it
 * either to a page that sizes itself or to `HostedPage`. There the host is told who may speak to
 * the app and which rules are denied, and it keeps the current page and the web view's handle. The
 * back handlers read both from it, and `WebPage` draws it. Each visit is also compared with the
 * exit expressions, which may close the screen.
 */
import {useMemo, useRef} from 'react';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {Action, BlockViewProps, OnAction} from '#/corvana-core/types';
import {type BackIcon, useHardwareBack, useHeaderBack} from '#/corvana-screens/web-view/back';
import {bridgeScript} from '#/corvana-screens/web-view/bridge-script';
import {useWebViewHost, type WebViewHostOptions} from '#/corvana-screens/web-view/host';
import {type SourceAttributes, useWebViewSource} from '#/corvana-screens/web-view/source';
import {WebPage} from '#/corvana-screens/web-view/web-page';
import {useNavigation} from '#/platform/navigation';
import {View} from '#/platform/views';
import type {WebViewHandle, WebViewSource} from '#/platform/web-view';
import {withShopAddresses} from '../links/relative';
import {AutoHeightPage} from './auto-height-block';
import {usePagePermissions} from './page-permissions';
import {shopOrigins} from './shop-origins';

/**
 * What a back function from the attributes is given: the page's state when back is pressed, and
 * the means to act on it.
 */
interface BackRecord {
  webview: WebViewHandle | null;
  canGoBack: boolean;
  canGoForward: boolean;
  currentUrl: string;
  onAction: OnAction;
  navigation: ReturnType<typeof useNavigation>;
}

/** Lists arrive as records once their texts have been evaluated. */
interface WebViewAttributes extends SourceAttributes, BackIcon, Pick<WebViewHostOptions, 'urlListener' | 'navigationFilter'> {
  deniedPatterns?: unknown;
  originWhitelist?: unknown;
  /** An address that matches one of these expressions closes the screen. */
  exitFrameRegexList?: unknown;
  permissionsRequired?: unknown;
  /**
   * Called anew at each press. The function it returns is run at once, and for the hardware button
   * a truthy result means that the press is used up.
   */
  getOnBackButtonPressFunction?(back: BackRecord): () => unknown;
  userAgent?: string;
  height?: number | string;
  /**
   * If set, only the source is passed on, so `height`, the exit expressions and the back function
   * have no effect.
   */
  autoHeight?: boolean;
  /** In place of the names with which pages speak to the app. */
  injectedJavaScript?: string;
  /** For a page that anybody's link may have opened: it cannot speak to the app. */
  withoutBridge?: boolean;
  /** The page is a checkout that the app has opened: it may end the order. */
  isCheckout?: boolean;
}

/** Any web page inside a screen of the app. Where code embeds it and gives a `url`, media wait for a tap. */
export function CorvanaWebView({attributes, onAction, currentAction, url}: BlockViewProps<WebViewAttributes> & {url?: string}) {
  const given = useWebViewSource(attributes, onAction);
  // Only a text has its addresses rewritten. The memo keeps the same object between renders as
  // long as `given` is the same.
  const source = useMemo(() => (given && 'html' in given ? {html: withShopAddresses(given.html)} : given), [given]);
  return attributes.autoHeight ? (
    <AutoHeightPage source={source} />
  ) : (
    <HostedPage {...{attributes, onAction, source}} opening={currentAction} mediaNeedsGesture={Boolean(url)} />
  );
}

interface HostedPageProps {
  attributes: WebViewAttributes;
  onAction: OnAction;
  source: WebViewSource | undefined;
  opening: Action | undefined;
  mediaNeedsGesture: boolean;
}

function HostedPage({attributes, onAction, source, opening, mediaNeedsGesture}: HostedPageProps) {
  const {urlListener, navigationFilter, getOnBackButtonPressFunction, height, injectedJavaScript, withoutBridge} = attributes;
  // A ref, since it must hold at once: two matching visits in quick succession would otherwise
  // send GO_BACK twice and could close the screen beneath as well.
  const hasLeft = useRef(false);
  const host = useWebViewHost({
    source,
    onAction,
    opening,
    isProvider: attributes.isCheckout,
    shopOrigins,
    withoutBridge,
    deniedPatterns: asList<string>(attributes.deniedPatterns),
    urlListener,
    navigationFilter,
    onVisit({url}) {
      if (hasLeft.current || !asList<string>(attributes.exitFrameRegexList).some((exit) => isMatch(exit, url))) return;
      hasLeft.current = true;
      onAction({action: 'GO_BACK', params: {}});
    },
  });

  const navigation = useNavigation();
  const backPress = getOnBackButtonPressFunction
    ? () => {
        const {url: currentUrl, canGoBack, canGoForward} = host.page;
        const webview = host.webView.current;
        return getOnBackButtonPressFunction({webview, canGoBack, canGoForward, currentUrl, onAction, navigation})();
      }
    : undefined;
  useHeaderBack(backPress, attributes);
  useHardwareBack(() => {
    // A given back function decides alone; the page's history is then left to it.
    if (backPress) return Boolean(backPress());
    if (host.page.canGoBack) host.webView.current?.goBack();
    // False, on the first page, leaves the press to the app.
    return host.page.canGoBack;
  });

  const geolocation = usePagePermissions(attributes);
  const isSoftwareDrawn = usePluginStore(({plugins}) =>
    isLooselyTrue(plugins['app-settings']?.settings?.disable_webview_hardaware_accelaration),
  );
  // An empty list is handed on as undefined, so that it counts as no list and not as one that
  // names no origin.
  const origins = asList<string>(attributes.originWhitelist);
  return (
    <View style={height ? {height: wholeNumber(height, 0)} : {flex: 1}}>
      <WebPage
        host={host}
        script={injectedJavaScript}
        bridgeScript={injectedJavaScript || withoutBridge ? undefined : bridgeScript()}
        origins={origins.length > 0 ? origins : undefined}
        userAgent={attributes.userAgent}
        geolocation={geolocation}
        mediaNeedsGesture={mediaNeedsGesture}
        hardwareAcceleration={!isSoftwareDrawn}
      />
    </View>
  );
}

/**
 * The expression may match anywhere in the address, its query included, unless it is anchored. One
 * that does not compile must not throw, or the entries after it would go untried.
 */
function isMatch(expression: string, url: string): boolean {
  try {
    return new RegExp(expression).test(url);
  } catch {
    console.warn(`"${expression}" is no regular expression; no page is left through it.`);
    return false;
  }
}
