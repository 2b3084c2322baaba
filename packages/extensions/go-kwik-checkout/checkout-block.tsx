import {useEffect, useRef, useState} from 'react';
import {getStoreDomain} from '#/commerce/shop/shop-config';
import {textOr} from '#/corvana-core/settings/readings';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {useHardwareBack, useHeaderBack} from '#/corvana-screens/web-view/back';
import {useWebViewHost} from '#/corvana-screens/web-view/host';
import {webViewCanHandleCurrentUrl} from '#/corvana-screens/web-view/url-rules';
import {onAppState} from '#/platform/app';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {WebView} from '#/platform/web-view';
import {FailedCheckout} from './failed-checkout';
import {isHomePage} from './home-page';
import type {BridgeMessage} from './order-message';
import {pageScript} from './page-script';
import {getSettings} from './settings';
import {useCheckoutSource} from './use-checkout-source';

function actionIn(message: string): Action {
  try {
    return (JSON.parse(message) as BridgeMessage)?.corvanaAction ?? {};
  } catch (error) {
    // Its message would quote the text, which may hold a token.
    console.warn('Error parsing message data:', (error as Error).name);
    return {};
  }
}

/** The provider's checkout for the page's cart. Only the provider's own pages are heard. */
export function OneClickCheckoutBlock({blockData, currentAction, onAction}: BlockViewProps) {
  const {top} = useSafeAreaInsets();
  const [isLoading, setLoading] = useState(true);
  // Of the first page: what fails later belongs to a payment under way, which the provider's page goes on with.
  const [state, setState] = useState<'opening' | 'open' | 'failed'>('opening');
  const isOrdered = useRef(false);

  function leaveAtHomePage(url: string) {
    if (!getSettings().disable_opening_home && isHomePage(url, getStoreDomain())) void onAction({action: 'GO_TO_HOME'});
  }

  const {webView, page, source, hosted} = useWebViewHost({
    source: useCheckoutSource(textOr((blockData as {cartId?: unknown} | undefined)?.cartId, '')),
    onAction,
    opening: currentAction,
    isProvider: true,
    shopOrigins: () => [],
    onRequest: leaveAtHomePage,
    onVisit: ({url}) => leaveAtHomePage(url),
    readMessage(message) {
      const {action, params} = actionIn(message);
      if (action === 'SET_ORDER_COMPLETE') isOrdered.current = true;
      if (action === 'CHECK_WEBVIEW_CAN_HANDLE') webViewCanHandleCurrentUrl({url: textOr(params?.url, '')}, onAction);
      // The page below still shows the cart that has just been paid.
      if (action === 'GO_BACK' && isOrdered.current) return !stepBack();
      return true;
    },
  });

  /** False when there is neither an order nor an earlier page. No way leads back into a finished checkout. */
  function stepBack(): boolean {
    if (isOrdered.current) void onAction({action: 'RESET'});
    else if (page.canGoBack) webView.current?.goBack();
    return isOrdered.current || page.canGoBack;
  }

  useHeaderBack(() => stepBack() || onAction({action: 'GO_BACK'}), {});
  useHardwareBack(() => {
    if (stepBack()) return true;
    // Only an open page can answer.
    if (state !== 'open') return false;
    webView.current?.post(JSON.stringify({action: 'hardwareBackPress'}));
    return Boolean(webView.current);
  });
  useEffect(() => onAppState((state) => webView.current?.post(JSON.stringify({action: 'appState', state}))), [webView]);

  return (
    <View style={[styles.screen, {paddingTop: top}]}>
      {source && state !== 'failed' && (
        <WebView
          {...hosted}
          source={source}
          script={pageScript()}
          onLoadStart={() => setLoading(true)}
          onLoadEnd={() => {
            setLoading(false);
            setState((before) => (before === 'opening' ? 'open' : before));
          }}
          onError={() => setState((before) => (before === 'opening' ? 'failed' : before))}
          style={styles.screen}
        />
      )}
      {state === 'failed' && <FailedCheckout onRetry={() => setState('opening')} onAction={onAction} />}
      {isLoading && state !== 'failed' && (
        <View style={styles.waiting}>
          <Spinner size="large" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: '#fff'},
  waiting: {position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, justifyContent: 'center', pointerEvents: 'none'},
});
