import {useImperativeHandle, useMemo, useRef, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';
import {encrypted, isForbidden} from '#/platform/http/address';
import {t} from '#/platform/i18n';
import {randomId} from '#/platform/values';
import {KeyboardAvoiding} from '#/platform/views';
import {heightIn, heightScript, withDocumentType} from './content-height';
import {isInlinePage, markedPage, readMarked} from './inline-page';
import {Notice} from './notice';
import {OwnTab} from './own-tab';
import {usePageProcess} from './page-process';
import {handToSystem, isWebPage} from './to-system';
import {INLINE_URL, type WebViewProps} from './types';

export {setFramedHosts} from './framed-hosts';
export type {PageState, WebViewHandle, WebViewProps, WebViewSource} from './types';

const ANY_ORIGIN = ['*'];

/** A jump within an inline page changes its address, but not who asks. */
const askerAt = (url: string) => (isInlinePage(url) ? INLINE_URL : url);

export function WebView({source, script = '', bridgeScript = '', autoHeight, handle, style, ...props}: WebViewProps) {
  const view = useRef<NativeWebView>(null);
  const hasLoaded = useRef(false);
  const [height, setHeight] = useState<number>();
  const [pageKey] = useState(randomId);
  const content = useMemo(() => {
    if ('uri' in source) return {...source, uri: encrypted(source.uri)};
    return {html: markedPage(autoHeight ? withDocumentType(source.html) : source.html, pageKey)};
  }, [source, autoHeight, pageKey]);
  const process = usePageProcess(content);
  /** The last page that has come, and all that were asked for since. Phones don't say which page asks, and some pages never come. */
  const askers = useRef(['uri' in source ? source.uri : INLINE_URL]);
  const [elsewhere, setElsewhere] = useState({content, url: ''});

  useImperativeHandle(handle, () => ({
    goBack() {
      // Which page that is, the phone tells only later.
      askers.current.push('');
      view.current?.goBack();
    },
    reload: () => view.current?.reload(),
    stop: () => view.current?.stopLoading(),
    run: (code) => view.current?.injectJavaScript(`${code}\n;true;`),
    post: (text) =>
      view.current?.injectJavaScript(`window.dispatchEvent(new MessageEvent('message', {data: ${JSON.stringify(text)}}));true;`),
  }));

  function end() {
    hasLoaded.current = false;
    const url = process.end();
    // The pages before it are forgotten: "back" leads out of the web view from here.
    props.onNavigate?.({url, title: '', canGoBack: false, canGoForward: false});
  }

  function noteArrival(url: string) {
    askers.current = [askerAt(url)];
  }

  function leaveFor(url: string) {
    // Before the first page has come, there is none that the shopper could come back to.
    if (isWebPage(url) && !hasLoaded.current) setElsewhere({content, url});
    else handToSystem(url);
  }

  const failure = (retry: () => void) => (
    <Notice text={t('This page could not be loaded')} label={t('Try again')} onPress={retry} style={styles.failure} />
  );
  const layout = [{opacity: 0.99}, style, autoHeight && {height, flex: 0}];

  if (elsewhere.url && elsewhere.content === content) return <OwnTab {...props} url={elsewhere.url} style={style} />;
  if (process.state !== 'runs') return <View style={layout}>{process.state === 'fails' && failure(process.renew)}</View>;
  const page = (
    <NativeWebView
      key={process.key}
      ref={view}
      // What a page kept in private mode has gone with its process: only the first one needs nothing of it.
      source={props.privateMode ? content : process.source}
      injectedJavaScript={`${script}\n;${autoHeight ? heightScript : ''}true;`}
      injectedJavaScriptBeforeContentLoaded={`${bridgeScript}\n;true;`}
      // iOS also asks for what is embedded in a page; only where the page itself goes is the app's decision. Android tells no frame.
      onShouldStartLoadWithRequest={({url, canGoBack, canGoForward, isTopFrame}) => {
        const isPage = isTopFrame !== false;
        // Android also asks about a frame's links to other apps, and does not say whose they are.
        const isUnknown = isTopFrame === undefined && !/^https?:/i.test(url);
        const request = {url, canGoBack, canGoForward, askers: isUnknown ? [''] : askers.current};
        if (isPage && props.onBeforeLoad?.(request) === false) return false;
        const mayLoad = isWebPage(url) && !isForbidden(url);
        if (mayLoad && isPage) askers.current.push(askerAt(url));
        if (!mayLoad && (isPage || !isWebPage(url))) leaveFor(url);
        return mayLoad;
      }}
      onNavigationStateChange={({url, title, canGoBack, canGoForward}) => {
        process.moveTo(url);
        props.onNavigate?.({url, title, canGoBack, canGoForward});
      }}
      onContentProcessDidTerminate={end}
      onRenderProcessGone={end}
      onLoadStart={({nativeEvent}) => {
        // Android tells this when the page has come, iPhones before.
        if (Platform.OS === 'android') noteArrival(nativeEvent.url);
        props.onLoadStart?.();
      }}
      onLoadProgress={({nativeEvent}) => props.onProgress?.(nativeEvent.progress)}
      onLoad={({nativeEvent}) => {
        hasLoaded.current = true;
        // While iPhones load the next page, they tell its address for this one.
        if (Platform.OS === 'ios' && !nativeEvent.loading) noteArrival(nativeEvent.url);
      }}
      onLoadEnd={() => props.onLoadEnd?.()}
      onError={(event) => {
        const {url, description} = event.nativeEvent;
        if (Platform.OS === 'android' && !isWebPage(url)) {
          // Where the app was too slow to answer for a link to the system, Android has left the page for it.
          event.preventDefault();
          view.current?.goBack();
        } else props.onError?.({description});
      }}
      onHttpError={({nativeEvent: {description, statusCode}}) => props.onError?.({description, status: statusCode})}
      // On iPhones the page before goes on where the next one fails, and a payment may run in it. Android shows it no longer.
      renderError={() => (Platform.OS === 'ios' && hasLoaded.current ? <View /> : failure(() => view.current?.reload()))}
      onMessage={({nativeEvent}) => {
        const message = readMarked(nativeEvent, pageKey);
        const told = autoHeight ? heightIn(message.data) : undefined;
        if (told !== undefined) setHeight(told || undefined);
        else props.onMessage?.(message);
      }}
      originWhitelist={props.origins ?? ANY_ORIGIN}
      userAgent={props.userAgent}
      incognito={props.privateMode}
      cacheEnabled={props.cache}
      // Android then opens a link that asks for a window of its own in this one; otherwise it does nothing.
      setSupportMultipleWindows={false}
      geolocationEnabled={props.geolocation}
      androidLayerType={props.hardwareAcceleration === false ? 'software' : undefined}
      domStorageEnabled
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      allowsInlineMediaPlayback
      allowsBackForwardNavigationGestures={props.swipes}
      contentInsetAdjustmentBehavior="automatic"
      showsVerticalScrollIndicator={false}
      mediaPlaybackRequiresUserAction={Boolean(props.mediaNeedsGesture)}
      scrollEnabled={props.scrollEnabled}
      // Fully opaque web views make some Android phones draw nothing, or end the app.
      style={layout}
      testID={props.testID}
    />
  );
  // An iPhone's page scrolls its fields out from behind the keyboard by itself. Of Android's, only newer ones do.
  const isCovered = Platform.OS === 'android' && !autoHeight && !props.embedded;
  return isCovered ? <KeyboardAvoiding style={styles.page}>{page}</KeyboardAvoiding> : page;
}

const styles = StyleSheet.create({
  page: {flex: 1},
  failure: {...StyleSheet.absoluteFill, backgroundColor: '#ffffff'},
});
